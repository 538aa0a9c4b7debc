/*
 * Checks what becomes of taps that arrive together with keys before anything is drawn. `Payment`
 * is a small screen whose buttons report to `done`, so the order and content of its calls show
 * which taps ran and what they knew. Wrapping several events in one `act` holds back the drawing
 * until all have come, as on a busy phone.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text, TextInput } from 'react-native';
import { HeldTaps } from './heldTaps';
import { Pressable } from './Pressable';
import { noteKey, WaitingTaps } from './taps';
import { TouchableOpacity } from './TouchableOpacity';

const done = jest.fn();

/**
 * `send` closes over `amount`, so a handler from before the drawing would still report 15. Both
 * `WaitingTaps` and the buttons are needed: it stands last and lets the waiting taps run one by
 * one after each drawing.
 */
const Payment = () => {
  const [amount, setAmount] = useState('15');
  const [isSent, setSent] = useState(false);
  const send = () => {
    done(`${amount} sent`);
    setSent(true);
  };
  return (
    <HeldTaps value={isSent}>
      <TextInput aria-label="Amount" value={amount} onChangeText={setAmount} />
      <Pressable onPress={send}>
        <Text>Send</Text>
      </Pressable>
      <TouchableOpacity onPress={() => done('left')}>
        <Text>Back</Text>
      </TouchableOpacity>
      <Pressable role="checkbox" aria-checked={false} onPress={() => done('ticked')}>
        <Text>Remember</Text>
      </Pressable>
      <TouchableOpacity role="button" aria-selected={false} onPress={() => done('in USD')}>
        <Text>USD</Text>
      </TouchableOpacity>
      <TouchableOpacity role="button" aria-selected={false} onlyChooses={false} onPress={() => done('half')}>
        <Text>50%</Text>
      </TouchableOpacity>
      <WaitingTaps />
    </HeldTaps>
  );
};

// "Send" runs after 150 is drawn, and sets `isSent`. "Back" has its turn after that is drawn too,
// and so finds the taps held.
test('of a key and two taps that come in one go, each knows what came before it', async () => {
  render(<Payment />);
  await act(async () => {
    fireEvent.changeText(screen.getByLabelText('Amount'), '150');
    // `fireEvent` does not count the key by itself; without this the taps would run at once, with
    // 15.
    noteKey();
    for (const name of ['Send', 'Back']) fireEvent.press(screen.getByText(name));
  });
  expect(done.mock.calls).toEqual([['150 sent']]);
});

test('a tap never sends what was typed after it, and what it only chooses stays chosen', async () => {
  render(<Payment />);
  // `done` is shared with the test above, whose call would be counted here too.
  done.mockClear();
  await act(async () => {
    for (const amount of ['150', '1500']) {
      fireEvent.changeText(screen.getByLabelText('Amount'), amount);
      noteKey();
      // The second key comes with no taps after it. It drops the waiting "Send" and "50%", the
      // latter because `onlyChooses={false}` overrides what its `aria-selected` suggests.
      if (amount === '1500') continue;
      for (const name of ['Send', 'Remember', 'USD', '50%']) fireEvent.press(screen.getByText(name));
    }
  });
  expect(done.mock.calls).toEqual([['ticked'], ['in USD']]);
});
