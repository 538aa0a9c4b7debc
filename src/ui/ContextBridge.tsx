import {
  NavigationContainerRefContext,
  NavigationContext,
  NavigationRouteContext,
} from '@react-navigation/native';
import { QueryClientContext } from '@tanstack/react-query';
import { use, type Context, type ReactNode } from 'react';
import { ApiClientContext } from '@/core/http/ApiClientProvider';
import { AppContext } from '@/core/state/AppContext';
import { HeldTaps } from '@/platform/heldTaps';

const CONTEXTS = [
  NavigationContainerRefContext,
  NavigationContext,
  NavigationRouteContext,
  QueryClientContext,
  ApiClientContext,
  AppContext,
  HeldTaps,
] as Context<unknown>[];

/**
 * Sheets are drawn by a host above the navigator and the providers. This carries the contexts of the place
 * that opened one over to its content, so that hooks work there as anywhere else.
 */
export const useContextBridge = () => {
  const values = CONTEXTS.map((context) => use(context));
  return (content: ReactNode) =>
    CONTEXTS.reduce<ReactNode>(
      (inner, Provider, place) => <Provider value={values[place]}>{inner}</Provider>,
      content,
    );
};
