/*
 * Sets an icon beside an optional title and a text. The children are placed inside a Text element,
 * so they should be words or inline text, not blocks of layout.
 */
import type { PropsWithChildren } from 'react';
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { useTexts } from '../texts';
import { useWizardStyles } from './useWizardStyles';

interface WizardNoteProps {
  icon: IconName;
  /**
   * Without it, or when it is empty, the text moves up to stand alone beside the icon.
   */
  title?: string;
}

/** A piece of information that helps at a step. */
export const WizardNote = ({ icon, title, children }: PropsWithChildren<WizardNoteProps>) => {
  const styles = useWizardStyles();
  const texts = useTexts();
  const { colors } = useTheme();
  return (
    <View style={styles.note}>
      <Ionicons name={icon} size={20} color={colors.primary} />
      <View style={styles.fill}>
        {title ? <Text style={texts.strong}>{title}</Text> : null}
        <Text style={texts.note}>{children}</Text>
      </View>
    </View>
  );
};
