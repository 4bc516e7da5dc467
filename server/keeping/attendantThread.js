/**
 * The thread that `Attendant.ts` starts: plain JavaScript, which runs however the server was started. Each message is a
 * query with its values, and the answer is what went wrong, if anything.
 */
import { parentPort, workerData } from 'node:worker_threads';
import Sqlite from 'libsql';

let file;
parentPort.on('message', (query) => {
  if (!query) {
    file?.close();
    return parentPort.close();
  }
  let failure;
  try {
    file ??= new Sqlite(workerData);
    const [text, ...values] = query;
    file.prepare(text).get(...values);
  } catch (error) {
    failure = { message: error.message, code: error.code };
  }
  parentPort.postMessage(failure);
});
