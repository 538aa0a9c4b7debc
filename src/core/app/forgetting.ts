import { circleStore } from '@/circles/data/circleStore';
import { snapKit } from '@/circles/data/snapKit';
import { forgetWithSession } from '@/core/auth/clearSession';

// The next person on this phone finds neither the Snapchat account nor the circles of the one before.
forgetWithSession(
  () => snapKit.logout(),
  () => circleStore.setScenario('running'),
);
