/** Works an answer out once for each record or list that never changes, and keeps it as long as that lives. */
export function remembered<Key extends WeakKey, Answer extends {}>(answerFor: (key: Key) => Answer) {
  const answers = new WeakMap<Key, Answer>()
  return (key: Key): Answer => {
    let answer = answers.get(key)
    if (answer === undefined) answers.set(key, (answer = answerFor(key)))
    return answer
  }
}
