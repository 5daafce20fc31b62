/** Makes the subscribe function for a set of listeners. It returns the function that unsubscribes. */
export const subscribeTo =
  <Listener>(listeners: Set<Listener>) =>
  (listener: Listener) => {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  }
