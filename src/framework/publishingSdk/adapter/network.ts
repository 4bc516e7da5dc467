/*
 * Measures how fast addresses answer and lets a game region be chosen. The query of `gameAreas`
 * fetches the regions, pings them all at once and answers when the last ping is in. `choose` looks
 * up the host name in the table which that query stored, so a query has to succeed first. `probe`
 * leaves the testing to the host and shares the results with the server and the caller.
 */
import { isError, type Stage, setTimeout } from '../../core';
import { getOption } from '../options';
import type { Options } from '../state';
import { TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';

const { driverCall, httpRsp_Param, param } = ERR_CODE.COMMON;
const SLOWEST_PING_MS = 3000;

/** Measures how long an address takes to answer; no answer counts as the slowest. */
export const ping: Stage = (_name, { url, name }, done) => {
  if (!url || !name) return done({ code: httpRsp_Param });
  // Gives a random hex number from 10000 to 1ffff, so that a cached reply doesn't pass for a fast
  // one.
  const noCache = Math.floor(0x10000 * (1 + Math.random())).toString(16);
  const start = performance.now();
  // The timer and the reply race each other. The first one answers, and this flag silences the
  // other, so `done` runs once.
  let isOpen = true;
  const answer = (ms: number): void => {
    if (isOpen) done(undefined, { name, ping: ms });
    isOpen = false;
  };
  setTimeout(() => answer(SLOWEST_PING_MS), SLOWEST_PING_MS);
  const address = `${url}?random-no-cache=${noCache}`;
  // An error gives no answer here; the timer is left to report 3000 ms for it.
  TOOL.newSend(address, {}, (error) => isError(error) || answer(performance.now() - start), { method: 'GET' });
};

/** The server's list of regions where the game runs, each with its response time. */
export function gameAreas(): { query: Stage; choose: Stage } {
  // Empty until a query succeeds, and replaced as a whole by each later one.
  let hostNames: Readonly<Record<string, unknown>> = {};
  return {
    query: (_name, _options, done) =>
      TOOL.newSend('queryGameAreas', {}, (error, { default: usual, mapping, list }) => {
        if (isError(error) || !usual || !mapping || typeof list !== 'object' || !list) {
          return done(isError(error) ? error : { code: httpRsp_Param });
        }
        hostNames = mapping as Record<string, unknown>;
        const areas = Object.entries(list);
        const pings: unknown[] = [];
        // With no regions no ping would ever call back, so the empty list has to be answered here.
        if (!areas.length) return done(undefined, { default: usual, list: pings });
        let left = areas.length;
        areas.forEach(([name, url], index) => {
          // An entry without an address makes `ping` fail without a result; the default then
          // counts it as the slowest.
          ping('ping', { url, name }, (_error, result = { name, ping: SLOWEST_PING_MS }) => {
            // Stored by position, which keeps the server's order whichever ping returns first.
            pings[index] = result;
            if (--left === 0) done(undefined, { default: usual, list: pings });
          });
        });
      }),
    choose: (_name, { area }, done) => {
      const hostName = hostNames[String(area)];
      // An unknown area is refused before the host is asked, as is any area before the first
      // query.
      if (!area || hostName === undefined) return done({ code: param });
      TOOL.nativeRequest('kesuSetGameArea', { area: hostName }, (error, { status }) => {
        if (!isError(error) && Number(status) === 1) done();
        else done(isError(error) ? error : { code: driverCall });
      });
    },
  };
}

/** Lets the host test addresses; the server gets the reasons for failures, the caller only the results. */
export const probe: Stage = (_name, { urlList }, done) =>
  TOOL.nativeRequest('kesuProbe', { urlList }, (error, { status, data }) => {
    const results: unknown = data;
    if (isError(error) || !Number(status) || !Array.isArray(results)) {
      return done(isError(error) ? error : { code: driverCall });
    }
    const [packageId, deviceId] = [getOption('packageId'), getOption('deviceId')];
    // Sent without a callback, so a failure of this report doesn't affect the caller's answer.
    TOOL.newSend('sendProbe', { data: JSON.stringify(results), packageId, deviceId });
    done(undefined, { results: results.map(({ errMsg: _reason, ...result }: Options) => result) });
  });
