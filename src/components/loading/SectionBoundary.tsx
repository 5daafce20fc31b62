import { Component, type ReactNode } from 'react'
import { logAppError } from '@/core/logAppError'

type SectionBoundaryProps = {
  /** The fingerprint under which a failure is reported. */
  name: string
  children: ReactNode
  /** Shown in place of the section; nothing by default. */
  fallback?: (retry: () => void) => ReactNode
  /** Called with the error, which is then not reported. */
  onFailure?: (error: unknown) => void
}

type State = { children: ReactNode; hasFailed: boolean }

/**
 * Replaces a section that throws while it is drawn, as on a malformed reply, so that the rest of the app goes on.
 * It tries again whenever it gets new children.
 */
export class SectionBoundary extends Component<SectionBoundaryProps, State> {
  state: State = { children: this.props.children, hasFailed: false }
  private hasReported = false

  static getDerivedStateFromProps({ children }: SectionBoundaryProps, state: State) {
    return children === state.children ? null : { children, hasFailed: false }
  }

  static getDerivedStateFromError() {
    return { hasFailed: true }
  }

  componentDidCatch(error: unknown) {
    const { name, onFailure } = this.props
    if (onFailure) onFailure(error)
    else if (!this.hasReported) logAppError(error, { fingerprint: name })
    this.hasReported = true
  }

  render() {
    const { children, fallback } = this.props
    return this.state.hasFailed ? fallback?.(() => this.setState({ hasFailed: false })) : children
  }
}
