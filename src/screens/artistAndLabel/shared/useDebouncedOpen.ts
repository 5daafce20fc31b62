import { useDebouncedCallback } from '@/components/hooks/useDebouncedCallback'

/** For a tap that leads to another screen: further ones are dropped for a second. */
export const useDebouncedOpen = <Args extends unknown[]>(open: (...args: Args) => unknown) =>
  useDebouncedCallback(open, 1000)
