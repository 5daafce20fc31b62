/** Thrown when a write turns out to be out of place before it is sent. Its message tells the user why. */
export class NotSent extends Error {
  override name = 'NotSent'
}
