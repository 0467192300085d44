import { LoaderCircle, Pause, Play, RotateCw, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { lazy, type MouseEvent, type ReactNode, Suspense, useEffect, useState } from 'react'
import { importWithRetry } from '~/stores/config/connection'
import type { ManagedVideoPlayer } from './ManagedVideoPlayer'

const VideoBar = lazy(() => importWithRetry(() => import('./VideoBar')))

interface VideoControlsProps {
  player: ManagedVideoPlayer
  onClose?: (position: number) => void
  onFullScreen?: ((position: number) => void) | null
}

/** While the video plays, a tap shows the buttons for three seconds, and a key until it is pressed again. */
export const VideoControlsOverlay = observer(function VideoControlsOverlay({
  player,
  onClose,
  onFullScreen,
}: VideoControlsProps) {
  const [isVisible, setIsVisible] = useState(false)
  const [dragging, setDragging] = useState(false)
  const [staysVisible, setStaysVisible] = useState(false)
  const isWatching = player.isPlaying && !player.isBuffering
  useEffect(() => {
    if (!isVisible || dragging || staysVisible) return
    const hide = setTimeout(setIsVisible, 3000, false)
    return () => clearTimeout(hide)
  }, [isVisible, dragging, staysVisible])
  const toggle = ({ detail: taps }: MouseEvent) => {
    setIsVisible(!isVisible)
    setStaysVisible(!taps)
  }
  return (
    <>
      {player.isPlaying && <button className="absolute inset-0" aria-label="显示或隐藏控制栏" onClick={toggle} />}
      <CentreControl player={player} isVisible={isVisible} />
      <FadingBox className="top-0 left-0" isVisible={isVisible || !isWatching}>
        {onClose && (
          <button
            className="grid size-50 place-items-center text-white drop-shadow"
            aria-label="关闭"
            onClick={() => onClose(player.position)}
          >
            <X size={24} />
          </button>
        )}
      </FadingBox>
      <FadingBox className="inset-x-0 bottom-0" isVisible={isVisible && player.isPlaying}>
        {player.isInitialised && (
          <Suspense>
            <VideoBar player={player} isFullScreen={!!onClose} onDrag={setDragging} onFullScreen={onFullScreen} />
          </Suspense>
        )}
      </FadingBox>
    </>
  )
})

const CentreControl = observer(function CentreControl({ player, isVisible }: { player: ManagedVideoPlayer; isVisible: boolean }) {
  if (!player.isPlaying) {
    return (
      <Disc ariaLabel="播放" onClick={player.play}>
        <Play size={26} className="translate-x-2 fill-current" />
      </Disc>
    )
  }
  if (player.isBroken) {
    return (
      <Disc ariaLabel="重新加载" onClick={player.play}>
        <RotateCw size={26} />
      </Disc>
    )
  }
  return (
    <FadingBox className="pointer-events-none inset-0" isVisible={isVisible || player.isBuffering}>
      {player.isBuffering && !isVisible ? (
        <Disc>
          <LoaderCircle size={28} className="animate-spin" />
        </Disc>
      ) : (
        <Disc ariaLabel="暂停" onClick={player.pause}>
          <Pause size={26} className="fill-current" />
        </Disc>
      )}
    </FadingBox>
  )
})

function Disc({ ariaLabel, onClick, children }: { ariaLabel?: string; onClick?: () => void; children: ReactNode }) {
  const discClass = 'absolute inset-0 m-auto grid size-56 place-items-center rounded-full bg-black/45 text-white backdrop-blur-sm'
  if (!onClick) return <div className={discClass}>{children}</div>
  return (
    <button className={`pointer-events-auto ${discClass}`} aria-label={ariaLabel} onClick={onClick}>
      {children}
    </button>
  )
}

const FadingBox = ({ isVisible, className, children }: { isVisible: boolean; className: string; children: ReactNode }) => (
  <div className={`absolute transition-opacity duration-300 ${isVisible ? '' : 'opacity-0'} ${className}`} inert={!isVisible}>
    {children}
  </div>
)
