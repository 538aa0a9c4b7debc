/*
 * Follows one mounted logo through three addresses: one that fails, a good one that must be tried
 * again, and an http one that must show no image.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { StoreLogo } from './StoreLogo';

jest.mock('@/platform/Ionicons', () => ({ Ionicons: () => null }));

/**
 * The image is hidden from accessibility, so the query has to ask for hidden elements.
 */
const logo = () => screen.queryByTestId('store-logo', { includeHiddenElements: true });

test('a logo that could not be loaded does not keep the next one away', () => {
  render(<StoreLogo url="https://a.test/lo" />);
  fireEvent(logo()!, 'error');
  expect(logo()).toBeNull();
  screen.rerender(<StoreLogo url="https://a.test/logo.png" />);
  expect(logo()).not.toBeNull();
  screen.rerender(<StoreLogo url="http://a.test/logo.png" />);
  expect(logo()).toBeNull();
});
