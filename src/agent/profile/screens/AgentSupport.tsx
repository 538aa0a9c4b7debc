/*
 * Offers the two ways to reach support, live chat and e-mail, as rows of one card. Both rows come
 * from a constant table, and pressing one navigates to its route without parameters, so either
 * screen starts with nothing written.
 */
import { Text, View } from 'react-native';
import { placeOnCard } from '@/agent/core/components/cardStyle';
import { LinkRow } from '@/agent/core/components/LinkRow';
import { useTexts } from '@/agent/core/components/texts';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';

/**
 * The route serves as key and target, while the other properties go straight to LinkRow and must
 * match its props. The constant types keep the routes exact for navigate.
 */
const WAYS = [
  {
    route: 'AgentSupportChat',
    icon: 'chatbubbles-outline',
    title: 'Live chat',
    text: 'Chat with our team now, answers in seconds',
  },
  {
    route: 'AgentSupportEmail',
    icon: 'mail-outline',
    title: 'Email us',
    text: "Send a message and we'll email you back",
  },
] as const;

/** The ways to reach support. */
export const AgentSupport = () => {
  const navigation = useAppNavigation();
  const texts = useTexts();
  // The spacing of the lead is set here because the shared text style is used on other screens
  // too.
  return (
    <TransferScreen title="Support" onBack={navigation.goBack}>
      <Text role="heading" style={texts.heading}>
        How would you like to reach us?
      </Text>
      <Text style={[texts.lead, { marginTop: hp(0.8), marginBottom: hp(2.5) }]}>
        {"Chat with us now, or send a message and we'll email you back."}
      </Text>
      <View>
        {WAYS.map(({ route, ...way }, index) => (
          <LinkRow
            key={route}
            {...way}
            onPress={() => navigation.navigate(route)}
            {...placeOnCard(index, WAYS.length)}
          />
        ))}
      </View>
    </TransferScreen>
  );
};
