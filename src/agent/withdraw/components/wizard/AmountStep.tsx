/*
 * Lets the person pick the paying token and set the amount, with everything derived from the
 * wizard object. Presses and typing go back through payWith, setAmount and setUnits, and the
 * wizard's new figures then decide which limits, chips, issue and breakdown appear. The field,
 * chips and summary stay away until there are both a token and an amount in the figures. No step
 * state is held here, so the parts cannot drift from the wizard.
 */
import { Text, View } from 'react-native';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { useTexts } from '@/agent/core/components/texts';
import { Summary } from '@/agent/core/components/transfer/Summary';
import { useWizardStyles } from '@/agent/core/components/wizard/useWizardStyles';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { MONEY_IN } from '@/core/theme/statusColors';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { ALERT } from '@/platform/toldAtOnce';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { Form } from '@/ui/Form';
import type { WithdrawWizard } from '../../hooks/useWithdrawWizard';
import { floor2, fmt2 } from '../../rules/cents';
import type { PaySource } from '../../rules/payTokens';
import type { AmountChip } from '../../rules/withdrawAmount';
import { AmountField } from './AmountField';
import { METHOD_ICON, methodWords } from './methodWords';

/**
 * Spoken names for the chips whose label does not read well before "of your balance". A key
 * without an entry falls back to its label, so a label of 50% is read as "50% of your balance".
 */
const CHIP_NAMES: Partial<Record<AmountChip['key'], string>> = {
  min: 'Minimum amount',
  max: 'Maximum amount',
};

interface AmountStepProps {
  /**
   * Source of both the figures and the setters; the parts below receive it whole and do not copy
   * its values into state.
   */
  wizard: WithdrawWizard;
  onChangeMethod: () => void;
  /** Called for the Enter key of the keyboard; given only while the amount can be withdrawn. */
  onSubmit?: () => void;
}

/**
 * Needs a chosen method: the non-null assertion on choice.method satisfies only the type checker,
 * and without a method the icon lookup would yield undefined.
 */
const MethodStrip = ({ wizard, onChangeMethod }: Omit<AmountStepProps, 'onSubmit'>) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const shared = useWizardStyles();
  const { colors } = useTheme();
  // The title comes from the wizard's figures, whereas the line below it is built by methodWords
  // from the raw choice.
  const { choice, figures } = wizard;
  return (
    <View style={styles.strip}>
      <View style={shared.tile}>
        <Ionicons name={METHOD_ICON[choice.method!]} size={22} color={colors.primary} />
      </View>
      <View style={shared.fill}>
        <Text style={texts.strong}>{figures.methodLabel}</Text>
        <Text style={texts.note}>{methodWords(choice).subtitle}</Text>
      </View>
      <TouchableOpacity role="button" aria-label="Change method" style={styles.link} onPress={onChangeMethod}>
        <Text style={texts.smallLink}>Change</Text>
      </TouchableOpacity>
    </View>
  );
};

interface PayRowProps {
  /**
   * One of figures.payOptions, passed on unchanged because the chosen row is found by comparing
   * objects.
   */
  source: PaySource;
  isChosen: boolean;
  /**
   * Shown as a badge beside the symbol. The wallet texts define no payTag, so rows for that method
   * have none.
   */
  tag?: string;
  onPress: () => void;
}

/**
 * One radio button of the group, with the chosen state told by icon, colours and aria-checked
 * alike. The balance goes through floor2 before fmt2 formats it, and only this display is
 * affected: the press handler passes on the symbol, not the number shown.
 */
const PayRow = ({ source: { symbol, balance }, isChosen, tag, onPress }: PayRowProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      style={[styles.pay, isChosen && styles.chosen]}
      onPress={onPress}
    >
      <Ionicons
        name={isChosen ? 'radio-button-on' : 'radio-button-off'}
        size={22}
        color={isChosen ? colors.primary : colors.lightGray}
      />
      <View style={styles.payTexts}>
        <Text style={texts.strong}>{symbol}</Text>
        {tag ? <StatusBadge label={tag} tone="success" /> : null}
      </View>
      <Text style={[texts.note, styles.balance]}>{`${fmt2(floor2(balance))} ${symbol}`}</Text>
    </Pressable>
  );
};

const SwapHint = ({ target }: { target: string }) => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const texts = useTexts();
  // USDC is the special target: it opens the swap screen in trade mode and names USDq as the token
  // to give. Another target, say NGNq, opens the screen without parameters and speaks of "your
  // other tokens".
  const isTrade = target === 'USDC';
  return (
    <TouchableOpacity
      role="button"
      style={[styles.strip, styles.swap]}
      onPress={() => navigation.navigate('AgentSwap', isTrade ? { mode: 'trade' } : undefined)}
    >
      <Text style={[texts.note, styles.swapText]}>
        {`You can withdraw more by swapping ${isTrade ? 'USDq' : 'your other tokens'} to ${target}.`}
      </Text>
      <Text style={texts.smallLink}>Swap →</Text>
    </TouchableOpacity>
  );
};

/**
 * Shortcuts that set the amount in units instead of text. Without an amount in the figures the
 * optional chain yields nothing and the row is empty. While data loads the chips stay in place but
 * cannot be pressed, which keeps the layout steady.
 */
const AmountChips = ({ wizard }: { wizard: WithdrawWizard }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { data, figures, setUnits } = wizard;
  return (
    <View style={styles.chips}>
      {figures.amount?.chips.map(({ key, label, units }) => (
        <TouchableOpacity
          key={key}
          role="button"
          aria-label={CHIP_NAMES[key] ?? `${label} of your balance`}
          aria-disabled={data.isLoading}
          disabled={data.isLoading}
          style={styles.chip}
          onPress={() => setUnits(units)}
        >
          <Text numberOfLines={1} maxFontSizeMultiplier={1.3} style={[texts.smallLink, styles.share]}>
            {label}
          </Text>
        </TouchableOpacity>
      ))}
    </View>
  );
};

/** The step that asks which token pays, and how much of it. */
export const AmountStep = ({ wizard, onChangeMethod, onSubmit }: AmountStepProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  // Two ways to set the same amount: setAmount takes the text typed in the field, setUnits takes
  // the units of a chip or of the minimum. Keep them apart, as passing one kind of value to the
  // other setter would mix text with units.
  const { choice, figures, payWith, setAmount, setUnits } = wizard;
  // The token has to be the very object found in payOptions, since a row is marked by source ===
  // token; an equal copy would leave no row marked. The breakdown needs units above 0 and either
  // no issue or 'eaten_up'. So 0 units show no summary, 'below_min' hides it and offers the
  // minimum instead, and 'eaten_up' shows the issue together with the figures behind it.
  const { token, amount, payOptions, swapTarget } = figures;
  // Supplies the hint above the rows and the one tag that is repeated on each of them.
  const words = methodWords(choice);
  return (
    <Form onSubmit={onSubmit}>
      <MethodStrip wizard={wizard} onChangeMethod={onChangeMethod} />
      <Text role="heading" style={[texts.section, styles.section]}>
        Pay from
      </Text>
      <Text style={[texts.note, styles.hint]}>{words.payHint}</Text>
      <View role="radiogroup" aria-label="Pay from">
        {payOptions.map((source) => (
          <PayRow
            key={source.symbol}
            source={source}
            isChosen={source === token}
            tag={words.payTag}
            onPress={() => payWith(source.symbol)}
          />
        ))}
      </View>
      {swapTarget ? <SwapHint target={swapTarget} /> : null}
      {token && amount ? (
        <>
          <AmountField
            value={choice.amount}
            symbol={token.symbol}
            invalid={amount.issue !== undefined}
            onChange={setAmount}
          />
          <Text style={[texts.note, styles.limits]}>{amount.limitsText}</Text>
          <AmountChips wizard={wizard} />
          {amount.issueText ? (
            <View style={styles.issue}>
              <Text {...ALERT} style={[texts.error, styles.issueText]}>
                {amount.issueText}
              </Text>
              {amount.issue === 'below_min' ? (
                <TouchableOpacity role="button" style={styles.link} onPress={() => setUnits(amount.minUnits)}>
                  <Text style={texts.smallLink}>Use minimum</Text>
                </TouchableOpacity>
              ) : null}
            </View>
          ) : null}
          {amount.units > 0 && (!amount.issue || amount.issue === 'eaten_up') ? (
            <>
              <Summary
                rows={[
                  ['Total deducted', amount.breakdown.deducted],
                  [amount.breakdown.feeLabel, amount.breakdown.fee],
                  ["You'll receive", amount.breakdown.receive, true, MONEY_IN],
                ]}
              />
              {amount.breakdown.note ? <Text style={texts.note}>{amount.breakdown.note}</Text> : null}
            </>
          ) : null}
        </>
      ) : null}
    </Form>
  );
};

/**
 * One style set serves several components here. The strip style is shared by the method strip and
 * the swap hint, and link by the "Change" and "Use minimum" buttons, so a change for one reaches
 * the other. In a pay row the balance takes the free width and aligns right, while the symbol and
 * badge may shrink.
 */
const createStyles = themed(({ colors, borderRadius }) => ({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(3),
    padding: wp(3),
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  swap: { marginTop: hp(0.5) },
  swapText: { flex: 1 },
  link: { minHeight: 44, justifyContent: 'center' },
  section: { marginTop: hp(2) },
  hint: { marginTop: hp(0.3), marginBottom: hp(1.2) },
  pay: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(2.5),
    minHeight: 54,
    marginBottom: hp(0.9),
    paddingHorizontal: wp(3),
    paddingVertical: hp(0.9),
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
  },
  chosen: { borderColor: colors.primary, backgroundColor: colors.focusBg },
  payTexts: { flexShrink: 1, alignItems: 'flex-start', gap: 3 },
  balance: { flex: 1, textAlign: 'right' },
  limits: { marginTop: hp(0.9) },
  chips: { flexDirection: 'row', gap: wp(1.8), marginTop: hp(1.2), marginBottom: hp(0.6) },
  chip: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  share: { color: colors.text },
  issue: {
    marginTop: hp(0.8),
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: wp(3),
    minHeight: 44,
  },
  issueText: { flexShrink: 1 },
}));
