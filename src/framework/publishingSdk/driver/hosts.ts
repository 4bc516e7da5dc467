import { whenIdle } from '../../core';
import { $clientInfo, $URL_HOST, log } from '../state';
import { TOOL } from '../TOOL';

/** Host and path of each of the platform's servers, without a scheme. */
export type Hosts = Partial<
  Record<
    | 'host_sdk_api'
    | 'host_sdk_report'
    | 'host_log_report'
    | 'host_customer_ws'
    | 'host_customer_resource'
    | 'host_customer_api'
    | 'env',
    string
  >
> & { isHttps?: boolean };

/** Only the first call has an effect. */
export function takeHosts(hosts: Hosts): void {
  if ($URL_HOST.API_HOST) return;
  if (hosts.env) $clientInfo.env = hosts.env;
  const [http, socket] = hosts.isHttps === false ? ['http://', 'ws://'] : ['https://', 'wss://'];
  const hostOf = (key: Exclude<keyof Hosts, 'isHttps'>): string => {
    if (!hosts[key]) log.error(`${key}缺失`);
    return hosts[key] ?? '';
  };
  Object.assign($URL_HOST, {
    API_HOST: http + hostOf('host_sdk_api'),
    REPORT_HOST: http + hostOf('host_sdk_report'),
    LOG_HOST: http + hostOf('host_log_report'),
    CUSTOMER_WS: `${socket}${hostOf('host_customer_ws')}/ws`,
    CUSTOMER_RESOURCE: http + hostOf('host_customer_resource'),
    CUSTOMER_API: http + hostOf('host_customer_api'),
  });
  // Only reports use the IP address, so the first page comes first.
  whenIdle(() => TOOL.getClientIP());
}
