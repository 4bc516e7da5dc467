import { G, ke } from '../framework';

const rowOf = (code: ke.NetError['code']) => ke.D.get<{ text?: string }>('c_msgCode', code);

/** What went wrong, in words. */
export function reasonOf({ code, param }: ke.NetError): string {
  const text = rowOf(code)?.text;
  return text ? ke.STR.placeholder(text, (param ?? {}) as Record<string, unknown>) : G.LANG.net_weak_retry_1;
}
/**
 * For requests whose caller handles a failure itself: the user hears of it all the same. Told by its code, because some
 * do more than show a text: a login that is over leads to the login page.
 */
export function tellFailure({ code, param }: ke.NetError): void {
  if (rowOf(code)) ke.MSG.show(code, param);
  else ke.MSG.show(G.LANG.net_weak_retry_1);
}
/** Waits until a request is through. Whoever catches its failure need not tell it again. */
export const through = (send: (onOk: () => void, onError: ke.OnError) => void): Promise<void> =>
  new Promise((done, failed) =>
    send(done, (error) => {
      tellFailure(error);
      failed(error);
    }),
  );

/** Requests to the community's own server tell by themselves what it refuses, but not that nothing came back. */
export function tellSilence(failure: unknown): void {
  if (!Object.hasOwn(Object(failure), 'status')) ke.MSG.show(G.LANG.net_weak_retry_1);
}
