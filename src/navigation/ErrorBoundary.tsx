import { Component, type ReactNode } from 'react'
import { type Layer, layers } from './layers'
import { PageHeading } from './PageHeading'

interface ErrorBoundaryProps {
  /** The layer whose content may fail. The user can close it then. */
  layer?: Layer
  /** Replaces the failed content, if the page can do without it. Otherwise the user is told of the failure. */
  fallback?: ReactNode
  /** What the content shows. After a failure, the content is drawn again as soon as this changes. */
  resetKey?: unknown
  children: ReactNode
}

/** React's root reports the error. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { failure?: string }> {
  state: { failure?: string } = {}
  static getDerivedStateFromError = (error: unknown) => ({ failure: String(error) })

  componentDidUpdate({ resetKey }: ErrorBoundaryProps) {
    if (resetKey !== this.props.resetKey && this.state.failure !== undefined) this.setState({ failure: undefined })
  }

  render() {
    const { layer, fallback, children } = this.props
    const { failure } = this.state
    if (failure === undefined) return children
    if (fallback !== undefined) return fallback
    const canLeave = layer && layer !== layers.stack[0]
    return (
      <section className="m-auto flex flex-col items-center gap-12 p-30 text-center" role="alert">
        <PageHeading className="font-semibold text-16">页面出了点问题</PageHeading>
        <p className="text-13 text-slate leading-20">我们已经记下来了，您可以再试一次</p>
        <p className="line-clamp-3 max-w-280 wrap-anywhere text-12 text-slate">{failure}</p>
        <div className="mt-12 flex gap-12 text-15">
          {canLeave && (
            <button className="h-42 min-w-100 rounded-full bg-ink/6" onClick={() => layer.close()}>
              返回
            </button>
          )}
          <button className="h-42 min-w-100 rounded-full bg-ink text-white" onClick={() => this.setState({ failure: undefined })}>
            重试
          </button>
        </div>
      </section>
    )
  }
}
