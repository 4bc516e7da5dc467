import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { Image, type StyleInput, Text } from '../../../framework/rx';
import { du, ENUM_IMG_SCENE } from '../../../ui';
import { showPhotos } from '../../../ui/media/showPhotos';
import type { Mention } from '../../../ui/texts/mentions';
import { midLine } from '../../../ui/texts/midLine';
import { visibleParts } from '../../../ui/texts/visiblePart';
import type { ForwardNote } from '../post';
import { PLAIN } from '../text/FoldedText';
import { LINK, PostRichText } from '../text/PostRichText';

const look = (photo: string): void => showPhotos([photo], { scene: ENUM_IMG_SCENE.POST_FORWARD });

interface ForwardTrendProps {
  forwardList: readonly ForwardNote[];
  inviteAccountInfos?: readonly Mention[];
  showTranslate?: boolean;
  /** Also names the author of the first comment. */
  isNamed?: boolean;
  numberOfLines?: number;
  style?: StyleInput;
}
/** The comments of everybody who forwarded the post, latest first. */
export function ForwardTrend({
  forwardList,
  inviteAccountInfos,
  showTranslate,
  isNamed,
  numberOfLines,
  style,
}: ForwardTrendProps): ReactNode {
  const texts = forwardList.map(
    ({ content, translateResult }) => (showTranslate && translateResult) || (content ?? ''),
  );
  return (
    <Text numberOfLines={numberOfLines} style={[PLAIN, style]}>
      {visibleParts(texts, numberOfLines).map((text, at) => {
        const { userId, userName, photo } = forwardList[at] ?? {};
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: the order never changes, and a person may occur twice.
          <Text key={`${userId}${at}`}>
            {(at > 0 || isNamed) && (
              <>
                {at > 0 && '//'}
                <Text style={LINK}>{`@${ke.isolated(userName)}: `}</Text>
              </>
            )}
            <PostRichText content={text} inviteAccountInfos={inviteAccountInfos} />
            {!!photo && (
              <Text role="button" style={LINK} onPress={() => look(photo)}>
                {' '}
                <Image source="look_origin_image" resizeMode="contain" style={ICON} />
                {` ${G.LANG.look_picture} `}
              </Text>
            )}
          </Text>
        );
      })}
    </Text>
  );
}
const ICON = { width: du(30), ...midLine(30) };
