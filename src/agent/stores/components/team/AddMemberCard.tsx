/*
 * Takes an e-mail address and a role and adds that person to the team. The input is checked here
 * first, and only a valid address goes to `team.add`, whose error and progress are shown from the
 * shared `team` object. The name in the success line belongs to the parent, which is told through
 * `onAdded`.
 */
import { Text, View } from 'react-native';
import { useCardStyle } from '@/agent/core/components/cardStyle';
import { Chips } from '@/agent/core/components/Chips';
import { LabeledInput } from '@/agent/core/components/LabeledInput';
import { useTexts } from '@/agent/core/components/texts';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { hp, wp } from '@/core/theme/size';
import { MONEY_IN } from '@/core/theme/statusColors';
import { STATUS } from '@/platform/toldAtOnce';
import { useCheckedForm } from '@/ui/useCheckedForm';
import type { NewMember } from '../../data/records';
import type { useTeamOps } from '../../hooks/useTeamOps';
import { addMemberError, LONGEST_EMAIL, MEMBER_ROLES, memberEmailError } from '../../rules/team';

/**
 * Both the first state of the form and what `reset` returns to, so the role falls back to staff
 * after each addition.
 */
const NOBODY: NewMember = { email: '', role: 'staff' };

interface AddMemberCardProps {
  team: ReturnType<typeof useTeamOps>;
  /** Who was added last, by their address. */
  added?: string;
  /**
   * Called without an address to take the last success line away, and with one to show it.
   */
  onAdded: (email?: string) => void;
}

/** The form that adds somebody to the team by their e-mail address. */
export const AddMemberCard = ({ team, added, onAdded }: AddMemberCardProps) => {
  const texts = useTexts();
  const card = useCardStyle();
  const { form, set, reset, accept, field } = useCheckedForm(NOBODY);

  const type = (text: string) => {
    set('email', text.replace(/\s/g, '').slice(0, LONGEST_EMAIL));
    team.setError(undefined);
  };

  // The order matters. The old success line goes first, so it can't stand beside a new error. A
  // bad address ends the attempt before any request, and a failed one leaves the form filled in
  // for another try. Only after success is the address reported and the form emptied.
  const add = async () => {
    const { email, role } = form;
    onAdded(undefined);
    if (!accept({ email: memberEmailError(email) })) return;
    if (!(await team.add(email, role, addMemberError))) return;
    onAdded(email);
    reset();
  };

  return (
    <View style={[card, { gap: hp(1.4), padding: wp(4) }]}>
      <Text role="heading" style={texts.title}>
        Add a member
      </Text>
      {/* The keyboard's key adds nobody: the role is chosen below. */}
      <LabeledInput
        label="Email"
        placeholder="name@example.com"
        editable={team.working !== 'add'}
        keyboardType="email-address"
        returnKeyType="done"
        autoCapitalize="none"
        autoCorrect={false}
        {...field('email')}
        onChangeText={type}
      />
      <View style={{ gap: hp(0.6) }}>
        <Text style={texts.label}>Role</Text>
        <Chips options={MEMBER_ROLES} value={form.role} onChange={(role) => set('role', role)} />
      </View>
      <Text style={texts.note}>They need a QuimbelSarnix account with this email.</Text>
      <ErrorText message={team.error} />
      {added ? (
        <Text {...STATUS} style={[texts.note, { color: MONEY_IN }]}>
          {`${added} was added to the team.`}
        </Text>
      ) : null}
      <FooterButton
        title="Add member"
        icon="person-add-outline"
        loading={team.working === 'add'}
        disabled={Boolean(team.working)}
        buttonStyle={{ marginVertical: 0 }}
        onPress={() => void add()}
      />
    </View>
  );
};
