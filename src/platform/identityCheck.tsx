import SNSMobileSDK from '@sumsub/react-native-mobilesdk-module';

export interface IdentityCheckOptions {
  accessToken: string;
  /** Asked whenever the check needs a fresh token; a failure is told to the check. */
  renewToken: () => Promise<string>;
  onStatusChanged: (status: string, previous: string) => void;
  /** Called when the check's screens are gone, however the check ended. */
  onDismissed?: () => void;
  /** The language of the check's screens; the phone's own without it. */
  locale?: string;
  /** Whether the provider writes its own log. */
  hasDebugLog?: boolean;
}

export interface IdentityCheckResult {
  success: boolean;
  status: string;
}

/** The module calls every end a success that is no error; in these states nothing was handed in. */
const UNFINISHED = ['Ready', 'Initial', 'Incomplete'];

/** Opens the provider's screens over the app; resolves when they close. */
export const launchIdentityCheck = async (options: IdentityCheckOptions): Promise<IdentityCheckResult> => {
  const { accessToken, renewToken, onStatusChanged, onDismissed, locale, hasDebugLog = false } = options;
  const builder = SNSMobileSDK.init(accessToken, renewToken).withHandlers({
    onStatusChanged: ({ newStatus, prevStatus }) => onStatusChanged(newStatus, prevStatus),
  });
  const check = (locale ? builder.withLocale(locale) : builder).withDebug(hasDebugLog).build();
  const { success, status } = await check.launch();
  onDismissed?.();
  // After an error the status says nothing of it, so "Failed" takes its place.
  return { success: success && !UNFINISHED.includes(status), status: success ? status : 'Failed' };
};
