import type { ComponentType } from 'react';
import { Switch as BrowserSwitch, type ColorValue, type SwitchProps } from 'react-native';

const Base = BrowserSwitch as ComponentType<SwitchProps & { activeThumbColor?: ColorValue }>;

/** In a browser a thumb that is on would have a colour of its own. */
export const Switch = (props: SwitchProps) => <Base {...props} activeThumbColor={props.thumbColor} />;
