import { Asset } from 'expo-asset';
import { enableScreens } from 'react-native-screens';

const PAGE_STYLES = `
  html, body, #root { height: 100%; overscroll-behavior: none; }
  * { -webkit-tap-highlight-color: transparent; }
  input, textarea, select { outline: none; }
  textarea { field-sizing: content; }
`;

// The phone's own typeface, so that a page is set like the phone's screen.
const SYSTEM_FONT: [weight: number, file: number][] = [
  [400, require('@expo-google-fonts/roboto/400Regular/Roboto_400Regular.ttf')],
  [500, require('@expo-google-fonts/roboto/500Medium/Roboto_500Medium.ttf')],
  [600, require('@expo-google-fonts/roboto/600SemiBold/Roboto_600SemiBold.ttf')],
  [700, require('@expo-google-fonts/roboto/700Bold/Roboto_700Bold.ttf')],
  [800, require('@expo-google-fonts/roboto/800ExtraBold/Roboto_800ExtraBold.ttf')],
];

const fontFace = ([weight, file]: (typeof SYSTEM_FONT)[number]) =>
  `@font-face { font-family: Roboto; font-weight: ${weight}; src: url("${Asset.fromModule(file).uri}"); }`;

let pressed: EventTarget | null = null;

/** Space presses buttons; here it also presses these, when it is let go and without scrolling. */
const PRESSED_BY_SPACE = ['checkbox', 'radio', 'option', 'tab', 'combobox']
  .map((role) => `[role=${role}]:not(input)`)
  .join();

const pressBySpace = (event: KeyboardEvent) => {
  const { key, type, target } = event;
  if (key !== ' ' || !(target instanceof HTMLElement)) return;
  if (type === 'keyup') {
    if (target === pressed) target.click();
    pressed = null;
  } else if (target.matches(PRESSED_BY_SPACE)) {
    event.preventDefault();
    pressed = target;
  }
};

/** Set up once, before anything is drawn: a page that behaves like a phone's screen. */
export const install = () => {
  const style = document.createElement('style');
  style.textContent = PAGE_STYLES + SYSTEM_FONT.map(fontFace).join('\n');
  document.head.append(style);
  document.addEventListener('keydown', pressBySpace);
  document.addEventListener('keyup', pressBySpace);
  // Tabs and screens that are out of sight take no keyboard focus either.
  enableScreens();
};
