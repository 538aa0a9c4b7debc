/*
 * Renders one pressable option and tells its chosen state through the props from chosenWhen. Chip
 * builds on Choice: it hands on everything but the style, draws the label as a pill and colours it
 * when chosen. Neither remembers a choice; the caller passes isChosen and has to change it in
 * answer to onPress.
 */
import type { PropsWithChildren } from 'react';
import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { theme } from '@/core/theme/theme';
import { chosenWhen } from '@/platform/chosen';
import { Pressable } from '@/platform/Pressable';
import { tovik } from '../kit/tovik';

const { typography } = theme;

interface ChoiceProps {
  label: string;
  isChosen: boolean;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
}

/** One of several things to choose from; what it shows is up to its content. */
export const Choice = ({ label, isChosen, style, onPress, children }: PropsWithChildren<ChoiceProps>) => (
  <Pressable role="button" aria-label={label} {...chosenWhen(isChosen)} style={style} onPress={onPress}>
    {children}
  </Pressable>
);

/**
 * The caller's style comes last in the merged list, so it can override both the pill and the
 * chosen colour.
 */
export const Chip = ({ style, ...choice }: ChoiceProps) => (
  <Choice {...choice} style={[styles.chip, choice.isChosen && styles.chosen, style]}>
    <Text maxFontSizeMultiplier={1.4} style={[styles.text, choice.isChosen && styles.chosenText]}>
      {choice.label}
    </Text>
  </Choice>
);

const styles = StyleSheet.create({
  chip: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: tovik.tapMin,
    minHeight: tovik.tapMin,
    paddingHorizontal: 8,
    borderRadius: tovik.tapMin / 2,
    backgroundColor: tovik.ink2,
  },
  chosen: { backgroundColor: tovik.gold },
  text: { color: tovik.text, fontSize: typography.sizes.md, fontWeight: '700' },
  chosenText: { color: tovik.ink },
});
