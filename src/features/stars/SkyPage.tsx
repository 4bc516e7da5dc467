import { type ReactNode, useEffect, useState } from 'react';
import { worded } from '../../data';
import { G } from '../../framework';
import { Image, Text, useBackPress, useData, View } from '../../framework/rx';
import { redDotMgr } from '../../model/shared/RedDotMgr';
import { AudibleShell, du, getBottomSpace, getStatusBarHeight, Icon, KeComps, PageMusic } from '../../ui';
import { DarkPage } from '../../ui/device/DarkPage';
import { useBackOnline } from '../../ui/device/useBackOnline';
import { BAR } from '../../ui/headers/bar';
import { row } from '../../ui/layout';
import type { ScreenProps } from '../../ui/screen';
import { ReadyWords } from './Drift';
import { IntroductionDialog } from './dialogs';
import { FloatingWhispers, FlyingStar } from './lights';
import { NewStar } from './NewStar';
import { Night } from './Night';
import { ReceivedStar } from './ReceivedStar';
import { StarButton } from './StarButton';
import { type SkyProps, StarrySky } from './StarrySky';

const MUSIC = { module: 'dy/star_music', name: 'star_music_bgm' };

export function LettersButton({ starCtrl: sky }: SkyProps): ReactNode {
  const unread = redDotMgr.getCtrl('anonymousChat');
  useData(unread, ['count']);
  const open = (): void => {
    G.moduleMgr.push('StarMsgList', { param: { isStarMsgList: true } });
    G.biCommunity.event('star_news', { star_news_position: 1 });
  };
  return (
    <AudibleShell
      aria-label={G.LANG.star_information}
      music={{ canPlay: !!sky.data.hasMusic }}
      style={LETTERS}
      onPress={open}
    >
      <KeComps.KeBadge type="text" text={unread?.data.count}>
        <Image
          source={G.isZirvol ? 'home_star_starlightbottle_new' : 'home_star_starlightbottle'}
          resizeMode="contain"
          style={{ width: du(116), height: du(116) }}
        />
      </KeComps.KeBadge>
      {G.isZirvol && <Text style={LETTERS_NAME}>{G.LANG.star_information}</Text>}
    </AudibleShell>
  );
}

function reportRulesOpened(): void {
  IntroductionDialog.show();
  G.biCommunity.event('star_illustrate');
}

export function SkyHeader({ starCtrl: sky }: SkyProps): ReactNode {
  useData(sky, ['hasMusic']);
  const music = { canPlay: !!sky.data.hasMusic };
  return (
    <View style={HEADER}>
      <AudibleShell music={music} aria-label={G.LANG.back} hitSlop={du(20)} onPress={() => G.moduleMgr.goBack()}>
        <Icon source="common_back" size={24} color="#FFF" />
      </AudibleShell>
      <Text role="heading" style={TITLE}>
        {G.LANG.star_secret}
      </Text>
      <AudibleShell
        // Only the press that turns the music on is heard.
        music={{ canPlay: !sky.data.hasMusic }}
        aria-label={G.LANG.party_classify_music}
        hitSlop={du(12)}
        onPress={() => sky.toggleMusic()}
      >
        <Icon
          source={sky.data.hasMusic === false ? 'home_star_music_close' : 'home_star_music'}
          size={du(44)}
          color="#FFF"
        />
      </AudibleShell>
      <AudibleShell
        music={music}
        aria-label={G.LANG.star_secret_illustrate}
        hitSlop={du(12)}
        onPress={reportRulesOpened}
      >
        <Icon source="common_direction" size={du(40)} color="#FFF" />
      </AudibleShell>
    </View>
  );
}

export const SkyFooter = ({ starCtrl: sky }: SkyProps): ReactNode => (
  <View style={FOOTER}>
    <StarButton action="emit" starCtrl={sky} onPress={() => sky.openWriting()} />
    <StarButton action="pick" starCtrl={sky} onPress={() => sky.pick()} />
  </View>
);

/** Whether the user is writing or reading a star. */
const isInHand = (scene: StarrySky['data']['scene']): boolean => scene === 'write' || scene === 'read';

function Scenes({ sky }: { sky: StarrySky }): ReactNode {
  useData(sky, ['scene', 'hasMusic']);
  const { scene } = sky.data;
  useBackPress(() => {
    if (scene === 'read') sky.throwBack();
    else sky.putAside();
  }, isInHand(scene));
  if (scene === 'write') {
    return (
      <>
        <NewStar starCtrl={sky} />
        <ReadyWords starCtrl={sky} />
      </>
    );
  }
  if (scene === 'read') return <ReceivedStar starCtrl={sky} />;
  if (scene !== 'rest') return <FlyingStar starCtrl={sky} />;
  return (
    <>
      <Text style={HINT}>{worded('把心事发射到星空，或者摘一颗别人的')}</Text>
      <LettersButton starCtrl={sky} />
      <SkyFooter starCtrl={sky} />
    </>
  );
}

/** The page for anonymous messages, called stars. */
export default function SkyPage({ route, navigation }: ScreenProps<{ isPicked?: boolean }>): ReactNode {
  const [sky] = useState(() => new StarrySky());
  const isPicked = route.params.isPicked === true;
  useEffect(() => {
    void sky.open(isPicked);
    return () => sky.destroy();
  }, [sky, isPicked]);
  useBackOnline(() => sky.loadTexts());
  useData(sky, ['hasMusic', 'scene']);
  const isBusy = isInHand(sky.data.scene);
  // A swipe back would throw away what Android's key puts aside.
  useEffect(() => navigation.setOptions?.({ gestureEnabled: isBusy ? false : undefined }), [navigation, isBusy]);
  return (
    <View style={{ flex: 1, backgroundColor: '#12103A' }}>
      <DarkPage />
      <Night />
      <FloatingWhispers starCtrl={sky} />
      <PageMusic bgm={MUSIC} enableBgm={!!sky.data.hasMusic} />
      {isBusy ? <View style={HEADER} /> : <SkyHeader starCtrl={sky} />}
      <Scenes sky={sky} />
    </View>
  );
}

const HEADER = {
  ...row,
  gap: du(28),
  height: BAR.height,
  marginTop: getStatusBarHeight(),
  // The arrow has room around it, and begins where the one of other headers does.
  paddingLeft: 9,
  paddingRight: du(28),
} as const;
const TITLE = { flex: 1, color: '#FFF', fontSize: du(34), fontWeight: '700' } as const;
const FOOTER = {
  position: 'absolute',
  left: du(40),
  right: du(40),
  bottom: du(70) + getBottomSpace(),
  flexDirection: 'row',
  gap: du(28),
} as const;
const HINT = {
  position: 'absolute',
  left: du(40),
  right: du(40),
  bottom: du(212) + getBottomSpace(),
  color: 'rgba(255,255,255,0.85)',
  fontSize: du(24),
  lineHeight: du(34),
  textAlign: 'center',
} as const;
const LETTERS = {
  position: 'absolute',
  alignItems: 'center',
  right: du(24),
  bottom: du(270) + getBottomSpace(),
} as const;
const LETTERS_NAME = { width: du(160), color: '#FFF', fontSize: du(24), textAlign: 'center' } as const;
