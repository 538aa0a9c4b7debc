import { TouchableOpacity as WebTouchable, type TouchableOpacityProps } from 'react-native';
import { useHeldTaps } from './heldTaps';

export const TouchableOpacity = ({ disabled, ...props }: TouchableOpacityProps) => (
  <WebTouchable {...props} disabled={useHeldTaps() || disabled} />
);

const clickLink = ({ key, repeat, target }: KeyboardEvent) => {
  if (key !== 'Enter' || repeat || !(target instanceof HTMLElement)) return;
  if (target.getAttribute('role') === 'link' && target.tagName !== 'A') target.click();
};

// React Native's links open on a click. A browser turns Enter into a click for anchors only, so the others get
// one here.
globalThis.document?.addEventListener('keydown', clickLink, { capture: true });
