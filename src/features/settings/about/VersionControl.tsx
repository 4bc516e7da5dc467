import { type ReactNode, useEffect, useState } from 'react';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { du } from '../../../ui';
import { GREY_550, RED } from '../../../ui/colours';
import { Row } from '../../../ui/kit/rows';
import { hasAppStore, hasDownloadLink, jumpToAppStore, jumpToDownloadLink } from './stores';

/** The state of the installed version. */
const LastVersionState = { Unpublished: 0, Latest: 1, NotLatest: 2, Special: 3 } as const;
const CHECK = { indicator: 0, availability: 1 } as const;

const showUpToDate = (): void => void ke.MSG.show(CFG_ID.c_msgCode.NO_VERSION_UPDATE);

/** What a press does; nothing if this build has no page with newer versions. */
function updateFrom(state: number): (() => void) | undefined {
  const { Unpublished, Latest, NotLatest, Special } = LastVersionState;
  if (state === Latest || (state === Unpublished && ke.SYS.isIOS)) return showUpToDate;
  if (state === NotLatest && hasAppStore()) return jumpToAppStore;
  return (state === Special || state === Unpublished) && hasDownloadLink() ? jumpToDownloadLink : undefined;
}

/** The row with the installed version; it offers an update. */
export function VersionControl({ label }: { label: string }): ReactNode {
  const [version, setVersion] = useState<{ state: number; hasDot: boolean }>({ state: 0, hasDot: false });
  useEffect(() => {
    let isOpen = true;
    const { packChannelName: packageChannelName } = G.appInfo;
    const take = (fields: () => Partial<typeof version>) => () => {
      if (isOpen) setVersion((known) => ({ ...known, ...fields() }));
    };
    const { accCtrl, dataInfoCtrl } = G;
    accCtrl.setLastVersion(
      { type: CHECK.indicator, packageChannelName },
      take(() => ({ hasDot: !!dataInfoCtrl.data.versionRedDot })),
      ke.quietly,
    );
    accCtrl.setLastVersion(
      { type: CHECK.availability, packageChannelName },
      take(() => ({ state: Number(dataInfoCtrl.data.lastVersion ?? 0) })),
      ke.quietly,
    );
    return () => {
      isOpen = false;
    };
  }, []);
  const update = updateFrom(version.state);
  const press = () => {
    G.biCommunity.event('version_update');
    update?.();
  };
  return (
    <Row
      sign="set_version"
      label={label}
      value={
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(12) }}>
          {version.hasDot && update && <View style={DOT} />}
          <Text style={{ fontSize: du(26), color: GREY_550 }}>V{G.appInfo.appVersion}</Text>
        </View>
      }
      {...(update ? { onPress: press } : { right: null })}
    />
  );
}
const DOT = { width: du(12), height: du(12), borderRadius: du(6), backgroundColor: RED };
