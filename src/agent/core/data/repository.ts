import { AgentOperations } from './repository/agents';

/**
 * The agents back end. Each operation takes the agents user id first; the public reads take none. The
 * subjects build upon each other in `repository/`.
 */
export class AgentsRepository extends AgentOperations {}

export const agentsRepository = new AgentsRepository();
