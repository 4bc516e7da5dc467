import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { getRedeemCodeList } from '../../../model/rest/services';
import type { ScreenProps } from '../../../ui/screen';
import { HtmlPage } from '../HtmlPage';

const ALL = 0;
/** Adds the host to addresses of pictures on the server. */
const withHosts = (html: string, host: string): string =>
  html.replace(/(<img\s[^>]*?src=)(["'])(?!http)([^"']*)\2/gi, (_all, before, quote, path) => {
    return `${before}${quote}${host}/${path}${quote}`;
  });

/** Explains how to redeem a circle's code in the game. */
export default function RedeemCodeHelp({ route }: ScreenProps<{ circleId: Id }>): ReactNode {
  const ask = async (): Promise<string> => {
    const [offer] = await getRedeemCodeList(route.params.circleId, ALL);
    return withHosts(offer?.content ?? '', ke.PROJ.fileHost);
  };
  return <HtmlPage title={G.LANG.text_ex_instruction} ask={ask} />;
}
