import { Suspense, use, type ComponentType } from 'react';
import { View } from 'react-native';

/** A screen whose code is fetched on the first visit. The browser build puts it into the route tables. */
export const fetchedScreen = (fetch: () => Promise<ComponentType>): ComponentType => {
  let code: Promise<ComponentType> | undefined;
  const codeOfScreen = () => {
    code ??= fetch().catch((failure: unknown) => {
      // The retry of the screen's error boundary asks again.
      code = undefined;
      throw failure;
    });
    return code;
  };

  const Fetched = () => {
    const Screen = use(codeOfScreen());
    return <Screen />;
  };
  const FetchedScreen = () => (
    <Suspense fallback={<View role="progressbar" aria-label="Opening" />}>
      <Fetched />
    </Suspense>
  );
  return FetchedScreen;
};
