/*
 * Sends analytics events through the attribution SDK and can hold an event to one sending per
 * device. For such an event a mark is looked up in the plain store under the event name and device
 * ID, and written before the event goes out. Failures while sending are logged and swallowed, so
 * analytics cannot break the flow that called it; starting the SDK is the exception.
 */
import { SINGULAR_API_KEY, SINGULAR_SECRET } from '@/core/config/appConfig';
import { devConsole } from '@/core/logging/devConsole';
import { attribution, type EventArguments } from '@/platform/attribution';
import { plainStore } from '@/platform/plainStore';

interface PurchaseEvent {
  eventName: string;
  revenue?: number;
  currency?: string;
  additionalData?: EventArguments;
  onlyOnce?: boolean;
}

const markKey = (eventName: string, deviceId: string) => `@SingularEvent_${eventName}_${deviceId}`;

const hasFired = async (eventName: string, deviceId: string) => {
  try {
    return (await plainStore.get(markKey(eventName, deviceId))) !== null;
  } catch (failure) {
    devConsole.error(`Error checking if event ${eventName} fired before:`, failure);
    // A store that cannot be read counts as "not fired", so the event is sent rather than lost.
    return false;
  }
};

const markFired = async (eventName: string, deviceId: string) => {
  try {
    // The time is for information; hasFired asks just whether any value is there.
    await plainStore.set(markKey(eventName, deviceId), new Date().toISOString());
  } catch (failure) {
    devConsole.error(`Error marking event ${eventName} as fired:`, failure);
  }
};

/** Claims a once-per-device event. The mark is written first, so that no failure sends an event twice. */
const claimOnce = async (eventName: string, args: EventArguments) => {
  const deviceId = args.device_id ? String(args.device_id) : '';
  // Without a device ID there is no key to claim, so the event passes unmarked and onlyOnce has no
  // effect. Callers that rely on it must put device_id in the arguments.
  if (!deviceId) return true;
  if (await hasFired(eventName, deviceId)) {
    devConsole.log(`Event ${eventName} already fired for device ${deviceId}, skipping`);
    return false;
  }
  await markFired(eventName, deviceId);
  return true;
};

export const singularService = {
  /** Starts the SDK; a failure reaches the caller. */
  async initializeSingular(): Promise<void> {
    attribution.start(SINGULAR_API_KEY ?? '', SINGULAR_SECRET ?? '');
    devConsole.log('Singular SDK initialized');
  },

  async fireSingularEvent(eventName: string, args: EventArguments = {}, onlyOnce = false): Promise<void> {
    try {
      if (onlyOnce && !(await claimOnce(eventName, args))) return;
      devConsole.log(`Firing Singular event: ${eventName}`, args);
      if (Object.keys(args).length > 0) attribution.eventWithArgs(eventName, args);
      else attribution.event(eventName);
    } catch (failure) {
      devConsole.error(`Error firing Singular event "${eventName}":`, failure);
    }
  },

  trackAppInstallation(eventName: string, args: EventArguments): Promise<void> {
    // Named through singularService and not through this, so the method still works when it is
    // passed on as a bare function.
    return singularService.fireSingularEvent(eventName, args, true);
  },

  async trackPurchaseEvent({
    eventName,
    revenue = 0,
    currency = 'USD',
    additionalData = {},
    onlyOnce = false,
  }: PurchaseEvent): Promise<void> {
    try {
      // The spread stands first, so additionalData cannot override the revenue, currency or
      // timestamp set here. Its device_id does survive, and claimOnce below reads it from these
      // merged arguments.
      const args: EventArguments = {
        ...additionalData,
        af_revenue: revenue,
        af_currency: currency,
        timestamp: new Date().toISOString(),
        is_revenue_event: true,
      };
      if (onlyOnce && !(await claimOnce(eventName, args))) return;
      devConsole.log(`Firing purchase event: ${eventName}`, args);
      attribution.eventWithArgs(eventName, args);
      devConsole.log(`Purchase event tracked: ${eventName}`);
    } catch (failure) {
      devConsole.error(`Error tracking purchase event "${eventName}":`, failure);
    }
  },

  setCustomUserId(userId: string): void {
    try {
      attribution.setCustomUserId(userId);
      devConsole.log(`Custom user ID set to: ${userId}`);
    } catch (failure) {
      devConsole.error('Error setting custom user ID:', failure);
    }
  },
};
