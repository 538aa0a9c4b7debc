import { useState } from 'react';
import { useFormBase } from '@/core/flow/formBase';
import { readLatest } from '@/core/flow/withLatest';
import { useScreen } from '@/core/navigation/useScreen';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { useStore } from '../data/hooks';
import type { AgentStore, StoreIntegration } from '../data/records';
import { storeKeys } from '../data/storeKeys';
import { amountIn, payButtonCurrencies } from '../rules/currencyChoice';
import {
  emptyPayButtonForm,
  formFromIntegration,
  latestButton,
  payButtonBody,
  validatePayButton,
  type PayButtonForm,
} from '../rules/payButtonForm';
import { usePayButtons } from './usePayButtons';
import { useReadHere } from './useReadHere';

interface EditorOptions {
  storeId: string;
  /** The id of the button that is changed; missing for a new one. */
  integrationId?: string;
  onSaved: () => void;
}

const firstForm = (store: AgentStore, isEdit: boolean, integration?: StoreIntegration) => {
  const currency = store.primaryCurrency || payButtonCurrencies(store)[0]!;
  if (!isEdit) return emptyPayButtonForm(currency);
  return integration && formFromIntegration(integration, currency);
};

const NOT_YET = emptyPayButtonForm('');

/** A Pay Button, or a web shop's link, while it is made or changed. */
export const usePayButtonEditor = ({ storeId, integrationId, onSaved }: EditorOptions) => {
  const { store, role, canWrite, isLoading, refetch } = useStore(storeId);
  const buttons = usePayButtons(storeId, { staleTime: 0 });
  const { whenInFront } = useScreen();
  const { isSaving, save } = useFormBase([...storeKeys.integrations(storeId), integrationId ?? 'new']);
  const [start, setStart] = useState<PayButtonForm>();
  const { form, fill, accept, mark } = useCheckedForm(start ?? NOT_YET);

  const isEdit = integrationId !== undefined;
  // An older record would undo changes made elsewhere.
  const isRead = useReadHere(buttons);
  const integration = isRead ? buttons.integrations.find(({ id }) => id === integrationId) : undefined;
  const mayBeOld = isEdit && (isSaving || buttons.working === integrationId);
  // The form is filled once: a record that is read again later would undo what was typed. What is still being saved since
  // an earlier visit has to be in there.
  const first = start || !store || mayBeOld ? undefined : firstForm(store, isEdit, integration);
  if (first) setStart(first);

  const hasFailedButton = isEdit && !isRead && Boolean(buttons.error) && !buttons.isRefetching;
  const mayStillCome = isEdit && !isRead && !hasFailedButton;
  const isReading = isLoading || buttons.isLoading || mayStillCome;

  const update = (fields: Partial<PayButtonForm>) => {
    fill(fields);
    // The problems of one kind of button say nothing of the other kind.
    if (fields.kind) accept({});
    buttons.setActionError(undefined);
  };

  const send = async () => {
    if (!start || !accept(validatePayButton(form))) return;
    const rows = isEdit ? await readLatest(buttons.read) : undefined;
    const row = rows?.find(({ id }) => id === integrationId);
    const base = buttons.isUnanswered(integrationId ?? '') ? undefined : start;
    const latest = row ? latestButton(form, base, formFromIntegration(row, start.currency)) : form;
    const saved = await buttons.save(integrationId, payButtonBody(latest, isEdit));
    if (saved) whenInFront(onSaved);
  };

  return {
    isEdit,
    isLoading: isReading,
    canWrite,
    isMissing: isEdit && isRead && !integration,
    /** Without the store it is not known either whether the person may change its buttons. */
    hasFailed: !isReading && (!role || hasFailedButton),
    retry: () => void (role ? buttons.refetch() : refetch()),
    /** The fields of the form; undefined until the record that they start from has been read. */
    form: start && form,
    update,
    currencies: payButtonCurrencies(store),
    pickCurrency: (currency: string) => update({ currency, amount: amountIn(currency, form.amount) }),
    mark,
    error: buttons.actionError,
    isSaving: isSaving || Boolean(buttons.working),
    // It fails for nobody but those who have signed out meanwhile.
    save: () => save(send).catch(() => undefined),
  };
};

export type PayButtonEditor = ReturnType<typeof usePayButtonEditor>;
