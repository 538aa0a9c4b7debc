/*
 * Lays out the controls with which an organizer describes a new circle, from its name to who may
 * join. The form is controlled: the values on view come from the draft, and a control reports just
 * the field it changes through onChange. The owner has to merge that partial change into the draft
 * and pass the result back, or the control goes on showing the old value. Where there is a list of
 * options, the chosen one is found by comparing each with the draft.
 */
import { StyleSheet, Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { Ionicons } from '@/platform/Ionicons';
import { Switch } from '@/platform/Switch';
import { AMOUNT_CAP } from '../../data/circleRecords';
import { AMOUNT_OPTIONS, type CircleDraft, hourLabel, REVEAL_HOURS } from '../../rules/newCircle';
import { PURPOSES } from '../../rules/purposes';
import { shared } from '../circleStyles';
import { PurposeEmoji } from '../kit/PurposeEmoji';
import { tovik } from '../kit/tovik';
import { Chip, Choice } from './Choice';
import { LineField } from './LineField';

/**
 * Size handed to PurposeEmoji. The ring around it adds 2 of padding and 3 of border on each side,
 * so a purpose takes 44 + 2 * 5 = 54 across.
 */
const PURPOSE_SIZE = 44;

/**
 * Pairs of the value kept in the draft and the words on its chip. The as const keeps the values as
 * the literals 'daily' and 'weekly' instead of plain strings, so they can go into onChange as a
 * cadence.
 */
const CADENCES = [
  ['daily', 'Every day'],
  ['weekly', 'Every week'],
] as const;

interface CircleFormProps {
  draft: CircleDraft;
  /**
   * Gets only the changed field, so a handler that replaced the draft with its argument would lose
   * the rest.
   */
  onChange: (change: Partial<CircleDraft>) => void;
}

/** What the organizer decides. */
export const CircleForm = ({ draft, onChange }: CircleFormProps) => (
  <>
    <View style={styles.group}>
      <Text style={shared.name}>Circle name</Text>
      <LineField
        placeholder="Austin Crew"
        aria-label="Circle name"
        value={draft.name}
        onChange={(name) => onChange({ name })}
      />
    </View>

    <View style={styles.group}>
      <Text style={shared.name}>{"What's the pot for?"}</Text>
      <View style={styles.purposes}>
        {PURPOSES.map(({ emoji, label }) => (
          <Choice
            key={emoji}
            label={label}
            isChosen={emoji === draft.purposeEmoji}
            style={styles.purpose}
            onPress={() => onChange({ purposeEmoji: emoji })}
          >
            <View style={[styles.ring, emoji === draft.purposeEmoji && styles.chosen]}>
              <PurposeEmoji emoji={emoji} size={PURPOSE_SIZE} />
            </View>
          </Choice>
        ))}
      </View>
      <LineField
        placeholder="Spring Break"
        aria-label="What the pot is for"
        value={draft.purposeLabel}
        onChange={(purposeLabel) => onChange({ purposeLabel })}
      />
    </View>

    <View style={styles.group}>
      <Text style={shared.name}>Each person sends</Text>
      <View style={styles.chips}>
        {AMOUNT_OPTIONS.map((amount) => (
          <Chip
            key={amount}
            label={`$${amount}`}
            isChosen={amount === draft.amount}
            style={styles.chip}
            onPress={() => onChange({ amount })}
          />
        ))}
      </View>
      <Text style={shared.small}>{`Up to $${AMOUNT_CAP} per send.`}</Text>
      <View style={styles.segment}>
        {CADENCES.map(([cadence, label]) => (
          <Chip
            key={cadence}
            label={label}
            isChosen={cadence === draft.cadence}
            style={styles.chip}
            onPress={() => onChange({ cadence })}
          />
        ))}
      </View>
    </View>

    <View style={styles.group}>
      <Text style={shared.name}>Reveal time (your time)</Text>
      <View style={styles.chips}>
        {REVEAL_HOURS.map((revealHour) => (
          <Chip
            key={revealHour}
            label={hourLabel(revealHour)}
            isChosen={revealHour === draft.revealHour}
            style={styles.chip}
            onPress={() => onChange({ revealHour })}
          />
        ))}
      </View>
    </View>

    <View style={[shared.card, styles.trusted]}>
      <Ionicons name="shield-checkmark" size={hp(2.8)} color={tovik.orange} />
      <View style={styles.texts}>
        <Text style={shared.name}>Trusted only</Text>
        <Text style={shared.small}>New members need a vouch from someone already in a circle.</Text>
      </View>
      <Switch
        aria-label="Trusted only"
        value={draft.trustedOnly}
        trackColor={{ false: tovik.panel, true: tovik.gold }}
        thumbColor={tovik.text}
        onValueChange={(trustedOnly) => onChange({ trustedOnly })}
      />
    </View>
  </>
);

/**
 * A purpose is 100 / 6 percent wide, about 16.67, so six fill a row. That is why purposes sets a
 * rowGap only: a gap between columns would push the sixth to the next line. The ring has its
 * border even when not chosen, only transparent, so choosing one doesn't shift the layout.
 */
const styles = StyleSheet.create({
  group: { gap: 10 },
  purposes: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 6 },
  purpose: { alignItems: 'center', width: `${100 / 6}%` },
  ring: { padding: 2, borderWidth: 3, borderColor: 'transparent', borderRadius: 999 },
  chosen: { borderColor: tovik.gold },
  chips: { flexDirection: 'row', gap: 8 },
  chip: { flex: 1 },
  segment: {
    flexDirection: 'row',
    gap: 4,
    padding: 4,
    borderRadius: 26,
    backgroundColor: tovik.ink2,
  },
  trusted: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  texts: { flex: 1, gap: 2 },
});
