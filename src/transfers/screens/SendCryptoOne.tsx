/*
 * Joins the dashboard's wallet with the rules for outside transfers and leaves the form itself to
 * AddressSendPage.
 */
import { useDashboardData } from '@/core/data/useDashboardData';
import { useAppNavigation } from '@/core/navigation/hooks';
import { AddressSendPage } from '../components/send/AddressSendPage';
import { useCryptoSend } from '../hooks/useCryptoSend';
import { externalTransferStrategy } from '../rules/transferStrategies';

/**
 * Kept outside the component so that each render passes the same object; a literal in the call
 * would be a new one each time.
 */
const NO_META = {};

/** Crypto to an address outside. */
export const SendCryptoOne = () => {
  const { dashboard, reading } = useDashboardData({ navigation: useAppNavigation() });
  const send = useCryptoSend({
    wallet: dashboard,
    readings: [reading],
    strategy: externalTransferStrategy,
    meta: NO_META,
  });
  return <AddressSendPage send={send} />;
};
