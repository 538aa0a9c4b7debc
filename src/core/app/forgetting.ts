import { refusedNames } from '@/agent/core/data/refusedNames';
import { lostMessages } from '@/agent/profile/data/deliverMessage';
import { circleStore } from '@/circles/data/circleStore';
import { snapKit } from '@/circles/data/snapKit';
import { forgetWithSession } from '@/core/auth/clearSession';
import { forgetSessionLists } from '@/core/data/storedList';
import { forgetKeptFiles } from '@/platform/files';
import { forgetInvoicePdfs } from '@/stores/data/invoicePdf';

// The next person on this phone finds neither the Snapchat account, the circles nor the files of the one before,
// nor what that one has asked for.
forgetWithSession(
  () => snapKit.logout(),
  () => circleStore.setScenario('running'),
  () => forgetKeptFiles(),
  () => forgetInvoicePdfs(),
  () => forgetSessionLists(),
  () => refusedNames.clear(),
  () => lostMessages.clear(),
);
