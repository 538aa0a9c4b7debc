/*
 * Lists the rows that lead into a store and, when there is a choice, a dropdown to change which
 * store is meant. It keeps no state and does not navigate: a tap reports a target through
 * `onOpen`, a pick reports an id through `onChoose`, and the parent acts on both.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import type { ComponentProps } from 'react';
import { Text, View } from 'react-native';
import { HELP_DESK_URL } from '@/core/config/appConfig';
import type { Id } from '@/core/data/read';
import { useTheme } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { PrimaryDropdown } from '@/ui/PrimaryDropdown';
import type { Store } from '../../data/storeRecords';
import { storeLabel } from '../../rules/storeChoice';
import { useBusinessStoreStyles } from './useBusinessStoreStyles';

/**
 * The parent has to handle each of these; a new target also needs a row below.
 */
export type StoreTarget = 'StoreDashboard' | 'StoreReport' | 'StoreSettings' | 'support';

/**
 * Shown in this order. The titles serve as React keys, so they must differ.
 */
const ROWS: { icon: ComponentProps<typeof MaterialIcons>['name']; title: string; target: StoreTarget }[] = [
  { icon: 'dashboard', title: 'Dashboard', target: 'StoreDashboard' },
  { icon: 'bar-chart', title: 'Reports', target: 'StoreReport' },
  { icon: 'settings', title: 'Settings', target: 'StoreSettings' },
  { icon: 'help', title: 'Support', target: 'support' },
];

/** Without the address of a support desk in the build, the row that leads there is left out. */
const SHOWN = HELP_DESK_URL ? ROWS : ROWS.filter(({ target }) => target !== 'support');

interface QuickAccessProps {
  stores: Store[];
  /**
   * The dropdown is left out without a current store, and also with a single one, where there is
   * nothing to choose. The rows are shown in either case.
   */
  current?: Store;
  /**
   * Gets the store's own id, which each option carries beside its `value`; that one is a string
   * made for the dropdown.
   */
  onChoose: (id: Id) => void;
  onOpen: (target: StoreTarget) => void;
}

/** The ways into the chosen store. */
export const QuickAccess = ({ stores, current, onChoose, onOpen }: QuickAccessProps) => {
  const styles = useBusinessStoreStyles();
  const { colors } = useTheme();
  // The dividing line goes under each row but the last, counted in `SHOWN`: four rows have three
  // lines, and three rows have two.
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.cardTitle}>
        Quick Access
      </Text>
      {current && stores.length > 1 ? (
        <PrimaryDropdown
          placeholder="Store"
          value={String(current.id)}
          text={storeLabel(current)}
          options={stores.map((store) => ({
            label: storeLabel(store),
            value: String(store.id),
            id: store.id,
          }))}
          onSelect={({ id }) => onChoose(id)}
        />
      ) : null}
      {SHOWN.map(({ icon, title, target }, place) => (
        <TouchableOpacity
          key={title}
          role="button"
          aria-label={title}
          style={[styles.row, place < SHOWN.length - 1 && styles.line]}
          onPress={() => onOpen(target)}
        >
          <View style={styles.disc}>
            <MaterialIcons aria-hidden name={icon} size={22} color={colors.primary} />
          </View>
          <Text style={styles.rowTitle}>{title}</Text>
          <MaterialIcons aria-hidden name="chevron-right" size={24} color={colors.lightGray} />
        </TouchableOpacity>
      ))}
    </View>
  );
};
