import { G, ke } from '../framework';

/** The text of an error, for pages that show it themselves. */
export function reasonOf({ code, param }: ke.NetError): string {
  const text = ke.D.get<{ text?: string }>('c_msgCode', code)?.text;
  return text ? ke.STR.placeholder(text, (param ?? {}) as Record<string, unknown>) : G.LANG.net_weak_retry_1;
}
