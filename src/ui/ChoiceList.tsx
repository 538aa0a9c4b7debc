import { useEffect, useRef, useState } from 'react';
import { FlatList, type FlatListProps } from 'react-native';
import { LIST_OF_OPTIONS } from '@/platform/chosen';

const FIRST_ROWS = 12;
/** Leaves the rows before the chosen one in sight, so that the list shows that it begins earlier. */
const SPACE_ABOVE = 120;

interface ChoiceListProps<Item> extends FlatListProps<Item> {
  /** The place of the chosen option in the list, or -1. */
  chosen: number;
  /** The text that was searched for: each new search shows its finds from the first. */
  search?: string;
}

/** A list to choose from, which opens where the chosen row is. */
export const ChoiceList = <Item,>({ chosen, search = '', ...list }: ChoiceListProps<Item>) => {
  const view = useRef<FlatList<Item>>(null);
  const [start] = useState(chosen);
  const isPlaced = useRef(start < 0);
  const shownSearch = useRef(search);
  useEffect(() => {
    if (search === shownSearch.current) return;
    shownSearch.current = search;
    view.current?.scrollToOffset({ offset: 0, animated: false });
  }, [search]);
  const showStart = () => {
    // By then the list may hold fewer rows than when it was opened.
    const rows = view.current?.props.data?.length ?? 0;
    if (start < rows) view.current?.scrollToIndex({ index: start, viewOffset: SPACE_ABOVE, animated: false });
  };
  return (
    <FlatList
      ref={view}
      {...LIST_OF_OPTIONS}
      // Rows are as high as their texts, so the list can only scroll to a row that has been drawn.
      initialNumToRender={start + FIRST_ROWS}
      onContentSizeChange={() => {
        if (isPlaced.current) return;
        isPlaced.current = true;
        showStart();
      }}
      onScrollToIndexFailed={() => requestAnimationFrame(showStart)}
      {...list}
    />
  );
};
