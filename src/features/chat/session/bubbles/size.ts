/** In points. */
const MOST = 152;

/** The size at which a picture is shown in a conversation. */
export function standardSize(width: number, height: number): { width: number; height: number } {
  if (width === height && width > MOST) return { width: MOST, height: MOST };
  if (width > height && width > MOST) return { width: MOST, height: (MOST * height) / width + 10 };
  if (height > width && height > MOST) return { width: (MOST * width) / height, height: MOST };
  return { width, height };
}
