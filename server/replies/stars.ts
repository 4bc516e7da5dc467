import { STAR_ANSWER } from '../../src/data/config/stars';
import { STARRY_SKY } from '../../src/data/requests/stars';
import { languageRead } from '../community/reader';
import { READY_WORDS, WHISPERS } from '../community/stars';
import { walletTot } from '../community/wallet';
import { inLanguageOf } from '../community/words';
import type { Router } from '../router';

const GUIDES = 1;

/** Messages to nobody in particular, called stars. */
export function stars(router: Router): void {
  const { on, reads } = router.community();

  on(STARRY_SKY.takeStar, ({ world, me, body }) => {
    world.stars.emit(me, String(body.starContent ?? ''));
    return { walletTot: walletTot(me), starrySky: world.stars.counts(me) };
  });
  on(STARRY_SKY.pickStarlight, ({ world, me }) => {
    const { id, content, from, time: createTime } = world.stars.pick(me);
    const author = world.accounts.get(from) ?? world.guide;
    const { id: mask, uid } = world.masks.ofStar(me, author);
    const lang = languageRead(content, author);
    const found = { id, content, lang, createAccountId: mask, createTime, sex: author.sex, headImage: '', uid };
    return { walletTot: walletTot(me), starrySky: { ...found, ...world.stars.counts(me) } };
  });
  on(STARRY_SKY.replyOrThrowStarlight, ({ world, me, body }) => {
    if (body.type === STAR_ANSWER.thrownBack) world.stars.throwBack(me, Number(body.starlightId));
    return {};
  });
  reads(STARRY_SKY.starList, ({ world, me, body }) => ({
    starrySky: {
      [body.starType === GUIDES ? 'guideStar' : 'universalStar']: inLanguageOf(
        me,
        body.starType === GUIDES ? WHISPERS : READY_WORDS,
      ),
      ...world.stars.counts(me),
    },
  }));
  reads(STARRY_SKY.hasStarlight, ({ world, me }) => ({ starrySky: { hasStar: Number(world.stars.hasFor(me)) } }));
}
