/** Scales a picture to its size in a conversation, where no side is longer than `longest`; wide ones are 10 higher. */
export function fitPicture(width: number, height: number, longest: number): { width: number; height: number } {
  if (Math.max(width, height) <= longest) return { width, height };
  if (width === height) return { width: longest, height: longest };
  if (width > height) return { width: longest, height: (longest * height) / width + 10 };
  return { width: (longest * width) / height, height: longest };
}
