import { useState } from 'react';
import { useScreen } from '@/core/navigation/useScreen';
import { useStore } from '../data/hooks';
import type { AgentStore, StoreIntegration } from '../data/records';
import { amountIn, payButtonCurrencies } from '../rules/currencyChoice';
import {
  emptyPayButtonForm,
  formFromIntegration,
  payButtonBody,
  validatePayButton,
  type PayButtonForm,
  type PayButtonProblems,
} from '../rules/payButtonForm';
import { usePayButtons } from './usePayButtons';

interface EditorOptions {
  storeId: string;
  /** None for a new one. */
  integrationId?: string;
  onSaved: () => void;
}

const firstForm = (store: AgentStore, isEdit: boolean, integration?: StoreIntegration) => {
  const currency = store.primaryCurrency || payButtonCurrencies(store)[0]!;
  if (!isEdit) return emptyPayButtonForm(currency);
  return integration && formFromIntegration(integration, currency);
};

/** A Pay Button, or a web shop's link, while it is made or changed. */
export const usePayButtonEditor = ({ storeId, integrationId, onSaved }: EditorOptions) => {
  const { store, canWrite, isLoading } = useStore(storeId);
  const buttons = usePayButtons(storeId, { staleTime: 0 });
  const [openedAt] = useState(Date.now);
  const { whenInFront } = useScreen();
  const [form, setForm] = useState<PayButtonForm>();
  const [problems, setProblems] = useState<PayButtonProblems>({});
  const [attempt, setAttempt] = useState<object>();

  const isEdit = integrationId !== undefined;
  // Only a record read since the form opened counts: an older one would undo changes made elsewhere.
  const isRead = buttons.readAt >= openedAt;
  const integration = isRead ? buttons.integrations.find(({ id }) => id === integrationId) : undefined;
  // The form is filled once: a record that is read again later would undo what was typed.
  const first = form || !store ? undefined : firstForm(store, isEdit, integration);
  if (first) setForm(first);

  const hasFailed = isEdit && !isRead && Boolean(buttons.error) && !buttons.isRefetching;
  const mayStillCome = isEdit && !isRead && !hasFailed;

  const update = (fields: Partial<PayButtonForm>) => {
    setForm((current) => current && { ...current, ...fields });
    setProblems((current) => {
      // The problems of one kind of button say nothing of the other kind.
      if (fields.kind) return {};
      const mended = Object.keys(fields).map((name) => [name, undefined]);
      return { ...current, ...Object.fromEntries(mended) };
    });
    buttons.setActionError(undefined);
  };

  const save = async () => {
    if (!form) return;
    const found = validatePayButton(form);
    setProblems(found);
    setAttempt({});
    if (Object.keys(found).length > 0) return;
    const saved = await buttons.save(integrationId, payButtonBody(form, isEdit));
    if (saved) whenInFront(onSaved);
  };

  return {
    isEdit,
    isLoading: isLoading || buttons.isLoading || mayStillCome,
    canWrite,
    isMissing: isEdit && isRead && !integration,
    hasFailed,
    retry: () => void buttons.refetch(),
    form,
    update,
    currencies: payButtonCurrencies(store),
    pickCurrency: (currency: string) => update({ currency, amount: amountIn(currency, form?.amount ?? '') }),
    problems,
    attempt,
    error: buttons.actionError,
    isSaving: Boolean(buttons.working),
    save,
  };
};

export type PayButtonEditor = ReturnType<typeof usePayButtonEditor>;
