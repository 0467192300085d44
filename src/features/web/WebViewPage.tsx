import { ExternalLink, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type CSSProperties, type RefObject, useEffect, useLayoutEffect, useRef } from 'react'
import { focusTop } from '~/navigation/focus'
import { usePageState } from '~/navigation/LayersView'
import { type Layer, layers } from '~/navigation/layers'
import type { LayerProps } from '~/navigation/opener'
import { Page } from '~/ui/layout/Page'
import { TitleBar, TitleBarButton } from '~/ui/layout/TitleBar'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { FailureView } from '~/ui/state/FailureView'
import { barStyle } from './barStyle'
import { FrameMessages, isTapped } from './FrameMessages'
import type { WebPageArgs } from './openers'
import { WebBrowser } from './WebBrowser'
import type { WebVisit } from './WebVisit'

export default observer(function WebViewPage({ args, close, layer }: LayerProps<WebPageArgs>) {
  const browser = usePageState(() => {
    const newBrowser = new WebBrowser(args, close)
    layer.onClosed(guardFocus(newBrowser, layer))
    return newBrowser
  })
  const frame = useRef<HTMLIFrameElement>(null)
  const { current, visits } = browser
  const { background, letters } = barStyle(args.params)
  useMessages(browser, frame)
  useEffect(() => {
    layer.stepBack = browser.goBack
    layer.onFrameSteps = browser.countSteps
  }, [layer, browser])
  return (
    <Page style={{ '--bar': background } as CSSProperties}>
      <TitleBar
        title={current.isOwn ? current.title : <StrangersName visit={current} />}
        hiddenTitle="网页"
        background="bg-(--bar)"
        className={letters}
        leading={
          !current.isOwn &&
          visits.length > 1 && (
            <TitleBarButton ariaLabel="关闭" onClick={close}>
              <X size={20} />
            </TitleBarButton>
          )
        }
        actions={
          !current.isOwn && (
            <TitleBarButton ariaLabel="在浏览器中打开" onClick={browser.openWindow}>
              <ExternalLink size={18} strokeWidth={1.75} />
            </TitleBarButton>
          )
        }
      />
      <div className="relative flex-1">
        {current.phase === 'loading' && !current.isOutside && <Progress />}
        {visits.map((visit) => (
          <Visit key={visit.key} visit={visit} frame={visit === current ? frame : undefined} browser={browser} />
        ))}
      </div>
    </Page>
  )
})

/**
 * Pages can give themselves any title, so the host shows whose it is. Of a long host the end shows, since that names the owner.
 */
const StrangersName = observer(function StrangersName({ visit: { title, host, shows } }: { visit: WebVisit }) {
  return (
    <>
      {title && <span className="block truncate leading-20">{title}</span>}
      <span className={`block truncate [direction:rtl] ${title ? 'font-normal text-12 leading-16' : ''}`}>
        <bdi>{shows === 'unknown' ? `从${host}打开` : host}</bdi>
      </span>
    </>
  )
})

/**
 * Removes web pages that take the focus while another page covers them, since they could read what the user types there. Browsers
 * allow that even for hidden frames. Returns a function that ends the watch.
 */
function guardFocus(browser: WebBrowser, layer: Layer) {
  // The window loses the focus a moment before the document knows which frame has it.
  const checkFocus = () =>
    setTimeout(() => {
      const { top } = layers
      const page = document.activeElement
      if (top === layer || top?.phase !== 'open' || !(page instanceof HTMLIFrameElement) || top.frame?.contains(page)) return
      browser.removeAll()
      // A covered page isn't drawn again until it shows again, so its frame is still there.
      page.contentWindow?.location.replace('about:blank')
      focusTop()
    })
  addEventListener('blur', checkFocus)
  return () => removeEventListener('blur', checkFocus)
}

function useMessages(browser: WebBrowser, frame: RefObject<HTMLIFrameElement | null>) {
  // Other effects run later, and may miss the first message of a fast page, which is its title.
  useLayoutEffect(() => {
    const messages = new FrameMessages(browser, () => frame.current)
    browser.resume()
    addEventListener('message', messages.receive)
    return () => {
      messages.dispose()
      removeEventListener('message', messages.receive)
    }
  }, [browser, frame])
}

interface VisitProps {
  visit: WebVisit
  /** Only for the web page that shows. The others stay loaded, so that the user can go back to them. */
  frame?: RefObject<HTMLIFrameElement | null>
  browser: WebBrowser
}

const Visit = observer(function Visit({ visit, frame, browser }: VisitProps) {
  const position = `absolute inset-0 size-full ${frame ? '' : 'invisible'}`
  if (visit.isOutside) {
    return (
      <div className={`${position} flex flex-col`}>
        <EmptyStateView
          picture="error_apply_goods"
          text="这个网站在新窗口里打开"
          hint={visit.host}
          action={{ text: '再次打开', act: browser.openWindow }}
        />
      </div>
    )
  }
  return (
    <>
      {visit.phase !== 'takenOut' && (
        <iframe
          ref={frame}
          className={`${position} bg-white`}
          title={visit.title || visit.host}
          src={visit.frameUrl}
          sandbox={visit.sandbox}
          onLoad={({ currentTarget: page }) =>
            visit.handleLoad({ isTapped: isTapped(page), isListening: frame?.current === page })
          }
        />
      )}
      {visit.hasFailed && (
        <div className={`${position} flex flex-col bg-white`}>
          <FailureView
            message={visit.phase === 'takenOut' ? '这个网页停不下来，已为您关闭' : ''}
            onRetry={browser.reload}
            fallbackAction={{ text: '返回', act: layers.back }}
          />
        </div>
      )}
    </>
  )
})

/** The app can't know how much of a page has loaded, so the bar slows down until the page is there. */
const Progress = () => (
  <div className="absolute inset-x-0 top-0 z-1 h-3 bg-mist" role="progressbar" aria-label="加载中">
    <i className="block h-full w-[90%] animate-[lengthen_6s_ease-out] bg-yellow" data-reached />
  </div>
)
