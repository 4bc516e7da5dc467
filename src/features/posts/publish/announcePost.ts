import { G, ke } from '../../../framework';
import { transformTopics } from '../post';
import { getImage } from '../text/html';
import { emojiReportBi } from '../text/stickers';
import { rateAfterPosting } from './rateAfterPosting';
import { isLongKind, type Kind, type Written } from './request';

/** The types of posts by their numbers in the statistics; below, the pages that open the composer. */
export const KINDS: Readonly<Record<Kind, number>> = { post: 1, image: 2, video: 3, ask: 4 };
const PLACES: Readonly<Record<string, number>> = {
  Recommend: 1,
  Friend: 2,
  Circle: 3,
  New: 4,
  CircleDetail: 5,
  TopicDetail: 6,
  PositionDetail: 7,
};
/** The traces that the editor's tools leave in a text. */
const FORMATS: Readonly<Record<string, RegExp>> = {
  enlarge: /size="5"/,
  bold: /<\/b>/,
  italic: /font-style: italic|<\/i>/,
  underscore: /<\/u>/,
  alignleft: /text-align: left/,
  centered: /text-align: center/,
  alignright: /text-align: right/,
  bullet: /<\/ol>/,
  link: /<a href=/,
};

function report({ kind, content, topics, circle, location }: Written, from: string): void {
  for (const { gambitId, gambitName } of topics) {
    if (!gambitId) G.biCommunity.event('create_topic', { topic_name: gambitName });
  }
  if (content) {
    const used = Object.entries(FORMATS).map(([name, format]) => [name, format.test(content)]);
    G.biCommunity.event('richtext', Object.fromEntries(used));
  }
  const photo = isLongKind(kind) ? getImage(content) : null;
  emojiReportBi(
    { type: 'publish', content, photo },
    {
      publish_position: PLACES[from] ?? '',
      post_position: location?.address ?? '',
      publish_type: KINDS[kind],
      ...transformTopics(topics.map(({ gambitId }) => gambitId ?? '')),
      ...(circle && { circle_name: circle.name, circle_id: circle.circleId }),
    },
  );
}

/**
 * Notifies the author, the lists and the statistics of a published post. After an upload in the background, `since` is
 * its start: the author may be reading something else by now.
 */
export function announcePost(written: Written, from = '', since?: number): void {
  report(written, from);
  ke.MSG.show(G.LANG.publish_success);
  ke.send('PUBLISH_SUCCESS', { since, from: Object.hasOwn(PLACES, from) ? from : '' });
  void rateAfterPosting();
}
