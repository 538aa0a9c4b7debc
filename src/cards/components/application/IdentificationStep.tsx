/*
 * Draws the first step of the application for a card: country of birth, three dates, passport
 * number and three pictures. The values live in the parent's `formData`. Text and country are
 * written back through `updateFormData`, while dates and pictures only ask the parent to open a
 * picker for the field pressed. `focusFor` gives a field the reason to come into view, and
 * `onNext` runs from the page's own action.
 */
import { Image, Text } from 'react-native';
import dayjs from 'dayjs';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { Form } from '@/ui/Form';
import { FormField } from '@/ui/FormField';
import { Seen } from '@/ui/Seen';
import { SelectField } from '@/ui/SelectField';
import type { StepProps } from '../../hooks/useDebitCardForm';
import type { DateField, ImageField } from '../../rules/debitCardApplication';
import { CountrySelect } from './CountrySelect';
import { StepPage } from './StepPage';
import { useApplicationStyles } from './useApplicationStyles';

/**
 * The order here is the order on the screen. Each name is a key of `formData` and is also what
 * `showDatePicker` receives.
 */
const DATES: [field: DateField, label: string][] = [
  ['dateOfBirth', 'Date of Birth'],
  ['passportIssueDate', 'Issue Date'],
  ['passportExpiryDate', 'Expiry Date'],
];

/**
 * The icon and the visible label last until a picture is chosen, and the picture then fills the
 * tile.
 */
const DOCUMENTS: [field: ImageField, label: string, icon: IconName][] = [
  ['passportBioPage', 'Upload Passport Bio Page', 'cloud-upload-outline'],
  ['selfieWithPassport', 'Upload Selfie with Passport', 'camera-outline'],
  ['signature', 'Upload Digital Signature', 'pencil-outline'],
];

interface IdentificationStepProps extends StepProps {
  pickImage: (field: ImageField) => void;
  showDatePicker: (field: DateField) => void;
}

/**
 * As long as `placeOfBirth` is empty, `CountrySelect` shows the United States as a mere
 * placeholder, and the form's value stays empty until a country is picked. The dates are written
 * day first, so 5 March 1990 reads "05/03/1990".
 */
export const IdentificationStep = ({
  formData,
  updateFormData,
  onNext,
  focusFor,
  pickImage,
  showDatePicker,
}: IdentificationStepProps) => {
  const styles = useApplicationStyles();
  const { colors } = useTheme();
  return (
    <StepPage step={1} title="Identification" onAction={onNext}>
      <CountrySelect
        focusFor={focusFor('placeOfBirth')}
        label="Country of Birth"
        iso2={formData.placeOfBirth}
        onSelect={({ iso2 }) => updateFormData('placeOfBirth', iso2)}
      />
      {DATES.map(([field, label]) => (
        <SelectField
          key={field}
          label={label}
          icon="calendar-outline"
          value={dayjs(formData[field]).format('DD/MM/YYYY')}
          onPress={() => showDatePicker(field)}
        />
      ))}
      {/* The pictures come after it: the keyboard's own key only closes the keyboard. */}
      <Form>
        <FormField
          label="Passport Number"
          placeholder="Enter Passport Number"
          autoCapitalize="characters"
          value={formData.passportNumber}
          focusFor={focusFor('passportNumber')}
          onChangeText={(text) => updateFormData('passportNumber', text)}
        />
      </Form>
      <Text role="heading" style={styles.subtitle}>
        Required Documents
      </Text>
      {DOCUMENTS.map(([field, label, icon]) => {
        // Empty until a picture is chosen. Afterwards the tile has no text and its image is hidden
        // from screen readers, so the spoken label has to add ", chosen". The tile can still be
        // pressed to pick another picture.
        const picture = formData[field];
        return (
          <Seen key={field} reason={focusFor(field)}>
            <TouchableOpacity
              role="button"
              aria-label={picture ? `${label}, chosen` : label}
              style={styles.tile}
              onPress={() => pickImage(field)}
            >
              {picture ? (
                <Image
                  source={{ uri: picture.uri }}
                  resizeMode="cover"
                  style={styles.tilePicture}
                  aria-hidden
                />
              ) : (
                <>
                  <Ionicons name={icon} size={30} color={colors.primary} />
                  <Text style={styles.tileText}>{label}</Text>
                </>
              )}
            </TouchableOpacity>
          </Seen>
        );
      })}
    </StepPage>
  );
};
