import { type ReactElement, type ReactNode, useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { worded } from '../../../data/lang/wording';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { LinearGradient, useData, View } from '../../../framework/rx';
import type { PersonalInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { isOwnId } from '../../../model/account/own';
import type { Id } from '../../../model/ids';
import {
  du,
  Empty,
  ENUM_IMG_SCENE,
  getStatusBarHeight,
  NavHeader,
  PAGE_FOOT,
  Page,
  PersonHeader,
  SkeletonPosts,
  StickyTabs,
  useAnswer,
} from '../../../ui';
import { LILAC_BACKGROUND } from '../../../ui/colours';
import { EVEN_TITLES } from '../../../ui/headers/Tabs';
import { atFoot } from '../../../ui/layout';
import { showPhotos } from '../../../ui/media/showPhotos';
import { heightIn } from '../../../ui/pages/heightIn';
import { useRepeats } from '../../../ui/pages/useRepeats';
import { nameOf } from '../../../ui/people/user';
import type { ScreenProps } from '../../../ui/screen';
import { About } from './About';
import { BecomeClose, CloseFriends, useRelations } from './CloseFriends';
import { GiftRow } from './GiftRow';
import { openMenu } from './menu';
import { PersonCard } from './PersonCard';
import { PublishButton } from './PublishButton';
import { useProfileUpdates } from './useProfileUpdates';
import { VisitorActions } from './VisitorActions';

const BAR = du(100);
/** The height of the header until it has been measured. */
const USUAL_HEIGHT = du(1000);
const MENU_MS = 500;

interface PersonProps {
  person: PersonalInfoCtrl;
  /** Opened by the task of changing the background. */
  isTaskMine?: boolean;
}
interface Params extends Pick<PersonProps, 'isTaskMine'> {
  ctrl?: PersonalInfoCtrl;
  /** The profile's owner, if the caller hasn't loaded the record; by default the user. */
  userId?: Id;
}

function showHead(photo: string): void {
  if (photo) showPhotos([photo], { scene: ENUM_IMG_SCENE.AVATAR });
}

/** A user's profile with their posts. */
export default function PersonPage({ route }: ScreenProps<Params>): ReactNode {
  const { ctrl, userId, isTaskMine } = route.params ?? {};
  if (ctrl) return <Person person={ctrl} isTaskMine={isTaskMine} />;
  return <Unasked userId={userId ?? G.accCtrl.data.id} isTaskMine={isTaskMine} />;
}

function Unasked({ userId = '', isTaskMine }: Omit<Params, 'ctrl'>): ReactNode {
  const { data: person, pending } = useAnswer(
    () => new Promise<PersonalInfoCtrl>((take, fail) => G.accCtrl.getUserInfo(userId, 'normal', take, fail)),
    { gone: CFG_ID.c_msgCode.USER_NOT_EXIST, skeleton: <SkeletonPosts /> },
  );
  if (person) return <Person person={person} isTaskMine={isTaskMine} />;
  return (
    <Page>
      <NavHeader navigation={G.moduleMgr} />
      {pending}
    </Page>
  );
}

function Person({ person, isTaskMine }: PersonProps): ReactNode {
  const account = person.accountInfoCtrl;
  const isMine = isOwnId(person.data.id);
  const [offset] = useState(() => new Animated.Value(0));
  const [front, setFront] = useState<string | undefined>('trend');
  const [height, setHeight] = useState(USUAL_HEIGHT);
  useData(account, ['remarkName', 'nickname', 'headImage', 'hiddenStatus']);
  const refreshed = useRepeats(useProfileUpdates(person));
  const { relations, pending } = useRelations(person);
  useEffect(() => {
    if (!isTaskMine) return;
    const timer = ke.setTimeout(() => openMenu(person, isMine), MENU_MS);
    return () => ke.clearTimeout(timer);
  }, [isTaskMine, person, isMine]);

  const { LANG } = G;
  const tabs = [
    { key: 'trend', title: LANG.trend },
    { key: 'about', title: isMine ? LANG.about_me : LANG.about_he },
    { key: 'close_friend', title: LANG.close_friend },
  ];
  const posts = { listType: 13, postParams: { accountId: person.data.id, topPostId: '' } } as const;
  return (
    <View style={{ flex: 1, backgroundColor: LILAC_BACKGROUND }}>
      <StickyTabs
        routes={tabs}
        header={
          <View
            style={{ backgroundColor: '#FFF', pointerEvents: 'box-none' }}
            onLayout={(event) => setHeight(heightIn(event))}
          >
            <PersonCard personalInfoCtrl={person} isMine={isMine} onPress_Avator={showHead} />
            <GiftRow accountId={account.data.accountId} userImg={isMine ? '' : (account.data.headImage ?? '')} />
          </View>
        }
        headerHeight={height}
        keptHeight={getStatusBarHeight() + BAR}
        offset={offset}
        firstTabItemStyle={{ marginLeft: du(16) }}
        {...EVEN_TITLES}
        renderIndicator={(isActive) =>
          isActive && <LinearGradient angle={90} colors={['#C2C8FF', '#FFF']} style={MARK} />
        }
        renderOnpress={(all, index) => {
          setFront(all[index]?.key);
          const { key, title } = all[index] ?? {};
          G.biCommunity.event('homepage_click', { homepage_click_position: key === 'about' ? '关于ta' : title });
        }}
        renderScene={({ route: { key } }) =>
          key === 'close_friend' ? (
            <CloseFriends personalInfoCtrl={person} isMine={isMine} operCtrl={relations} pending={pending} />
          ) : key === 'about' ? (
            <About personalInfoCtrl={person} isMine={isMine} />
          ) : (
            <G.PostListView
              pageName={isMine ? 'Person' : 'Visitor'}
              subName="Post"
              header={<View style={{ height: du(16) }} />}
              emptyView={() => (
                <NothingPosted
                  text={
                    account.data.hiddenStatus
                      ? LANG.shield_visitor_content
                      : worded(isMine ? '第一条动态会让大家认识你' : '还没有动态')
                  }
                />
              )}
              footer={<View style={{ height: PAGE_FOOT }} />}
              refreshEnd={refreshed}
              {...posts}
            />
          )
        }
      />
      <View style={OVER}>
        <PersonHeader
          scrollTrans={offset}
          title={nameOf(account)}
          isMine={isMine}
          onPress_more={() => openMenu(person, isMine)}
        />
      </View>
      {isMine && (
        <View style={[atFoot, { pointerEvents: 'box-none' }]}>
          {front === 'trend' && <PublishButton />}
          <G.PublishTipsBar isBottomSpace />
        </View>
      )}
      {!isMine && <VisitorActions personalInfoCtrl={person} />}
      {!isMine && front === 'close_friend' && <BecomeClose relations={relations} person={person} />}
    </View>
  );
}
/** White down to the end of the page, as the posts would be. */
const NothingPosted = ({ text }: { text: string }): ReactElement => (
  <View style={{ flexGrow: 1, backgroundColor: '#FFF' }}>
    <Empty isSmall picture="empty_posts" text={text} />
  </View>
);
const MARK = {
  position: 'absolute',
  left: du(16),
  right: du(16),
  bottom: du(24),
  height: du(14),
  zIndex: -1,
  borderRadius: du(7),
} as const;
const OVER = { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 2, pointerEvents: 'box-none' } as const;
