/*
 * Sets up GroupedCurrencyDropdown with the size and colours that suit the balance card, and passes
 * value, choices and callback straight through.
 */
import { wp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import type { DashboardStyles } from '../home/useDashboardStyles';
import { GroupedCurrencyDropdown } from './GroupedCurrencyDropdown';

interface BalancePickerProps {
  styles: DashboardStyles;
  /**
   * May be missing, as in the skeleton; the dropdown then falls back to an empty value.
   */
  currency?: string;
  currencies: string[];
  disabled: boolean;
  /**
   * Optional because a disabled picker has no choice to report.
   */
  onChange?: (label: string) => void;
}

/** The second currency of the balance card. */
export const BalancePicker = ({ styles, currency, currencies, disabled, onChange }: BalancePickerProps) => {
  const { colors } = useTheme();
  return (
    <GroupedCurrencyDropdown
      placeholder="Currency"
      width={wp(50)}
      height={46}
      color={colors.textInverse}
      arrowDown={colors.textInverse}
      inputContainer={styles.picker}
      value={currency}
      dropDownList={currencies}
      disabled={disabled}
      onChange={onChange}
    />
  );
};
