import { G, ke } from '../framework';

/** For requests whose caller handles a failure itself: the user hears of it all the same. */
export function tellFailure({ code, param }: ke.NetError): void {
  const text = ke.D.get<{ text?: string }>('c_msgCode', code)?.text;
  ke.MSG.show(text ? ke.STR.placeholder(text, param as object) : G.LANG.net_weak_retry_1);
}
