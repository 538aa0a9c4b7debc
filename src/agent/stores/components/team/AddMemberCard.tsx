import { MONEY_IN } from '@/core/theme/statusColors';
import { useTexts } from '@/agent/core/components/texts';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useCardStyle } from '@/agent/core/components/cardStyle';
import { LabeledInput } from '@/agent/core/components/LabeledInput';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Form } from '@/ui/Form';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { useCheckedForm } from '@/ui/useCheckedForm';
import type { NewMember } from '../../data/records';
import type { useTeamOps } from '../../hooks/useTeamOps';
import { addMemberError, LONGEST_EMAIL, MEMBER_ROLES, memberEmailError } from '../../rules/team';
import { Chips } from '../Chips';

const NOBODY: NewMember = { email: '', role: 'staff' };

/** The form that adds somebody to the team by their e-mail address. */
export const AddMemberCard = ({ team }: { team: ReturnType<typeof useTeamOps> }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  const card = useCardStyle();
  const { form, set, reset, accept, field } = useCheckedForm(NOBODY);
  const [added, setAdded] = useState<string>();

  const type = (text: string) => {
    set('email', text.replace(/\s/g, '').slice(0, LONGEST_EMAIL));
    team.setError(undefined);
  };

  const add = async () => {
    const { email, role } = form;
    setAdded(undefined);
    if (!accept({ email: memberEmailError(email) })) return;
    if (!(await team.add(email, role, addMemberError))) return;
    setAdded(email);
    reset();
  };

  return (
    <View style={[card, styles.card]}>
      <Text role="heading" style={texts.section}>
        Add a member
      </Text>
      <Form onSubmit={() => void add()}>
        <LabeledInput
          label="Email"
          placeholder="name@example.com"
          editable={team.working !== 'add'}
          keyboardType="email-address"
          autoCapitalize="none"
          autoCorrect={false}
          {...field('email')}
          onChangeText={type}
        />
      </Form>
      <View style={styles.roles}>
        <Text style={texts.label}>Role</Text>
        <Chips options={MEMBER_ROLES} value={form.role} onChange={(role) => set('role', role)} />
      </View>
      <Text style={texts.note}>They need a QuimbelSarnix account with this email.</Text>
      <ErrorText message={team.error} />
      {added ? (
        <Text aria-live="polite" style={styles.added}>{`${added} was added to the team.`}</Text>
      ) : null}
      <PrimaryButton
        title="Add member"
        icon={<Ionicons name="person-add-outline" size={hp(2.2)} color={colors.onPrimary} />}
        loading={team.working === 'add'}
        disabled={Boolean(team.working)}
        buttonStyle={styles.button}
        onPress={() => void add()}
      />
    </View>
  );
};

const createStyles = themed(({ typography }) => ({
  card: { gap: hp(1.4), padding: wp(4.5) },
  roles: { gap: hp(0.6) },
  added: { color: MONEY_IN, fontSize: typography.sizes.base, fontWeight: '600' },
  button: { marginVertical: 0 },
}));
