type Handler = () => boolean | null | undefined;
const entries: { handler: Handler }[] = [];

function press({ key, defaultPrevented }: KeyboardEvent): void {
  if (key === 'Escape' && !defaultPrevented) [...entries].reverse().some(({ handler }) => handler());
}

/** On a desk the Escape key is the phone's back key. The newest handler is asked first; true takes the press. */
export const BackHandler = {
  addEventListener(_event: 'hardwareBackPress', handler: Handler): { remove(): void } {
    if (!entries.length) addEventListener('keydown', press);
    const entry = { handler };
    entries.push(entry);
    return {
      remove() {
        const at = entries.indexOf(entry);
        if (at >= 0) entries.splice(at, 1);
        if (!entries.length) removeEventListener('keydown', press);
      },
    };
  },
  exitApp(): void {},
};
