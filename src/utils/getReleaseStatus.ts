const verbs: { readonly [type: string]: string | undefined } = {
  add_release: 'submitted',
  review: 'reviewed',
  add_collection: 'added to collection',
  add_wantlist: 'added to wantlist',
}

/** What a friend has done with a release, by the type of the activity. */
export const getReleaseStatus = (type: string | undefined) => verbs[type ?? ''] ?? 'submitted'

/** The same as a sentence without its subject: "added a release to wantlist". */
export const activityText = (type: string | undefined) =>
  getReleaseStatus(type).replace(/\w+/, '$& a release')
