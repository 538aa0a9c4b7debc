/*
 * Lets the merchant set a store's logo with a picture or with a link; the preview, the button's
 * title and the link box all read the one form value logoUrl. While the logo is busy, a spinner
 * takes the place of the preview and the upload button is disabled. Remove is there as soon as
 * there is an address or a running upload, and it empties logoUrl. The link box and the button
 * that opens it never show together.
 */
import { View } from 'react-native';
import { Field } from '@/agent/core/components/Field';
import { BoxInput } from '@/agent/core/components/LabeledInput';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { CardButton } from '@/ui/CardButton';
import type { StoreFormState } from '../../hooks/form/useStoreForm';
import { SmallAction } from '../SmallAction';
import { StoreLogo } from '../StoreLogo';

/**
 * Given to the preview and to the box around the spinner alike, so the row does not jump when one
 * replaces the other.
 */
const SIZE = hp(8);

/** On the button that waits for the picture. */
export const UPLOADING = 'Uploading logo…';

/** The store's logo: a picture from the phone, or a link to one. */
export const LogoField = ({ state }: { state: StoreFormState }) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // The link box spreads typed('logoUrl') first and sets onChangeText after it, so typing goes
  // through state.setLogoUrl, the same setter that Remove uses. Swapping the two would let a
  // handler from typed win.
  const { form, logo, mark, typed } = state;
  // The field has room for one message: logo.problem goes before this error. The ?? lets the error
  // through only when the problem is null or undefined, so an empty string there would hide it.
  const { error, focusFor } = mark('logoUrl');
  return (
    <Field
      label="Store logo"
      optional
      help="PNG, JPG, or WebP, up to 5 MB."
      error={logo.problem ?? error}
      focusFor={focusFor}
    >
      <View style={styles.row}>
        {logo.isBusy ? (
          <View style={styles.waiting}>
            <ActivityIndicator color={colors.primary} aria-label="Uploading the logo" />
          </View>
        ) : (
          <StoreLogo url={form.logoUrl} size={SIZE} />
        )}
        <View style={styles.actions}>
          <View style={styles.buttons}>
            <CardButton
              title={form.logoUrl ? 'Change logo' : 'Upload logo'}
              disabled={logo.isBusy}
              onPress={() => void logo.choose()}
            />
            {form.logoUrl || logo.isBusy ? (
              <SmallAction
                title="Remove"
                icon="trash-outline"
                tone="error"
                onPress={() => state.setLogoUrl('')}
              />
            ) : null}
          </View>
          {logo.isLinkOpen ? null : (
            <SmallAction
              title="Or paste an image link"
              icon="link-outline"
              tone="muted"
              onPress={logo.openLink}
            />
          )}
        </View>
      </View>
      {logo.isLinkOpen ? (
        <BoxInput
          label="Image link"
          placeholder="https://example.com/logo.png"
          keyboardType="url"
          autoCapitalize="none"
          autoCorrect={false}
          {...typed('logoUrl')}
          onChangeText={state.setLogoUrl}
        />
      ) : null}
    </Field>
  );
};

const createStyles = themed(({ colors }) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: wp(4), marginTop: hp(0.8) },
  waiting: {
    alignItems: 'center',
    justifyContent: 'center',
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE * 0.3,
    backgroundColor: colors.primaryLight,
  },
  actions: { flex: 1, alignItems: 'flex-start' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: wp(4) },
}));
