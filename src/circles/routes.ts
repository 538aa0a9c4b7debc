/*
 * Ties the name of each circle route to its parameters and to the component that draws it.
 */
import type { RouteTable } from '@/core/navigation/types';
import { TovikCircleDemo } from './screens/TovikCircleDemo';
import { TovikCircleNew } from './screens/TovikCircleNew';
import { TovikCircleReceipt } from './screens/TovikCircleReceipt';
import { TovikCirclesHome } from './screens/TovikCirclesHome';
import { TovikSnapchatBeta } from './screens/TovikSnapchatBeta';

export type CircleRouteParams = {
  TovikSnapchatBeta: undefined;
  TovikCircleDemo: { circleId: string };
  TovikCirclesHome: undefined;
  TovikCircleNew: undefined;
  /** `kind` is "send" unless it is given. */
  TovikCircleReceipt: { circleId: string; kind?: 'send' | 'payout' };
};

/**
 * Each entry is a function, so the imported component is read when the entry is called and not
 * while this table is being built.
 */
export const circleScreens: RouteTable<CircleRouteParams> = {
  TovikSnapchatBeta: () => TovikSnapchatBeta,
  TovikCircleDemo: () => TovikCircleDemo,
  TovikCirclesHome: () => TovikCirclesHome,
  TovikCircleNew: () => TovikCircleNew,
  TovikCircleReceipt: () => TovikCircleReceipt,
};
