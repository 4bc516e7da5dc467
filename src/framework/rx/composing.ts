/** Whether the keyboard may still replace what was just written, as pinyin by Chinese. Browsers say so. */
export const isUnfinished = (event: object, _written: string): boolean =>
  'inputType' in event && event.inputType === 'insertCompositionText';
