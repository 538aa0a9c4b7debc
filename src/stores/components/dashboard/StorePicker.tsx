/*
 * Shows the chosen store in a field that opens a modal list of the others. Only the open state
 * lives here: the choice belongs to the parent, which gets the picked store through `onChoose` and
 * passes it back as `chosen`. The list is closed by a pick, a tap on the backdrop or the system's
 * request to close.
 */
import { useEffect, useState } from 'react';
import { Modal, StyleSheet, Text, View } from 'react-native';
import { panelHeight, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { holdTapsBriefly } from '@/platform/heldTaps';
import { Pressable } from '@/platform/Pressable';
import { ChoiceList } from '@/ui/ChoiceList';
import { EmptyState } from '@/ui/EmptyState';
import { SelectField } from '@/ui/SelectField';
import type { Store } from '../../data/storeRecords';
import { storeLabel } from '../../rules/storeChoice';

interface StorePickerProps {
  stores: Store[];
  /**
   * Matched by id and not by reference, so a freshly read list still finds it. When undefined, the
   * field has no value and the list gets the index -1.
   */
  chosen: Store | undefined;
  onChoose: (store: Store) => void;
}

/** Names the store that the screen shows, and leads to the others. */
export const StorePicker = ({ stores, chosen, onChoose }: StorePickerProps) => {
  const styles = useStyles(createStyles);
  const [isOpen, setOpen] = useState(false);
  // The function is returned and not called: React runs it as the cleanup, when the list closes or
  // the picker unmounts while open. Calling it here would hold taps at the opening instead.
  useEffect(() => (isOpen ? holdTapsBriefly : undefined), [isOpen]);
  const close = () => setOpen(false);
  // The closing Pressable fills the backdrop and comes before the panel, so the panel lies above
  // it and only taps outside the panel reach it.
  return (
    <>
      <SelectField
        name="Store"
        placeholder="Select Store"
        value={chosen && storeLabel(chosen)}
        isOpen={isOpen}
        style={styles.bar}
        onPress={() => setOpen(true)}
      />
      <Modal transparent visible={isOpen} animationType="fade" onRequestClose={close}>
        <View style={styles.backdrop}>
          <Pressable role="button" aria-label="Close" style={StyleSheet.absoluteFill} onPress={close} />
          <View role="dialog" aria-label="Select Store" style={styles.panel}>
            <ChoiceList
              data={stores}
              chosen={stores.findIndex(({ id }) => id === chosen?.id)}
              keyExtractor={({ id }) => String(id)}
              ListEmptyComponent={
                <EmptyState isPart icon="storefront-outline" title="No stores yet" subtitle="" />
              }
              renderItem={({ item }) => {
                const isChosen = item.id === chosen?.id;
                return (
                  <Pressable
                    role="option"
                    aria-selected={isChosen}
                    style={[styles.row, isChosen && styles.chosenRow]}
                    onPress={() => {
                      close();
                      // Also called when the store that is already chosen is tapped again.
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

/**
 * The panel's height is capped and its overflow hidden, so a long list stays within the rounded
 * corners.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  bar: { marginBottom: 0 },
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
