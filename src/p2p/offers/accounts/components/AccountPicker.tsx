import type { UseQueryResult } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { ScrollView, Text, View } from 'react-native';
import type { Id } from '@/core/data/read';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { ErrorState } from '@/ui/ErrorState';
import { pageBody } from '@/ui/pageFrame';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { SkeletonBone } from '@/ui/SkeletonBone';
import { SheetSelectList } from './SheetSelectList';

interface AccountPickerProps<Account> {
  label?: string;
  placeholder: string;
  /** Stands over the accounts to choose from; the placeholder unless it is given. */
  title?: string;
  /** The text in the field while the accounts are being read; without it a grey bone stands there. */
  loadingText?: string;
  /** The read of the accounts; `data` is missing until they have come. */
  query: Pick<UseQueryResult<Account[]>, 'data' | 'isLoading' | 'isError' | 'isRefetching' | 'refetch'>;
  textOf: (account: Account) => string;
  onChoose: (account: Account) => void;
  note: string;
  /** The button that adds an account. */
  children: ReactNode;
}

/** Lets a broker choose the account to which the other side of an offer will pay. */
export const AccountPicker = <Account extends { id: Id }>({
  label,
  placeholder,
  title = placeholder,
  loadingText,
  query,
  textOf,
  onChoose,
  note,
  children,
}: AccountPickerProps<Account>) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const { data: accounts = [], isLoading, isError, isRefetching, refetch } = query;

  const renderField = () => {
    if (isError && accounts.length === 0)
      return <ErrorState isPart style={{ paddingHorizontal: 0 }} onRetry={() => void refetch()} />;
    if (isLoading && !loadingText) return <SkeletonBone width="100%" height={56} borderRadius={12} />;
    return (
      <SheetSelectList
        label={label}
        placeholder={isLoading ? loadingText : placeholder}
        title={title}
        isLoading={isLoading}
        data={accounts.map((account) => ({ key: String(account.id), value: textOf(account) }))}
        setSelected={(key) => onChoose(accounts.find(({ id }) => String(id) === key)!)}
      />
    );
  };

  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={pageBody}>
      <RefreshNotice
        isOnPage
        readings={[{ isOutdated: isError && accounts.length > 0, isRefetching, refetch }]}
      />
      {renderField()}
      <View style={styles.note}>
        <Ionicons name="information-circle-outline" size={20} color={colors.primary} />
        <Text style={styles.noteText}>{note}</Text>
      </View>
      {children}
    </ScrollView>
  );
};

const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  note: {
    flexDirection: 'row',
    gap: spacing.px.md,
    padding: spacing.px.lg,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.focusBg,
  },
  noteText: {
    flex: 1,
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
  },
}));
