/**
 * Types `ws` as just a server constructor that takes `noServer: true`.
 */
declare module 'ws' {
  import type { WebSocketServerLike } from '@hono/node-server';

  export const WebSocketServer: new (options: { noServer: true }) => WebSocketServerLike;
}
