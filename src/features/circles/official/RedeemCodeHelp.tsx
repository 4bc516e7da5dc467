import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { getRedeemCodeList } from '../../../model/rest/services';
import type { ScreenProps } from '../../../ui/screen';
import { HtmlPage } from '../HtmlPage';

const ALL = 0;
/** Pictures of the server's own stand without their host. */
const withHosts = (html: string, host: string): string =>
  html.replace(/(<img\s[^>]*?src=)(["'])(?!http)([^"']*)\2/gi, (_all, before, quote, path) => {
    return `${before}${quote}${host}/${path}${quote}`;
  });

/** How the code of a circle's offer is used in the game. */
export default function RedeemCodeHelp({ route }: ScreenProps<{ circleId: Id }>): ReactNode {
  const ask = async (): Promise<string> => {
    const [offer] = (await getRedeemCodeList<{ content?: string }[] | undefined>(route.params.circleId, ALL)) ?? [];
    return withHosts(offer?.content ?? '', ke.PROJ.fileHost);
  };
  return <HtmlPage title={G.LANG.text_ex_instruction} ask={ask} />;
}
