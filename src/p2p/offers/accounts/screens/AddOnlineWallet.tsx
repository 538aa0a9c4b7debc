/*
 * Takes the address and the name of an online wallet, checks the name, and sends both to the
 * server. addWallet is the way in for the form and the button, and passes a good caption on to
 * save. A success opens the sheet that leads back to the list; a failure is told here, or by
 * tellAfterLeaving for somebody who has left.
 */
import { useState } from 'react';
import { refusalWords } from '@/core/errors/errorPipeline';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { isPendingFailure } from '@/core/flow/pendingFailure';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { undone } from '@/core/flow/undone';
import { logger } from '@/core/logging/logger';
import { useAppNavigation } from '@/core/navigation/hooks';
import { navigationRef } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { showAlert } from '@/platform/alerts';
import { Container } from '@/ui/Container';
import { Form } from '@/ui/Form';
import { FormField } from '@/ui/FormField';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { StillLooking } from '@/ui/StillLooking';
import { SuccessBottomSheet } from '@/ui/SuccessBottomSheet';
import { useMistakes } from '@/ui/useMistakes';
import { useCreateOnlineWallet } from '../../../data/p2pHooks';
import { captionMistake } from '../rules/accountTexts';

const FAILED = 'Failed to add online wallet. Please try again.';
const UNANSWERED = 'This is taking longer than usual. Look at your online wallets before you add it again.';

/** Saves a page outside the app where others pay. */
export const AddOnlineWallet = () => {
  const navigation = useAppNavigation();
  const { showAlert: showAlertHere } = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const runOnce = useOneAtATime();
  const createWallet = useCreateOnlineWallet();
  const [url, setUrl] = useState('');
  const [caption, setCaption] = useState('');
  const { leadTo, focusFor } = useMistakes<'caption'>();
  const [isSaved, setSaved] = useState(false);

  const save = async () => {
    try {
      // mutateAsync rejects on failure, which is what brings the catch below into play; mutate
      // would not.
      await createWallet.mutateAsync({ wallet_name: 'online-wallet', url, caption });
    } catch (failure) {
      logger.error('Error creating online wallet:', failure);
      // The reason begins with the caption, so that somebody who reads it on another page knows
      // which wallet is meant.
      const told = undone(failure, {
        title: 'Online Wallet Not Added',
        reason: `${caption}: ${FAILED}`,
        place: 'your online wallets',
        // Goes through the app-wide reference, because this screen may be gone by the time the
        // message is tapped.
        view: () => navigationRef.navigate('OnlineWalletList'),
      });
      // A true answer ends it here, so the same failure is not shown a second time by the alerts
      // below.
      if (tellAfterLeaving(...told)) return;
      // In a pending failure the outcome is unknown and the wallet may exist already. The words
      // therefore send the user to the list first, as adding again at once could save it twice.
      if (isPendingFailure(failure)) showAlertHere('Processing', UNANSWERED);
      else showAlertHere('Error', refusalWords(failure) ?? FAILED);
      return;
    }
    // Reached only after a success, since the catch returns on both of its ways out.
    setSaved(true);
  };

  const addWallet = () => {
    // Checked before anything is sent, so a caption with a mistake costs no request and leaves the
    // typed text as it is.
    const mistake = captionMistake(caption);
    const leadToCaption = () => leadTo('caption');
    // The caption field is led to from the OK button, not at once, so that it comes into sight
    // when the alert has been answered.
    if (mistake) showAlert('Validation Error', mistake, [{ text: 'OK', onPress: leadToCaption }]);
    else void runOnce(save);
  };

  return (
    <Container title="Add Online Wallet" navigation={navigation}>
      <Form onSubmit={addWallet}>
        <FormField
          placeholder="Type or paste your online wallet URL"
          keyboardType="url"
          autoCapitalize="none"
          value={url}
          onChangeText={setUrl}
        />
        <FormField
          placeholder="Give it a name for your reference"
          value={caption}
          focusFor={focusFor('caption')}
          onChangeText={setCaption}
        />
      </Form>
      <PrimaryButton title="Add Wallet" loading={createWallet.isPending} onPress={addWallet} />
      <StillLooking isBusy={createWallet.isPending} />
      <SuccessBottomSheet
        showSuccessModal={isSaved}
        message="Online wallet added successfully!"
        handleModalClose={() => {
          setSaved(false);
          navigation.popTo('OnlineWalletList');
        }}
      />
    </Container>
  );
};
