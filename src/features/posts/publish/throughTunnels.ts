import { G, ke } from '../../../framework';

const PAUSE_MS = 2000;

/**
 * Begins an upload again when the connection has broken or the server was restarting, as long as it is wanted. Whatever
 * else has failed isn't repeated.
 */
export async function throughTunnels<Answer>(
  upload: () => Promise<Answer>,
  isWanted: () => Promise<boolean>,
): Promise<Answer> {
  for (;;) {
    try {
      return await upload();
    } catch (error) {
      if (!ke.OBJ.getValue(error, 'mayPass')) throw error;
      do {
        if (!(await isWanted())) throw error;
        await new Promise<void>((done) => ke.setTimeout(done, PAUSE_MS));
      } while (!G.NetInfoUtil.state.isConnected);
    }
  }
}
