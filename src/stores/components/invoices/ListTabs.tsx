/*
 * Draws a row of tabs from one constant list and reports the pressed one. The owner holds the
 * active tab, so the highlight moves only once it passes the new value back.
 */
import { Text, View } from 'react-native';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useInvoiceListStyles } from './useInvoiceListStyles';

/**
 * Sets the order on screen; each entry is at once key, visible text and reported value.
 */
const TABS = ['Invoices', 'Refunds'] as const;
export type ListTab = (typeof TABS)[number];

interface ListTabsProps {
  active: ListTab;
  onChange: (tab: ListTab) => void;
}

export const ListTabs = ({ active, onChange }: ListTabsProps) => {
  const styles = useInvoiceListStyles();
  return (
    <View role="tablist" style={styles.tabs}>
      {TABS.map((tab) => (
        <TouchableOpacity
          key={tab}
          role="tab"
          aria-selected={tab === active}
          style={[styles.tab, tab === active && styles.activeTab]}
          onPress={() => onChange(tab)}
        >
          <Text style={[styles.tabText, tab === active && styles.activeTabText]}>{tab}</Text>
        </TouchableOpacity>
      ))}
    </View>
  );
};
