import { HttpError } from '../http/route.ts'
import type { Request } from '../http/route.ts'
import { findUser } from '../world/community.ts'
import type { Release, User } from '../world/types.ts'

/** The user who sent the request; 401 without an access token. */
export function signedIn({ user }: Request): User {
  if (!user) throw new HttpError(401, 'You must authenticate to access this resource.')
  return user
}

/** The user that the path names with ":name". */
export function namedUser({ world, params }: Request): User {
  const user = findUser(world, params['name'] ?? '')
  if (!user) throw new HttpError(404, 'User does not exist or may have been deleted.')
  return user
}

/** The user that the path names, who must also have sent the request. */
export function ownUser(request: Request): User {
  const user = namedUser(request)
  if (signedIn(request) !== user)
    throw new HttpError(403, "You don't have permission to access this resource.")
  return user
}

/** A number of the path, such as ":id". */
export function pathNumber({ params }: Request, name: string): number {
  const text = params[name] ?? ''
  if (!/^\d{1,15}$/.test(text)) throw new HttpError(404, 'The requested resource was not found.')
  return Number(text)
}

/** The release that the path names with ":id". */
export function namedRelease(request: Request): Release {
  const release = request.world.releases.get(pathNumber(request, 'id'))
  if (!release) throw new HttpError(404, 'Release not found.')
  return release
}
