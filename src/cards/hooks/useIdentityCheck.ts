import { useEffect, useEffectEvent, useRef } from 'react';
import { whenMoneyRests } from '@/core/flow/moneyOnItsWay';
import { logger } from '@/core/logging/logger';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { onIncomingLink } from '@/platform/incomingLinks';
import { canOpenUrl, openUrl } from '@/platform/links';
import { webAddress } from '@/platform/webAddress';
import { checkThatReturns, RETURN_LINK } from '../rules/virtualCardApplication';
import { hasPassedCheck } from '../rules/virtualCardStatus';
import type { VirtualCardRequest } from './useVirtualCardRequest';

const UNREADABLE = 'Could not parse completion_link';

/** Opens the issuer's identity check outside the app, and leads on to the terms when the person has passed it. */
export const useIdentityCheck = (status: VirtualCardRequest) => {
  const navigation = useAppNavigation();
  const { showAlert, whenInFront } = useScreen();
  /** The page that the identity check would have led to without the way back into the app. */
  const formerRedirect = useRef<string | null>(null);

  const showTerms = useEffectEvent(async () => {
    const request = await status.readVerdict();
    if (!request || !hasPassedCheck(request)) return;
    whenInFront(() => {
      logger.info('KYC deep link received — navigating to Terms & Conditions');
      navigation.navigate('TermsAndConditionsApproval', {
        redirectUrl: formerRedirect.current,
        cardRequestId: request.id,
      });
      formerRedirect.current = null;
    });
  });
  const handleDeepLink = useEffectEvent((url: string) => {
    // Any page can open the link, whatever the person is doing.
    if (url.startsWith(RETURN_LINK)) whenMoneyRests(() => whenInFront(() => void showTerms()));
  });
  useEffect(() => onIncomingLink((url) => handleDeepLink(url)), []);

  const leadingBack = (link: string, warning: string) => {
    try {
      const { address, redirectUrl } = checkThatReturns(link);
      formerRedirect.current = redirectUrl ?? formerRedirect.current;
      return address;
    } catch {
      logger.warn(warning);
      return link;
    }
  };

  /** The address opens an account at the issuer, so no log holds it. */
  const open = async (address: string, noteFailure?: () => void) => {
    const page = webAddress(address);
    try {
      if (page && (await canOpenUrl(page))) return await openUrl(page);
    } catch {
      noteFailure?.();
    }
    showAlert('Error', 'Unable to open KYC verification link');
  };

  return {
    /** Goes on to the check of an application that was just sent. */
    openFirst: (link: string) =>
      open(leadingBack(link, `${UNREADABLE}, using original URL`), () =>
        logger.error('Error opening KYC link:'),
      ),
    openAgain: (link: string) => open(leadingBack(link, UNREADABLE)),
  };
};
