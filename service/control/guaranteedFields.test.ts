import assert from 'node:assert/strict'
import { it } from 'node:test'
import { restRoutes } from '../rest/restRoutes.ts'
import { onlyGuaranteedFields } from './guaranteedFields.ts'

it('has a row for each path that is read', () => {
  // A reply without a row stays as it is.
  const reply = { unknown: true }
  const reads = restRoutes.flatMap(([method, path]) => (method === 'GET' ? [path] : []))
  assert.deepEqual(
    reads.filter((path) => onlyGuaranteedFields(path, reply) === reply),
    [],
  )
})
