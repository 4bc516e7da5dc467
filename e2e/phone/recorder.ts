import { pathOf } from './ownModules';

type Tell = (news: { currentPosition: number }) => void;

/** As Base64. */
export const SPEECH = btoa('Good evening!');
const RECORDED_MS = 3000;

/** The recorder of the library for sounds. Its user speaks fast: three seconds are over at once. */
export function createRecorder(files: Map<string, string>, after: (run: () => void, ms?: number) => unknown) {
  let address = '';
  let tell: Tell = () => {};
  return {
    addRecordBackListener(listener: Tell) {
      tell = listener;
    },
    removeRecordBackListener() {},
    async startRecorder(path: string) {
      address = `file://${path}`;
      after(() => tell({ currentPosition: RECORDED_MS }));
      return address;
    },
    async stopRecorder() {
      files.set(pathOf(address), SPEECH);
      return address;
    },
  };
}
