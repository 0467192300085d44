import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { parseUrl } from '~/api/client/parseUrl'
import { observeVisibility } from '~/device/observeVisibility'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { ManagedVideoPlayer } from './ManagedVideoPlayer'
import { openFullScreenVideoPage } from './openers'
import { VideoControlsOverlay } from './VideoControlsOverlay'

interface VideoViewProps {
  url: string
  cover?: string
  /** Without sound until the user touches the video. */
  autoPlay?: boolean
  /** For a component that needs the video's position. */
  player?: ManagedVideoPlayer
  onClose?: (position: number) => void
  /** Shows the video in full screen. By default, this opens a page. `null`: no such button. */
  onFullScreen?: ((position: number) => void) | null
}

export const VideoView = observer(function VideoView({ url, cover, autoPlay, onClose, onFullScreen, ...host }: VideoViewProps) {
  const [player] = useState(() => host.player ?? new ManagedVideoPlayer(url, autoPlay))
  const [isSilent, setIsSilent] = useState(autoPlay)
  const video = useRef<HTMLVideoElement>(null)
  const isUrl = url !== '' && parseUrl(url, location.href) !== undefined
  useEffect(() => (video.current ? playWhileOnShow(player, video.current) : undefined), [player])
  const fillScreen = async () => {
    const leftAt = await openFullScreenVideoPage({ url, startAt: player.position })
    if (leftAt !== undefined) player.seek(leftAt)
  }
  return (
    <div className="relative size-full overflow-hidden bg-black" onClickCapture={() => setIsSilent(false)}>
      {isUrl && (
        <video
          ref={video}
          className="size-full object-contain"
          src={url}
          preload={cover ? 'none' : 'metadata'}
          muted={isSilent}
          playsInline
          loop
        />
      )}
      {!player.isInitialised && <RetryNetworkImage className="absolute inset-0 size-full" imageUrl={cover} />}
      {isUrl && (
        <VideoControlsOverlay
          player={player}
          onClose={onClose}
          onFullScreen={onFullScreen === undefined ? fillScreen : onFullScreen}
        />
      )}
    </div>
  )
})

function playWhileOnShow(player: ManagedVideoPlayer, video: HTMLVideoElement) {
  const detach = player.attach(video)
  let isInView = false
  const follow = () => (isInView && !document.hidden ? player.show() : player.hide())
  const unfollow = observeVisibility(
    video,
    ({ intersectionRatio }) => {
      isInView = intersectionRatio >= 0.5
      follow()
    },
    { threshold: 0.5 },
  )
  document.addEventListener('visibilitychange', follow)
  return () => {
    unfollow()
    document.removeEventListener('visibilitychange', follow)
    detach()
  }
}
