// What the phones' engine has beyond the `lib` of `tsconfig.json`. It lacks the rest of ES2023, such as `toSorted`.

interface Array<T> {
  findLast<S extends T>(test: (value: T, index: number, all: T[]) => value is S): S | undefined;
  findLast(test: (value: T, index: number, all: T[]) => unknown): T | undefined;
  findLastIndex(test: (value: T, index: number, all: T[]) => unknown): number;
  toReversed(): T[];
}
interface ReadonlyArray<T> {
  findLast<S extends T>(test: (value: T, index: number, all: readonly T[]) => value is S): S | undefined;
  findLast(test: (value: T, index: number, all: readonly T[]) => unknown): T | undefined;
  findLastIndex(test: (value: T, index: number, all: readonly T[]) => unknown): number;
  toReversed(): T[];
}
