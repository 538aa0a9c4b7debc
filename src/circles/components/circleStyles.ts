import { StyleSheet } from 'react-native';
import { hp } from '@/core/theme/size';
import { tovik } from './kit/tovik';

/** What the cards of all circle screens have in common. */
export const shared = StyleSheet.create({
  card: { padding: 16, borderRadius: 20, backgroundColor: tovik.ink2 },
  pressed: { opacity: 0.85 },
  section: { marginTop: hp(0.8), color: tovik.text, fontFamily: 'MontserratBold', fontSize: hp(2) },
  title: { color: tovik.text, fontFamily: 'MontserratBold', fontSize: hp(2.4), textAlign: 'center' },
  name: { color: tovik.text, fontSize: hp(1.8), fontWeight: '700' },
  body: { color: tovik.mute, fontSize: hp(1.7), lineHeight: hp(2.4) },
  small: { color: tovik.mute, fontSize: hp(1.6) },
  centered: { textAlign: 'center' },
});
