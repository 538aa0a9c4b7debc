/*
 * Joins the dashboard data, the send hook and the shared page into one screen. The dashboard
 * serves as the wallet, and the page counts as ready once the form holds an amount, valid or not.
 */
import { useDashboardData } from '@/core/data/useDashboardData';
import { useAppNavigation } from '@/core/navigation/hooks';
import { USDSendPage } from '../components/send/USDSendPage';
import { useUSDSend } from '../hooks/useUSDSend';
import { usdTransferStrategy } from '../rules/transferStrategies';

/**
 * The 1.99% is part of the text, so it does not follow a fee that is changed elsewhere.
 */
const FIELD_ERRORS = {
  INVALID_AMOUNT: 'Please enter a valid amount',
  INSUFFICIENT_BALANCE: 'Amount exceeds available balance (including 1.99% fee)',
};

/** Dollars to another user, who is found by e-mail address or username. */
export const SendPayment = () => {
  const { dashboard, reading } = useDashboardData({ navigation: useAppNavigation() });
  const send = useUSDSend({ wallet: dashboard, readings: [reading], strategy: usdTransferStrategy });
  return (
    <USDSendPage
      send={send}
      lead="Send money instantly to other QuimbelSarnix users"
      isReady={Boolean(send.form.amount)}
      fieldErrors={FIELD_ERRORS}
      mostLabel="Maximum amount"
    />
  );
};
