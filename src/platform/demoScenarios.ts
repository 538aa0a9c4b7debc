/** Only a browser can choose one from outside. */
export const offerScenarios = (_setScenario: (name: string) => void) => undefined;
