import type { ComponentType } from 'react';

/**
 * The screens of a feature by route name. Each stands behind an arrow, so that its module runs on the
 * first visit and not at start-up.
 */
export type RouteTable<Params> = { [Name in keyof Params]: () => ComponentType };
