/** What a phone has sent, of which nothing is certain: any field may be missing. */
export type Arrived<Sent> = Sent extends FormData
  ? Sent
  : { readonly [Field in keyof Sent]?: Exclude<Sent[Field], null> };

type FieldOf<Named, Field> = Named extends unknown
  ? Field extends keyof Named
    ? Named[Field]
    : string extends keyof Named
      ? Named[keyof Named]
      : never
  : never;
/** A reply without fields that its row doesn't name: a renamed one would seem to be a missing optional one. */
export type Exactly<Given, Named> = unknown extends Named
  ? Given
  : [Named] extends [never]
    ? never
    : Given extends Promise<infer Later>
      ? Promise<Exactly<Later, Named>>
      : Given extends readonly (infer Item)[]
        ? readonly Exactly<Item, FieldOf<Named, number>>[]
        : Given extends object
          ? { [Field in keyof Given]: Exactly<Given[Field], FieldOf<Named, Field>> }
          : Given;
