/** Runs once for all who ask while it runs, with what the first has given; they share its end, also a failure. */
export const shared = <Given extends unknown[], Result>(run: (...given: Given) => Promise<Result>) => {
  let running: Promise<Result> | undefined;
  return (...given: Given): Promise<Result> =>
    (running ??= run(...given).finally(() => {
      running = undefined;
    }));
};
