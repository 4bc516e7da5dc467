import { type ReactNode, useState } from 'react';
import { Animated, FlatList, StyleSheet } from 'react-native';
import { Drawer, type StyleInput, screen, Text, useEvents, View } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { GREY_200 } from '../colours';
import { du } from '../design';
import { useDrag } from '../motion/useDrag';
import { clearLogs, isShown, logEntries, logNews, textOf } from './log';

const TABS = ['all', 'debug', 'log', 'warn', 'error', 'info'];

/** The colours of a line and its text, by its type; others are plain. */
const LOOKS: Readonly<Record<string, readonly [line: StyleInput, text: StyleInput]>> = {
  log: ['CLog_log', 'CLog_log_text'],
  warn: ['CLog_warn', 'CLog_warn_text'],
  error: ['CLog_error', 'CLog_error_text'],
};

function Lines({ tab }: { tab: string }): ReactNode {
  useEvents(logNews, ['CHANGED']);
  return (
    <FlatList
      data={[...logEntries].filter(([, entry]) => isShown(entry, tab))}
      keyExtractor={([key]) => key}
      renderItem={({ item: [, entry] }) => (
        <View style={['CLog', LOOKS[entry.type]?.[0]]}>
          <Text style={['CLog_text', LOOKS[entry.type]?.[1]]}>{textOf(entry)}</Text>
        </View>
      )}
    />
  );
}

const BAR = { color: GREY_200 };
function Panel(): ReactNode {
  const [tab, setTab] = useState('all');
  return (
    <View style="CDraConsole-Root">
      <View style="CDraConsole-tab-top">
        <ButtonShell style="CConsole-changeType-btn" onPress={clearLogs}>
          <Text>clear</Text>
        </ButtonShell>
      </View>
      <View role="tablist" style="CDraConsole-tab-bot">
        {TABS.map((name, at) => (
          <ButtonShell key={name} role="tab" style="CDraConsole-tab-btn" onPress={() => setTab(name)}>
            <Text style={name === tab ? 'CDraConsole-tab-btn-active' : 'CDraConsole-tab-btn-unactive'}>{name}</Text>
            {at < TABS.length - 1 && <Text style={['com_center', 'CDraConsole-tab-btn-line', BAR]}>|</Text>}
          </ButtonShell>
        ))}
      </View>
      <View style="CDraConsole_bot">
        <Lines tab={tab} />
      </View>
    </View>
  );
}

export const GameLog = Object.assign(Panel, {
  show(props: object = {}): Drawer {
    const drawer = new Drawer();
    drawer.Comp = Panel;
    drawer.props = props;
    return drawer.show();
  },
});

/** A button over a game that opens its log; it can be dragged aside. */
export function GameLogButton(): ReactNode {
  const { style, ...drag } = useDrag();
  return (
    <View style={[StyleSheet.absoluteFill as object, { zIndex: 1000, pointerEvents: 'box-none' }]}>
      <Animated.View {...drag} style={[CORNER, style]}>
        <ButtonShell style="CConsole" onPress={() => GameLog.show()}>
          <Text style="CConsole-text">CConsole</Text>
        </ButtonShell>
      </Animated.View>
    </View>
  );
}
const CORNER = { position: 'absolute', bottom: screen.height / 10, right: du(15) } as const;
