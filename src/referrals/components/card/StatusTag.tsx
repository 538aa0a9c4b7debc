import { Capitals } from '@/platform/Capitals';
import { statusLook, UNKNOWN } from '../../rules/rewards';
import { useRewardDetailsStyles } from './useRewardDetailsStyles';

/** How far a reward has come, in the server's word. */
export const StatusTag = ({ status }: { status?: string }) => {
  const styles = useRewardDetailsStyles();
  return (
    <Capitals numberOfLines={1} style={[styles.tag, styles[statusLook(status)]]}>
      {status || UNKNOWN}
    </Capitals>
  );
};
