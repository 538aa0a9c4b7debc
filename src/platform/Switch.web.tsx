import type { ComponentType } from 'react';
import { Switch as BrowserSwitch, type ColorValue, type SwitchProps } from 'react-native';

const Base = BrowserSwitch as ComponentType<SwitchProps & { activeThumbColor?: ColorValue }>;

/** A switch whose thumb has the given colour also while it is on, when a browser would take another. */
export const Switch = (props: SwitchProps) => <Base {...props} activeThumbColor={props.thumbColor} />;
