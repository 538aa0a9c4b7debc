/*
 * Tells the user that there is no card to use and offers to apply for one, with the button opening
 * a panel of card types.
 */
import { useState } from 'react';
import { useAppNavigation } from '@/core/navigation/hooks';
import { EmptyState } from '@/ui/EmptyState';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { CardTypePanel } from '../tab/CardTypePanel';

/** Shown to somebody without a card that can be used; `hadOne` until a moment ago. */
export const NoActiveCard = ({ hadOne }: { hadOne: boolean }) => {
  // Choosing a type only navigates to the route that the panel hands back. `isChoosing` goes back
  // to false through `onClose` alone.
  const navigation = useAppNavigation();
  const [isChoosing, setChoosing] = useState(false);
  return (
    <>
      <EmptyState
        icon="card"
        title={hadOne ? 'No active card' : 'No cards yet'}
        subtitle={hadOne ? 'You can apply for a new one' : 'Start by applying for a card'}
        animationDelay={100}
      >
        <PrimaryButton title="Apply for a Card" onPress={() => setChoosing(true)} />
      </EmptyState>
      <CardTypePanel
        isOpen={isChoosing}
        onClose={() => setChoosing(false)}
        onChoose={(route) => navigation.navigate(route)}
      />
    </>
  );
};
