import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { followView } from '~/device/followView'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { ManagedVideoPlayer } from './ManagedVideoPlayer'
import { openFullScreenVideoPage } from './openers'
import { VideoControlsOverlay } from './VideoControlsOverlay'

interface VideoViewProps {
  url: string
  /** Stands in until the video has a picture of its own. */
  cover?: string
  /** Begins by itself, without sound until the user touches it. */
  autoPlay?: boolean
  /** For a host that wants to know where the video is. */
  player?: ManagedVideoPlayer
  /** Gives it a closing button. Hears where the video was left. */
  onClose?: (position: number) => void
  /** Opens the video on a page of its own when left out; `null` leaves the button out. */
  onFullScreen?: ((position: number) => void) | null
}

/** A video that fills its place. It plays only while it is on show, and stops when another one starts. */
export const VideoView = observer(function VideoView({ url, cover, autoPlay, onClose, onFullScreen, ...host }: VideoViewProps) {
  const [player] = useState(() => host.player ?? new ManagedVideoPlayer(url, autoPlay))
  const [isSilent, setSilent] = useState(autoPlay)
  const video = useRef<HTMLVideoElement>(null)
  const isAddress = url !== '' && URL.canParse(url, location.href)
  useEffect(() => (video.current ? playWhileOnShow(player, video.current) : undefined), [player])
  const fillScreen = async () => {
    const leftAt = await openFullScreenVideoPage({ url, startAt: player.position })
    if (leftAt !== undefined) player.seek(leftAt)
  }
  return (
    <div className="relative size-full overflow-hidden bg-black" onClickCapture={() => setSilent(false)}>
      {isAddress && (
        <video ref={video} className="size-full object-contain" src={url} preload="metadata" muted={isSilent} playsInline loop />
      )}
      {!player.initialised && <RetryNetworkImage className="absolute inset-0 size-full" imageUrl={cover} />}
      {isAddress && (
        <VideoControlsOverlay
          player={player}
          onClose={onClose}
          onFullScreen={onFullScreen === undefined ? fillScreen : onFullScreen}
        />
      )}
    </div>
  )
})

/** On show means: at least half of it in view, and the app in the foreground. */
function playWhileOnShow(player: ManagedVideoPlayer, video: HTMLVideoElement) {
  const detach = player.attach(video)
  let isInView = false
  const follow = () => (isInView && !document.hidden ? player.show() : player.hide())
  const unfollow = followView(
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
