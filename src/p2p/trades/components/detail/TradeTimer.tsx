import { Fragment, useEffect, useEffectEvent, useState } from 'react';
import { Text, View } from 'react-native';
import { serverNow } from '@/core/data/serverTime';
import { useSecondsUntil } from '@/core/flow/countdown';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { Ionicons } from '@/platform/Ionicons';
import { countdownParts, momentAfter } from '../../rules/tradeTimes';
import { useTradeDetailStyles } from './tradeDetailStyles';

interface TradeTimerProps {
  /** A time that the server sent; the countdown runs to it, or to `addHours` after it. */
  targetDate: string | undefined;
  title: string;
  subtitle: string;
  /** How many hours after `targetDate` the countdown ends. */
  addHours?: number;
  onFinish?: () => void;
}

const Countdown = ({
  end,
  title,
  subtitle,
  onFinish,
}: Omit<TradeTimerProps, 'targetDate'> & { end: number }) => {
  const styles = useTradeDetailStyles();
  const [isLate] = useState(() => end <= serverNow());
  // Rounded down: a second that has begun is no longer shown.
  const seconds = useSecondsUntil(end - 999);
  const isOver = seconds === 0;
  const finish = useEffectEvent(() => onFinish?.());
  useEffect(() => {
    if (!isOver || isLate) return undefined;
    // At 00:00:00 the last second is still to pass.
    const timer = setTimeout(finish, 1000);
    return () => clearTimeout(timer);
  }, [isOver, isLate]);

  if (isLate) return null;
  const parts = countdownParts(seconds);
  return (
    <View style={styles.timer}>
      <View style={styles.timerBadge}>
        <Ionicons name="time-outline" size={22} color={STATUS_COLORS.pending} />
      </View>
      <View style={styles.timerTexts}>
        <Text style={styles.timerTitle}>{title}</Text>
        {subtitle ? <Text style={styles.timerText}>{subtitle}</Text> : null}
      </View>
      <View accessible role="timer" aria-label={parts.join(':')} style={styles.digits}>
        {parts.map((digits, place) => (
          <Fragment key={place}>
            {place > 0 ? <Text style={styles.colon}>:</Text> : null}
            <View style={styles.digitBox}>
              <Text allowFontScaling={false} style={styles.digit}>
                {digits}
              </Text>
            </View>
          </Fragment>
        ))}
      </View>
    </View>
  );
};

/**
 * Counts down to a time, also while the app is in the background. Nothing is drawn if that time is over from
 * the start.
 */
export const TradeTimer = ({ targetDate, addHours, ...texts }: TradeTimerProps) => {
  const end = momentAfter(targetDate, addHours);
  return end === null ? null : <Countdown key={end} end={end} {...texts} />;
};
