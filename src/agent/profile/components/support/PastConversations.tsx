import { ActivityIndicator, ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { placeOnCard } from '@/agent/core/components/cardStyle';
import { LinkRow } from '@/agent/core/components/LinkRow';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import type { SupportConversation } from '../../data/supportRecords';
import { conversationPreview, whenLabel } from '../../rules/supportChat';
import { MenuItem } from '../MenuItem';

const describeEnd = ({ handler }: SupportConversation) => {
  if (handler === 'EMAIL') return ' · handed to email';
  return handler === 'CLOSED' ? ' · resolved' : '';
};

interface PastConversationsProps {
  conversations: SupportConversation[];
  isLoading: boolean;
  onOpen: (conversation: SupportConversation) => void;
  onStartNew: () => void;
}

/** The list of earlier conversations. */
export const PastConversations = ({
  conversations,
  isLoading,
  onOpen,
  onStartNew,
}: PastConversationsProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  return (
    <ScrollView contentContainerStyle={[styles.content, { paddingBottom: bottom + hp(2) }]}>
      <MenuItem icon="add" title="Start a new chat" isFirst isLast onPress={onStartNew} />
      {conversations.length === 0 && isLoading ? (
        <ActivityIndicator size="large" color={colors.primary} style={styles.empty} />
      ) : null}
      {conversations.length === 0 && !isLoading ? (
        <Text style={[styles.empty, styles.muted]}>No past conversations yet.</Text>
      ) : null}
      <View>
        {conversations.map((conversation, index) => (
          <LinkRow
            key={conversation.conversationId}
            icon="chatbubble-ellipses-outline"
            title={conversationPreview(conversation)}
            titleLines={1}
            text={whenLabel(conversation.updatedAt) + describeEnd(conversation)}
            onPress={() => onOpen(conversation)}
            {...placeOnCard(index, conversations.length)}
          />
        ))}
      </View>
    </ScrollView>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  content: { gap: hp(2), paddingHorizontal: wp(5), paddingTop: hp(1) },
  empty: { marginTop: hp(6) },
  muted: { color: colors.textMuted, fontSize: typography.sizes.md, textAlign: 'center' },
}));
