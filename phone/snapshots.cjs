// The walk's snapshots are stored beside the rows of their area.
module.exports = {
  resolveSnapshotPath: (rows, extension) => rows.replace(/\.tsx?$/, extension),
  resolveTestPath: (texts, extension) => texts.replace(extension, '.ts'),
  testPathForConsistencyCheck: 'phone/rows/area.ts',
}
