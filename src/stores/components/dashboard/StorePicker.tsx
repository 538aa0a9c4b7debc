import { useEffect, useState } from 'react';
import { Modal, StyleSheet, Text, View } from 'react-native';
import { panelHeight, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { holdTapsBriefly } from '@/platform/heldTaps';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { ChoiceList } from '@/ui/ChoiceList';
import type { Store } from '../../data/storeRecords';
import { storeLabel } from '../../rules/storeChoice';

interface StorePickerProps {
  stores: Store[];
  chosen: Store | undefined;
  onChoose: (store: Store) => void;
}

/** Names the store that the screen shows, and leads to the others. */
export const StorePicker = ({ stores, chosen, onChoose }: StorePickerProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const [isOpen, setOpen] = useState(false);
  useEffect(() => (isOpen ? holdTapsBriefly : undefined), [isOpen]);
  const close = () => setOpen(false);
  return (
    <>
      <TouchableOpacity
        role="button"
        aria-label={`Store, ${chosen ? storeLabel(chosen) : 'none selected'}`}
        style={styles.bar}
        onPress={() => setOpen(true)}
      >
        <Text numberOfLines={2} style={styles.name}>
          {chosen ? storeLabel(chosen) : 'Select Store'}
        </Text>
        <Ionicons name="chevron-down" size={20} color={colors.primary} />
      </TouchableOpacity>
      <Modal transparent visible={isOpen} animationType="fade" onRequestClose={close}>
        <View style={styles.backdrop}>
          <Pressable role="button" aria-label="Close" style={StyleSheet.absoluteFill} onPress={close} />
          <View role="dialog" aria-label="Select Store" style={styles.panel}>
            <ChoiceList
              data={stores}
              chosen={stores.findIndex(({ id }) => id === chosen?.id)}
              keyExtractor={({ id }) => String(id)}
              renderItem={({ item }) => {
                const isChosen = item.id === chosen?.id;
                return (
                  <Pressable
                    role="option"
                    aria-selected={isChosen}
                    style={[styles.row, isChosen && styles.chosenRow]}
                    onPress={() => {
                      close();
                      onChoose(item);
                    }}
                  >
                    <Text style={[styles.option, isChosen && styles.chosenOption]}>{storeLabel(item)}</Text>
                  </Pressable>
                );
              }}
            />
          </View>
        </View>
      </Modal>
    </>
  );
};

const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingHorizontal: spacing.px.lg,
    paddingVertical: spacing.sm,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surface,
  },
  name: {
    flex: 1,
    marginRight: spacing.px.sm,
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.semibold,
  },
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.overlay,
  },
  panel: {
    width: wp(84),
    maxHeight: panelHeight(60),
    overflow: 'hidden',
    paddingVertical: spacing.sm,
    borderRadius: borderRadius.xl,
    backgroundColor: colors.white,
  },
  row: {
    minHeight: 52,
    justifyContent: 'center',
    paddingHorizontal: spacing.px.xl,
    paddingVertical: spacing.sm,
  },
  chosenRow: { backgroundColor: colors.focusBg },
  option: { color: colors.text, fontSize: typography.sizes.md },
  chosenOption: { color: colors.primary, fontWeight: typography.weights.bold },
}));
