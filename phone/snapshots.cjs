// What the walk writes down stands beside the rows of its area.
module.exports = {
  resolveSnapshotPath: (rows, extension) => rows.replace(/\.tsx?$/, extension),
  resolveTestPath: (texts, extension) => texts.replace(extension, '.ts'),
  testPathForConsistencyCheck: 'phone/rows/area.ts',
}
