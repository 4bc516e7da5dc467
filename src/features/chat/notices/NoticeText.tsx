import type { ReactNode } from 'react';
import type { Notice } from '../../../data/requests/notices';
import { type StyleInput, Text } from '../../../framework/rx';
import { du } from '../../../ui';
import { GREY_900, VIOLET_TEXT } from '../../../ui/colours';
import { partsOf } from './body';
import { goPage } from './goPage';
import { SYSTEM_NOTICES } from './systemTable';
import { systemTitle } from './titles';

const STRONG = { color: VIOLET_TEXT };

interface Props {
  notice: Notice;
  style?: StyleInput;
  onPress?: () => void;
}
/** The text of a system notice with its links. */
export function NoticeText({ notice, style, onPress }: Props): ReactNode {
  const { isSmall } = SYSTEM_NOTICES[notice.status ?? -1] ?? {};
  const parts = partsOf(notice);
  // The server may send kinds that this version doesn't know.
  if (!parts.length) parts.push({ text: systemTitle(notice.status, notice.systemRecordInfo) });
  return (
    <Text style={[isSmall ? SMALL : USUAL, style]} onPress={onPress}>
      {parts.map(({ text, isStrong, page }, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text never change their order.
        <Text key={at} style={isStrong && STRONG} onPress={page && (() => goPage(page, notice))}>
          {text}
        </Text>
      ))}
    </Text>
  );
}
const USUAL = { fontSize: du(28), lineHeight: du(42), color: GREY_900 };
const SMALL = { ...USUAL, fontSize: du(26), lineHeight: du(40) };

export function drawNotice(notice: Notice): ReactNode {
  const { opens } = SYSTEM_NOTICES[notice.status ?? -1] ?? {};
  return partsOf(notice).length > 0 && <NoticeText notice={notice} onPress={opens && (() => opens(notice))} />;
}
