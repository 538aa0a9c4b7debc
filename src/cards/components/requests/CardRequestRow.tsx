/*
 * Draws one card request as a row to press in a list, and the badge that tells its status. The
 * badge is exported because the details view shows it too, so a request looks the same in both
 * places. Colours, pictures and dates come from the rules in requestList, which leaves only layout
 * here.
 */
import { Image, Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { CardRequest } from '../../data/cardRecords';
import { badgeOf, capitalize, pictureOf, requestDate } from '../../rules/requestList';
import { useRequestStyles } from './useRequestStyles';

/**
 * The result of badgeOf comes last in the style array, so it wins over the shared badge style
 * wherever both set the same property.
 */
export const StatusBadge = ({ request }: { request: CardRequest }) => {
  const styles = useRequestStyles();
  return <Text style={[styles.badge, badgeOf(request)]}>{capitalize(request.status)}</Text>;
};

interface CardRequestRowProps {
  request: CardRequest;
  /**
   * The row passes no argument, so the caller must bind the request it belongs to.
   */
  onPress: () => void;
}

export const CardRequestRow = ({ request, onPress }: CardRequestRowProps) => {
  const styles = useRequestStyles();
  const { colors } = useTheme();
  // May be missing, in which case no image is drawn and the words, which have flex 1, take up its
  // room.
  const picture = pictureOf(request);
  return (
    <TouchableOpacity role="button" style={styles.row} onPress={onPress}>
      {picture ? <Image source={picture} resizeMode="contain" style={styles.picture} aria-hidden /> : null}
      <View style={styles.words}>
        <View style={styles.head}>
          <Text numberOfLines={1} style={styles.name}>
            {request.name_on_card}
          </Text>
          <StatusBadge request={request} />
        </View>
        <Text style={styles.type}>{`${capitalize(request.card_type)} Card`}</Text>
        <View style={styles.when}>
          <Ionicons name="calendar-outline" size={14} color={colors.textMuted} />
          <Text style={styles.date}>{requestDate(request)}</Text>
        </View>
      </View>
      <Ionicons name="chevron-forward" size={20} color={colors.textMuted} />
    </TouchableOpacity>
  );
};
