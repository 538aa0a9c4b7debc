import { useRef, useState } from 'react';
import { useStore } from 'zustand';
import { theme } from '@/core/theme/theme';
import { FixedBottomSheet, type FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { FlowGuard } from '@/ui/FlowStep';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { createLoadDraft } from '../../hooks/useCardLoad';
import type { ActiveCard } from '../../rules/cardDisplay';
import { LoadForm } from './LoadForm';

interface LoadCardProps {
  card: ActiveCard;
  /** What can be spent from the wallet, in dollars, where that is known. */
  balance?: number;
}

/** Moves money from the wallet onto one card. Its sheet stays open while the server is asked. */
export const LoadCard = ({ card, balance }: LoadCardProps) => {
  const sheet = useRef<FixedSheetHandle>(null);
  const [draft] = useState(() => createLoadDraft(card));
  const { isBusy, preview } = useStore(draft);
  return (
    <>
      <PrimaryButton
        title="Load/Fund Card"
        icon="card-outline"
        buttonStyle={{ marginTop: theme.spacing.md, marginBottom: 0 }}
        onPress={() => sheet.current?.open()}
      />
      <FixedBottomSheet
        ref={sheet}
        height={650}
        openDuration={250}
        closeOnDragDown={!isBusy}
        closeOnPressMask={!isBusy}
      >
        <FlowGuard step={preview ? 'submit' : 'preview'} isBusy={isBusy} isMoving={isBusy}>
          <LoadForm card={card} balance={balance} draft={draft} onTaken={() => sheet.current?.close()} />
        </FlowGuard>
      </FixedBottomSheet>
    </>
  );
};
