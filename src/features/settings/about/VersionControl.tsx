import { type ReactNode, useEffect, useState } from 'react';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { du } from '../../../ui';
import { GREY_550, RED } from '../../../ui/colours';
import { Row } from '../rows';
import { jumpToAppStore, jumpToDownloadLink } from './stores';

/** The state of the installed version. */
const LastVersionState = { Unpublished: 0, Latest: 1, NotLatest: 2, Special: 3 } as const;
const CHECK = { indicator: 0, availability: 1 } as const;

const showUpToDate = (): void => void ke.MSG.show(CFG_ID.c_msgCode.NO_VERSION_UPDATE);

function update(state: number): void {
  G.biCommunity.event('version_update');
  const { Unpublished, Latest, NotLatest, Special } = LastVersionState;
  if (state === Latest || (state === Unpublished && ke.SYS.isIOS)) showUpToDate();
  else if (state === NotLatest) jumpToAppStore();
  else if (state === Special || state === Unpublished) jumpToDownloadLink();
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
    );
    accCtrl.setLastVersion(
      { type: CHECK.availability, packageChannelName },
      take(() => ({ state: Number(dataInfoCtrl.data.lastVersion ?? 0) })),
    );
    return () => {
      isOpen = false;
    };
  }, []);
  return (
    <Row
      sign="set_version"
      label={label}
      value={
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(12) }}>
          {version.hasDot && <View style={DOT} />}
          <Text style={{ fontSize: du(26), color: GREY_550 }}>V{G.appInfo.appVersion}</Text>
        </View>
      }
      onPress={() => update(version.state)}
    />
  );
}
const DOT = { width: du(12), height: du(12), borderRadius: du(6), backgroundColor: RED };
