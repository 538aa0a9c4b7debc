/*
 * Checks that `ChoiceList` does not throw when its rows vanish before the first content size is
 * told, the moment at which it scrolls to the chosen row.
 */
import { fireEvent, render } from '@testing-library/react-native';
import { Text } from 'react-native';
import { ChoiceList } from './ChoiceList';

const listOf = (...rows: string[]) => (
  <ChoiceList
    testID="list"
    data={rows}
    chosen={rows.indexOf('USDq')}
    keyExtractor={(row) => row}
    renderItem={({ item }) => <Text>{item}</Text>}
  />
);

test('a list whose rows go while it opens stays where it is', () => {
  const { getByTestId, rerender } = render(listOf('KESq', 'USDq'));
  rerender(listOf());
  expect(() => fireEvent(getByTestId('list'), 'contentSizeChange', 360, 0)).not.toThrow();
});
