import { G } from '../../framework';
import { Tools } from '../../ui/dialogs/tools';

/** The rules for cards on the wall. */
export const wallRules = {
  show(): void {
    const { expand_illustrate, i_know, ...lang } = G.LANG;
    const { expand_illustrate1, expand_illustrate2, expand_illustrate3, expand_illustrate4, expand_illustrate5 } = lang;
    const rules = [expand_illustrate1, expand_illustrate2, expand_illustrate3, expand_illustrate4, expand_illustrate5];
    const contentStyle = { textAlign: 'left' } as const;
    Tools.KeAlert({ title: expand_illustrate, content: rules.join('\n\n'), contentStyle, yesText: i_know });
  },
};
