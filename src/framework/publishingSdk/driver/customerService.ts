/*
 * Opens the customer service conversation with a description of the user, and signals the red dot
 * through an event. The before stage builds the description, hangs it on the run's options and
 * completes it from the server; the native stage then hands that same object to the host. Changing
 * the order of these stages would leave the host without the details.
 */
import { isError } from '../../core';
import { deviceInfo, getAppInfo, systemLanguage } from '../appInfo';
import { getOption } from '../options';
import { $clientInfo, $doSdkEvent, $URL_HOST, $userInfo, type Options } from '../state';
import { TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';
import type { DeduZaz } from './DeduZaz';

const environment = () => getOption('kesuCusEnv', 'prod');

/** Asks whether customer service has answered; an event updates the red dot. */
export function refreshCustServiceRed(): void {
  // A failed request raises no event, so the dot keeps its state. The role is sent as empty text
  // while there is none.
  const question = { sdkOpenId: getOption('open_id'), roleId: $userInfo.roleId || '', kesuCusEnv: environment() };
  TOOL.newSend('querySetCustServiceRed', question, (error) => {
    if (!isError(error)) $doSdkEvent('custServiceRed');
  });
}

export function registerCustomerService({ api_run, operations, offers }: DeduZaz): void {
  api_run.register('openCustService', {
    before: (_name, options, next) => {
      const customer = describeCustomer(options);
      // Attached before the server replies; the assignments below change this same object, so the
      // native stage sees them.
      options.customerObj = customer;
      // No details are needed here, since the native stage sends an empty object for a user who is
      // logged out.
      if (!$clientInfo.loggedIn) return next();
      TOOL.newSend('clientToInfo', {}, (error, reply) => {
        const { cl_name, cl_id, game_name } = reply;
        // All three fields are required. A reply without cl_id, for example, stops the run with a
        // parameter error even though the request succeeded.
        if (isError(error) || !cl_name || !cl_id || !game_name) {
          return next(isError(error) ? error : { code: ERR_CODE.COMMON.param });
        }
        Object.assign(customer.gameUser, {
          channelName: cl_name,
          channelId: cl_id,
          language: reply.language || 'zh_cn',
          packageName: reply.packageName || '',
          sdkUserId: reply.sdkUserId || '',
        });
        Object.assign(customer.gameUserRole, { gameName: game_name });
        const page = { appId: reply.cusAppId, path: reply.cusPath, envVersion: reply.cusEnvVer };
        // Drops empty values so that their keys are absent: a reply with only cusAppId adds appId,
        // but neither path nor envVersion.
        Object.assign(customer, Object.fromEntries(Object.entries(page).filter(([, value]) => value)));
        next();
      });
    },
    // Customer service can't identify a user who is not logged in.
    native: (_name, { customerObj }, done) =>
      TOOL.nativeRequest('showConversation', $clientInfo.loggedIn ? (customerObj as Options) : {}, () => done()),
  });

  offers.customerService = () => !!(getOption('customer') || getOption('kscs'));
  operations.csInfo = TOOL.returnByCall('csInfo', { lacks: ['url'], change: () => ({}) });
  // Reports success without waiting for the server's answer, which shows only in the event.
  operations.refreshCustServiceRed = (_options, done) => {
    refreshCustServiceRed();
    done({ status: 1 });
  };
  // Raises the event directly, without asking the server.
  operations.setCustServiceRed = (_options, done) => {
    $doSdkEvent('custServiceRed');
    done({ status: 1 });
  };
}

/** What the support staff see about the user. */
function describeCustomer({ isVip }: Options) {
  // The caller can raise the VIP mark but not lower it: isVip false with a vip level of 3 still
  // gives true.
  const { vip, roleId, roleName, serverId, serverIndex, serverName } = $userInfo;
  const gameId = TOOL.getGameID();
  const info = getAppInfo();
  const device = deviceInfo();
  return {
    domainName: { cdn: $URL_HOST.CUSTOMER_RESOURCE, ws: $URL_HOST.CUSTOMER_WS, api: $URL_HOST.CUSTOMER_API },
    environment: environment(),
    gameUser: {
      id: '',
      gameAppId: '',
      gameId,
      sdkOpenId: getOption('open_id'),
      isVip: isVip || vip > 0,
      userType: $clientInfo.loggedIn,
    },
    gameUserRole: {
      id: '',
      gameId,
      roleId: String(roleId),
      roleName,
      serverId: String(serverId),
      serverIndex: String(serverIndex),
      serverName,
      vipLevel: String(vip),
    },
    isH5: 0,
    extra: {
      packageId: getOption('packageId'),
      deviceId: device.deviceId ?? '',
      platform: device.os ?? '',
      deviceName: device.equipmentBrand ?? '',
      memoryState: device.ram ?? '',
      networkType: device.netWorkType ?? '',
      packageVersion: info.appVersion ?? '',
      phoneSystemLang: systemLanguage() ?? '',
      phoneSystemVersion: device.osVersion ?? '',
      keUserId: String(getOption('keUserId')),
    },
  };
}
