import type { CircleInfo } from '../../data/requests/circles';
import { G, ke } from '../../framework';
import type { AccCtrl } from '..';
import { getSpecialCircleList } from '../rest/services';

export type UserInfo = AccCtrl['data'];
type Fields = Record<string, unknown>;

const USER_KEY = 'USERINFO';
/** Data that only the login and the identity check need, and that must not be stored on the device. */
const SECRET: ReadonlySet<string> = new Set(['token', 'realName', 'credentialsNumber', 'credentialsType']);

/** State that can only be changed by its own actions. */
interface Store<State extends object, Actions extends object> {
  state: ke.Emitter<State> & { data: State };
  actions: Actions;
}

function stateOf<Data extends object>(data: Data): Store<Data, object>['state'] {
  const state = new ke.Emitter<Data>();
  state.setData(data);
  return state as Store<Data, object>['state'];
}

const NOBODY: { isLogin: boolean; userInfo: UserInfo } = { isLogin: false, userInfo: {} };
const userState = stateOf({ user: NOBODY });
const userActions = {
  /** Called whenever the account's record has been updated. */
  setUserData(userInfo: UserInfo): void {
    const kept = Object.entries(userInfo).filter(([field]) => !SECRET.has(field));
    void G.LocalStorage.setItem(USER_KEY, JSON.stringify(Object.fromEntries(kept)));
    userState.setData({ user: { isLogin: true, userInfo: { ...userInfo } } });
  },
  /** The screens update after the server has accepted the change. */
  updateUser(fields: UserInfo, done?: () => void, onError?: ke.OnError): void {
    const take = (): void => {
      done?.();
      const { user } = userState.data;
      userState.setData({ user: { ...user, userInfo: { ...user.userInfo, ...fields } } });
    };
    G.accCtrl.updateUserInfo(fields, take, onError);
  },
  logOut(): void {
    userState.setData({ user: NOBODY });
    G.goLogout();
  },
};

interface CircleRoute {
  key: number | string;
  title: string;
}
interface CircleState {
  /** The selected circle tab. */
  currKey: number | string | null;
  circleMap: Fields | null;
  topCircleList: readonly CircleInfo[];
  firstLoad: boolean;
  defaultIndex: number;
  defaultRoutes: readonly CircleRoute[];
}

const circleState = stateOf<{ circle: CircleState }>({
  circle: {
    currKey: null,
    circleMap: null,
    topCircleList: [],
    firstLoad: false,
    defaultIndex: 0,
    // Texts depend on the language, so the title is read when it is shown.
    defaultRoutes: [ownCircles()],
  },
});
function ownCircles(): CircleRoute {
  return {
    key: 'mine',
    get title() {
      return G.LANG.circle;
    },
  };
}
const changeCircle = (fields: Partial<CircleState>): void =>
  void circleState.setData({ circle: { ...circleState.data.circle, ...fields } });
const circleActions = {
  changeCircleKey: (currKey: CircleState['currKey']) => changeCircle({ currKey }),
  setCircleMap: (circleMap: Fields) => changeCircle({ circleMap }),
  async initCircleData(): Promise<void> {
    try {
      const topCircleList = await getSpecialCircleList(G.bizInfoCtrl.data.clipboard ?? '');
      const routes = topCircleList.map(({ circleId: key, name: title }) => ({ key, title }));
      changeCircle({ topCircleList, defaultRoutes: [ownCircles(), ...routes] });
    } catch (error) {
      ke.quietly(error);
    }
  },
};

interface DraftAudio {
  path?: string;
  [field: string]: unknown;
}
const editState = stateOf<{ editData: { curAudio: DraftAudio | null; draftData: Fields | null; isPlay?: boolean } }>({
  editData: { curAudio: null, draftData: null },
});
const changeDraft = (fields: Partial<(typeof editState.data)['editData']>): void =>
  void editState.setData({ editData: { ...editState.data.editData, ...fields } });
const editActions = {
  setAudio: (curAudio: DraftAudio | null) => changeDraft({ curAudio }),
  deleteAudio(): void {
    const { path } = editState.data.editData.curAudio ?? {};
    if (path)
      ke.host()
        .files.remove(path)
        .catch(() => {});
    changeDraft({ isPlay: false, curAudio: null });
  },
  setDraft: (draftData: Fields | null) => changeDraft({ draftData }),
};

const voiceState = stateOf<{ playData: { curVoice: Fields | null; voiceList: readonly Fields[] } }>({
  playData: { curVoice: null, voiceList: [] },
});
const voiceActions = {
  setCurVoice: (curVoice: Fields | null): void =>
    void voiceState.setData({ playData: { ...voiceState.data.playData, curVoice } }),
};

/** Shared state: the user, the circles of the square, the draft of a post, and the voice that is playing. */
export const appStores = {
  user: { state: userState, actions: userActions },
  circle: { state: circleState, actions: circleActions },
  edit: { state: editState, actions: editActions },
  voice: { state: voiceState, actions: voiceActions },
};
export const appUser = appStores.user.actions;
