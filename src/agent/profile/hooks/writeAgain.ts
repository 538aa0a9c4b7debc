import { StackActions } from '@react-navigation/native';
import { navigationRef } from '@/core/navigation/navigationRef';

/** The buttons for a message that did not reach support after its writer had left: one opens it once more. */
export const writeAgain = (screen: 'AgentSupportChat' | 'AgentSupportEmail', message: string) => [
  { text: 'Open message', onPress: () => navigationRef.dispatch(StackActions.push(screen, { message })) },
  { text: 'Discard' },
];
