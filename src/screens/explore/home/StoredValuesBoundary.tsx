import { Component, type ReactNode } from 'react'
import { logAppError } from '@/core/logAppError'
import { forgetCachedQueries } from './useCachedQuery'

/**
 * What another version of the app has stored can have a form that the sections of the home can't draw. Then they
 * start once more, without any of it.
 */
export class StoredValuesBoundary extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  state = { hasFailed: false }
  private hasForgotten = false

  static getDerivedStateFromError() {
    return { hasFailed: true }
  }

  componentDidCatch(error: unknown) {
    const isSecond = this.hasForgotten
    this.hasForgotten = true
    forgetCachedQueries()
    logAppError(error, { fingerprint: 'StoredValuesBoundary' })
    this.setState(() => {
      if (isSecond) throw error
      return { hasFailed: false }
    })
  }

  render() {
    return this.state.hasFailed ? null : this.props.children
  }
}
