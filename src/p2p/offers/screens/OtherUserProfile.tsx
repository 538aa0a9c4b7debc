import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { report } from '@/core/errors/reported';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { Colors } from '@/core/theme/Colors';
import { wp } from '@/core/theme/size';
import { Ionicons } from '@/platform/Ionicons';
import { Container } from '@/ui/Container';
import { CustomText } from '@/ui/CustomText';
import { p2pApi } from '../../data/p2pApi';
import type { P2PProfile } from '../../data/profileRecords';

const useProfile = (username: string) => {
  const [profile, setProfile] = useState<P2PProfile>({});
  useEffect(() => {
    p2pApi.getProfileByUsername(username).then(
      ({ status, data }) => {
        if (status === 200) setProfile(data);
      },
      (failure) => void report('Failed to fetch a profile', failure),
    );
  }, [username]);
  return profile;
};

const Verified = ({ label, isPassed = false }: { label: string; isPassed?: boolean }) => (
  <View accessible aria-label={`${label} Verified: ${isPassed ? 'yes' : 'no'}`} style={styles.line}>
    <CustomText style={styles.text}>{`${label} Verified: `}</CustomText>
    <Ionicons
      name={isPassed ? 'checkmark' : 'close'}
      size={wp(5)}
      color={isPassed ? Colors.green : Colors.redBright}
    />
  </View>
);

const ratingText = ({ rating }: P2PProfile) => (rating === 0 ? 'N/A' : (rating ?? ''));

/** What another user of the market is known for. */
export const OtherUserProfile = () => {
  const navigation = useAppNavigation();
  const { username } = useRouteParams<'OtherUserProfile'>();
  const profile = useProfile(username);
  return (
    <Container title={`${username} Profile`} navigation={navigation}>
      <View style={styles.page}>
        <CustomText style={styles.heading}>About</CustomText>
        <View style={styles.line}>
          <Ionicons name="person-circle-outline" size={wp(5)} color={Colors.purple} />
          <CustomText style={styles.text}>{` ${profile.name ?? ''}`}</CustomText>
        </View>
        <View style={styles.line}>
          <Ionicons name="star" size={wp(4.5)} color={Colors.yellow} />
          <CustomText style={styles.text}>{` Rating: ${ratingText(profile)}`}</CustomText>
        </View>
        <CustomText style={styles.heading}>Verifications</CustomText>
        <Verified label="ID" isPassed={profile.is_verified_id} />
        <Verified label="Phone" isPassed={profile.is_verified_phone} />
        <Verified label="Email" isPassed={profile.is_verified_email} />
        <CustomText style={styles.heading}>Info</CustomText>
        <CustomText style={styles.text}>{`Location: ${profile.country ?? ''}`}</CustomText>
        <CustomText style={styles.text}>{`Trusted by ${profile.trusted_by_count ?? ''} people`}</CustomText>
        <CustomText style={styles.text}>{`Blocked by ${profile.blocked_by_count ?? ''} people`}</CustomText>
        <CustomText style={styles.text}>{`Has blocked ${profile.has_blocked_count ?? ''} people`}</CustomText>
      </View>
    </Container>
  );
};

// `CustomText` takes its sizes in percent of the window's width.
const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: wp(2), paddingHorizontal: wp(5), paddingBottom: wp(8) },
  heading: { marginTop: wp(6), color: Colors.purple, fontFamily: 'MontserratBold', fontSize: 5 },
  line: { flexDirection: 'row', alignItems: 'center' },
  text: { fontSize: 4, textAlign: 'center' },
});
