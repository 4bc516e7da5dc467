import { G, ke } from '../framework';

/** What went wrong, in words, for pages that say it in their own place. */
export function reasonOf({ code, param }: ke.NetError): string {
  const text = ke.D.get<{ text?: string }>('c_msgCode', code)?.text;
  return text ? ke.STR.placeholder(text, (param ?? {}) as Record<string, unknown>) : G.LANG.net_weak_retry_1;
}
