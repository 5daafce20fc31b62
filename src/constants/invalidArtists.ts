/** Names in credits that stand for no real artist and so have no page. */
export const invalidArtists: readonly string[] = ['Various', 'Unknown Artist', 'No Artist']
