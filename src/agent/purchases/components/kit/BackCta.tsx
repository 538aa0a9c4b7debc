/*
 * Wraps SecondaryCta with a fixed title and icon, leaving the action to the caller.
 */
import { SecondaryCta } from './SecondaryCta';

export const BackCta = ({ onPress }: { onPress: () => void }) => (
  <SecondaryCta title="Back" icon="chevron-back" onPress={onPress} />
);
