/*
 * Edits one Pay Button or WooCommerce link, or creates it when the editor reports that isEdit is
 * false. usePayButtonEditor holds the form, loads it, saves it and goes back through onSaved. The
 * screen turns the editor's flags into one of four views, tested in this order: a refusal, a
 * failed load, a spinner, the form. The same value, shown, opens both the fields and the footer
 * button, so saving is not offered without a form on screen.
 */
import { View } from 'react-native';
import { Chips } from '@/agent/core/components/Chips';
import { Spinner } from '@/agent/core/components/Spinner';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';
import { ErrorState } from '@/ui/ErrorState';
import { Form } from '@/ui/Form';
import { Notice } from '../components/Notice';
import { PayButtonFields, WooCommerceFields } from '../components/payLinks/PayButtonFields';
import { usePayButtonEditor, type PayButtonEditor } from '../hooks/usePayButtonEditor';
import type { PayButtonForm } from '../rules/payButtonForm';
import { STILL_SAVING } from '../rules/storeErrors';

const KINDS: { label: string; value: PayButtonForm['kind'] }[] = [
  { label: 'Pay Button', value: 'pay_button' },
  { label: 'WooCommerce', value: 'woocommerce_plugin' },
];

/**
 * The kind matters for a new entry alone; while editing, the title is the same for both kinds.
 */
const saveTitle = ({ isEdit, form }: PayButtonEditor) => {
  if (isEdit) return 'Save changes';
  return form?.kind === 'woocommerce_plugin' ? 'Connect WooCommerce' : 'Create Pay Button';
};

/**
 * The missing right to write is reported before a missing button, so a user who may not edit is
 * told that first. Undefined means there is no refusal.
 */
const refusalOf = ({ canWrite, isMissing }: PayButtonEditor) => {
  if (!canWrite) return 'Only owners and managers can change Pay Buttons.';
  return isMissing ? 'This Pay Button no longer exists.' : undefined;
};

/** The form that creates or changes a Pay Button, or the link to a web shop. */
export const AgentStorePayLinkEdit = () => {
  const navigation = useAppNavigation();
  const { storeId, integrationId } = useRouteParams<'AgentStorePayLinkEdit'>();
  const editor = usePayButtonEditor({ storeId, integrationId, onSaved: navigation.goBack });
  const { isEdit, hasFailed, form, isSaving } = editor;
  const save = () => void editor.save();
  // Refusals wait until the reading has ended well. Before that, canWrite and isMissing are not
  // yet an answer, and a manager could be turned away for a moment.
  const isRead = !editor.isLoading && !hasFailed;
  const refusal = isRead ? refusalOf(editor) : undefined;
  // The form is held back unless it has been read and is not refused, even if the editor already
  // has one.
  const shown = isRead && !refusal ? form : undefined;

  const content = () => {
    if (refusal) return <Notice why="locked">{refusal}</Notice>;
    if (hasFailed)
      return (
        <ErrorState
          title={isEdit ? "Couldn't load this Pay Button" : "Couldn't load this store"}
          message="Check your connection and try again."
          onRetry={editor.retry}
        />
      );
    // This also covers a finished reading that has no form yet. When a save is still running, the
    // spinner says so.
    if (!shown) return <Spinner text={isSaving ? STILL_SAVING : undefined} />;
    // The two kinds have their own field components, so changing the chip makes React mount the
    // other set. What was typed outlives this as far as it is kept in the editor's form. The chips
    // are left out while editing, so the kind cannot be changed there.
    const Fields = shown.kind === 'woocommerce_plugin' ? WooCommerceFields : PayButtonFields;
    return (
      <Form onSubmit={save}>
        <View style={{ gap: hp(1.8) }}>
          {isEdit ? null : (
            <Chips
              options={KINDS}
              value={shown.kind}
              disabled={isSaving}
              onChange={(kind) => editor.update({ kind })}
            />
          )}
          <Fields editor={editor} form={shown} />
          <ErrorText message={editor.error} />
        </View>
      </Form>
    );
  };

  return (
    <TransferScreen
      title={isEdit ? 'Edit Pay Button' : 'New Pay Button'}
      onBack={navigation.goBack}
      footer={shown ? <FooterButton title={saveTitle(editor)} loading={isSaving} onPress={save} /> : null}
    >
      {content()}
    </TransferScreen>
  );
};
