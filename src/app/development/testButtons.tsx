import type { ComponentProps, ReactNode } from 'react';
import { ke } from '../../framework';
import { Text, TouchableOpacity, View } from '../../framework/rx';

interface ButtonEntry {
  title?: string;
  onPress?: (argument: object) => void;
}
type Buttons = readonly (ButtonEntry | null | undefined)[];

export const TestButton = ({
  title,
  style,
  ...props
}: { title: string } & ComponentProps<typeof TouchableOpacity>): ReactNode => (
  <TouchableOpacity role="button" {...props} style={[BUTTON, style]}>
    <Text>{title}</Text>
  </TouchableOpacity>
);

/** Buttons for trying out a page during development. They are shown if the project's configuration names the page. */
export class TestMgr extends ke.Emitter {
  static override __className = 'G.TestMgr';
  private _map!: Map<string, Buttons>;

  override ctor_b(): void {
    super.ctor_b();
    this._map = new Map();
  }
  register(page: string, buttons: Buttons): void {
    this._map.set(page, buttons);
  }
  render(page: string, argument?: object): ReactNode {
    return ke.PROJ.testViewEnabledMap?.[page] === true ? this.renderBtns(this._map.get(page), argument) : null;
  }
  renderBtns(buttons: Buttons = [], argument: object = {}): ReactNode {
    if (!buttons.length) return null;
    const shown = buttons.map((button, index) => {
      if (!button) return null;
      const { title, onPress } = button;
      const key = `${index}:${title}`;
      return (
        <TestButton
          key={key}
          title={title || `Test-${index}`}
          style={{ margin: 5 }}
          onPress={() => onPress?.(argument)}
        />
      );
    });
    return <View>{shown}</View>;
  }
}
export const testMgr = new TestMgr();

const BUTTON = { alignItems: 'center', justifyContent: 'center', padding: 5 } as const;
