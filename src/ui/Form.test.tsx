/*
 * Renders a lone field in a form that has a submit handler, and checks its `returnKeyType`: `go`,
 * or unset for a multiline field that gives no `submitBehavior` of its own.
 */
import { render, screen } from '@testing-library/react-native';
import { Form } from './Form';
import { PrimaryInput } from './PrimaryInput';

test.each([
  ['leads on from one line', {}, 'go'],
  ['begins a new line in a text of several', { multiline: true }, undefined],
  ['leads on where such a text says so', { multiline: true, submitBehavior: 'submit' }, 'go'],
] as const)("the keyboard's key %s", (_name, field, key) => {
  render(
    <Form onSubmit={() => undefined}>
      <PrimaryInput label="Address" {...field} />
    </Form>,
  );
  expect(screen.getByLabelText('Address').props.returnKeyType).toBe(key);
});
