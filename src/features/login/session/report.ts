import { G, ke } from '../../../framework';

/** Reports an error to the server, if it can be reached. */
export function report(step: string, error: unknown): void {
  const text = typeof error === 'string' ? error : JSON.stringify(error);
  G.APIClient.errorLog({ errorMsg: `${step}:${text}` }).catch(ke.quietly);
}
