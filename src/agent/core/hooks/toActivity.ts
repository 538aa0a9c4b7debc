import { StackActions } from '@react-navigation/native';
import { navigationRef } from '@/core/navigation/navigationRef';

/** The buttons of an alert about money whose movement Activity shows. */
export const TO_ACTIVITY = [
  {
    text: 'View Activity',
    onPress: () => navigationRef.dispatch(StackActions.popTo('AgentTabs', { screen: 'AgentHistoryTab' })),
  },
  { text: 'OK' },
];
