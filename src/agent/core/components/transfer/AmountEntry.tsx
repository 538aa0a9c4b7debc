import { useState } from 'react';
import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { AmountLine } from '@/ui/AmountLine';
import { useFittingSize, widthInEms } from '@/ui/figures';
import { useFormField } from '@/ui/Form';
import { useFocusFor } from '@/ui/FormScrollView';
import { TextBone } from '@/ui/SkeletonBone';
import { groupAmountInput } from '../../rules/money';
import { useTexts } from '../texts';
import { TokenIcon } from '../TokenIcon';
import { useLateFocus } from '../useLateFocus';
import { CARD_MARGIN, useTransferStyles } from './transferStyles';

interface AmountEntryProps {
  /** The amount as plain text: digits and at most one point. */
  value: string;
  onChange: (value: string) => void;
  symbol?: string;
  onPickToken?: () => void;
  available?: string;
  /** Whether the available balance is still being read. */
  isReading?: boolean;
  onMax?: () => void;
  prefix?: string;
  invalid?: boolean;
  decimals?: number;
  /** The field's name for screen readers. */
  label?: string;
  autoFocus?: boolean;
  /** Each new object brings the amount into sight, and puts the focus there. */
  focusFor?: object;
}

/** Leaves room for the pencil on both sides, also where the block stands in a card. */
const WIDEST = wp(60);
const CURSOR = 6;
/** The size of the prefix, as a part of that of the figures. */
const PREFIX_PART = 0.6;

/** The amount in large figures, with the token that it is counted in. */
export const AmountEntry = ({
  value,
  onChange,
  symbol,
  onPickToken,
  available,
  isReading = false,
  onMax,
  prefix,
  invalid = false,
  decimals = 2,
  label = 'Amount',
  autoFocus = false,
  focusFor,
}: AmountEntryProps) => {
  const [isFocused, setFocused] = useState(false);
  const { whole, input: field } = useFocusFor(focusFor);
  useLateFocus(field, autoFocus);
  const line = useFormField({ ref: field });
  const styles = useStyles(createStyles);
  const shared = useTransferStyles();
  const texts = useTexts();
  const { colors } = useTheme();
  const accent = invalid ? colors.error : colors.primary;
  const isMarked = isFocused || invalid;
  const shown = groupAmountInput(value);
  const ems = widthInEms(shown || '0');
  // The prefix stands on the same line, so the figures get only their share of the width.
  const share = ems / (ems + widthInEms(prefix ?? '') * PREFIX_PART);
  const fontSize = useFittingSize(shown || '0', hp(5.6), WIDEST * share);
  const edit = () => field.current?.focus();
  return (
    // The button holds only the figures: a screen reader would read out its name in place of what there is to spend.
    <Pressable
      ref={whole}
      accessible={false}
      tabIndex={-1}
      style={[styles.block, { borderColor: isMarked ? accent : 'transparent' }]}
      onPress={edit}
    >
      <Pressable role="button" aria-label="Edit amount" style={styles.line} onPress={edit}>
        {prefix ? (
          <Text allowFontScaling={false} style={[styles.prefix, { fontSize: fontSize * PREFIX_PART }]}>
            {prefix}
          </Text>
        ) : null}
        <AmountLine
          {...line}
          aria-label={label}
          allowFontScaling={false}
          style={[styles.input, invalid && styles.wrong, { fontSize }]}
          // A phone's text field does not grow with its text by itself.
          widthFor={(text) => Math.max(wp(12), widthInEms(text || '0') * fontSize + CURSOR)}
          placeholder="0"
          placeholderTextColor={colors.lightGray}
          isGrouped
          decimals={decimals}
          value={value}
          onChangeText={onChange}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
        />
        {isFocused ? null : (
          <Ionicons name="pencil" size={hp(2)} color={colors.textMuted} style={styles.pencil} />
        )}
      </Pressable>
      <View
        style={[
          styles.underline,
          symbol ? styles.overSymbol : null,
          { backgroundColor: accent, opacity: isMarked ? 1 : 0.35 },
        ]}
      />
      {symbol ? (
        <TouchableOpacity
          role="button"
          aria-label={`Token ${symbol}, change`}
          disabled={!onPickToken}
          style={shared.tokenPill}
          onPress={onPickToken}
        >
          <TokenIcon symbol={symbol} size={hp(3)} />
          <Text style={[shared.tokenPillText, styles.symbol]}>{symbol}</Text>
          {onPickToken ? <Ionicons name="chevron-down" size={hp(2)} color={colors.textMuted} /> : null}
        </TouchableOpacity>
      ) : null}
      {isReading ? (
        <View style={styles.availableBone}>
          <TextBone textStyle={texts.link} width="100%" />
        </View>
      ) : null}
      {available && !isReading ? (
        <View style={styles.available}>
          <Text style={[texts.note, styles.availableText]}>{available}</Text>
          {onMax ? (
            <TouchableOpacity role="button" hitSlop={14} onPress={onMax}>
              <Text style={[texts.link, styles.max]}>Max</Text>
            </TouchableOpacity>
          ) : null}
        </View>
      ) : null}
    </Pressable>
  );
};

const createStyles = themed(({ colors }) => ({
  block: {
    alignItems: 'center',
    marginVertical: CARD_MARGIN,
    paddingVertical: hp(2.5),
    paddingHorizontal: wp(4),
    borderWidth: 1.5,
    borderRadius: 22,
    backgroundColor: colors.primaryLight,
  },
  line: { flexDirection: 'row', alignItems: 'center' },
  prefix: { marginRight: wp(1), color: colors.textMuted, fontWeight: '700' },
  input: {
    minWidth: wp(12),
    padding: 0,
    color: colors.text,
    fontFamily: 'MontserratBold',
    textAlign: 'center',
  },
  wrong: { color: colors.error },
  // Beside the line, so that the figures stand in the middle.
  pencil: { position: 'absolute', right: -(wp(2) + hp(2)) },
  underline: { width: wp(16), height: 2, marginTop: hp(0.5), borderRadius: 1 },
  overSymbol: { marginBottom: hp(2) },
  symbol: { marginHorizontal: wp(2) },
  available: { flexDirection: 'row', alignItems: 'center', marginTop: hp(1.5) },
  availableBone: { width: wp(40), marginTop: hp(1.5) },
  availableText: { flexShrink: 1, textAlign: 'center' },
  max: { marginLeft: wp(2.5) },
}));
