type Words<Line extends string> = Line extends `${infer Word} ${infer Rest}` ? Word | Words<Rest> : Line;

/** A table in which each name stands for itself, so that a misspelt one fails the build; its keys are in order. */
export function namesOf<const Line extends string>(...lines: Line[]): { readonly [Name in Words<Line>]: Name } {
  const names = lines.flatMap((line) => line.split(' ')).sort();
  return Object.fromEntries(names.map((name) => [name, name])) as { [Name in Words<Line>]: Name };
}
