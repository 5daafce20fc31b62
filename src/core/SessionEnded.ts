/** Why work stops that its user's sign-out has overtaken. No failure: it is neither shown nor reported. */
export class SessionEnded extends Error {
  override name = 'SessionEnded'
}
