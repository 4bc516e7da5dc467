/*
 * Gets login credentials from the host and hands them on only when they are complete. `login` asks
 * for the host's login, while `tryLogin` and `loginByKesuAccount` take over the account that the
 * host reports, along with its game address. `proofOf` builds the credentials in all these cases;
 * the pulled-up login bypasses it and passes its content on directly. Some results carry a
 * function, `checkRes` or `handlerRes`, that supplies the outcome to whoever continues the login.
 */
import { isError, type Stage } from '../../core';
import type { LoginProof } from '../driver/login';
import { getUrlQueryParam } from '../options';
import { $clientInfo, $userInfo, type Options } from '../state';
import { type Reply, TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';

const { driverCall } = ERR_CODE.COMMON;
const PROOF_FIELDS = ['openId', 'appId', 'timestamp', 'loginType', 'signature'];
const NO_ACCOUNT_ON_HOST = 2100;

/** Reads the publishing server's credentials from the host's answer; nothing when a part is missing. */
export function proofOf(reply: Options): LoginProof | undefined {
  // Copies each field even when it is absent, so that a gap shows up as undefined in the check
  // below. `os` and `isAnonymous` are optional and added only when present, or their absence would
  // spoil the proof.
  const proof = Object.fromEntries(PROOF_FIELDS.map((field) => [field, reply[field]]));
  if (reply.os) proof.os = reply.os;
  if ('isAnonymous' in reply) proof.isAnonymous = reply.isAnonymous;
  return TOOL.isExistUndefined(proof) ? undefined : proof;
}

const failed = (reply: Reply) => ({ msg: reply.msg ?? '' });

/** Requests the result of the login pages. */
export const login =
  ({ isPulledUp, attribution }: { isPulledUp: () => boolean; attribution: () => unknown }): Stage =>
  (_name, _options, done) => {
    // Called only when the host has answered, so attribution data that arrives during the login is
    // still included. Without data the text is a pair of quotes, the JSON form of an empty string.
    const hotCloudData = () => JSON.stringify(attribution() ?? '');
    // This way only `content` is required; the other fields are passed on as they come.
    if (isPulledUp()) {
      TOOL.nativeRequest('pullUpLogin', {}, (error, reply) => {
        const { timestamp, loginType, signature, content } = reply;
        if (isError(error) || !content) return done({ code: driverCall }, failed(reply));
        done(undefined, { timestamp, loginType, signature, content, hotCloudData: hotCloudData() });
      });
      return;
    }
    TOOL.nativeRequest('kesuLogin', {}, (error, reply) => {
      if (isError(error) || !Object.keys(reply).length) {
        return done(isError(error) ? error : { code: driverCall }, failed(reply));
      }
      const { uuid } = getUrlQueryParam(reply.url);
      if (uuid) $userInfo.USER_PARAMS.uuid = uuid;
      const proof = proofOf(reply);
      if (proof) done(undefined, { ...proof, hotCloudData: hotCloudData() });
      else done({ code: driverCall });
    });
  };

/** The account that the host itself is logged in to. */
function takeHostAccount(reply: Reply): LoginProof | undefined {
  // Status, address and data are all required, and a reply that lacks one returns before any state
  // is changed.
  if (Number(reply.status) !== 1 || !reply.url || !reply.data) return undefined;
  $clientInfo.GAME_URL = reply.url;
  $userInfo.USER_PARAMS = {};
  const proof = proofOf(reply.data);
  return proof && { ...proof, handlerRes: (accountInfo) => ({ accountInfo }) };
}

export const tryLogin: Stage = (_name, options, done) =>
  TOOL.nativeRequest('kesuTryLogin', options, (error, reply) => {
    if (isError(error) || !Object.keys(reply).length) return done(isError(error) ? error : { code: driverCall });
    // Having no account on the host is a normal outcome of a mere attempt, so it succeeds with a
    // `checkRes` that gives nothing.
    if (Number(reply.status) === 0 && Number(reply.msgCode) === NO_ACCOUNT_ON_HOST) {
      return done(undefined, { checkRes: () => undefined });
    }
    const proof = takeHostAccount(reply);
    // The host's `msgCode` becomes the error code; when it is missing, 0 or not a number, the
    // general code takes its place.
    if (proof) done(undefined, proof);
    else done({ code: Number(reply.msgCode) || driverCall });
  });

export const loginByKesuAccount: Stage = (_name, options, done) =>
  TOOL.nativeRequest('kesuLoginByKesuAccount', options, (error, reply) => {
    // Status -1 is a cancellation and no failure, so it is reported as a success whose `checkRes`
    // says so.
    if (!isError(error) && Number(reply.status) === -1)
      return done(undefined, { checkRes: () => ({ canceled: true }) });
    const proof = isError(error) ? undefined : takeHostAccount(reply);
    if (proof) done(undefined, proof);
    else done(isError(error) ? error : { code: driverCall });
  });
