declare global {
  var setScenario: ((name: string) => void) | undefined;
}

/** Lets a developer, or a journey, choose what the savings circles show: `setScenario('payout')`. */
export const offerScenarios = (setScenario: (name: string) => void) => {
  globalThis.setScenario = setScenario;
};
