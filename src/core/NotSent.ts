/** Thrown when a write must not be sent after all. Its message tells the user why. */
export class NotSent extends Error {
  override name = 'NotSent'
}
