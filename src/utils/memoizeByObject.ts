/** Caches the answer for each immutable record or list, for as long as that object lives. */
export function memoizeByObject<Key extends WeakKey, Answer extends {}>(answerFor: (key: Key) => Answer) {
  const answers = new WeakMap<Key, Answer>()
  return (key: Key): Answer => {
    let answer = answers.get(key)
    if (answer === undefined) answers.set(key, (answer = answerFor(key)))
    return answer
  }
}
