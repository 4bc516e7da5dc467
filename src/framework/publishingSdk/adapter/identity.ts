/*
 * Verifies a user in three steps: the server opens the check, the account SDK lets the user prove
 * it, and the server is asked for the verdict. Each step needs an id or a code from the one
 * before, so a missing one ends the flow with an error. The user's name and certificate number go
 * along with both server requests. Without an account SDK the flow ends after the first step with
 * an empty result, which carries no verdict.
 */
import { type Done, isError, type Stage } from '../../core';
import { getOption } from '../options';
import { account, type Options } from '../state';
import { type Reply, type ReplyTo, TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';

const { driverCall } = ERR_CODE.COMMON;
/** The user has proved it, perhaps in another app: a network that is only coming back mustn't lose that. */
const PATIENTLY = { attempts: 3, pauseMs: 2000 };
/** Results of a face check. */
const FACE = { failed: 2, abandoned: 3 };

/**
 * Hands over an empty object beside the error, so a caller can read fields of the result even
 * after a failure.
 */
const refuse = (done: Done, error: unknown): void => done(isError(error) ? error : { code: driverCall }, {});
/**
 * A missing status becomes NaN and fails just like 0; any other number passes.
 */
const failed = (error: unknown, { status }: Reply): boolean => isError(error) || !Number(status);

/** Compares the user's face with the identity card. */
export const recognition: Stage = (_name, { certName, certNo }, done) => {
  const subject = { recognitionType: getOption('recognitionType', 'wangyi'), certName, certNo };
  TOOL.newSend('faceVerificationInit', subject, (initError, init) => {
    const businessID = init.data?.businessID;
    if (failed(initError, init) || !businessID) return refuse(done, initError);
    if (!account.sdk) return done(undefined, {});
    const check = { recognitionType: subject.recognitionType, businessID };
    account.sdk.run('recognition', check, (faceError, result) => {
      const { status, token, code } = (result ?? {}) as Options;
      // An empty answer is a technical failure and becomes an error, unlike the check below that
      // ran but wasn't passed.
      if (isError(faceError) || !result || !Object.keys(result).length) return refuse(done, faceError);
      if (Number(status) !== 1 || !token) {
        // The operation itself succeeds here, with status 1, and the outcome is in
        // `recognitionStatus`: code -1 gives 3, any other code 2. The server isn't asked for a
        // verdict.
        const recognitionStatus = Number(code) === -1 ? FACE.abandoned : FACE.failed;
        return done(undefined, { status: 1, recognitionStatus, reason: -1 });
      }
      const take = (error: unknown, reply: ReplyTo<'faceVerificationQuery'>): void => {
        if (failed(error, reply) || !reply.data) {
          // The error's other fields are kept, but a code in the server's reply replaces the
          // error's own.
          const failure = isError(error) ? (error as object) : { code: driverCall };
          return done({ ...failure, ...(reply.code !== undefined && { code: reply.code }) }, {});
        }
        done(undefined, {
          status: reply.status,
          recognitionStatus: reply.data.recognitionStatus || FACE.failed,
          reason: reply.data.reason || -1,
        });
      };
      TOOL.newSend('faceVerificationQuery', { ...subject, certifyId: token }, take, PATIENTLY);
    });
  });
};

/** Checks that an account on a payment platform belongs to the user. */
export const thirdPartyAccVerify: Stage = (_name, { certName, certNo, logonId = '', mobile = '' }, done) => {
  const verifyType = getOption('thirdPartyAccVerifyType', 'zhifubao');
  const subject = { verifyType, userName: certName, certNo, logonId, mobile };
  TOOL.newSend('thirdPartyAccountPreVerify', subject, (error, opened) => {
    // A reply without `data` gives two missing ids, which the next line refuses.
    const { verifyId, appId } = opened.data ?? {};
    if (failed(error, opened) || !verifyId || !appId) return refuse(done, error);
    if (!account.sdk) return done(undefined, {});
    account.sdk.run('simpleOAuth', { oauthType: verifyType, appId }, (authError, result) => {
      const { status, authCode } = (result ?? {}) as Options;
      // Any status other than 0 will do, where the face check insists on 1. The `authCode` is what
      // the server exchanges in the next request, so it is required.
      if (isError(authError) || !Number(status) || !authCode) return refuse(done, authError);
      TOOL.newSend(
        'thirdPartyAccountVerify',
        { ...subject, verifyId, code: authCode },
        (failure, reply) => {
          if (failed(failure, reply) || !reply.data) return refuse(done, failure);
          // The defaults fill in for missing fields, so a sparse verdict still gives the caller a
          // status of 0 and empty texts.
          const { accVerifyStatus = 0, thirdPartyUid = '', reason = '' } = reply.data;
          done(undefined, { status: reply.status, accVerifyStatus, thirdPartyUid, reason });
        },
        PATIENTLY,
      );
    });
  });
};
