/** Makes the function by which others add a listener to this set; it gives back what removes the listener again. */
export const subscribeTo =
  <Listener>(listeners: Set<Listener>) =>
  (listener: Listener) => {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  }
