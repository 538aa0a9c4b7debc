import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

interface BalanceEyeProps {
  isShown: boolean;
  onPress: () => void;
  /** What the eye hides, as screen readers tell it. */
  what?: string;
}

/** Hides the amounts of a screen, or shows them again. */
export const BalanceEye = ({ isShown, onPress, what = 'balances' }: BalanceEyeProps) => (
  <TouchableOpacity
    role="button"
    aria-label={`${isShown ? 'Hide' : 'Show'} ${what}`}
    hitSlop={12}
    onPress={onPress}
  >
    <Ionicons
      name={isShown ? 'eye-outline' : 'eye-off-outline'}
      size={hp(2.6)}
      color={theme.colors.onPrimary}
    />
  </TouchableOpacity>
);
