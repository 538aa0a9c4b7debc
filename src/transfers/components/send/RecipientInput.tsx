/*
 * Asks for the person who receives a send of dollars and offers matches while the user types.
 * `RecipientField` joins the plain input to a search whose text and suggestions are held by the
 * hook behind `recipient`. Typing goes to `search`, a touch on a suggestion goes to `choose`, and
 * the field then shows whatever text the hook holds.
 */
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { FormField } from '@/ui/FormField';
import { nameOf, type RecipientSearch } from '../../hooks/useRecipientSearch';
import { useSendPaymentStyles } from './sendStyles';

interface RecipientInputProps {
  value: string;
  onChange: (text: string) => void;
  disabled?: boolean;
  focusFor?: object;
}

/**
 * The handler and the icon stand after the spread, so `field` supplies only the value and the
 * focus target.
 */
export const RecipientInput = ({ onChange, disabled = false, ...field }: RecipientInputProps) => {
  const { colors } = useTheme();
  return (
    <FormField
      label="Recipient Address"
      placeholder="Enter recipient's email or username"
      autoCapitalize="none"
      autoCorrect={false}
      editable={!disabled}
      {...field}
      onChangeText={onChange}
      rightIcon={<Ionicons name="person-outline" size={20} color={colors.primary} />}
    />
  );
};

interface RecipientFieldProps {
  recipient: RecipientSearch;
  disabled: boolean;
  focusFor?: object;
}

/** The input with the people that its search has found, who lie over the fields below. */
export const RecipientField = ({ recipient, disabled, focusFor }: RecipientFieldProps) => {
  const styles = useSendPaymentStyles();
  // The list is drawn only when it has a row, or an empty bordered box would lie over the next
  // field. `disabled` reaches the suggestions too, so a list still open when the form locks cannot
  // change the recipient. The promise of `search` is dropped here, which leaves its failures to
  // the hook. Each `person.value` serves as key and must be unique within the list.
  return (
    <View style={styles.searched}>
      <RecipientInput
        value={recipient.text}
        disabled={disabled}
        focusFor={focusFor}
        onChange={(text) => void recipient.search(text)}
      />
      {recipient.suggestions.length > 0 ? (
        <View role="list" style={styles.suggestions}>
          {recipient.suggestions.map((person) => (
            <TouchableOpacity
              key={person.value}
              role="button"
              disabled={disabled}
              style={styles.suggestion}
              onPress={() => recipient.choose(person)}
            >
              <Text style={styles.suggestedName}>{nameOf(person)}</Text>
              {person.email ? <Text style={styles.suggestedEmail}>{person.email}</Text> : null}
            </TouchableOpacity>
          ))}
        </View>
      ) : null}
    </View>
  );
};
