/*
 * Draws the full view of one card request, and the placeholder rows to show while it is awaited.
 * The two are separate components, and the parent picks between them: the details need a complete
 * request and have no loading state of their own. Both take their padding from the same shared
 * style, so the rows start at the same side margins.
 */
import { Text, View } from 'react-native';
import { wp } from '@/core/theme/size';
import { FactRow } from '@/ui/FactRow';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SheetScrollView } from '@/ui/Sheet';
import { SkeletonBone } from '@/ui/SkeletonBone';
import type { CardRequest } from '../../data/cardRecords';
import { capitalize, requestDate } from '../../rules/requestList';
import { StatusBadge } from './CardRequestRow';
import { useRequestStyles } from './useRequestStyles';

/**
 * Only the count matters: each number gives one placeholder row and is its key.
 */
const BONES = [0, 1, 2, 3, 4, 5];

/**
 * Announced as a single progress bar, since accessible joins the rows into one element for a
 * screen reader.
 */
export const CardRequestBones = () => {
  const styles = useRequestStyles();
  return (
    <View accessible role="progressbar" aria-label="Loading" style={styles.details}>
      {BONES.map((bone) => (
        <View key={bone} style={styles.bones}>
          <SkeletonBone width={wp(30)} height={15} />
          <SkeletonBone width={wp(40)} height={15} />
        </View>
      ))}
    </View>
  );
};

interface CardRequestDetailsProps {
  request: CardRequest;
  /**
   * Called from the button that is drawn only when can_activate_card is truthy, so the parent need
   * not test that again.
   */
  onActivate: () => void;
}

/** All entries of a card request, and the way on where its card can be activated. */
export const CardRequestDetails = ({ request, onActivate }: CardRequestDetailsProps) => {
  // City and state are joined after empty entries are dropped, so no stray comma is left: "Austin"
  // and "Texas" give "Austin, Texas", "Monaco" with no state gives "Monaco", and with both missing
  // the value is an empty string. A long request ID is cut in the middle, which keeps its start
  // and end readable.
  const styles = useRequestStyles();
  return (
    <SheetScrollView contentContainerStyle={styles.details}>
      <View style={styles.detailsHead}>
        <Text role="heading" style={styles.title}>
          Request Details
        </Text>
        <StatusBadge request={request} />
      </View>
      <FactRow
        line="below"
        label="Request ID"
        value={String(request.id)}
        numberOfLines={1}
        ellipsizeMode="middle"
      />
      <FactRow line="below" label="Date" value={requestDate(request)} />
      <FactRow line="below" label="Card Type" value={capitalize(request.card_type)} />
      <Text role="heading" style={styles.section}>
        Personal & Shipping
      </Text>
      <FactRow line="below" label="Name on Card" value={request.name_on_card} />
      <FactRow line="below" label="Address" value={request.address} />
      <FactRow
        line="below"
        label="City / State"
        value={[request.city, request.state].filter(Boolean).join(', ')}
      />
      <FactRow line="below" label="Postal Code" value={request.postal_code} />
      <FactRow line="below" label="Country" value={request.country} />
      {request.can_activate_card ? (
        <PrimaryButton title="Activate Card" icon="card-outline" onPress={onActivate} />
      ) : null}
    </SheetScrollView>
  );
};
