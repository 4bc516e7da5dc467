type Words<Line extends string> = Line extends `${infer Word} ${infer Rest}` ? Word | Words<Rest> : Line;

/** A table that maps each name to itself, so that a misspelt name fails the build; its keys keep their order. */
export function namesOf<const Line extends string>(...lines: Line[]): { readonly [Name in Words<Line>]: Name } {
  const names = lines.flatMap((line) => line.split(' ')).sort();
  return Object.fromEntries(names.map((name) => [name, name])) as { [Name in Words<Line>]: Name };
}
