import Icon from '@expo/vector-icons/Ionicons';
import type { ComponentProps } from 'react';

/** A glyph is no word: screen readers pass it over. */
export const Ionicons = (props: ComponentProps<typeof Icon>) => <Icon aria-hidden {...props} />;
