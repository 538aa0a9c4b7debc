/*
 * Checks which amount the line reports, and which text it shows, for keys, pastes and values set
 * from outside. A small store plays the form that owns the amount, and a simulated typist keeps a
 * cursor and sends the events a phone would send. Tables give the keys as text, with special signs
 * for moving, deleting and leaving. Most cases compare the stored amount with the shown text,
 * since the two may differ while a text is being corrected.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createStore, useStore } from 'zustand';
import { AmountLine, type AmountLineProps } from './AmountLine';

const LEFT = '←';
const END = '⇥';
const BACKSPACE = '⌫';
const LEAVE = '⏎';
/** What is typed between two of these, or after the last, reaches the app in one go, as from a busy phone. */
const BUSY = '…';

/**
 * Lives outside React, so a test can set the amount as a button would. All tests share it, hence
 * the reset before each.
 */
const form = createStore(() => ({ amount: '' }));
const setAmount = (amount: string) => form.setState({ amount });
const amount = () => form.getState().amount;
beforeEach(() => setAmount(''));

/**
 * The order of the props matters: a case may replace `onChangeText`, as `TRADE` does, but not the
 * label or the value, which the helpers rely on.
 */
const Form = (props: AmountLineProps) => (
  <AmountLine onChangeText={setAmount} {...props} aria-label="Amount" value={useStore(form).amount} />
);

const line = () => screen.getByLabelText('Amount');
const shown = () => line().props.value as string;

/** What the phone tells of a text, with the cursor behind `end`. */
const tell = (text: string, end: number) => {
  // The change event must come first: the line takes the cursor from it and uses that when the
  // text arrives.
  fireEvent(line(), 'change', { nativeEvent: { text, selection: { start: end, end } } });
  fireEvent.changeText(line(), text);
};

/** Types as a person does: a field whose text is written anew puts the cursor at its end. */
const typeInto = () => {
  // Outlives a call of the returned function, so a test that types in steps must keep one typist.
  // A new one starts at 0, which fits an empty line.
  let cursor = 0;
  const put = (text: string, removed = 0) => {
    // With '500' and the cursor at 1, a backspace cuts out the '5' and sends '00' with the cursor
    // at 0.
    const next = shown().slice(0, cursor - removed) + text + shown().slice(cursor);
    const after = cursor - removed + text.length;
    tell(next, after);
    // Typing 4 after '123' sends '1234', but a grouped line shows '1,234'; the text was written
    // anew, so the cursor goes to 5, its end.
    cursor = shown() === next ? after : shown().length;
  };
  /** The phone shows each key, but the app draws only after the last. */
  const typeAtOnce = (keys: string) => {
    // Kept here because `shown()` does not change until the surrounding `act` ends.
    let text = shown();
    for (const key of keys) tell((text += key), text.length);
  };
  const typeEach = (keys: string) => {
    for (const key of keys) {
      if (key === LEFT) cursor -= 1;
      else if (key === END) cursor = shown().length;
      else if (key === BACKSPACE) put('', 1);
      else if (key === LEAVE) {
        // Leaving the field makes the line forget what was typed, so a corrected '12500' is
        // grouped as '12,500'.
        fireEvent(line(), 'blur');
        cursor = shown().length;
      } else put(key);
    }
  };
  return (text: string) =>
    text.split(BUSY).forEach((keys, place) => {
      // Pieces at even places are typed singly, those at odd places at once: '1….500.0…00' gives
      // '1' singly, '.500.0' in one go and '00' singly.
      if (place % 2 === 0) return typeEach(keys);
      act(() => typeAtOnce(keys));
      cursor = shown().length;
    });
};

/**
 * These are props for the line. Without `decimals` there is no limit; with 0 a typed point still
 * stays, as in '12.'.
 */
const LEGACY = {};
const CARD = { isGrouped: true };
const TOKEN = { isGrouped: true, decimals: 6 };
const MONEY = { isGrouped: true, decimals: 2 };
const SHILLINGS = { isGrouped: true, decimals: 0 };
/** Its form drops the zeros in front. */
const TRADE = { onChangeText: (text: string) => setAmount(text.replace(/^0+(?=.)/, '')) };

// Each row holds the keys, the props, the amount the form gets and the text shown. For '5,55←←2'
// with two decimals these last are 5.25 and '5.255': the extra digit stays visible during the
// correction.
test.each([
  // A comma between thousands, and one for the decimals.
  ['1,600', LEGACY, '1600', '1600'],
  ['1,600', MONEY, '1600', '1,600'],
  ['1,600,500', MONEY, '1600500', '1,600,500'],
  ['150,000', SHILLINGS, '150000', '150,000'],
  ['1,600.50', MONEY, '1600.50', '1,600.50'],
  ['12,5', LEGACY, '12.5', '12.5'],
  ['12,5', MONEY, '12.5', '12.5'],
  ['12,50,', MONEY, '12.50', '12.50'],
  ['0,125', TOKEN, '0.125', '0.125'],
  [',125', LEGACY, '.125', '.125'],
  ['1.600,50', LEGACY, '1600.50', '1600.50'],
  ['1.234,50', MONEY, '1234.50', '1,234.50'],
  ['1.234.600,50', LEGACY, '1234600.50', '1234600.50'],
  ['1.234.600,50', MONEY, '1234600.50', '1,234,600.50'],
  ['1.234', LEGACY, '1.234', '1.234'],
  ['1.234', MONEY, '1.23', '1.23'],
  ['12.5', SHILLINGS, '12.', '12.'],
  ['1500,00', SHILLINGS, '1500.', '1,500.'],
  ['1,5000', LEGACY, '15000', '15000'],
  ['1,5000', TOKEN, '15000', '15,000'],
  // Taken back.
  ['1,60⌫00', MONEY, '1600', '1,600'],
  ['1,600⌫0', MONEY, '1600', '1,600'],
  ['1,600⌫⌫⌫⌫⌫2,5', MONEY, '2.5', '2.5'],
  ['1,⌫,600', LEGACY, '1600', '1600'],
  ['12,5⌫⌫⌫3,75', LEGACY, '13.75', '13.75'],
  ['12,505⌫', MONEY, '12.50', '12.50'],
  ['12,505⌫', LEGACY, '12.50', '12.50'],
  ['1234⌫', MONEY, '123', '123'],
  ['12⌫⌫', MONEY, '', ''],
  // Corrected in the middle: the text stays, and with it the cursor, until the field is left.
  ['500←←⌫', MONEY, '0', '00'],
  ['500←←⌫3', MONEY, '300', '300'],
  ['100←←25', MONEY, '12500', '12500'],
  ['100←←25', CARD, '12500', '12500'],
  ['100←←25⏎', MONEY, '12500', '12,500'],
  ['1234←←⌫', MONEY, '134', '1,34'],
  ['1234←←⌫5⏎', MONEY, '1534', '1,534'],
  ['1000←←05', MONEY, '100500', '1,00500'],
  ['1250←←,', LEGACY, '12.50', '12,50'],
  ['1,60←←←⌫200', MONEY, '200.60', '200.60'],
  ['12.5←←←.', LEGACY, '12.5', '12.5'],
  ['5,55←←2', LEGACY, '5.255', '5.255'],
  ['5,55←←2', MONEY, '5.25', '5.255'],
  ['12.50←←34', MONEY, '12.34', '12.3450'],
  ['12.50←←34⇥⌫⌫5', MONEY, '12.34', '12.34'],
  ['1234,50←←←←←←.', LEGACY, '1234.50', '1234.50'],
  ['3,6←←⌫1⇥00', MONEY, '1600', '1,600'],
  ['500000←←←←←⌫', TRADE, '0', '00000'],
  ['500000←←←←←⌫⏎', TRADE, '0', '0'],
  ['500000←←←←←⌫3', TRADE, '300000', '300000'],
  ['0.5', TRADE, '.5', '.5'],
  // Once it was left, a point is a point.
  ['1,60⏎0', MONEY, '1.60', '1.60'],
  // While the phone is busy.
  ['1…500', MONEY, '1500', '1,500'],
  ['1…,000.10', MONEY, '1000.10', '1,000.10'],
  ['1,…600.50', LEGACY, '1600.50', '1600.50'],
  ['1….500.0…00', LEGACY, '1500000', '1500000'],
  ['1.5…00.000', MONEY, '1500000', '1,500,000'],
  // What is no part of an amount.
  ['12a', LEGACY, '12', '12'],
  ['1.2.3', LEGACY, '1.23', '1.23'],
  ['007', MONEY, '7', '7'],
  ['.5', MONEY, '0.5', '0.5'],
  ['１２，５', MONEY, '12.5', '12.5'],
  ['١٢٫٥', MONEY, '12.5', '12.5'],
  ['١٢،٥', MONEY, '12.5', '12.5'],
  ['١٬٦٠٠', MONEY, '1600', '1,600'],
  ['١،٦٠٠', MONEY, '1600', '1,600'],
  ['१…२३', MONEY, '123', '123'],
])('%s typed key by key', (keys, currency, means, shows) => {
  render(<Form {...currency} />);
  typeInto()(keys);
  expect([amount(), shown()]).toEqual([means, shows]);
});

// Here the text comes as a whole, with no keys before it: '1.2.3' gives 1.2, while typed it gives
// 1.23.
test.each([
  ['$1,600.50', '1600.50'],
  ['1 600,50', '1600.50'],
  ['1.234.600,50', '1234600.50'],
  ['12,50 €', '12.50'],
  ['1,234567', '1.234567'],
  ['1,00,000', '100000'],
  ['1.2.3', '1.2'],
  ['Ksh. 5,000', '5000'],
  ['1,600.50.', '1600.50'],
])('%s pasted', (text, means) => {
  render(<Form />);
  fireEvent.changeText(line(), text);
  expect(amount()).toBe(means);
});

test.each([
  ['1,5', '1500', '1.5'],
  ['1,60', '1600', '1.60'],
  ['1,6', '1600.50', '1.6'],
  ['.', '12.50', '0.'],
  ['1.500.000', '500', '1500000'],
  ['1,600.50.', '500', '1600.50'],
])('%s pasted over %s', (text, before, means) => {
  render(<Form {...MONEY} />);
  typeInto()(before);
  const end = shown().length;
  // Tells the line that everything is replaced. Otherwise '1,5' over '1,500' would look like two
  // zeros taken off, and not like 1.5.
  fireEvent(line(), 'selectionChange', { nativeEvent: { selection: { start: 0, end } } });
  tell(text, text.length);
  expect(amount()).toBe(means);
});

test('a preset of the same number is not what was typed', () => {
  render(<Form {...MONEY} />);
  const type = typeInto();
  type('100');
  // Amounts are compared as text, so '100.00' is not the typed '100', and the next key is read
  // against '100.00'.
  act(() => setAmount('100.00'));
  tell('100.0', 5);
  expect(amount()).toBe('100.0');
});

test('a key that comes before the phone has written the last amount still means what was typed', () => {
  render(<Form {...MONEY} />);
  typeInto()('1600');
  // The line now holds 160, but the phone still has '1,60'. Measured against that, '1,6' is one
  // sign less and gives 16, not 1.6.
  fireEvent.changeText(line(), '1,60');
  fireEvent.changeText(line(), '1,6');
  expect(amount()).toBe('16');
});

test('what a button or a late price sets is shown, also over a text that was corrected in its middle', () => {
  render(<Form {...MONEY} />);
  const type = typeInto();
  type('100←25');
  // The line still keeps '10250' as a corrected text; it must give way because the new value is
  // not its amount.
  act(() => setAmount('5000'));
  expect(shown()).toBe('5,000');
  type('⌫');
  expect(amount()).toBe('500');
  type('←←←⌫');
  // An empty value is never taken for what was typed, so the kept text goes too.
  act(() => setAmount(''));
  expect(shown()).toBe('');
});
