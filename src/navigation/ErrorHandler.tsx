import { Component, type ReactNode } from 'react'
import { Button } from '@/components/buttons/Button'
import { Screen } from '@/components/primitives/Screen'
import { Text } from '@/components/primitives/Text'
import { View } from '@/components/primitives/View'
import { bugReporter } from '@/platform/bugReporter'
import { errorHooks } from '@/platform/errorHooks'
import { crashlyticsInstance } from '@/platform/monitoring'
import { splash } from '@/platform/splash'

function report(error: unknown) {
  const message = error instanceof Error && error.message ? error.message : error
  bugReporter.log.error(JSON.stringify(message))
  bugReporter.reportError(error)
  crashlyticsInstance.recordError(error)
  crashlyticsInstance.log(String(message))
}

errorHooks.onScriptError(report)

/** Replaces the whole navigation when drawing it fails. "Try again" starts it afresh. */
export class ErrorHandler extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  state = { hasFailed: false }

  static getDerivedStateFromError() {
    return { hasFailed: true }
  }

  componentDidCatch(error: unknown) {
    report(error)
    // Normally `Root` hides the splash screen, but it may not have been drawn.
    splash.hide({ fade: true }).catch(() => {})
  }

  render() {
    if (!this.state.hasFailed) return this.props.children
    return <ErrorFallback onRetry={() => this.setState({ hasFailed: false })} />
  }
}

function ErrorFallback({ onRetry }: { onRetry: () => void }) {
  return (
    <Screen>
      <View>
        <Text color="textPrimary">{'Something went wrong: '}</Text>
        <Button
          label="Try again"
          testID="error-fallback-retry-button"
          nativeID="Error fallback: try again"
          onPress={onRetry}
        />
      </View>
    </Screen>
  )
}
