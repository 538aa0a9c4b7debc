import { useNavigation, useRoute, type RouteProp } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';

// An interface lacks the index signature that the library's types ask for; a mapped type has it.
type Routes = { [Name in keyof ReactNavigation.RootParamList]: ReactNavigation.RootParamList[Name] };

export type AppNavigation = StackNavigationProp<Routes>;

/**
 * The stack as any screen sees it; route names and their parameters are checked by the compiler. `navigate` puts
 * a new screen on top, unless that route is in front already; `popTo` goes back to one that lies beneath.
 */
export const useAppNavigation = () => useNavigation<AppNavigation>();

/** The parameters that a screen was opened with. */
export const useRouteParams = <Name extends keyof Routes>() =>
  useRoute<RouteProp<Routes, Name>>().params as Routes[Name];
