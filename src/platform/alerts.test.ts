/*
 * Tests the queue of alerts: their order, and when one waits, comes again or is dropped. The
 * dialog is a mock that only records, so the tests play the user by calling the `onEnd` of a
 * recorded call, and read from the recorded titles what was shown.
 */
import { AppState } from 'react-native';
import { presentAlert } from './alertDialog';
import { dropAlerts, showAlert, showNextAlert, type AlertButton } from './alerts';

jest.mock('./alertDialog', () => ({ presentAlert: jest.fn() }));

const presented = () => jest.mocked(presentAlert).mock.calls;
const titles = () => presented().map(([{ title }]) => title);
/**
 * Presses in the latest presentation unless `place` names an earlier one, which stands for a late
 * tap on a dialog that has been replaced.
 */
const press = (button: AlertButton = { text: 'OK' }, place = presented().length - 1) =>
  presented()[place]![1](button);
/**
 * `onEnd` without a button is how a dialog reports that it was dismissed.
 */
const tapBeside = () => presented().at(-1)![1]();
const moveApp = (state: 'active' | 'background') => {
  // The state is set before the listeners are called, so both ways of asking for it agree.
  Object.assign(AppState, { currentState: state });
  jest.mocked(AppState.addEventListener).mock.calls.forEach(([, listener]) => listener(state as never));
};

// Clears only the record. The queue in the module lives on, so an alert left open would hold up
// the next test; hence the closing `press()` in many of them.
beforeEach(() => jest.mocked(presentAlert).mockClear());

test('alerts come one after the other, also past a button that fails', () => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  showAlert('First');
  showAlert('Second');
  expect(titles()).toEqual(['First']);
  press({
    text: 'OK',
    // The error must not come out of `press`, or the test would fail here, and the second alert
    // has to follow all the same.
    onPress: () => {
      throw new Error('no');
    },
  });
  expect(titles()).toEqual(['First', 'Second']);
  press();
});

test('a tap that was made before an alert came does not close it', () => {
  jest.useFakeTimers();
  showAlert('New');
  showAlert('Next');
  tapBeside();
  // The early dismissal brings the same alert again instead of `Next`. After 1200 ms a dismissal
  // counts.
  expect(titles()).toEqual(['New', 'New']);
  jest.advanceTimersByTime(1200);
  tapBeside();
  expect(titles()).toEqual(['New', 'New', 'Next']);
  press();
  jest.useRealTimers();
});

test('nothing is raised behind the app, and the open alert is handed over at each return', () => {
  moveApp('background');
  showAlert('Late');
  expect(titles()).toEqual([]);
  moveApp('active');
  moveApp('background');
  moveApp('active');
  expect(titles()).toEqual(['Late', 'Late']);
  showAlert('Next');
  // A press in the first of the two presentations no longer counts, since the second has replaced
  // it; only the press at place 1 moves the queue on.
  press(undefined, 0);
  expect(titles()).toEqual(['Late', 'Late']);
  press(undefined, 1);
  expect(titles()).toEqual(['Late', 'Late', 'Next']);
  press();
});

test('an alert waits for its screen, and goes with it', () => {
  // The owner reads this object at each question, so the test can move or close the screen
  // halfway.
  const screen = { front: false, closed: false };
  const owner = { isInFront: () => screen.front, isClosed: () => screen.closed };
  showAlert('Of another screen', '', [], { owner });
  // An alert whose screen is not in front does not block those behind it.
  showAlert('Of no screen');
  expect(titles()).toEqual(['Of no screen']);
  press();
  screen.front = true;
  showNextAlert();
  expect(titles()).toEqual(['Of no screen', 'Of another screen']);
  showAlert('Too late', '', [], { owner });
  // The screen closes while `Too late` still waits behind the open alert, so the press brings
  // nothing more.
  screen.closed = true;
  press();
  expect(titles()).toHaveLength(2);
});

test('a button does nothing any more once the screen of its alert has closed', () => {
  const screen = { closed: false };
  const owner = { isInFront: () => !screen.closed, isClosed: () => screen.closed };
  const onPress = jest.fn();
  showAlert('Done', '', [{ text: 'OK', onPress }], { owner });
  screen.closed = true;
  press({ text: 'OK', onPress });
  expect(onPress).not.toHaveBeenCalled();
});

test('two taps ask one question, but two outcomes in equal words are both told', () => {
  showAlert('Logout?');
  showAlert('Logout?');
  // A single press ends both questions: the second was never queued. The two outcomes below need a
  // press each.
  press();
  showAlert('Trade Started', 'Complete it', undefined, { isOutcome: true });
  showAlert('Trade Started', 'Complete it', undefined, { isOutcome: true });
  press();
  press();
  expect(titles()).toEqual(['Logout?', 'Trade Started', 'Trade Started']);
});

test('an alert of an account that was left does nothing any more, and the next takes its place', () => {
  const onPress = jest.fn();
  showAlert('Transfer Not Confirmed', '', [{ text: 'View', onPress }]);
  dropAlerts();
  showAlert('Session expired', '', [], { isFinal: true });
  // The final alert appears without any press on the first one.
  expect(titles()).toEqual(['Transfer Not Confirmed', 'Session expired']);
  press({ text: 'View', onPress }, 0);
  expect(onPress).not.toHaveBeenCalled();
  // Dropping alerts spares a final one: its button still works afterwards.
  dropAlerts();
  press({ text: 'OK', onPress });
  expect(onPress).toHaveBeenCalled();
});

test('after the last word nothing else is said', () => {
  showAlert('Open');
  showAlert('Oops!');
  // Drops `Oops!`, which was waiting, and keeps out `Oops again!`, but lets the open alert stay
  // until it is pressed.
  showAlert('Session expired', '', [], { isFinal: true });
  showAlert('Oops again!');
  press();
  press();
  expect(titles()).toEqual(['Open', 'Session expired']);
  showAlert('Logout?');
  showAlert('Session expired', '', [], { isFinal: true });
  // Leaving by this button takes the waiting final alert along, and the queue accepts alerts
  // again: `Welcome back` is shown, the second `Session expired` never.
  press({ text: 'Logout', isWayOut: true, onPress: dropAlerts });
  showAlert('Welcome back');
  expect(titles().slice(2)).toEqual(['Logout?', 'Welcome back']);
});
