let underWay = 0;
let waiting: (() => void)[] = [];

/** To be called before a request that moves money; the function that it returns, once that has ended. */
export const moneySetsOut = () => {
  underWay += 1;
  return () => {
    underWay -= 1;
    if (underWay > 0) return;
    const told = waiting;
    waiting = [];
    told.forEach((tell) => tell());
  };
};

export const isMoneyOnItsWay = () => underWay > 0;

/** Runs at once, or as soon as no request that moves money is under way. */
export const whenMoneyRests = (run: () => void) => {
  if (isMoneyOnItsWay()) waiting.push(run);
  else run();
};
