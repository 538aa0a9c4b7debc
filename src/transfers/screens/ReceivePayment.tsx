/*
 * Offers three ways to receive dollars: give out a username or e-mail address, invite the sender,
 * or move on to the payment network page. The first two open sheets and share one set of copy
 * marks; the third only navigates. The profile supplies the username and e-mail address.
 */
import { useUser } from '@/core/data/userHooks';
import { useAppNavigation } from '@/core/navigation/hooks';
import { Container } from '@/ui/Container';
import { OptionItem } from '@/ui/OptionItem';
import { OptionMenu } from '@/ui/OptionMenu';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { useCopyMark } from '@/ui/useCopyMark';
import { CopyBox } from '../components/menus/CopyBox';
import { InviteOption } from '../components/menus/InviteOption';
import { SheetOption } from '../components/menus/SheetOption';

/**
 * Milliseconds, handed to useCopyMark: a copied mark lasts three seconds.
 */
const COPIED_FOR_MS = 3000;

/** The ways to be sent dollars. */
export const ReceivePayment = () => {
  const navigation = useAppNavigation();
  // isLoadingError is true only if the first read failed and there is no profile to show. A failed
  // later read keeps the old values and brings up no notice.
  const { data: profile, isLoadingError, isFetching, refetch } = useUser().profileQuery;
  // One instance for both boxes and the invitation, so they share a single state of what was last
  // copied.
  const marks = useCopyMark(COPIED_FOR_MS);
  // isOutdated is simply true in the notice, because that branch is drawn only after a failed
  // load. Until the profile arrives, both boxes get undefined as their value.
  return (
    <Container title="Receive Payment">
      <OptionMenu>
        <SheetOption
          option={{
            icon: 'person',
            title: 'From QuimbelSarnix User',
            subtitle: 'Receive from a friend on QuimbelSarnix',
          }}
          title="Username & Email"
          height={450}
        >
          {isLoadingError ? (
            <RefreshNotice isOnPage readings={[{ isOutdated: true, isRefetching: isFetching, refetch }]} />
          ) : null}
          <CopyBox label="QuimbelSarnix Username" value={profile?.preferred_username} marks={marks} />
          <CopyBox label="QuimbelSarnix Email" value={profile?.email} marks={marks} />
        </SheetOption>
        <InviteOption
          title="Invite sender to join"
          sheetTitle="Invite Sender"
          description="Invite sender to sign up for a QuimbelSarnix account using your unique referral link."
          marks={marks}
        />
        <OptionItem
          isMCI
          icon="diamond"
          title="Receive from Polygon"
          subtitle="Sender has USDT on Polygon"
          onPress={() => navigation.navigate('PaymentNetwork')}
        />
      </OptionMenu>
    </Container>
  );
};
