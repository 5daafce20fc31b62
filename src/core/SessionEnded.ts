/** Thrown to stop work whose user has signed out meanwhile. It is no failure, so it is neither shown nor reported. */
export class SessionEnded extends Error {
  override name = 'SessionEnded'
}
