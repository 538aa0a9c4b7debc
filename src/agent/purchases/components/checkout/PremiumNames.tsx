/*
 * Lets the buyer search a list of one-word names and pick one. The search text, the loaded list
 * and the picked name all live in the checkout object that is handed down, while the flag for the
 * expanded list belongs to the parent. Typing goes up through checkout.setSearch, and the list
 * then comes back as a spinner, an error, an empty state or a grid of tiles. A tap on a tile goes
 * up through checkout.pickPremium, and the tile whose full name equals checkout.name is drawn as
 * picked.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Spinner } from '@/agent/core/components/Spinner';
import { tapFeedback } from '@/agent/core/components/wizard/tapFeedback';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { TextField } from '@/platform/TextField';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import type { AgentCheckoutFlow } from '../../hooks/useAgentCheckout';
import { bareName } from '../../rules/checkoutChoice';
import { CK, useBrand } from '../kit/colors';
import { checkoutStyles } from './checkoutStyles';
import { TrademarkTerms } from './TrademarkTerms';

const { typography } = theme;

/**
 * The number of tiles shown until the list is expanded. A list of exactly 6 is already complete,
 * so it gets no "See all" link.
 */
const FIRST_SHOWN = 6;
/**
 * The backgrounds of the monograms take turns by place in the list: places 0, 2 and 4 get the
 * first tint, places 1, 3 and 5 the second.
 */
const TINTS = [CK.brandTint, CK.accentTintIcon];

interface NameTileProps {
  name: string;
  tint: string;
  isPicked: boolean;
  onPress: () => void;
}

/**
 * One radio of the group, without state of its own. The label repeats the name so that a screen
 * reader says just that and not the monogram's letter as well. A picked tile is filled with the
 * brand colour, which is why its text switches to white.
 */
const NameTile = ({ name, tint, isPicked, onPress }: NameTileProps) => {
  const brand = useBrand();
  return (
    <Pressable
      role="radio"
      aria-label={name}
      aria-checked={isPicked}
      style={[styles.tile, isPicked && { borderColor: brand, backgroundColor: brand }]}
      onPress={onPress}
    >
      <View style={[styles.monogram, { backgroundColor: tint }]}>
        <Text maxFontSizeMultiplier={1.3} style={styles.letter}>
          {name.charAt(0).toUpperCase()}
        </Text>
      </View>
      <Text numberOfLines={1} style={[styles.name, isPicked && styles.onBrand]}>
        {name}
      </Text>
    </Pressable>
  );
};

interface PremiumNamesProps {
  checkout: AgentCheckoutFlow;
  expanded: boolean;
  onExpand: (expanded: boolean) => void;
}

/**
 * Draws one state of the list. Loading and failure are checked before the empty list, because an
 * empty list during either would otherwise be reported as "no names".
 */
const Names = ({ checkout, expanded, onExpand }: PremiumNamesProps) => {
  const { premium, search, searching, name } = checkout;
  const brand = useBrand();
  if (checkout.premiumLoading) {
    return <Spinner isPart />;
  }
  if (checkout.premiumFailed) {
    return (
      <ErrorState
        isPart
        isNeeded
        title="Couldn't load the names"
        message="Check your connection and try again."
        retryTitle="Try again"
        onRetry={checkout.refetchPremium}
      />
    );
  }
  // By now the load has ended well, so an empty list is a true answer. The wording depends on
  // whether the buyer is searching, and the term is trimmed for display: " nova " is quoted as
  // “nova”.
  if (premium.length === 0) {
    return (
      <EmptyState
        isPart
        icon={searching ? 'search' : 'star-outline'}
        title={searching ? `No premium names match “${search.trim()}”` : 'No featured names right now'}
        subtitle=""
      />
    );
  }
  // An undefined end makes slice keep the whole list, so the expanded grid shows it all. With 10
  // names and a closed list, 6 tiles are drawn and the link reads "See all 10 names". The key is
  // the full vanityName, while the tile shows what bareName makes of it.
  return (
    <>
      <View role="radiogroup" aria-label="Premium names" style={styles.grid}>
        {premium.slice(0, expanded ? undefined : FIRST_SHOWN).map(({ vanityName }, place) => (
          <NameTile
            key={vanityName}
            name={bareName(vanityName)}
            tint={TINTS[place % TINTS.length]!}
            isPicked={vanityName === name}
            onPress={() => {
              tapFeedback();
              // Hands over the full vanityName and not the text on the tile, since isPicked
              // compares that same full form with checkout.name.
              checkout.pickPremium(vanityName);
            }}
          />
        ))}
      </View>
      {!expanded && premium.length > FIRST_SHOWN ? (
        <Pressable role="button" style={[checkoutStyles.link, styles.more]} onPress={() => onExpand(true)}>
          <Text style={[checkoutStyles.linkText, { color: brand }]}>{`See all ${premium.length} names`}</Text>
          <Ionicons name="chevron-down" size={16} color={brand} />
        </Pressable>
      ) : null}
    </>
  );
};

/** A list of one-word names, to search and to choose from. */
export const PremiumNames = (props: PremiumNamesProps) => {
  // The search field stands outside Names, so it stays mounted and keeps its focus while the list
  // below changes between its states. The count covers the whole list, not just the tiles on show,
  // and is left out while loading or after a failure, when it would say nothing true.
  const { checkout, onExpand } = props;
  const { searching, premium } = checkout;
  return (
    <View style={checkoutStyles.panel}>
      <View style={styles.search}>
        <Ionicons name="search" size={18} color={CK.textMuted} />
        <TextField
          aria-label="Search one-word names"
          style={styles.input}
          placeholder="Search one-word names"
          placeholderTextColor={CK.textSubtle}
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="search"
          value={checkout.search}
          onChangeText={(text) => {
            // Closes the list again with each change of the text, so that new results start with
            // the first 6 even if the previous list was open.
            onExpand(false);
            checkout.setSearch(text);
          }}
        />
      </View>
      <View style={checkoutStyles.row}>
        <Ionicons name={searching ? 'search' : 'star'} size={16} color={CK.accentText} />
        <Text style={[checkoutStyles.label, checkoutStyles.fill]}>{searching ? 'Results' : 'Featured'}</Text>
        {checkout.premiumLoading || checkout.premiumFailed ? null : (
          <Text style={checkoutStyles.small}>{`${premium.length} names`}</Text>
        )}
      </View>
      <Names {...props} />
      <TrademarkTerms checkout={checkout} />
    </View>
  );
};

/**
 * Three tiles and two gaps take 3 × 25 + 2 × 2.5 = 80 in units of wp. Tiles may grow to fill a
 * row, but the cap of 25.6 keeps a single tile in the last row from stretching across it.
 */
const styles = StyleSheet.create({
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(2),
    minHeight: 52,
    paddingHorizontal: wp(3),
    borderWidth: 1,
    borderColor: CK.border,
    borderRadius: 14,
    backgroundColor: CK.field,
  },
  input: { flex: 1, minWidth: 0, minHeight: 50, padding: 0, color: CK.text, fontSize: typography.sizes.md },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: wp(2.5) },
  tile: {
    alignItems: 'center',
    gap: hp(0.8),
    // So wide that three share a row, with the gaps between them.
    width: wp(25),
    flexGrow: 1,
    maxWidth: wp(25.6),
    paddingHorizontal: wp(1.5),
    paddingVertical: hp(1.4),
    borderWidth: 1,
    borderColor: CK.border,
    borderRadius: 14,
    backgroundColor: CK.unselected,
  },
  monogram: { alignItems: 'center', justifyContent: 'center', width: 40, height: 40, borderRadius: 20 },
  letter: { color: CK.text, fontSize: typography.sizes.lg, fontWeight: '700' },
  name: { maxWidth: '100%', color: CK.text, fontSize: typography.sizes.base, fontWeight: '600' },
  onBrand: { color: '#FFFFFF' },
  more: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
