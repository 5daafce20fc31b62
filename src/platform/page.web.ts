import { Dimensions } from 'react-native'
import { followMouseDrag } from './mouseDrag'

/** Makes the page behave like the screen of a phone. Must run before anything asks for the window's size. */
export function setUpPage(): void {
  takeColumnForWindow()
  // Listeners run in order, so all later ones get the corrected width.
  Dimensions.addEventListener('change', takeColumnForWindow)
  document.addEventListener('mousedown', dragHorizontalList, true)
  document.addEventListener('keydown', pressBySpace, true)
}

/** True also while the page is being closed or left. */
export const isPageHidden = (): boolean => document.visibilityState === 'hidden'

/** A page that was opened before the server was updated can no longer load the rest of its own files. */
export async function reloadIfOutdated(): Promise<void> {
  const start = await fetch('/', { cache: 'no-cache' }).then(
    (reply) => reply.text(),
    () => '',
  )
  const files = [...start.matchAll(/<script src="(\/_expo\/[^"]+)"/g)]
  if (files.some(([, file]) => !document.querySelector(`script[src="${file}"]`))) window.location.reload()
}

/** In a desktop window index.html narrows the body to a column. `Dimensions.set` throws in a browser. */
function takeColumnForWindow() {
  const size = Dimensions.get('window')
  size.width = Math.min(size.width, document.body.clientWidth)
}

/** A drag of this length turns the page of a paged list. */
const PAGE_TURN = 40

/** Lets a mouse move any horizontal list as a finger does. */
function dragHorizontalList(press: MouseEvent) {
  const list = press.composedPath().find(scrollsHorizontally)
  if (!list) return
  const start = list.scrollLeft
  const isPaged = getComputedStyle(list).scrollSnapType !== 'none'
  followMouseDrag(press, 'x', {
    move(distance) {
      list.style.scrollSnapType = 'none'
      list.scrollLeft = start - distance
    },
    end(distance) {
      const snapAgain = () => list.style.removeProperty('scroll-snap-type')
      if (!isPaged) return snapAgain()
      const turn = Math.abs(distance) < PAGE_TURN ? 0 : -Math.sign(distance)
      const left = (Math.round(start / list.clientWidth) + turn) * list.clientWidth
      // Snapping at once would jump back to the nearest page.
      list.addEventListener('scrollend', snapAgain, { once: true })
      // React Native puts a `scrollTo` of its own on the element.
      list.scroll({ left, behavior: 'smooth' })
    },
  })
}

const scrollsHorizontally = (target: EventTarget): target is HTMLElement =>
  target instanceof HTMLElement &&
  target.scrollWidth > target.clientWidth &&
  getComputedStyle(target).overflowX === 'auto'

const CHOICES = ['menuitem', 'checkbox', 'radio', 'switch', 'tab'].map((role) => `[role="${role}"]`).join()

/** Lets Space select, as it does everywhere on the web. React Native Web's own rows take only Enter. */
function pressBySpace(event: KeyboardEvent) {
  const { key, repeat, target } = event
  if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches(CHOICES)) return
  if (target.matches('input, button')) return
  // The page would scroll.
  event.preventDefault()
  if (!repeat) target.click()
}
