import { useState } from 'react';

/**
 * Runs one thing at a time; what is asked meanwhile is dropped. A disabled button and screen state come
 * a frame too late to stop a double tap, this does not.
 */
export const createOneAtATime = () => {
  let isRunning = false;
  return async <Result>(run: () => Promise<Result>): Promise<Result | undefined> => {
    if (isRunning) return undefined;
    isRunning = true;
    try {
      return await run();
    } finally {
      isRunning = false;
    }
  };
};

export const useOneAtATime = () => useState(createOneAtATime)[0];
