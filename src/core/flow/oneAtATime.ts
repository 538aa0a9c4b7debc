import { useState } from 'react';

/**
 * Runs one thing at a time; what is asked meanwhile is dropped. A disabled button and screen state come
 * a frame too late to stop a double tap, this does not.
 */
export const createOneAtATime = () => {
  let running: object | undefined;
  const runOnce = async <Result>(run: () => Promise<Result>): Promise<Result | undefined> => {
    if (running) return undefined;
    const mine = (running = {});
    try {
      return await run();
    } finally {
      if (running === mine) running = undefined;
    }
  };
  /** Lets the next run start while an earlier one still goes on: only where that moves no money any more. */
  runOnce.release = () => {
    running = undefined;
  };
  runOnce.isRunning = () => running !== undefined;
  return runOnce;
};

export const useOneAtATime = () => useState(createOneAtATime)[0];
