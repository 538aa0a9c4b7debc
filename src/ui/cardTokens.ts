/** The shadow of a raised card. */
export const raised = (shadowColor: string) => ({
  shadowColor,
  shadowOpacity: 0.08,
  shadowRadius: 10,
  shadowOffset: { width: 0, height: 4 },
  elevation: 3,
});

/** Chips, buttons and shapes that lie on a card in the primary colour. */
export const ON_PRIMARY_TINT = 'rgba(255, 255, 255, 0.18)';
export const ON_PRIMARY_PATTERN = 'rgba(255, 255, 255, 0.12)';
