import { ChevronLeft, ChevronRight, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type MouseEvent, type SyntheticEvent, useRef, useState } from 'react'
import Lightbox, { useController, type ZoomRef } from 'yet-another-react-lightbox'
import Zoom from 'yet-another-react-lightbox/plugins/zoom'
import type { LayerProps } from '~/navigation/opener'
import { PageHeading } from '~/navigation/PageHeading'
import { ThreeDotIndicator } from '~/ui/feedback/ThreeDotIndicator'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import type { ImageViewerOptions } from './openers'
import { savePicture } from './savePicture'
import { useObjectUrls } from './useObjectUrls'
import 'yet-another-react-lightbox/styles.css'

declare module 'yet-another-react-lightbox' {
  interface SlideTypes {
    picture: { type: 'picture'; url: string }
  }
}

export default observer(function ImageViewerPage({ images, index = 0, onView, close }: LayerProps<ImageViewerOptions>) {
  const [slides] = useState(useObjectUrls(images).map((url) => ({ type: 'picture' as const, url })))
  const [currentIndex, setCurrentIndex] = useState(index)
  const page = useRef<HTMLDivElement>(null)
  const zoomer = useRef<ZoomRef>(null)
  const tap = useTaps(close, (x, y) => {
    const isPlain = zoomer.current?.zoom === 1
    zoomer.current?.changeZoom(isPlain ? doubleTapZoom : 1, false, x, y)
  })
  const [maxZooms, setMaxZooms] = useState<Record<string, number>>({})
  const measure = (url: string) => (event: SyntheticEvent) => {
    const maxZoom = 4 * coveringZoom(event.target as HTMLImageElement)
    setMaxZooms((zooms) => ({ ...zooms, [url]: maxZoom }))
  }
  const view = ({ index }: { index: number }) => {
    setCurrentIndex(index)
    onView?.(index)
  }
  return (
    <div ref={page} className="relative flex-1 bg-black" data-repeats>
      <PageHeading className="sr-only">图片</PageHeading>
      <Lightbox
        open
        slides={slides}
        index={index}
        plugins={[Zoom]}
        portal={{ root: () => page.current }}
        styles={{ root: { position: 'absolute', zIndex: 0 } }}
        noScroll={{ disabled: true }}
        labels={labels}
        carousel={{ finite: true, preload: 1, padding: 0, spacing: 16 }}
        animation={{ fade: 200, swipe: 250, zoom: 200 }}
        controller={{ closeOnPullDown: true }}
        zoom={{
          ref: zoomer,
          supports: ['picture'],
          minZoom: 0.5,
          maxZoom: (slide) => (slide.type === 'picture' ? maxZooms[slide.url] : undefined),
          // Turns off the lightbox's own double tap, as far as possible: `useTaps` handles it.
          doubleTapDelay: 0,
          doubleClickDelay: 0,
          pinchZoomV4: true,
        }}
        on={{ view, exiting: close }}
        render={{
          buttonPrev: () => currentIndex > 0 && <Turn direction="prev" />,
          buttonNext: () => currentIndex < images.length - 1 && <Turn direction="next" />,
          buttonZoom: () => null,
          buttonClose: () => null,
          slide: ({ slide }) =>
            slide.type === 'picture' && (
              <>
                <button className="size-full" aria-label="关闭" onLoadCapture={measure(slide.url)} {...tap}>
                  <RetryNetworkImage
                    className="size-full bg-transparent! object-contain"
                    imageUrl={slide.url}
                    fallback={broken}
                  />
                </button>
                <span className="absolute [&_i]:bg-white! [:has(>[data-shown])+&]:hidden">
                  <ThreeDotIndicator />
                </span>
              </>
            ),
          controls: () => (
            <header className="pointer-events-none absolute inset-x-0 top-0 grid grid-cols-3 items-center bg-linear-to-b from-black/50 pt-[env(safe-area-inset-top)] text-16 text-white">
              <button
                className="pointer-events-auto grid h-50 w-54 place-items-center pointer-coarse:hidden"
                aria-label="关闭"
                onClick={() => close()}
              >
                <X size={24} />
              </button>
              <p className="col-start-2 text-center tabular-nums" aria-live="polite">
                {currentIndex + 1} / {images.length}
              </p>
              <button
                className="pointer-events-auto h-50 justify-self-end px-15"
                onClick={() => savePicture(images[currentIndex] ?? '')}
              >
                保存
              </button>
            </header>
          ),
        }}
      />
    </div>
  )
})

const labels = {
  Lightbox: '图片',
  Carousel: '相册',
  'Photo gallery': '全部图片',
  Slide: '图片',
  '{index} of {total}': '第{index}张，共{total}张',
}

const turns = {
  prev: { name: '上一张', Icon: ChevronLeft, position: 'left-15' },
  next: { name: '下一张', Icon: ChevronRight, position: 'right-15' },
}

/** For users who can't swipe. On a phone, it is only visible while it has the focus. */
function Turn({ direction }: { direction: keyof typeof turns }) {
  const controller = useController()
  const { name, Icon, position } = turns[direction]
  return (
    <button
      className={`pointer-coarse:not-focus-visible:sr-only absolute top-1/2 grid size-44 -translate-y-1/2 place-items-center rounded-full bg-black/50 text-white ${position}`}
      aria-label={name}
      onClick={() => controller[direction]()}
    >
      <Icon size={24} />
    </button>
  )
}

const broken = (
  <span data-shown className="text-14 text-white/60">
    图片加载失败
  </span>
)

const doubleTapZoom = 3

/** 1 for drawings without a size. */
function coveringZoom({ naturalWidth, naturalHeight, clientWidth, clientHeight }: HTMLImageElement) {
  if (!naturalWidth || !naturalHeight) return 1
  const across = clientWidth / naturalWidth
  const down = clientHeight / naturalHeight
  return Math.max(across, down) / Math.min(across, down)
}

const doubleTapTime = 250

/** Tells a tap from a drag and a double tap. `twice` is called with a double tap's distance from the picture's middle. */
function useTaps(once: () => void, twice: (x: number, y: number) => void) {
  const pressed = useRef({ x: 0, y: 0 })
  const waiting = useRef<ReturnType<typeof setTimeout>>(undefined)
  return {
    onPointerDown: ({ clientX: x, clientY: y }: MouseEvent) => {
      pressed.current = { x, y }
    },
    onClick: ({ clientX, clientY, currentTarget }: MouseEvent) => {
      const isSecond = waiting.current !== undefined
      clearTimeout(waiting.current)
      waiting.current = undefined
      if (Math.hypot(clientX - pressed.current.x, clientY - pressed.current.y) > 8) return
      if (isSecond) {
        const { left, top, width, height } = currentTarget.getBoundingClientRect()
        return twice(clientX - left - width / 2, clientY - top - height / 2)
      }
      waiting.current = setTimeout(() => {
        waiting.current = undefined
        once()
      }, doubleTapTime)
    },
  }
}
