import { G, ke } from '../framework';

/** What went wrong, in words. */
export function reasonOf({ code, param }: ke.NetError): string {
  const text = ke.D.get<{ text?: string }>('c_msgCode', code)?.text;
  return text ? ke.STR.placeholder(text, (param ?? {}) as Record<string, unknown>) : G.LANG.net_weak_retry_1;
}
/** For requests whose caller handles a failure itself: the user hears of it all the same. */
export const tellFailure = (error: ke.NetError): void => void ke.MSG.show(reasonOf(error));
