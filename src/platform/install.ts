import { StatusBar } from 'react-native';

/** Set up once, before anything is drawn: every screen is light, so the system's own marks are dark. */
export const install = () => StatusBar.setBarStyle('dark-content');
