/*
 * Draws one option of a radio group as a card, with an icon, texts and a radio mark inside a
 * pressable row. The choice itself lives with the caller: a tap only calls onPress, and the mark
 * changes once active comes back changed. Extra content passed as children stands below the row,
 * outside the pressable, so touching it does not choose the card.
 */
import type { PropsWithChildren } from 'react';
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { StatusBadge } from '../StatusBadge';
import { useTexts } from '../texts';
import { useWizardStyles } from './useWizardStyles';

interface ChoiceCardProps {
  /**
   * Does not control the children: they are drawn whenever they are given, so a caller that wants
   * them only on the chosen card must leave them out elsewhere.
   */
  active: boolean;
  onPress: () => void;
  icon: IconName;
  title: string;
  badge?: string;
  text?: string;
  /**
   * Each entry is also its React key, so the entries of one card must differ from each other.
   */
  meta?: string[];
  pill?: string;
  /**
   * Blocks the tap, but blockedText does not do so by itself; a choice that cannot be made needs
   * both. The disabled style covers the icon tile and the texts, while blockedText stands outside
   * them and keeps its normal look.
   */
  disabled?: boolean;
  /** Why the choice cannot be made. */
  blockedText?: string;
}

/** A card that stands for one of several choices. */
export const ChoiceCard = ({
  active,
  onPress,
  icon,
  title,
  badge,
  text,
  meta = [],
  pill,
  disabled = false,
  blockedText,
  children,
}: PropsWithChildren<ChoiceCardProps>) => {
  const styles = useWizardStyles();
  const texts = useTexts();
  const { colors } = useTheme();
  return (
    <View style={[styles.choice, active && styles.activeChoice]}>
      <Pressable
        role="radio"
        aria-checked={active}
        aria-disabled={disabled}
        disabled={disabled}
        style={styles.choiceRow}
        onPress={onPress}
      >
        <View style={[styles.tile, disabled && styles.disabledChoice]}>
          <Ionicons name={icon} size={22} color={colors.primary} />
        </View>
        <View style={styles.fill}>
          <View style={[styles.choiceTexts, disabled && styles.disabledChoice]}>
            <Text style={texts.strong}>{title}</Text>
            {badge ? <StatusBadge label={badge} tone="info" /> : null}
            {text ? <Text style={texts.note}>{text}</Text> : null}
            {meta.length > 0 || pill ? (
              <View style={styles.metaRow}>
                {meta.map((entry) => (
                  <Text key={entry} style={texts.small}>
                    {entry}
                  </Text>
                ))}
                {pill ? <StatusBadge label={pill} tone="warning" /> : null}
              </View>
            ) : null}
          </View>
          {blockedText ? <Text style={[texts.error, styles.blocked]}>{blockedText}</Text> : null}
        </View>
        <Ionicons
          name={active ? 'radio-button-on' : 'radio-button-off'}
          size={22}
          color={active ? colors.primary : colors.lightGray}
        />
      </Pressable>
      {children ? <View style={styles.choiceMore}>{children}</View> : null}
    </View>
  );
};
