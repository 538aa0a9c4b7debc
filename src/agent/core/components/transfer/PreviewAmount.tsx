/*
 * Stacks a caption, an amount and a token pill in one centred column. The component holds no
 * state: the amount arrives as finished text and is passed on unchanged to LargeSum, while the
 * pill's look comes from the styles shared by the transfer screens.
 */
import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { LargeSum } from '@/ui/LargeSum';
import { useTexts } from '../texts';
import { TokenIcon } from '../TokenIcon';
import { useTransferStyles } from './transferStyles';

/** The amount that is about to move, in large figures over the summary. */
export const PreviewAmount = ({
  caption,
  amount,
  symbol,
}: {
  caption: string;
  amount: string;
  /**
   * Used twice, to pick the icon and as the text beside it.
   */
  symbol: string;
}) => {
  const shared = useTransferStyles();
  const texts = useTexts();
  return (
    <View style={{ alignItems: 'center', paddingVertical: hp(2) }}>
      <Text style={texts.lead}>{caption}</Text>
      <LargeSum text={amount} size={hp(5.6)} />
      <View style={[shared.tokenPill, { marginTop: hp(1) }]}>
        <TokenIcon symbol={symbol} size={hp(3)} />
        <Text style={[shared.tokenPillText, { marginLeft: wp(2) }]}>{symbol}</Text>
      </View>
    </View>
  );
};
