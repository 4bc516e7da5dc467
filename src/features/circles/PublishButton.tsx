import type { ReactNode } from 'react';
import { SCENE } from '../../data/config/scenes';
import { type CircleInfo, OFFICIAL, type TopicInfo } from '../../data/requests/circles';
import { G } from '../../framework';
import { Image, Text, View } from '../../framework/rx';
import {
  Avatar,
  Button,
  ButtonShell,
  du,
  EntryBar,
  FOOT_BUTTON,
  getBottomSpace,
  HidesOnScroll,
  PageFoot,
  type ShownUser,
} from '../../ui';
import { GREY_900 } from '../../ui/colours';
import { atFoot } from '../../ui/layout';
import { choosePostKind, type PostKind } from './PostKinds';

interface PublishButtonProps {
  /** The page that opens the composer. */
  from?: string;
  circle?: CircleInfo;
  topic?: TopicInfo;
  title?: string;
  /** Whether it is one of the main tabs. */
  isTabBtn?: boolean;
  isBottomTab?: boolean;
  /** Shows the bar on a city's page. */
  ishome?: boolean;
}
const OF_A_CITY = 'PositionDetail';

const mayWrite = (trigger: string): boolean =>
  !!G.CheckRealNameAuthentication(SCENE.speak, trigger) && G.mayWritePost();

function write({ from = '', circle, topic }: PublishButtonProps, type: PostKind = 'image'): void {
  const place = from === OF_A_CITY && { locationSelected: true };
  G.moduleMgr.push('Publish', { param: { type, circle, topic, from, ...place } });
}

/** The button for a new post, on all pages with posts. */
export function PublishButton(props: PublishButtonProps): ReactNode {
  const { from = '', circle, topic, title, isTabBtn, isBottomTab, ishome } = props;
  if (topic) {
    const join = () => mayWrite('话题主页参与讨论') && write(props);
    return <Wide title={title ?? G.LANG.join_discuss} onPress={join} />;
  }
  if (ishome && from === OF_A_CITY) {
    const tell = () => mayWrite('发帖') && write(props);
    return <Wide title={title ?? ''} hasFace onPress={tell} />;
  }
  if (isTabBtn) {
    const open = () => (isBottomTab ? write(props) : mayWrite('发帖') && choosePostKind((kind) => write(props, kind)));
    return (
      <ButtonShell aria-label={G.LANG.publish_title} style={TAB} onPress={open}>
        <Image source="home_new_release_overseas" resizeMode="contain" style={{ width: du(52), height: du(52) }} />
        <Text numberOfLines={1} allowFontScaling={false} style={{ fontSize: 11, color: GREY_900, marginTop: du(12) }}>
          {G.LANG.publish_title}
        </Text>
      </ButtonShell>
    );
  }
  const press = (): void => {
    if (!mayWrite('发帖')) return;
    if (circle?.type === OFFICIAL) choosePostKind((kind) => write(props, kind));
    else write(props);
  };
  // The main tabs already leave the bottom of the screen free.
  const space = circle ? getBottomSpace() : 0;
  return (
    <HidesOnScroll page={from} style={atFoot}>
      <EntryBar
        label={G.LANG.publish_title}
        hint={G.LANG.publish_fresh_trend}
        picture="square_release"
        below={space}
        onPress={press}
      />
    </HidesOnScroll>
  );
}

/** Space at the end of a list for the button above it. */
export const BELOW_POSTS = <View style={{ height: du(240) + getBottomSpace() }} />;

/** Aligned with its neighbours in the tab bar. */
const TAB = { flex: 1, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: du(30) } as const;

interface WideProps {
  title: string;
  hasFace?: boolean;
  onPress: () => void;
}
const Wide = ({ title, hasFace, onPress }: WideProps): ReactNode => (
  <HidesOnScroll style={atFoot}>
    <PageFoot>
      <Button aria-label={title} title={title} look="answer" style={WIDE} onPress={onPress}>
        {hasFace && <Avatar data={G.accCtrl as ShownUser} size={56} disableOnPress />}
      </Button>
    </PageFoot>
  </HidesOnScroll>
);
const WIDE = [FOOT_BUTTON, { flex: 1 }];
