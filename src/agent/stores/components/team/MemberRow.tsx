/*
 * Draws one person of the team with their role and, where the viewer has the rights, the controls
 * to change the role or remove them. The parent decides which row is being edited and which is
 * being changed, and carries out what the callbacks report. The role's badge doubles as the button
 * that opens the choice of roles below the line. Removing is offered only while that choice is
 * closed.
 */
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Chips } from '@/agent/core/components/Chips';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { AgentStoreMember, NewMember } from '../../data/records';
import { roleBadge } from '../../rules/storeRules';
import { MEMBER_ROLES, memberName, type memberRights } from '../../rules/team';
import { SmallAction } from '../SmallAction';

/** With a large font the role stands below the name, which keeps this room. */
const LEAST_NAME = wp(40);

/**
 * The rights come straight from `memberRights`, so the result of that function can be spread into
 * the row and a new right becomes a prop by itself.
 */
interface MemberRowProps extends ReturnType<typeof memberRights> {
  member: AgentStoreMember;
  /**
   * The first row has no dividing line above it.
   */
  isFirst: boolean;
  /** Whether the roles for this member are shown, to choose another one. */
  isEdited: boolean;
  /** Whether this member is being changed; `isBusy` tells whether any member is. */
  isChanging: boolean;
  /**
   * Locks the role button, the chips and Remove on every row, so that one change ends before
   * another begins.
   */
  isBusy: boolean;
  /**
   * Called on each press of the badge, whether the choice is open or closed, so the parent has to
   * tell the two apart.
   */
  onEdit: () => void;
  onChoose: (role: NewMember['role']) => void;
  onRemove: () => void;
}

/** A member of the team, with the ways to change the role or remove them, as far as the viewer may. */
export const MemberRow = ({ member, isViewer, canChangeRole, canRemove, ...row }: MemberRowProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  // The name's basis grows with the font: at a scale of 1.5 it is one and a half times
  // `LEAST_NAME`. When that and the role no longer fit together, the line wraps and the role moves
  // below the name.
  const { fontScale } = useWindowDimensions();
  const { colors } = useTheme();
  const badge = roleBadge(member.role);
  const { status } = member;
  // Both are needed, so the choice closes by itself if the viewer loses the right while it is
  // open.
  const isEdited = row.isEdited && canChangeRole;

  // What stands at the right end of the line. A spinner replaces everything while this member is
  // being changed. Otherwise a status is shown only if there is one and it isn't 'active', beside
  // the role, which is a button for those who may change it and a plain badge for the rest.
  const standing = () => {
    if (row.isChanging) return <ActivityIndicator size="small" color={colors.primary} aria-label="Working" />;
    return (
      <>
        {status && status !== 'active' ? <StatusBadge label={status} tone="warning" /> : null}
        {canChangeRole ? (
          <TouchableOpacity
            role="button"
            aria-label={`Change role, now ${badge.label}`}
            aria-expanded={isEdited}
            aria-disabled={row.isBusy}
            disabled={row.isBusy}
            style={row.isBusy && styles.waiting}
            hitSlop={{ top: 12, bottom: 12, left: 8, right: 8 }}
            onPress={row.onEdit}
          >
            <StatusBadge label={`${badge.label} ▾`} tone={badge.tone} />
          </TouchableOpacity>
        ) : (
          <StatusBadge {...badge} />
        )}
      </>
    );
  };

  // Among the chips, 'manager' marks the manager role and any other role marks staff, because the
  // value must be one of the roles that can be given.
  return (
    <View style={[styles.row, !row.isFirst && styles.divided]}>
      <View style={styles.line}>
        <View style={styles.tile}>
          <Ionicons
            name={member.role === 'owner' ? 'ribbon-outline' : 'person-outline'}
            size={hp(2.2)}
            color={colors.primary}
          />
        </View>
        <View style={[styles.who, { flexBasis: LEAST_NAME * fontScale }]}>
          <Text numberOfLines={1} ellipsizeMode="middle" style={[texts.label, styles.name]}>
            {memberName(member)}
          </Text>
          {isViewer ? <Text style={[texts.label, styles.you]}>{'\u00a0(you)'}</Text> : null}
        </View>
        <View style={styles.standing}>{standing()}</View>
      </View>
      {isEdited ? (
        <View style={styles.below}>
          <Chips
            options={MEMBER_ROLES}
            value={member.role === 'manager' ? 'manager' : 'staff'}
            disabled={row.isBusy}
            onlyChooses={false}
            onChange={row.onChoose}
          />
        </View>
      ) : null}
      {canRemove && !isEdited ? (
        <View style={[styles.below, styles.remove]}>
          <SmallAction
            title="Remove"
            label={`Remove ${memberName(member)}`}
            icon="trash-outline"
            tone="error"
            disabled={row.isBusy}
            onPress={row.onRemove}
          />
        </View>
      ) : null}
    </View>
  );
};

/**
 * Used three times: as the tile's sides, halved to make it a circle, and in the indent of `below`.
 * That indent adds `wp(2.5)`, the same as the gap of `line`, so the chips and Remove start exactly
 * under the name. Change the two gaps together.
 */
const TILE = hp(4.4);

const createStyles = themed(({ colors }) => ({
  row: { paddingVertical: hp(1.2) },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: colors.border },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: wp(2.5), minHeight: 44 },
  tile: {
    width: TILE,
    height: TILE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: TILE / 2,
    backgroundColor: colors.primaryLight,
  },
  who: { flexGrow: 1, flexShrink: 1, flexDirection: 'row' },
  // Shrinks, or a phone would take the name to need no room.
  standing: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(2.5),
    marginLeft: 'auto',
  },
  name: { flexShrink: 1, color: colors.text },
  you: { color: colors.text },
  below: { marginLeft: TILE + wp(2.5) },
  remove: { alignItems: 'flex-start' },
  waiting: { opacity: 0.5 },
}));
