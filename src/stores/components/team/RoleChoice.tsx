/*
 * Draws the assignable roles as a row of radio buttons, with an error below them if there is one.
 * The parent owns the choice: a press reports the option through `onChange`, and the mark moves
 * when `role` comes back changed.
 */
import { Text, View } from 'react-native';
import { ALERT } from '@/platform/toldAtOnce';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { ASSIGNABLE_STORE_ROLES, type AssignableRole } from '../../rules/team/members';
import { useStoreMembersStyles } from './useStoreMembersStyles';

interface RoleChoiceProps {
  /**
   * Any string is accepted; one that equals none of the options leaves them all unmarked.
   */
  role: string;
  error?: string;
  disabled: boolean;
  onChange: (role: AssignableRole) => void;
}

export const RoleChoice = ({ role, error, disabled, onChange }: RoleChoiceProps) => {
  const styles = useStoreMembersStyles();
  return (
    <View>
      <Text style={styles.rolesTitle}>Role</Text>
      <View role="radiogroup" aria-label="Role" style={styles.roles}>
        {ASSIGNABLE_STORE_ROLES.map((option) => {
          // The comparison is exact, so a role in other capitals isn't marked.
          const isChosen = option === role;
          return (
            <TouchableOpacity
              key={option}
              role="radio"
              aria-checked={isChosen}
              disabled={disabled}
              style={[styles.chip, isChosen && styles.chosen]}
              onPress={() => onChange(option)}
            >
              <Text style={[styles.chipText, isChosen && styles.chosenText]}>{option}</Text>
            </TouchableOpacity>
          );
        })}
      </View>
      {error ? (
        <Text {...ALERT} style={styles.error}>
          {error}
        </Text>
      ) : null}
    </View>
  );
};
