export function addressesFor(port: number): Record<string, string>;
