import type { StateCreator } from 'zustand';

/** Builds one store out of several; a later slice wins on an equal key. */
export const composeSlices =
  <State extends object>(slices: StateCreator<State, [], [], Partial<State>>[]): StateCreator<State> =>
  (...store) =>
    Object.assign({}, ...slices.map((slice) => slice(...store))) as State;
