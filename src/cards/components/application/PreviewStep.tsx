/*
 * Shows the entries of the application in four titled sections on the last page, before they are
 * sent. Section turns pairs of label and value into rows and can offer an edit button that leads
 * back to an earlier step. PreviewStep gathers the values from three places: formData, the
 * signed-in user and the chosen card in AppContext. Nothing is changed here; the button of
 * StepPage calls handleSubmit.
 */
import { use, type PropsWithChildren } from 'react';
import { Image, Text, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { AppContext } from '@/core/state/AppContext';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { callingCodeOf } from '@/ui/CallingCodeSelect';
import { FactRow } from '@/ui/FactRow';
import { CARD_NETWORK, type DebitCardFormData } from '../../rules/debitCardApplication';
import { StepPage } from './StepPage';
import { useApplicationStyles } from './useApplicationStyles';

/**
 * A section without onEdit shows no edit button, as with the card details, which none of the steps
 * linked here would change.
 */
interface SectionProps {
  title: string;
  /**
   * Each label also serves as the React key of its row, so labels must differ within one section.
   * The same label may appear in two sections, as "Card Network" does.
   */
  rows: [label: string, value: string | undefined][];
  /** Leads back to the step in which these entries were made. */
  onEdit?: () => void;
}

/**
 * An undefined value and an empty text are treated alike: both show "Not provided" in the muted
 * style. A middle name of '' therefore still gets its row, and the user can see what was left out.
 * Children follow below the rows.
 */
const Section = ({ title, rows, onEdit, children }: PropsWithChildren<SectionProps>) => {
  const styles = useApplicationStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.section}>
      <View style={styles.sectionHead}>
        <Text role="heading" style={styles.sectionTitle}>
          {title}
        </Text>
        {onEdit ? (
          <TouchableOpacity role="button" aria-label={`Edit ${title}`} style={styles.edit} onPress={onEdit}>
            <Ionicons name="create-outline" size={22} color={colors.primary} />
          </TouchableOpacity>
        ) : null}
      </View>
      {rows.map(([label, value]) => (
        <FactRow
          key={label}
          line="above"
          label={label}
          value={value || 'Not provided'}
          valueStyle={!value && styles.missing}
        />
      ))}
      {children}
    </View>
  );
};

interface PreviewStepProps {
  formData: DebitCardFormData;
  /**
   * Takes the step number counted from 0, the same number the pages pass to StepPage: 0 for
   * personal details and 2 for the mailing address. If the steps are reordered, the numbers in the
   * edit buttons below have to follow.
   */
  setCurrentStep: (step: number) => void;
  handleSubmit: () => void;
  isSubmitting: boolean;
}

/** Shows all entries of the application before it is sent. */
export const PreviewStep = ({ formData, setCurrentStep, handleSubmit, isSubmitting }: PreviewStepProps) => {
  const styles = useApplicationStyles();
  // First and last name are read from the user's account here, not from formData, and may be
  // undefined until a user is present.
  const { user } = useAuth();
  const { activeDebCard, activeDebCardFee } = use(AppContext);
  // The order here is the order of the thumbnails. A picture that is not set is skipped while
  // drawing, but the others keep their place as key: with no selfie, the keys are 0 and 2.
  const pictures = [formData.passportBioPage, formData.selfieWithPassport, formData.signature];
  return (
    <StepPage
      step={3}
      title="Preview"
      action="Submit Application"
      isBusy={isSubmitting}
      onAction={handleSubmit}
    >
      <Section
        title="Card Details"
        rows={[
          ['Card Type', activeDebCard ?? ''],
          ['Card Network', CARD_NETWORK],
          ['Application Fee', `$${activeDebCardFee}`],
        ]}
      />
      <Section
        title="Personal Details"
        rows={[
          ['First Name', user?.first_name],
          ['Last Name', user?.last_name],
          ['Middle Name', formData.middleName],
          ['Phone', `${callingCodeOf(formData.phoneCountryCode)} ${formData.phoneNumber}`],
          ['Gender', formData.gender],
          ['Marital Status', formData.maritalStatus],
          ['Occupation', formData.occupation],
          ['Name On Card', formData.nameOnCard],
        ]}
        onEdit={() => setCurrentStep(0)}
      />
      <Section
        title="Identification"
        rows={[
          ['ID Type', 'International Passport'],
          ['Passport Number', formData.passportNumber],
          ['Date of Birth', formData.dateOfBirth.toLocaleDateString()],
          ['Issue Date', formData.passportIssueDate.toLocaleDateString()],
          ['Expiry Date', formData.passportExpiryDate.toLocaleDateString()],
          ['Place Of Birth', formData.placeOfBirth],
        ]}
        onEdit={() => setCurrentStep(1)}
      >
        <Text style={styles.subtitle}>Uploaded Documents</Text>
        <View style={styles.thumbnails}>
          {pictures.map(
            (picture, place) =>
              picture && (
                <Image
                  key={place}
                  source={{ uri: picture.uri }}
                  resizeMode="cover"
                  style={styles.thumbnail}
                  aria-hidden
                />
              ),
          )}
        </View>
      </Section>
      <Section
        title="Mailing Address"
        rows={[
          ['Card Network', CARD_NETWORK],
          ['Country', formData.country],
          ['State/Province', formData.state],
          ['Address', formData.address],
          ['City', formData.city],
          ['Postal Code', formData.postalCode],
        ]}
        onEdit={() => setCurrentStep(2)}
      />
    </StepPage>
  );
};
