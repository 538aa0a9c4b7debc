/*
 * Renders the fields for a store's logo, name, handle, description, receiving wallet and
 * currencies. The values live in the StoreFormState that is passed in: typed connects a text input
 * to its field, mark supplies the props of the surrounding Field, and patch writes what is picked
 * from a sheet. Only whether the wallet sheet is open is kept here.
 */
import { useState, type ComponentProps } from 'react';
import { View } from 'react-native';
import { Field } from '@/agent/core/components/Field';
import { BoxInput } from '@/agent/core/components/LabeledInput';
import { SelectField } from '@/agent/core/components/SelectField';
import { Spinner } from '@/agent/core/components/Spinner';
import { PickerSheet } from '@/agent/core/components/transfer/PickerSheet';
import { formatMoney } from '@/agent/core/rules/money';
import { hp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TAKEN, type StoreFormState } from '../../hooks/form/useStoreForm';
import { MAX } from '../../rules/form/storeForm';
import { CurrencyCard } from './CurrencyCard';
import { LogoField } from './LogoField';
import { RetryLine } from './RetryLine';
import { useFormStyles } from './useFormStyles';

const handleStatus = ({
  handleChecking,
  handleResult,
  slug,
}: StoreFormState): Pick<ComponentProps<typeof Field>, 'help' | 'helpTone'> => {
  if (handleChecking) return { help: 'Checking…' };
  if (!handleResult) return { help: 'Letters, numbers, and dashes only. Shown on your checkout page.' };
  return handleResult.available
    ? { help: `@${slug} is available.`, helpTone: 'success' }
    : { help: handleResult.reason || TAKEN, helpTone: 'error' };
};

/**
 * Key of the extra option at the end of the wallet sheet. It must differ from every wallet id,
 * because onSelect tells the two kinds of option apart by this key alone.
 */
const NEW_WALLET = '__new__';

interface BasicsStepProps {
  state: StoreFormState;
  /** For who wants another agent wallet. */
  onAddWallet: () => void;
}

/** What customers see of the store, and where its money goes. */
export const BasicsStep = ({ state, onAddWallet }: BasicsStepProps) => {
  const styles = useFormStyles();
  const { colors } = useTheme();
  const [isPicking, setPicking] = useState(false);
  const { form, problems, mark, typed, wallets, patch } = state;
  // Undefined while no wallet is picked, and also when the stored id is not in the list. The field
  // then gets an empty value and no subtitle as help.
  const wallet = wallets.find(({ id }) => id === form.walletId);
  const sign = (name: 'wallet-outline' | 'sparkles-outline' | 'add-circle-outline') => (
    <Ionicons name={name} size={hp(2.4)} color={colors.primary} />
  );
  // The sheet opens at once, without waiting for the read. Its options come from state on each
  // render, so wallets that arrive later still appear in it. The same read serves as the retry
  // when loading has failed.
  const openWallets = () => {
    state.readMissingWallets();
    setPicking(true);
  };
  // In the handle field, handleStatus is spread after mark, so its help and helpTone win over
  // props of the same name. In the sheet, choosing NEW_WALLET calls onAddWallet and leaves
  // walletId as it was; any other key is stored as the walletId.
  return (
    <View style={styles.step}>
      <LogoField state={state} />
      <Field label="Store name" help="The name customers see, e.g. GameCrate." {...mark('name')}>
        <BoxInput label="Store name" placeholder="e.g. GameCrate" maxLength={MAX.name} {...typed('name')} />
      </Field>
      <Field label="Store handle" {...mark('handle')} {...handleStatus(state)}>
        <BoxInput
          label="Store handle"
          placeholder="e.g. game-crate"
          autoCapitalize="none"
          autoCorrect={false}
          maxLength={MAX.handle}
          {...typed('handle')}
        />
      </Field>
      <Field
        label="What does your store sell?"
        help={`${formatMoney(form.productDescription.length)} / ${MAX.productDescription} characters`}
        {...mark('productDescription')}
      >
        <BoxInput
          label="What does your store sell?"
          placeholder="e.g. Game top-ups and gift cards"
          multiline
          style={styles.lines}
          maxLength={MAX.productDescription}
          {...typed('productDescription')}
        />
      </Field>
      <Field label="Agent wallet that receives payments" help={wallet?.subtitle} {...mark('wallet')}>
        {state.walletsLoading ? (
          <Spinner isPart label="Loading wallets" />
        ) : state.walletsError ? (
          <RetryLine what="your wallets" onRetry={state.readMissingWallets} />
        ) : (
          <SelectField
            name="Agent wallet"
            value={wallet?.title ?? ''}
            placeholder="Pick a wallet"
            leading={sign('wallet-outline')}
            isWrong={Boolean(problems.wallet)}
            onPress={openWallets}
          />
        )}
      </Field>
      <CurrencyCard state={state} />
      <PickerSheet
        visible={isPicking}
        title="Agent wallet"
        selectedKey={form.walletId}
        options={[
          ...wallets.map(({ id, title, subtitle, primary }) => ({
            key: id,
            title,
            subtitle,
            leading: sign(primary ? 'wallet-outline' : 'sparkles-outline'),
          })),
          {
            key: NEW_WALLET,
            title: 'Get a new agent wallet',
            subtitle: 'Buy a custom name for this store',
            leading: sign('add-circle-outline'),
          },
        ]}
        onSelect={(key) => (key === NEW_WALLET ? onAddWallet() : patch({ walletId: key }, 'wallet'))}
        onClose={() => setPicking(false)}
      />
    </View>
  );
};
