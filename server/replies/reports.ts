/*
 * Checks a report's reason, pictures and description, then stores it once in `world.reports` under
 * the sender's id. A refused report throws before anything is stored, and a repeated one gets the
 * same empty answer as a new one.
 */
import { LIMITS } from '../../src/data/config/limits';
import { POST_PAGES } from '../../src/data/requests/posts';
import { type Report, saidIn } from '../community/reports';
import { Refusal, type Router } from '../router';

const NOT_WHOLE = 4001;

/** Reports about users and content. */
export function reports(router: Router): void {
  router.on(POST_PAGES.postReport, ({ world, me, body }) => {
    const { reportType = -1, desc = '', pics = [] } = body;
    // A missing reason becomes -1 and fails the range check, so it isn't read as reason 0.
    const isKnown = Number.isInteger(reportType) && reportType >= 0 && reportType < LIMITS.report.reasons.length;
    const isWhole = pics.length <= LIMITS.report.pictures && pics.every((path) => world.uploads.has(path));
    if (!isKnown || !isWhole || !desc || desc.length > LIMITS.report.longest) throw new Refusal(NOT_WHOLE);
    // Users send a report again when its answer was lost.
    const uuId = world.masks.find(me, body.uuId)?.id ?? body.uuId;
    // Ids are compared as strings, so 12 and '12' are the same target.
    const isSame = (other: Report) => other.by === me.id && String(other.uuId) === String(uuId) && other.desc === desc;
    if (!world.reports.some(isSame))
      world.reports.push({ ...body, reportType, desc, pics, uuId, by: me.id, said: saidIn(world, me, body) });
    return {};
  });
}
