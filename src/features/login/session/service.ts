import { G, ke } from '../../../framework';

/** Continues if the name is free; otherwise the request tells the user. */
export function checkNickName(nickname: string, onOk: () => void): void {
  G.APIClient.checkNickName({ nickname }).then(onOk, ke.quietly);
}
