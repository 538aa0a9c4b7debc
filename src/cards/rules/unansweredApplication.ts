export const UNANSWERED_TEXT =
  'This is taking longer than usual. Look at your card requests before you apply again.';
