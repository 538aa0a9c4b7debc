import { View } from 'react-native';
import { CallingCodeSelect } from '@/ui/CallingCodeSelect';
import { FormField } from '@/ui/FormField';
import { Seen } from '@/ui/Seen';
import type { StepProps } from '../../hooks/useDebitCardForm';
import { ShortSelect } from './ShortSelect';
import { StepPage } from './StepPage';
import { useApplicationStyles } from './useApplicationStyles';

const TITLES = ['Mr.', 'Mrs.', 'Ms.'];
const GENDERS = ['Male', 'Female'];
const MARITAL_STATUSES = ['Single', 'Married'];
const LONGEST_NAME = 21;

export const PersonalDetailsStep = ({ formData, updateFormData, onNext, missing }: StepProps) => {
  const styles = useApplicationStyles();
  return (
    <StepPage step={0} title="Personal Details" onAction={onNext}>
      <FormField label="First Name" editable={false} value={formData.firstName} />
      <FormField label="Last Name" editable={false} value={formData.lastName} />
      <FormField
        label="Middle Name"
        placeholder="Enter middle name"
        value={formData.middleName}
        onChangeText={(text) => updateFormData('middleName', text)}
      />
      <Seen reason={missing('title')}>
        <ShortSelect
          label="Title"
          title="Select Title"
          placeholder="Select Title"
          options={TITLES}
          value={formData.title}
          onSelect={(title) => updateFormData('title', title)}
        />
      </Seen>
      <Seen reason={missing('phoneNumber')}>
        <View style={styles.phone}>
          <CallingCodeSelect
            iso2={formData.phoneCountryCode}
            onSelect={({ iso2 }) => updateFormData('phoneCountryCode', iso2)}
          />
          <View style={styles.phoneNumber}>
            <FormField
              placeholder="Phone Number"
              keyboardType="phone-pad"
              autoComplete="tel-national"
              value={formData.phoneNumber}
              onChangeText={(text) => updateFormData('phoneNumber', text)}
            />
          </View>
        </View>
      </Seen>
      <Seen reason={missing('occupation')}>
        <FormField
          label="Occupation"
          placeholder="Enter your job occupation"
          value={formData.occupation}
          onChangeText={(text) => updateFormData('occupation', text)}
        />
      </Seen>
      <Seen reason={missing('gender')}>
        <ShortSelect
          label="Gender"
          title="Select Gender"
          placeholder="Select Gender"
          options={GENDERS}
          value={formData.gender}
          onSelect={(gender) => updateFormData('gender', gender)}
        />
      </Seen>
      <Seen reason={missing('maritalStatus')}>
        <ShortSelect
          label="Marital Status"
          title="Select Marital Status"
          placeholder="Select Status"
          options={MARITAL_STATUSES}
          value={formData.maritalStatus}
          onSelect={(status) => updateFormData('maritalStatus', status)}
        />
      </Seen>
      <Seen reason={missing('nameOnCard')}>
        <FormField
          label="Name on Card"
          maxLength={LONGEST_NAME}
          value={formData.nameOnCard}
          onChangeText={(text) => updateFormData('nameOnCard', text)}
        />
      </Seen>
    </StepPage>
  );
};
