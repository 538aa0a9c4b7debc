import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

/** Hides the amounts of a screen, or shows them again. */
export const BalanceEye = ({ isShown, onPress }: { isShown: boolean; onPress: () => void }) => (
  <TouchableOpacity
    role="button"
    aria-label={isShown ? 'Hide balances' : 'Show balances'}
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
