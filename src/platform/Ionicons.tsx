import Icon from '@expo/vector-icons/Ionicons';
import { memo, type ComponentProps } from 'react';

export type IconName = ComponentProps<typeof Icon>['name'];

/** A glyph is no word: screen readers pass it over. */
export const Ionicons = memo((props: ComponentProps<typeof Icon>) => <Icon aria-hidden {...props} />);
Ionicons.displayName = 'Ionicons';
