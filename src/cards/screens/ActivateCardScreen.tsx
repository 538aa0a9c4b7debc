/*
 * Collects a selfie and a card number, checks both, and sends them as one multipart request to
 * activate the card named by the route. Both the form's submit and the button lead to the same
 * handler, which validates first and then starts a guarded run. A failure is told elsewhere if the
 * person has left the screen; otherwise an alert here separates a request that may still go
 * through from one that was refused. Success leads back to the Cards tab.
 */
import { useState } from 'react';
import { Image, Text, View } from 'react-native';
import { getErrorPipeline } from '@/core/errors/errorPipeline';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { undone } from '@/core/flow/undone';
import { logger } from '@/core/logging/logger';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { navigationRef } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { panelHeight } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { showAlert } from '@/platform/alerts';
import type { PickedFile } from '@/platform/filePicker';
import { appendFile } from '@/platform/forms';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { Container } from '@/ui/Container';
import { Form } from '@/ui/Form';
import { FormField } from '@/ui/FormField';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { Seen } from '@/ui/Seen';
import { useMistakes } from '@/ui/useMistakes';
import { GuideLink } from '../components/GuideLink';
import { useActivateCard } from '../data/cardMutationHooks';
import { usePictureForNow } from '../hooks/usePicturePick';
import { CARD_DIGITS, groupedCardNumber } from '../rules/cardNumber';

const GUIDE_PATH = '/docs-category/card-activation/';
/**
 * Shown when it isn't known whether the request was carried out. It sends the person to the card
 * requests first, so that they don't activate twice on a guess.
 */
const UNANSWERED_TEXT = 'This is taking longer than usual. Look at your card requests before you try again.';

/**
 * Expects the number without spaces. Of the picked file only the uri is used; the name and type
 * sent with it are fixed. The file is appended asynchronously, so the form must not be sent before
 * this promise settles.
 */
const buildActivation = async (number: string, selfie: PickedFile) => {
  const form = new FormData();
  form.append('card_detail[card_number]', number);
  const file = { uri: selfie.uri, name: 'card_selfie.jpg', contentType: 'image/jpeg' };
  await appendFile(form, 'card_detail[attachment_attributes][file]', file);
  form.append('card_detail[attachment_attributes][attachment_type]', 'card_selfie');
  return form;
};

/** Activates a card that has been delivered, with its number and a picture of its owner holding it. */
export const ActivateCardScreen = () => {
  const navigation = useAppNavigation();
  const { cardId } = useRouteParams<'ActivateCard'>();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const screen = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const runOnce = useOneAtATime();
  const activateCard = useActivateCard();
  const pickPicture = usePictureForNow(
    'Permission Needed',
    'Sorry, we need camera roll permissions to make this work!',
  );
  // Undefined until a picture has been picked; the upload box and the checks below depend on that.
  const [selfie, setSelfie] = useState<PickedFile>();
  const [cardNumber, setCardNumber] = useState('');
  // After an alert, leadTo names the field to go to, and focusFor passes that on to the field
  // concerned.
  const { leadTo, focusFor } = useMistakes<'selfie' | 'number'>();
  const isActivating = activateCard.isPending;

  // A pick that brings nothing back keeps the picture chosen before, instead of clearing it.
  const chooseSelfie = async () => setSelfie((await pickPicture()) ?? selfie);

  // Takes the number and picture as arguments, so the run works with the values that were checked,
  // even if the state changes later.
  const activate = async (number: string, picture: PickedFile) => {
    try {
      // Inside the try, so that a picture that can't be added to the form is reported like a
      // failed request.
      const params = await buildActivation(number, picture);
      await activateCard.mutateAsync({ params, cardId, cardNumber: number });
    } catch (failure) {
      logger.error('Card Activation Error:', failure);
      // The log gets the raw failure; the person gets the normalized message, or a general text if
      // that is empty.
      const { message } = getErrorPipeline().normalize(failure);
      const reason = message || 'Something went wrong';
      const told = undone(failure, {
        title: 'Card Not Activated',
        reason,
        place: 'your card requests',
        // Uses the global navigation reference, because this may be pressed when the screen and
        // its own navigation are gone.
        view: () => navigationRef.navigate('CardReqDetails'),
      });
      // A true result means the message has been taken over for someone who has left, so no second
      // alert may follow.
      if (tellAfterLeaving(...told)) return;
      // With a lost answer, for example, the card may be active already. Saying that the
      // activation failed would be wrong then, so the text speaks of processing.
      if (mayBeCarriedOut(failure)) screen.showAlert('Processing', UNANSWERED_TEXT);
      else screen.showAlert('Activation Failed', reason);
      // Without this return, the success alert below would also appear after a failure.
      return;
    }
    // Goes back to the tabs already in the stack rather than opening them anew on top of this
    // screen.
    const leave = () => navigation.popTo('BottomNavigator', { screen: 'Cards' });
    // It can't be dismissed by a tap outside, so the way on is the OK button, which runs leave.
    screen.showAlert('Success', 'Card activated successfully', [{ text: 'OK', onPress: leave }], {
      cancelable: false,
    });
  };

  const handleActivate = () => {
    // The field shows groups with spaces, so '1234 5678 9012 3456' has 19 characters but 16 digits
    // once the spaces are removed.
    const number = cardNumber.replace(/\s/g, '');
    // Leads to the first thing missing in screen order: the selfie, and otherwise the number. In
    // the length check below the selfie is known to be there, so it leads to the number.
    const leadToField = [{ text: 'OK', onPress: () => leadTo(selfie ? 'number' : 'selfie') }];
    if (!number || !selfie) {
      showAlert('Incomplete Form', 'Please provide both card number and selfie image', leadToField);
    } else if (number.length !== CARD_DIGITS) {
      showAlert('Invalid Card Number', 'Please enter a valid 16-digit card number.', leadToField);
    } else {
      // The submit key and the button can both arrive here, so the run goes through the guard to
      // avoid a second request during the first.
      void runOnce(() => activate(number, selfie));
    }
  };

  // Both inputs are locked while the request runs, so the screen keeps showing what was sent. The
  // limit of 19 characters fits 16 digits and three spaces.
  return (
    <Container title="Activate Card" navigation={navigation}>
      <View style={styles.example}>
        <Text style={styles.text}>See image for an example of how the selfie should look like:</Text>
        <Image
          source={require('../../../assets/images/cards/hold_card.jpg')}
          resizeMode="contain"
          style={styles.examplePicture}
          alt="A person holding a card beside their face"
        />
      </View>
      <Seen reason={focusFor('selfie')}>
        <Text style={styles.label}>Provide a selfie image of you holding the card</Text>
        <TouchableOpacity
          role="button"
          aria-label={selfie ? 'Selfie chosen, choose another file' : 'Choose File'}
          disabled={isActivating}
          style={styles.upload}
          onPress={() => void chooseSelfie()}
        >
          {selfie ? (
            <Image source={{ uri: selfie.uri }} resizeMode="cover" style={styles.selfie} alt="Your selfie" />
          ) : (
            <>
              <Ionicons name="camera-outline" size={36} color={colors.primary} />
              <Text style={styles.choose}>Choose File</Text>
              <Text style={styles.hint}>No file chosen</Text>
            </>
          )}
        </TouchableOpacity>
      </Seen>
      <Form onSubmit={handleActivate}>
        <FormField
          label="Provide card number"
          placeholder="XXXX XXXX XXXX XXXX"
          keyboardType="numeric"
          maxLength={19}
          editable={!isActivating}
          value={cardNumber}
          focusFor={focusFor('number')}
          onChangeText={(text) => setCardNumber(groupedCardNumber(text))}
        />
      </Form>
      <PrimaryButton
        title="Activate Card"
        loading={isActivating}
        loadingTitle="Activating..."
        buttonStyle={styles.button}
        onPress={handleActivate}
      />
      <GuideLink path={GUIDE_PATH} />
    </Container>
  );
};

/**
 * The chosen selfie fills the whole upload box; hiding the overflow cuts it to the box's rounded
 * corners.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  example: {
    marginBottom: spacing.xxl,
    padding: spacing.px.lg,
    borderWidth: 1.5,
    borderColor: colors.border,
    borderRadius: borderRadius.xl,
  },
  text: {
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
  },
  examplePicture: { width: '100%', height: panelHeight(20), marginTop: spacing.sm },
  label: {
    marginBottom: spacing.sm,
    color: colors.text,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
  upload: {
    overflow: 'hidden',
    height: panelHeight(25),
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: spacing.xxl,
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderColor: colors.secondary,
    borderRadius: borderRadius.xl,
    backgroundColor: colors.focusBg,
  },
  selfie: { width: '100%', height: '100%' },
  choose: {
    marginTop: spacing.sm,
    color: colors.primary,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.bold,
  },
  hint: { marginTop: 2, color: colors.textMuted, fontSize: typography.sizes.sm },
  button: { marginTop: 0, marginBottom: spacing.sm },
}));
