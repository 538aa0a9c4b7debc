import { useRef, type ComponentProps, type PropsWithChildren } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import { panelHeight } from '@/core/theme/size';
import { FixedBottomSheet, type FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { OptionItem } from '@/ui/OptionItem';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SecondaryButton } from '@/ui/SecondaryButton';
import { SheetScrollView } from '@/ui/Sheet';
import { SheetHeader } from '@/ui/SheetHeader';
import { useMenuStyles } from './menuStyles';

const OPENS_IN_MS = 250;
/** The height of the buttons, which stay in sight below the text that scrolls. */
const ACTIONS_HEIGHT = 80;

interface Action {
  title: string;
  onPress: () => void;
  isOutlined?: boolean;
  /** Keeps the sheet open, for an action after which one comes back to it, such as a page in the browser. */
  keepsOpen?: boolean;
}

interface SheetOptionProps {
  option: ComponentProps<typeof OptionItem>;
  title: string;
  height: number;
  description?: string;
  /** The buttons that lead on, the first on top. */
  actions?: Action[];
}

/** A row of a menu that explains itself in a sheet before it leads on. */
export const SheetOption = ({
  option,
  title,
  height,
  description,
  actions = [],
  children,
}: PropsWithChildren<SheetOptionProps>) => {
  const sheet = useRef<FixedSheetHandle>(null);
  const styles = useMenuStyles();
  const { fontScale } = useWindowDimensions();
  const room = Math.min(panelHeight(85), (height + ACTIONS_HEIGHT) * Math.max(1, fontScale));
  return (
    <>
      <OptionItem {...option} onPress={() => sheet.current?.open()} />
      <FixedBottomSheet ref={sheet} height={room} openDuration={OPENS_IN_MS}>
        <SheetHeader title={title} onClose={() => sheet.current?.close()} />
        <SheetScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.sheetContent}>
          {description ? <Text style={styles.text}>{description}</Text> : null}
          {children}
        </SheetScrollView>
        {actions.length > 0 ? (
          <View style={styles.actions}>
            {actions.map(({ title: name, onPress, isOutlined, keepsOpen }) => {
              const Button = isOutlined ? SecondaryButton : PrimaryButton;
              return (
                <Button
                  key={name}
                  title={name}
                  buttonStyle={styles.action}
                  onPress={() => {
                    if (!keepsOpen) sheet.current?.close();
                    onPress();
                  }}
                />
              );
            })}
          </View>
        ) : null}
      </FixedBottomSheet>
    </>
  );
};
