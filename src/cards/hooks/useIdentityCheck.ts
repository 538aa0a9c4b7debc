import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { Id } from '@/core/data/read';
import { whenMoneyRests } from '@/core/flow/moneyOnItsWay';
import { logger } from '@/core/logging/logger';
import { useAppNavigation } from '@/core/navigation/hooks';
import { navigationRef } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { onIncomingLink } from '@/platform/incomingLinks';
import { canOpenUrl, openUrl } from '@/platform/links';
import { webAddress } from '@/platform/webAddress';
import { openChecks } from '../data/openChecks';
import { checkThatReturns, RETURN_LINK } from '../rules/virtualCardApplication';
import { hasCheckAhead, hasPassedCheck, isLetThrough } from '../rules/virtualCardStatus';
import type { VirtualCardRequest } from './useVirtualCardRequest';

const UNREADABLE = 'Could not parse completion_link';

/** Opens the issuer's identity check outside the app, and leads on to the terms as soon as the person has passed it. */
export const useIdentityCheck = (status: VirtualCardRequest) => {
  const navigation = useAppNavigation();
  const { showAlert, whenInFront } = useScreen();
  /** The page that the identity check would have led to without the way back into the app. */
  const formerRedirect = useRef<string | null>(null);

  /** Whether the terms were opened on this visit: who has left them is not led there again by itself. */
  const wasLed = useRef(false);

  /** The application that only lacks the terms. */
  const [approved, setApproved] = useState<Id>();

  const openTerms = (requestId: Id) => {
    navigation.navigate('TermsAndConditionsApproval', {
      redirectUrl: formerRedirect.current,
      cardRequestId: requestId,
    });
    formerRedirect.current = null;
  };

  const leadToTerms = (requestId: Id) =>
    whenInFront(() => {
      if (wasLed.current) return;
      wasLed.current = true;
      openTerms(requestId);
    });

  const { request, isLoading } = status;
  const noteVerdict = useEffectEvent((requestId: Id, isApproved: boolean) => {
    setApproved(isApproved ? requestId : undefined);
    if (isApproved) leadToTerms(requestId);
  });
  useEffect(() => {
    if (isLoading || !request) return;
    const { id, status: state } = request;
    if (hasCheckAhead(request)) void openChecks.note(id, 'check');
    if (!hasPassedCheck(request)) return;
    // Only one of these states is known to follow the check; at the others the way back from it has to tell.
    void openChecks
      .stageOf(id)
      .then((stage) => noteVerdict(id, stage === 'terms' || (stage === 'check' && state === 'pending')));
  }, [request, isLoading]);

  const comeBack = useEffectEvent(async () => {
    wasLed.current = false;
    const answer = await status.readVerdict();
    if (!answer || !isLetThrough(answer)) return;
    await openChecks.note(answer.id, 'terms');
    noteVerdict(answer.id, (await openChecks.stageOf(answer.id)) === 'terms');
  });
  const handleDeepLink = useEffectEvent((url: string) => {
    const isThere = navigationRef.getCurrentRoute()?.name === 'TermsAndConditionsApproval';
    if (!url.startsWith(RETURN_LINK) || isThere) return;
    logger.info('KYC deep link received — navigating to Terms & Conditions');
    // Any page can open the link, whatever the person is doing.
    whenMoneyRests(() => whenInFront(() => void comeBack()));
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
    /** Opens the terms, when nothing else is left to do. */
    openTerms:
      request && hasPassedCheck(request) && request.id === approved ? () => openTerms(request.id) : undefined,
    /** Goes on to the check of an application that was just sent. */
    openFirst: (link: string) =>
      open(leadingBack(link, `${UNREADABLE}, using original URL`), () =>
        logger.error('Error opening KYC link:'),
      ),
    openAgain: (link: string) => open(leadingBack(link, UNREADABLE)),
  };
};
