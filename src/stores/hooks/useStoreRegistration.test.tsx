/*
 * Opens the registration form twice around one slow creation. The first form sends its application
 * and is closed while the answer is held back. The second form must be locked by that request,
 * must send nothing of its own, and is unlocked once the answer arrives.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ContextType, PropsWithChildren } from 'react';
import { AppContext, EMPTY_STORE_REGISTRATION } from '@/core/state/AppContext';
import { answerWith } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { showAlert } from '@/platform/alerts';
import { LAST_STEP } from '../rules/registration';
import { useStoreRegistration } from './useStoreRegistration';

jest.mock('@/platform/alerts');
jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));

const DRAFT = {
  ...EMPTY_STORE_REGISTRATION,
  hearAboutUs: 'A friend',
  businessName: 'Tide Pools Ltd',
  name: 'Tide Pools',
  username: 'tide-pools',
  industry: 'Books',
  paymentEmail: 'pay@tidepools.shop',
  supportEmail: 'help@tidepools.shop',
  address: '3 Pier Road',
  telephone: '555',
  website: 'https://tidepools.shop',
  shoppingCart: 'Shopify',
};

/** Opens the form at its last step; what it returns with the form closes it. */
const openForm = async (username: string) => {
  let isFocused = true;
  const navigation = { isFocused: () => isFocused } as ContextType<typeof NavigationContext>;
  // The draft is fixed and writes to it are dropped, so the reset on closing does not empty it.
  const context = { formData: { ...DRAFT, username }, setFormData: () => undefined };
  const wrapper = ({ children }: PropsWithChildren) => (
    <NavigationContext.Provider value={navigation}>
      <AppContext.Provider value={context as unknown as ContextType<typeof AppContext>}>
        {withQueries.wrapper({ children })}
      </AppContext.Provider>
    </NavigationContext.Provider>
  );
  const { result, unmount } = renderHook(useStoreRegistration, { wrapper });
  // Each step gets an act of its own, because handleSubmit reads the step of the render it came
  // from.
  for (let step = 0; step < LAST_STEP; step += 1) await act(async () => result.current.handleSubmit());
  const close = () => {
    // Focus goes first, so the screen no longer counts as in front when the hook is torn down.
    isFocused = false;
    unmount();
  };
  return { form: result, close };
};

test('who comes back while a store is being created cannot create another, and hears that it is there', async () => {
  // Replaced once the POST arrives; calling it then lets the answer through.
  let create = () => {};
  const sent = answerWith(async ({ method }) => {
    if (method === 'GET') return { body: [] };
    await new Promise<void>((resolve) => (create = resolve));
    return { body: { id: 7, name: 'Tide Pools' } };
  });
  const created = () => sent.filter(({ method }) => method === 'POST');
  const first = await openForm('tide-pools');
  await act(async () => first.form.current.handleSubmit());
  await waitFor(() => expect(created()).toHaveLength(1));
  first.close();

  const { form } = await openForm('tide-pools-2');
  // The lock comes from the creation still pending from the first visit, while isSubmitting
  // belongs to this form, which has sent nothing.
  expect(form.current).toMatchObject({ isLocked: true, isSubmitting: false });
  // This tap has to be ignored: the count below stays at one POST.
  await act(async () => form.current.handleSubmit());
  await act(async () => create());
  await waitFor(() => expect(form.current.isLocked).toBe(false));
  expect(created()).toHaveLength(1);
  // The one alert comes from the first form, which is closed by then.
  expect(jest.mocked(showAlert).mock.calls.map(([title]) => title)).toEqual(['Store Created']);
});
