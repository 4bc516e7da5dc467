import { type RefObject, useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';

/** Makes the box around a text as wide as its longest line: a browser leaves a wrapped text as wide as it may be. */
export function useFittedLines(text: string): RefObject<View | null> {
  const box = useRef<View>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the lines change with the text.
  useLayoutEffect(() => {
    const node = box.current as unknown as HTMLElement;
    node.style.width = '';
    const lines = document.createRange();
    // The text itself would count as a box of full width; what it contains consists of lines.
    lines.selectNodeContents(node.firstElementChild ?? node);
    const sides = [...lines.getClientRects()].flatMap(({ left, right }) => [left, right]);
    // The page may be growing while it opens.
    const scale = node.getBoundingClientRect().width / node.offsetWidth;
    const width = Math.ceil((Math.max(...sides) - Math.min(...sides)) / scale);
    if (width > 0 && width < node.offsetWidth) node.style.width = `${width}px`;
  }, [text]);
  return box;
}
