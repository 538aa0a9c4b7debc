/*
 * Renders step 0 of the card application, the page for personal details. Each editable field reads
 * its value from formData and writes it back with updateFormData under its own key, so the entries
 * outlive the page. First and last name are shown but cannot be edited here. focusFor is asked
 * with the same key as the field, which ties a field to the form's request to bring it into view.
 */
import { View } from 'react-native';
import { CallingCodeSelect } from '@/ui/CallingCodeSelect';
import { FormField } from '@/ui/FormField';
import { Seen } from '@/ui/Seen';
import type { StepProps } from '../../hooks/useDebitCardForm';
import { ShortSelect } from './ShortSelect';
import { StepPage } from './StepPage';
import { useApplicationStyles } from './useApplicationStyles';

/**
 * The words in these three lists are both what the user sees and what is stored in formData.
 * Changing a word here therefore also changes the value that the application carries.
 */
const TITLES = ['Mr.', 'Mrs.', 'Ms.'];
const GENDERS = ['Male', 'Female'];
const MARITAL_STATUSES = ['Single', 'Married'];
/**
 * The most characters the name on the card may have. It is passed as maxLength, so the field takes
 * no 22nd character while typing.
 */
const LONGEST_NAME = 21;

/**
 * The phone number takes two entries. The country is kept as its iso2 code in phoneCountryCode,
 * not as dialling digits, because countries can share a calling code: +1 alone could not tell the
 * United States from Canada. The digits typed beside it go to phoneNumber. Both stand inside one
 * Seen that uses the phoneNumber key, so the pair is treated as one place on the page.
 */
export const PersonalDetailsStep = ({ formData, updateFormData, onNext, focusFor }: StepProps) => {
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
      <ShortSelect
        focusFor={focusFor('title')}
        label="Title"
        title="Select Title"
        placeholder="Select Title"
        options={TITLES}
        value={formData.title}
        onSelect={(title) => updateFormData('title', title)}
      />
      <Seen reason={focusFor('phoneNumber')}>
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
              focusFor={focusFor('phoneNumber')}
              onChangeText={(text) => updateFormData('phoneNumber', text)}
            />
          </View>
        </View>
      </Seen>
      <FormField
        label="Occupation"
        placeholder="Enter your job occupation"
        value={formData.occupation}
        focusFor={focusFor('occupation')}
        onChangeText={(text) => updateFormData('occupation', text)}
      />
      <ShortSelect
        focusFor={focusFor('gender')}
        label="Gender"
        title="Select Gender"
        placeholder="Select Gender"
        options={GENDERS}
        value={formData.gender}
        onSelect={(gender) => updateFormData('gender', gender)}
      />
      <ShortSelect
        focusFor={focusFor('maritalStatus')}
        label="Marital Status"
        title="Select Marital Status"
        placeholder="Select Status"
        options={MARITAL_STATUSES}
        value={formData.maritalStatus}
        onSelect={(status) => updateFormData('maritalStatus', status)}
      />
      <FormField
        label="Name on Card"
        maxLength={LONGEST_NAME}
        value={formData.nameOnCard}
        focusFor={focusFor('nameOnCard')}
        onChangeText={(text) => updateFormData('nameOnCard', text)}
      />
    </StepPage>
  );
};
