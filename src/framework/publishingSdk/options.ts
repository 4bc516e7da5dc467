import { $clientInfo, $userInfo } from './state';

/** The query parameters of an address without URL decoding; a value may contain "=". */
export function getUrlQueryParam(address?: string): Record<string, string | undefined> {
  const query = address?.split('?').slice(1).join('?');
  if (!query) return {};
  return Object.fromEntries(
    query.split('&').map((item) => {
      const at = item.indexOf('=');
      return at < 0 ? [item, undefined] : [item.slice(0, at), item.slice(at + 1)];
    }),
  );
}

/** A setting by name: the server's value for the user, else the one in the game's address. */
export function getOption(name: string, fallback: string | number = ''): string | number {
  const own = $userInfo.USER_PARAMS[name];
  return (own as string | number) || getUrlQueryParam($clientInfo.GAME_URL)[name] || fallback;
}

export const isOn = (name: string): boolean => Number(getOption(name)) === 1;
