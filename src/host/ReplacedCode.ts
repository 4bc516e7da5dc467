/** A file of the app is gone, since a newer version has taken its place on the server. */
export class ReplacedCode extends Error {}
