import { getYouTubeVideoId } from './getYouTubeVideoId'
import { parseVellomiId } from './parseVellomiId'

test.each([
  [123, 123],
  ['00123-Some-Title', 123],
  ['0', 0],
  ['2147483647', 2147483647],
  ['2147483648', undefined],
  [' 12', undefined],
  ['', undefined],
  [-1, undefined],
  [3.5, undefined],
  [true, undefined],
])('the id in %p is %p', (value, id) => {
  expect(parseVellomiId(value)).toBe(id)
})

test.each([
  ['https://www.youtube.com/watch?v=a-B_1&t=30', 'a-B_1'],
  ['https://www.youtube.com/watch?v=first&list=x&v=last&v=', 'last'],
  ['https://youtu.be/short?t=30', 'short'],
  ['https://youtu.be/a-B_1/?si=x', 'a-B_1'],
  ['https://www.youtube.com/watch?v=../../x', undefined],
  ['https://videos.example/watch?v=abc', undefined],
  [undefined, undefined],
])('the video of %p is %p', (uri, id) => {
  expect(getYouTubeVideoId(uri)).toBe(id)
})
