/**
 * Warns against blindly repeating an application whose outcome is unknown.
 */
export const UNANSWERED_TEXT =
  'We got no answer, so this may have worked. Look at your card requests before you apply again.';
