import { AgentOperations } from './repository/agents';

/**
 * The agents back end. Each operation takes the agents user id first; reads of public data take none. The
 * classes in `repository/` hold one subject each, and extend one another.
 */
export class AgentsRepository extends AgentOperations {}

export const agentsRepository = new AgentsRepository();
