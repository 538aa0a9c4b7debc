import { useEffect, useEffectEvent, useRef } from 'react';
import { logger } from '@/core/logging/logger';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { onIncomingLink } from '@/platform/incomingLinks';
import { canOpenUrl, openUrl } from '@/platform/links';
import type { CardRequest } from '../data/cardRecords';
import { checkThatReturns, RETURN_LINK } from '../rules/virtualCardApplication';

/** Opens the issuer's identity check outside the app, and leads on to the terms when it sends the person back. */
export const useIdentityCheck = (request: CardRequest | null | undefined) => {
  const navigation = useAppNavigation();
  const { showAlert } = useScreen();
  /** Where the check would have led by itself. */
  const formerRedirect = useRef<string | null>(null);

  const handleDeepLink = useEffectEvent((url: string) => {
    if (!url.startsWith(RETURN_LINK)) return;
    logger.info('KYC deep link received — navigating to Terms & Conditions');
    navigation.navigate('TermsAndConditionsApproval', {
      redirectUrl: formerRedirect.current,
      cardRequestId: request?.id ?? null,
    });
    formerRedirect.current = null;
  });
  useEffect(() => onIncomingLink((url) => handleDeepLink(url)), []);

  const leadingBack = (link: string) => {
    try {
      const { address, redirectUrl } = checkThatReturns(link);
      formerRedirect.current = redirectUrl ?? formerRedirect.current;
      return address;
    } catch {
      logger.warn('Could not parse completion_link, using original URL');
      return link;
    }
  };

  /** The address opens an account at the issuer, so no log holds it. */
  return async (link: string) => {
    const address = leadingBack(link);
    try {
      if (await canOpenUrl(address)) return await openUrl(address);
    } catch {
      logger.error('Error opening KYC link:');
    }
    showAlert('Error', 'Unable to open KYC verification link');
  };
};
