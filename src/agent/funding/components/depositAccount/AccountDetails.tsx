/*
 * Lists the bank details for deposits as lines that copy on a tap. bankRows turns the details into
 * label and value pairs and also receives undefined, so this component has no branch for missing
 * details.
 */
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { Group } from '@/agent/core/components/transfer/Group';
import type { DepositBankDetails } from '@/agent/core/data/records/payments';
import { hp } from '@/core/theme/size';
import { useCopyMark } from '@/ui/useCopyMark';
import { bankRows } from '../../rules/depositAccountRules';
import { CopyLine } from '../CopyLine';

const MARK_MS = 2000;
const BLOCK = { gap: hp(1.2) };

/** The details of the account that bank transfers go to; each line can be copied. */
export const AccountDetails = ({ details }: { details: DepositBankDetails | undefined }) => {
  const texts = useTexts();
  // One set of marks is shared by the lines, so they draw on the same copy state.
  const marks = useCopyMark(MARK_MS);
  // The label serves as the key, so bankRows must not give two rows the same label.
  return (
    <View style={BLOCK}>
      <Text role="heading" style={texts.heading}>
        Your permanent deposit account
      </Text>
      <Text style={texts.lead}>
        Send a bank transfer (ACH or wire) in USD to these details any time. Deposits are credited to your
        wallet automatically.
      </Text>
      <Group>
        {bankRows(details).map(({ label, value }) => (
          <CopyLine key={label} label={label} isUpper value={value} marks={marks} />
        ))}
      </Group>
    </View>
  );
};
