/**
 * Gives the type checker the shapes of two modules and adds nothing at run time. The builder's
 * `with` methods hand back a `Builder`, so calls chain until `build` gives the check to launch.
 */
declare module '@sumsub/react-native-mobilesdk-module' {
  interface Check {
    launch(): Promise<{ success: boolean; status: string; errorType?: string; errorMsg?: string }>;
  }
  interface Builder {
    withHandlers(handlers: {
      onStatusChanged?: (event: { prevStatus: string; newStatus: string }) => void;
    }): Builder;
    withLocale(locale: string): Builder;
    withDebug(isOn: boolean): Builder;
    build(): Check;
  }
  const SNSMobileSDK: { init(accessToken: string, renewToken: () => Promise<string>): Builder };
  export default SNSMobileSDK;
}

/**
 * The import stands inside the block: at the top it would make a module of this file, and the
 * declarations would no longer introduce modules of their own.
 */
declare module 'react-dom/client' {
  import type { ReactNode } from 'react';

  export function createRoot(container: Element): { render(children: ReactNode): void; unmount(): void };
}
