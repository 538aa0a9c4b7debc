import { TouchableOpacity as WebTouchable, type TouchableOpacityProps } from 'react-native';
import { useHeldTaps } from './heldTaps';

export const TouchableOpacity = ({ disabled, ...props }: TouchableOpacityProps) => (
  <WebTouchable {...props} disabled={useHeldTaps() || disabled} />
);

const clickLink = ({ key, repeat, target }: KeyboardEvent) => {
  if (key !== 'Enter' || repeat || !(target instanceof HTMLElement)) return;
  if (target.getAttribute('role') === 'link' && target.tagName !== 'A') target.click();
};

// Links wait for the click that a browser makes of Enter, but a browser makes one for anchors only.
globalThis.document?.addEventListener('keydown', clickLink, { capture: true });
