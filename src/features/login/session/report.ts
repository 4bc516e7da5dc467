import { G, ke } from '../../../framework';

/** Tells the server what went wrong, as far as it can be reached. */
export function report(step: string, error: unknown): void {
  const text = typeof error === 'string' ? error : JSON.stringify(error);
  G.APIClient.errorLog({ errorMsg: `${step}:${text}` }).catch(ke.quietly);
}
