/*
 * Starts the app; `install` and the error handler come before the root component is registered, so
 * they are in place when it first renders.
 */
import 'react-native-gesture-handler';
import { registerRootComponent } from 'expo';
import { App } from '@/core/app/App';
import { devConsole } from '@/core/logging/devConsole';
import { install } from '@/platform/install';
import { onUncaughtError } from '@/platform/scriptErrors';

install();

onUncaughtError((error, isFatal) =>
  devConsole.error('GLOBAL ERROR', error, error instanceof Error ? error.stack : undefined, { isFatal }),
);

registerRootComponent(App);
