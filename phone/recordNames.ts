// Sequential ids in the sample world change whenever a record is added to it. In the snapshots, names replace them.
let names: Record<string, string> = {}

export async function loadNames() {
  const reply = await fetch(`${process.env['EXPO_PUBLIC_LOCAL_SERVICE']}/_control/names`)
  names = await reply.json()
}

/** The name of a notice can itself contain the id of its order. A slash may be written as %2F. */
export const withNames = (text: string): string =>
  text.replace(/(?<=\b|%2F)\d{7}(-\d{7})?\b/g, (id) => (names[id] ? `<${withNames(names[id])}>` : id))
