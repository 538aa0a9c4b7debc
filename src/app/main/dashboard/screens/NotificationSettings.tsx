/*
 * Shows a card for each kind of notification, with a switch for each channel. Two queries must
 * both have answered: one brings the kinds, the other the settings that tell which switches are
 * on. A switch holds no state of its own; its toggle goes up through ChannelRow to a mutation, and
 * the new position comes back by way of the settings. Until then, content picks between grey
 * cards, an error and an empty notice.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { ScrollView, Text, View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import type { NotificationChannel } from '@/core/push/NotificationRepository';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { Switch } from '@/platform/Switch';
import { Container } from '@/ui/Container';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { pageBody, whiteCard } from '@/ui/pageFrame';
import { SkeletonBone } from '@/ui/SkeletonBone';
import { useNotifications } from '../data/notifications';
import { getSettingValue } from '../rules/notificationSettings';

interface Channel {
  /**
   * Sent to the server as the platform of a setting and used to look the setting up, so it must
   * match the values that the settings use.
   */
  channel: NotificationChannel;
  label: string;
  icon: IconName;
}

/**
 * Each card draws its rows from this list and in this order, whatever channels the settings
 * mention. A new entry adds a switch to all cards.
 */
const CHANNELS: Channel[] = [
  { channel: 'web', label: 'Web Browser', icon: 'globe-outline' },
  { channel: 'email', label: 'Email Address', icon: 'mail-outline' },
  { channel: 'app', label: 'App', icon: 'phone-portrait-outline' },
];

/** The places of grey cards that stand in for the settings until they have been read. */
const CARDS = [0, 1, 2, 3];

/**
 * The channel is left out because the row has no use for it: the parent binds it into onToggle and
 * uses it as the key.
 */
interface ChannelRowProps extends Omit<Channel, 'channel'> {
  /** The kind of notification that the switch is for, told to those who cannot see the card around it. */
  kind: string;
  isOn: boolean;
  /**
   * Receives the state wanted, not the present one. The switch passes its new value, and the label
   * passes the opposite of isOn.
   */
  onToggle: (isOn: boolean) => void;
}

/**
 * The label can be pressed as well, which gives a larger target than the switch alone. It is kept
 * out of the accessibility tree and the tab order so that a screen reader or keyboard meets one
 * control per row, named by kind and channel, such as "Trades, App" for a kind called Trades.
 */
const ChannelRow = ({ kind, label, icon, isOn, onToggle }: ChannelRowProps) => {
  const styles = useNotificationSettingsStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.row}>
      <Pressable accessible={false} tabIndex={-1} style={styles.channel} onPress={() => onToggle(!isOn)}>
        <Ionicons name={icon} size={20} color={colors.textMuted} />
        <Text style={styles.label}>{label}</Text>
      </Pressable>
      <Switch
        aria-label={`${kind}, ${label}`}
        value={isOn}
        thumbColor={isOn ? colors.white : colors.lightGray}
        trackColor={{ true: colors.primary, false: colors.divider }}
        onValueChange={onToggle}
      />
    </View>
  );
};

/** Sets which kinds of notification arrive on which channel. */
export const NotificationSettings = () => {
  const navigation = useAppNavigation();
  const styles = useNotificationSettingsStyles();
  const { colors } = useTheme();
  const { configQuery, settingsQuery, updateSettings } = useNotifications();
  // The empty lists keep the code below simple, but they also hide whether anything was read. That
  // is why content tests the data of the queries themselves.
  const kinds = configQuery.data ?? [];
  const settings = settingsQuery.data ?? [];

  // Changes one pair of kind and channel at a time; the other switches are not part of the
  // request.
  const handleToggle = (kind: string, channel: NotificationChannel, active: boolean) =>
    updateSettings.mutate({
      notification_setting_slug: kind,
      notification_channel_platform: channel,
      active,
    });

  const content = () => {
    // The order of the tests matters. Loading comes first, as missing data is no failure yet, and
    // the empty notice comes after the error, as kinds is also empty when its query has failed.
    if (configQuery.isLoading || settingsQuery.isLoading) {
      return CARDS.map((card) => <SkeletonBone key={card} width="100%" height={180} borderRadius={16} />);
    }
    // Without the settings every switch would look as if it were off.
    if (!configQuery.data || !settingsQuery.data) {
      return (
        <ErrorState
          title="Couldn't load your settings"
          message="Check your connection and try again."
          onRetry={() => {
            // Asks again just for what is missing, so a query that succeeded keeps its data and is
            // not sent a second time.
            if (!configQuery.data) void configQuery.refetch();
            if (!settingsQuery.data) void settingsQuery.refetch();
          }}
        />
      );
    }
    // Only the kinds are tested. An empty list of settings is a valid answer, and the switches are
    // then drawn from what getSettingValue returns for a missing entry.
    if (kinds.length === 0) {
      return <EmptyState icon="notifications-outline" title="No settings found." subtitle="" />;
    }
    // The name falls back to an empty string because it is also the kind spoken with each switch,
    // where undefined would be read out as a word.
    return kinds.map(({ slug, name = '', description }) => (
      <View key={slug} style={styles.card}>
        <Text role="heading" style={styles.name}>
          {name}
        </Text>
        <Text style={styles.description}>{description}</Text>
        <View style={styles.line} />
        {CHANNELS.map(({ channel, ...row }) => (
          <ChannelRow
            key={channel}
            {...row}
            kind={name}
            isOn={getSettingValue(settings, slug, channel)}
            onToggle={(isOn) => handleToggle(slug, channel, isOn)}
          />
        ))}
      </View>
    ));
  };

  return (
    <Container title="Notification Settings" navigation={navigation} disableScroll>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.page}>
        <View style={styles.info}>
          <MaterialCommunityIcons aria-hidden name="information-outline" size={20} color={colors.primary} />
          <Text style={styles.infoText}>
            Select how you want to receive updates. We may still send critical security alerts via all
            channels.
          </Text>
        </View>
        {content()}
      </ScrollView>
    </Container>
  );
};

/**
 * The row and its pressable label share the minimum height of 48, so the label can be touched over
 * the full height of a row with a single line.
 */
const createStyles = themed(({ colors, borderRadius }) => ({
  page: { ...pageBody, gap: 16 },
  info: {
    flexDirection: 'row',
    gap: 10,
    padding: 14,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.focusBg,
  },
  infoText: { flex: 1, color: colors.text, fontSize: 14, lineHeight: 20 },
  card: {
    ...whiteCard,
    paddingTop: 16,
    paddingHorizontal: 16,
    paddingBottom: 6,
  },
  name: { color: colors.text, fontFamily: 'MontserratBold', fontSize: 15 },
  description: { marginTop: 4, color: colors.textMuted, fontSize: 14, lineHeight: 20 },
  line: { height: 1, marginTop: 14, marginBottom: 4, backgroundColor: colors.divider },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48 },
  channel: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48, cursor: 'auto' },
  label: { flex: 1, color: colors.text, fontSize: 15, fontWeight: '500' },
}));

/**
 * Used by both components above. They call it while rendering, when the whole module has been
 * evaluated, so it may stand below them.
 */
const useNotificationSettingsStyles = () => useStyles(createStyles);
