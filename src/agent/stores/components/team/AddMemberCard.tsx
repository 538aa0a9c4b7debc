import { useState } from 'react';
import { Text, View } from 'react-native';
import { useCardStyle } from '@/agent/core/components/cardStyle';
import { LabeledInput } from '@/agent/core/components/LabeledInput';
import { MONEY_IN } from '@/agent/core/components/transactionLook';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Form } from '@/ui/Form';
import { PrimaryButton } from '@/ui/PrimaryButton';
import type { NewMember } from '../../data/records';
import type { useTeamOps } from '../../hooks/useTeamOps';
import { addMemberError, LONGEST_EMAIL, MEMBER_ROLES, memberEmailError } from '../../rules/team';
import { Chips } from '../Chips';

/** The form that adds somebody to the team by their e-mail address. */
export const AddMemberCard = ({ team }: { team: ReturnType<typeof useTeamOps> }) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const card = useCardStyle();
  const [email, setEmail] = useState('');
  const [role, setRole] = useState<NewMember['role']>('staff');
  const [problem, setProblem] = useState<string>();
  const [added, setAdded] = useState<string>();

  const type = (text: string) => {
    setEmail(text.replace(/\s/g, '').slice(0, LONGEST_EMAIL));
    setProblem(undefined);
    team.setError(undefined);
  };

  const add = async () => {
    const wrong = memberEmailError(email);
    setProblem(wrong);
    setAdded(undefined);
    if (wrong || !(await team.add(email, role, addMemberError))) return;
    setAdded(email);
    setEmail('');
    setRole('staff');
  };

  return (
    <View style={[card, styles.card]}>
      <Text role="heading" style={styles.title}>
        Add a member
      </Text>
      <Form onSubmit={() => void add()}>
        <LabeledInput
          label="Email"
          placeholder="name@example.com"
          value={email}
          editable={team.working !== 'add'}
          keyboardType="email-address"
          autoCapitalize="none"
          autoCorrect={false}
          error={problem}
          onChangeText={type}
        />
      </Form>
      <View style={styles.roles}>
        <Text style={styles.label}>Role</Text>
        <Chips options={MEMBER_ROLES} value={role} onChange={setRole} />
      </View>
      <Text style={styles.hint}>They need a QuimbelSarnix account with this email.</Text>
      <ErrorText message={team.working ? undefined : team.error} />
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

const createStyles = themed(({ colors }) => ({
  card: { gap: hp(1.4), padding: wp(4.5) },
  title: { color: colors.text, fontFamily: 'MontserratBold', fontSize: hp(2) },
  roles: { gap: hp(0.6) },
  label: { color: colors.textMuted, fontSize: hp(1.5), fontWeight: '600' },
  hint: { color: colors.textMuted, fontSize: hp(1.55), lineHeight: hp(2.2) },
  added: { color: MONEY_IN, fontSize: hp(1.65), fontWeight: '600' },
  button: { marginVertical: 0 },
}));
