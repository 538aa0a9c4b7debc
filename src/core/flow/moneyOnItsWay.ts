let underWay = 0;
let waiting: (() => void)[] = [];

/** To be called when money sets out; what it gives back, when its end is known. */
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

/** Runs at once, or when the end of all money that is on its way is known. */
export const whenMoneyRests = (run: () => void) => {
  if (underWay === 0) run();
  else waiting.push(run);
};
