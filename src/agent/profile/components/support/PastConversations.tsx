/*
 * Lists the user's earlier conversations below a button for a new chat, which is there whatever
 * the state of the list. The conversations and the flags for loading and failure come from `chat`;
 * opening, retrying and starting anew are left to the parent through callbacks.
 */
import { View } from 'react-native';
import { placeOnCard } from '@/agent/core/components/cardStyle';
import { LinkRow } from '@/agent/core/components/LinkRow';
import { Spinner } from '@/agent/core/components/Spinner';
import { hp } from '@/core/theme/size';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import type { SupportConversation } from '../../data/supportRecords';
import type { SupportChat } from '../../hooks/useSupportChat';
import { conversationPreview, whenLabel } from '../../rules/supportChat';
import { MenuItem } from '../MenuItem';

/**
 * The result brings its own separator, so that it can be put straight after the time: a closed
 * conversation ends in ' · resolved'. Any handler but these two adds nothing.
 */
const describeEnd = ({ handler }: SupportConversation) => {
  if (handler === 'EMAIL') return ' · handed to email';
  return handler === 'CLOSED' ? ' · resolved' : '';
};

interface PastConversationsProps {
  chat: SupportChat;
  onRetry: () => void;
  onOpen: (conversation: SupportConversation) => void;
  onStartNew: () => void;
}

/** The list of earlier conversations. */
export const PastConversations = ({ chat, onRetry, onOpen, onStartNew }: PastConversationsProps) => {
  const { conversations, historyLoading, historyFailed } = chat;
  const list = () => {
    // Comes before the checks for loading and failure, so that conversations already at hand stay
    // visible while they are read again or when that fails.
    if (conversations.length > 0) {
      return conversations.map((conversation, index) => (
        <LinkRow
          key={conversation.conversationId}
          icon="chatbubble-ellipses-outline"
          title={conversationPreview(conversation)}
          titleLines={1}
          text={whenLabel(conversation.updatedAt) + describeEnd(conversation)}
          onPress={() => onOpen(conversation)}
          {...placeOnCard(index, conversations.length)}
        />
      ));
    }
    if (historyLoading) return <Spinner />;
    // Reached only with nothing to list and no loading under way. A failure has to be told apart
    // here, or the user would read that there are no past conversations when they just could not
    // be loaded.
    return historyFailed ? (
      <ErrorState
        title="Couldn't load your conversations"
        message="Check your connection and try again."
        onRetry={onRetry}
      />
    ) : (
      <EmptyState icon="chatbubbles-outline" title="No past conversations yet." subtitle="" />
    );
  };
  return (
    <>
      <MenuItem icon="add" title="Start a new chat" isFirst isLast onPress={onStartNew} />
      <View style={{ flexGrow: 1, marginTop: hp(2) }}>{list()}</View>
    </>
  );
};
