import { Component, type ReactNode } from 'react'
import { logAppError } from '@/core/logAppError'

type SectionBoundaryProps = {
  /** The fingerprint under which a failure is reported. */
  name: string
  children: ReactNode
}

type State = { children: ReactNode; hasFailed: boolean }

/**
 * Leaves out a section that throws while it is drawn, as on a malformed reply, so that the rest of the app goes on.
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
    if (!this.hasReported) logAppError(error, { fingerprint: this.props.name })
    this.hasReported = true
  }

  render() {
    return this.state.hasFailed ? null : this.props.children
  }
}
