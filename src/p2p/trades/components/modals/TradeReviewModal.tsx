/*
 * Asks for a star rating and an optional comment, or tells that the trade has already been
 * reviewed. The stars and the comment are kept here until they are sent; `reviewForm` joins them
 * with the data of the trade, and the parent does the sending. With `isTradeReviewed` set, the
 * stars are locked and a close button replaces the input and the submit button.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { QSTextButton } from '@/ui/QSTextButton';
import { SecondaryInput } from '@/ui/SecondaryInput';
import type { P2PReviewForm } from '../../../data/profileRecords';
import { reviewForm, STARS, type ReviewedTrade } from '../../rules/tradeReview';
import { useDialogStyles } from './dialogStyles';
import { TradeDialog } from './TradeDialog';

/**
 * For the stars up to the rating; `FAINT` is for the outlined ones above it.
 */
const GOLD = '#F5B301';
const FAINT = '#B8B0DA';

/**
 * The fields of `ReviewedTrade` are passed as props beside the others. The component gathers them
 * with a rest pattern into `trade`, so a new prop that isn't named in the destructuring would end
 * up in there too.
 */
interface TradeReviewModalProps extends ReviewedTrade {
  isVisible: boolean;
  isTradeReviewed: boolean;
  /** Whether an earlier review is still on its way. */
  isSending: boolean;
  onSubmitReview: (review: P2PReviewForm) => void;
  onClose: () => void;
}

interface StarsProps {
  rating: number;
  isLocked: boolean;
  onRate: (rating: number) => void;
}

/**
 * Fills the stars up to the rating but marks only one as checked, as a radio group demands. With a
 * rating of 3, stars 1 to 3 are gold, and only star 3 is announced as chosen. A tap sets the
 * rating to that star, so a second tap on it doesn't clear the choice.
 */
const Stars = ({ rating, isLocked, onRate }: StarsProps) => {
  const styles = useStyles(createStyles);
  return (
    <View role="radiogroup" aria-label="Rating" style={[styles.stars, isLocked && styles.locked]}>
      {STARS.map((star) => (
        <Pressable
          key={star}
          role="radio"
          aria-label={star === 1 ? '1 star' : `${star} stars`}
          aria-checked={star === rating}
          aria-disabled={isLocked}
          disabled={isLocked}
          style={styles.star}
          onPress={() => onRate(star)}
        >
          <Ionicons
            name={star <= rating ? 'star' : 'star-outline'}
            size={34}
            color={star <= rating ? GOLD : FAINT}
          />
        </Pressable>
      ))}
    </View>
  );
};

/**
 * Lets the user who took an offer rate its owner. The chosen stars stay when the dialog is closed for later.
 */
export const TradeReviewModal = ({
  isVisible,
  isTradeReviewed,
  isSending,
  onSubmitReview,
  onClose,
  ...trade
}: TradeReviewModalProps) => {
  const dialog = useDialogStyles();
  const { colors } = useTheme();
  // 0 means that no star has been chosen, and the submit button stays disabled until then. The
  // comment isn't checked, so it may be empty.
  const [rating, setRating] = useState(0);
  const [comment, setComment] = useState('');
  const title = isTradeReviewed ? 'Review Submitted' : 'Rate your Experience';

  // Hands over the form first, then empties the fields and closes without waiting for the outcome.
  // If the sending fails, the text is no longer here. 'Maybe Later' skips this and calls only
  // `onClose`, which leaves the stars and the comment as they were.
  const submit = () => {
    onSubmitReview(reviewForm(trade, rating, comment));
    setRating(0);
    setComment('');
    onClose();
  };

  return (
    <TradeDialog isVisible={isVisible} label={title} onClose={onClose}>
      <View style={dialog.badge}>
        <Ionicons
          name={isTradeReviewed ? 'checkmark-circle' : 'chatbubble-ellipses'}
          size={32}
          color={colors.primary}
        />
      </View>
      <Text role="heading" style={dialog.title}>
        {title}
      </Text>
      <Text style={dialog.text}>
        {isTradeReviewed
          ? "You've already shared your feedback for this trade."
          : 'How was your interaction with the other party?'}
      </Text>
      <Stars rating={rating} isLocked={isTradeReviewed} onRate={setRating} />
      {isTradeReviewed ? (
        <PrimaryButton title="Close" buttonStyle={dialog.button} onPress={onClose} />
      ) : (
        <>
          <SecondaryInput
            multiline
            numberOfLines={4}
            aria-label="Comment"
            placeholder="Optional: Tell us more about the trade..."
            value={comment}
            onChangeText={setComment}
          />
          <PrimaryButton
            title="Submit Review"
            loading={isSending}
            disabled={rating === 0}
            buttonStyle={dialog.button}
            onPress={submit}
          />
          <QSTextButton title="Maybe Later" onPress={onClose} />
        </>
      )}
    </TradeDialog>
  );
};

/**
 * Each star has a box of 48 around an icon of 34, which leaves 7 on each side as extra room for
 * the finger.
 */
const createStyles = themed(({ spacing }) => ({
  stars: { flexDirection: 'row', justifyContent: 'center', marginVertical: spacing.lg },
  locked: { opacity: 0.5 },
  star: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
}));
