import { useRef } from 'react';
import type { LayoutChangeEvent, ScrollView } from 'react-native';

/** Scrolls a page until a part that has just appeared is wholly in sight. */
export const useInSight = () => {
  const scroller = useRef<ScrollView>(null);
  const room = useRef(0);
  const top = useRef(0);
  return {
    scroller,
    measureRoom: ({ nativeEvent }: LayoutChangeEvent) => {
      room.current = nativeEvent.layout.height;
    },
    /** To be measured on the part of the page that holds the new one. */
    measurePart: ({ nativeEvent }: LayoutChangeEvent) => {
      top.current = nativeEvent.layout.y;
    },
    reveal: ({ nativeEvent }: LayoutChangeEvent) => {
      const { y, height } = nativeEvent.layout;
      const end = top.current + y + height;
      if (height > 0) scroller.current?.scrollTo({ y: Math.max(0, end + y - room.current) });
    },
    backToTop: () => scroller.current?.scrollTo({ y: 0 }),
  };
};
