/** Only a browser can choose a scenario from outside. */
export const offerScenarios = (_setScenario: (name: string) => void) => undefined;
