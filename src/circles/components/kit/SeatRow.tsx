/*
 * Lays out one column per seat, all equally wide, in the order of the array. Two things decide how
 * a column looks: revealed chooses between the avatar with its handle and a closed chair with its
 * day, and current adds the gold accents.
 */
import { StyleSheet, Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { handleOf } from '../../rules/circleRules';
import { Avatar } from './Avatar';
import { ChairIcon } from './ChairIcon';
import { round, tovik } from './tovik';

const { typography } = theme;

/**
 * One size for avatars and closed chairs, so a seat keeps its place in the row when it opens.
 */
const SEAT = hp(5.2);

export interface Seat {
  /**
   * Also the React key of the column, so it has to be unique within the row.
   */
  name: string;
  color: string;
  /**
   * While false, neither name nor colour reaches the screen or the label.
   */
  revealed: boolean;
}

interface SeatRowProps {
  seats: Seat[];
  /** The seat that is open now, or -1. */
  current: number;
}

/** Who sat when; the seats that are still to open keep their secret. */
export const SeatRow = ({ seats, current }: SeatRowProps) => (
  <View style={styles.row}>
    {seats.map(({ name, color, revealed }, index) => {
      // Counts from 0, while the texts count from 1: index 2 reads "Day 3". With -1 no seat
      // matches. A current seat that is still closed gets the gold label, but no glow or ring.
      const isCurrent = index === current;
      return (
        <View key={name} style={styles.seat}>
          {revealed ? (
            <View style={isCurrent && styles.glow}>
              <Avatar name={name} color={color} size={SEAT} ring={isCurrent ? tovik.gold : undefined} />
            </View>
          ) : (
            <View
              accessible
              role="img"
              aria-label={`Seat ${index + 1}, not revealed yet`}
              style={styles.closed}
            >
              <ChairIcon size={SEAT * 0.5} color={tovik.dim} />
            </View>
          )}
          <Text
            numberOfLines={1}
            maxFontSizeMultiplier={1.2}
            style={[styles.label, isCurrent && styles.currentLabel]}
          >
            {revealed ? handleOf(name) : `Day ${index + 1}`}
          </Text>
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  seat: { flex: 1, alignItems: 'center', gap: 6 },
  glow: { borderRadius: 999, boxShadow: `0 0 14px ${tovik.gold}88` },
  closed: { ...round(SEAT), backgroundColor: tovik.panel },
  label: { maxWidth: '100%', color: tovik.mute, fontSize: typography.sizes.sm },
  currentLabel: { color: tovik.gold, fontWeight: '700' },
});
