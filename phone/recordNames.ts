// Ids that the sample world counts up would change with each record that it gets. Names stand in their place.
let names: Record<string, string> = {}

export async function loadNames() {
  const reply = await fetch(`${process.env['EXPO_PUBLIC_LOCAL_SERVICE']}/_control/names`)
  names = await reply.json()
}

/** The subject of a notice has the id of its order in it. A slash may be written as %2F. */
export const withNames = (text: string): string =>
  text.replace(/(?<=\b|%2F)\d{7}(-\d{7})?\b/g, (id) => (names[id] ? `<${withNames(names[id])}>` : id))
