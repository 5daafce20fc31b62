import { findUser } from '../community.ts'
import type { World } from '../types.ts'

/** Removes the year from a few releases that the collector wants. */
export function addUndatedWants(world: World) {
  const wanted = [...(findUser(world, 'collector')?.wants.keys() ?? [])]
  const loners = wanted
    .flatMap((id) => world.releases.get(id) ?? [])
    .filter(({ masterId }) => masterId === null)
  for (const release of loners.slice(0, 3)) Object.assign(release, { year: 0, released: '' })
}
