/*
 * Shares a link or an image through the host's sheet. It asks the shareMode query for the modes on
 * offer, gets the content from the server and then opens the sheet, each step in the callback of
 * the one before. The host's answer is logged in any case, but a failed sheet fails the operation
 * only if the shareRet option is set.
 */
import { isError, type Stage, setTimeout } from '../../core';
import { getOption } from '../options';
import { sdkMgr } from '../SdkMgr';
import { $share, $userInfo, type Options } from '../state';
import { TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';
import { isImageUrl } from './dataUrl';

const { driverCall, httpRsp_Param } = ERR_CODE.COMMON;
const SYSTEM = 'SYSTEM';
const CONTENT = { image: 1, link: 2 };
/** Hosts answer as soon as their sheet opens; the app waits this long for it to close. */
const SHEET_MS = 5000;
const HOST_DONE = 1000;

/** The share modes without variants or duplicates, under the host's names. */
function modesOf(asked: unknown): string[] {
  // A single mode is treated as a list of one. The part from the colon on is dropped, so 'A:1' and
  // 'A:2' both become 'A' and the Set keeps one of them.
  const modes = (Array.isArray(asked) ? asked : [asked]).map((mode) => String(mode).split(':')[0] ?? '');
  return [...new Set(modes)].map((mode) => $share.shareModeMapping[mode] ?? mode);
}

/**
 * A link wins over an image: once shareLink is set, imageUrl isn't sent.
 */
function contentOf({ shareLink, title, desc, imageUrl, systemContent }: Options, system: number): Options {
  return {
    ...(shareLink
      ? { contentType: CONTENT.link, shareContent: shareLink, shareTitle: title, shareDes: desc }
      : { contentType: CONTENT.image, shareContent: imageUrl }),
    ...(system === 1 && systemContent !== undefined && { systemContent }),
  };
}

/** Logs the host's answer on the platform. */
function reportOutcome(apiName: string, platform: string, hostError: unknown, reply: Options): void {
  const { roleId, accountId } = $userInfo;
  const err = isError(hostError) ? JSON.stringify(hostError) : '';
  const tip = `isShare:${apiName}-platform=${platform}-err=${err}-gameId=${TOOL.getGameID()}-open_id=${getOption('open_id')}`;
  // The ids come after the reply, so they replace fields of the same name in it; empty ids are
  // left out.
  TOOL.clientLogReport(tip, {
    ...reply,
    ...(roleId && { roleId: String(roleId) }),
    ...(accountId && { accountId: String(accountId) }),
  });
}
/**
 * Success is a status of 'success' or 1, as number or text, or a code of 1000.
 */
const isShared = ({ status, code }: Options): boolean =>
  ['success', '1'].includes(String(status)) || Number(code) === HOST_DONE;

/** Opens the host's share sheet; most callers ignore the result. */
function openSheet(
  modes: readonly string[],
  content: Options,
  done: (hostError: unknown, reply: Options) => void,
): void {
  // One mode goes to oneShare as a plain string; several go to moreShare as an array.
  const [only] = modes;
  if (modes.length === 1) TOOL.nativeRequest('oneShare', { shareType: only, ...content }, done);
  else TOOL.nativeRequest('moreShare', { shareType: modes, ...content }, done);
}

/**
 * The platform is passed as a function, so it is read when the outcome is logged and not when the
 * stage is created.
 */
export const share =
  (platform: () => string): Stage =>
  (apiName, { shareMode, base64, tag }, done) =>
    sdkMgr.query('shareMode', { onlyType: true }, (error, result) => {
      const { shareModes } = (result ?? {}) as { shareModes?: string[] };
      if (isError(error) || !shareModes) return done(isError(error) ? error : { code: httpRsp_Param });
      // Checked before the request, so that a wrong image never reaches the server.
      if (base64 && !isImageUrl(base64)) return done({ code: httpRsp_Param });
      // The caller's own modes win, but the query above must have succeeded even then.
      const modes = modesOf(shareMode ?? shareModes);
      const system = modes.includes(SYSTEM) ? 1 : 0;
      const question = {
        system,
        platform: getOption('platform'),
        appVersion: getOption('appVersion'),
        ...(base64 ? { tag, base64 } : {}),
      };
      // Despite its name, url holds an object with the content fields, which contentOf unpacks.
      TOOL.newSend(base64 ? 'base64ToUrl' : 'share', question, (failure, { url }: Options) => {
        if (isError(failure) || !url) return done({ code: httpRsp_Param });
        openSheet(modes, contentOf(url as Options, system), (hostError, reply) => {
          reportOutcome(apiName, platform(), hostError, reply);
          const hasFailed = isError(hostError) || !isShared(reply);
          if (getOption('shareRet') && hasFailed) return done(isError(hostError) ? hostError : { code: driverCall });
          // Also reached after a failed share if shareRet is off; done then runs without an error.
          setTimeout(done, SHEET_MS);
        });
      });
    });
