import {
  createContext,
  use,
  useEffect,
  useId,
  useImperativeHandle,
  useRef,
  useState,
  type PropsWithChildren,
  type Ref,
} from 'react';
import type { TextInput, TextInputProps } from 'react-native';
import { useTap } from '@/platform/taps';

interface Entry {
  id: string;
  input: TextInput;
}

interface FormLine {
  /** The fields, in the order in which they stand on the screen. */
  entries: Entry[];
  join: (entry: Entry) => () => void;
  onSubmit?: () => void;
}

const FormContext = createContext<FormLine | null>(null);

/** `Node.DOCUMENT_POSITION_FOLLOWING` of the DOM, which React Native uses too. */
const FOLLOWING = 4;

const byPlace = (a: Entry, b: Entry) => (a.input.compareDocumentPosition(b.input) & FOLLOWING ? -1 : 1);

interface FormProps {
  /** What the main button does. */
  onSubmit?: () => void;
}

/**
 * The text fields inside know their next one: the keyboard's own key leads there, and sends the form from the
 * last.
 */
export const Form = ({ onSubmit, children }: PropsWithChildren<FormProps>) => {
  const [entries, setEntries] = useState<Entry[]>([]);
  const [join] = useState(() => (entry: Entry) => {
    setEntries((current) => [...current, entry].sort(byPlace));
    return () => setEntries((current) => current.filter((each) => each !== entry));
  });
  const submit = useTap(onSubmit);
  return <FormContext value={{ entries, join, onSubmit: onSubmit && submit }}>{children}</FormContext>;
};

interface FieldOptions extends Pick<TextInputProps, 'editable' | 'multiline' | 'submitBehavior'> {
  ref?: Ref<TextInput>;
}

/**
 * The props that make a text field part of the form around it; none where there is no form. In a text of
 * several lines the key begins a new line, unless the field says otherwise.
 */
export const useFormField = ({
  ref,
  editable,
  multiline,
  submitBehavior,
}: FieldOptions): TextInputProps & { ref: Ref<TextInput> } => {
  const form = use(FormContext);
  const id = useId();
  const input = useRef<TextInput>(null);
  // A field that is read-only from the start opens a list or the like; one that becomes so only waits for an
  // answer.
  const [isTypedIn] = useState(editable !== false);
  const join = isTypedIn ? form?.join : undefined;

  useImperativeHandle(ref, () => input.current!, []);
  useEffect(() => (input.current ? join?.({ id, input: input.current }) : undefined), [id, join]);

  const place = form?.entries.findIndex((entry) => entry.id === id) ?? -1;
  if (!form || place < 0 || (multiline && !submitBehavior)) return { ref: input };
  const next = form.entries[place + 1]?.input;
  if (next)
    return {
      ref: input,
      returnKeyType: 'next',
      submitBehavior: 'submit',
      onSubmitEditing: () => next.focus(),
    };
  return { ref: input, returnKeyType: form.onSubmit ? 'go' : 'done', onSubmitEditing: form.onSubmit };
};
