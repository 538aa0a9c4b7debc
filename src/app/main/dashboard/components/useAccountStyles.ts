/*
 * Holds the themed style sheet for the account page: a coloured band with the avatar and name,
 * then cards of rows. The band and the cards build on the shared page frame, so they follow its
 * measures when those change.
 */
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { edgeToEdge, pageBody, whiteCard } from '@/ui/pageFrame';

/**
 * Half of it, 44, is the radius that makes the picture round.
 */
const AVATAR = 88;

/**
 * The negative top margin of `header` cancels the page body's own top padding: a padding of 16
 * gives -16, which pulls the band up to the header. It follows the edgeToEdge spread, so it wins
 * over any top margin set there. `badge` is positioned absolutely and reaches 2 beyond the right
 * and bottom edges of its container. `line` is apart from `row`, so a row can go without a
 * divider.
 */
const createStyles = themed(({ colors, borderRadius }) => ({
  // The band begins at the page's header and ends at the edges of the window.
  header: {
    ...edgeToEdge,
    marginTop: -pageBody.paddingTop,
    alignItems: 'center',
    paddingHorizontal: wp(5),
    paddingVertical: hp(3),
    borderBottomLeftRadius: 28,
    borderBottomRightRadius: 28,
    backgroundColor: colors.primary,
  },
  avatar: {
    width: AVATAR,
    height: AVATAR,
    borderWidth: 3,
    borderColor: colors.white,
    borderRadius: AVATAR / 2,
  },
  badge: {
    position: 'absolute',
    right: -2,
    bottom: -2,
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: colors.white,
  },
  name: {
    maxWidth: '100%',
    marginTop: 12,
    color: colors.white,
    fontFamily: 'MontserratBold',
    fontSize: 19,
    lineHeight: 26,
    textAlign: 'center',
  },
  email: {
    maxWidth: '100%',
    marginTop: 2,
    color: colors.primaryLight,
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
  },
  verify: {
    minHeight: 44,
    justifyContent: 'center',
    marginTop: 14,
    paddingHorizontal: 22,
    borderRadius: borderRadius.full,
    backgroundColor: colors.white,
  },
  verifyText: { color: colors.primary, fontSize: 15, fontWeight: '600' },
  card: {
    ...whiteCard,
    marginVertical: 20,
    paddingHorizontal: 16,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    minHeight: 60,
  },
  line: { borderBottomWidth: 1, borderBottomColor: colors.divider },
  disc: {
    width: 38,
    height: 38,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 19,
  },
  rowTitle: { flex: 1, color: colors.text, fontSize: 15, fontWeight: '600' },
  logout: { marginVertical: 20, borderRadius: borderRadius.full },
}));

/** The looks of the account page and of its placeholder. */
export const useAccountStyles = () => useStyles(createStyles);
