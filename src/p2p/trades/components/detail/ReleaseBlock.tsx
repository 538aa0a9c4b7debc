/*
 * Draws the seller's tick row with its warning and, below it, the release button. The tick is held
 * in the `TradeActions` passed in, so the box, its caption and the button all follow the one
 * `hasReceived` flag. The button exists only while `canRelease` and the tick are both true, and a
 * press on it goes to the parent's `onRelease`.
 */
import { Text, View } from 'react-native';
import { Pressable } from '@/platform/Pressable';
import { ALERT } from '@/platform/toldAtOnce';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SimpleCheckbox } from '@/ui/SimpleCheckbox';
import type { TradeActions } from '../../hooks/useTradeActions';
import { InfoModal } from '../modals/InfoModal';
import { useTradeDetailStyles } from './tradeDetailStyles';

/**
 * The box carries this as its accessible name, and the caption beside it is hidden from screen
 * readers, so the words are not announced twice.
 */
const LABEL = 'I have received payment';

interface ReleaseBlockProps {
  /** The code of the currency that is released. */
  code: string;
  canRelease: boolean;
  actions: TradeActions;
  onRelease: () => void;
}

/** Lets the seller confirm that the money has arrived, and release the USD. */
export const ReleaseBlock = ({ code, canRelease, actions, onRelease }: ReleaseBlockProps) => {
  const styles = useTradeDetailStyles();
  // `running` puts the button in its loading state only while it equals 'release';
  // `isLocked('release')` decides separately whether it is disabled.
  const { hasReceived, toggleReceived, releaseHint, running, isLocked } = actions;
  return (
    <>
      <View style={styles.release}>
        <View style={styles.tickRow}>
          <SimpleCheckbox aria-label={LABEL} checked={hasReceived} onChange={toggleReceived} />
          <Pressable accessible={false} tabIndex={-1} style={styles.tickLabel} onPress={toggleReceived}>
            <Text aria-hidden style={styles.tickText}>
              {LABEL}
            </Text>
          </Pressable>
          <InfoModal />
        </View>
        <Text style={styles.releaseWarning}>
          Warning: Releasing funds before confirming payment may result in loss of funds
        </Text>
        {releaseHint ? (
          <Text {...ALERT} style={styles.releaseWarning}>
            {releaseHint}
          </Text>
        ) : null}
      </View>
      {canRelease && hasReceived ? (
        <PrimaryButton
          title={`Release ${code}`}
          loading={running === 'release'}
          disabled={isLocked('release')}
          buttonStyle={styles.button}
          onPress={onRelease}
        />
      ) : null}
    </>
  );
};
