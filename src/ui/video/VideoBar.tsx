import { Slider } from '@base-ui/react/slider'
import { Maximize, Minimize } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { twoDigits } from '~/device/clock'
import type { ManagedVideoPlayer } from './ManagedVideoPlayer'

interface VideoBarProps {
  player: ManagedVideoPlayer
  isFullScreen: boolean
  onDrag: (dragging: boolean) => void
  onFullScreen?: ((position: number) => void) | null
}

export default observer(function VideoBar({ player, isFullScreen, onDrag, onFullScreen }: VideoBarProps) {
  const [dragged, setDragged] = useState<number>()
  const position = Math.min(dragged ?? player.position, player.duration)
  const seek = (to: number) => {
    console.debug(`[Slider] ${dragged === undefined ? 'start change' : 'changed'} ${to}`)
    onDrag(true)
    setDragged(to)
    player.seek(to)
  }
  const letGo = () => {
    console.debug(`[Slider] end change ${dragged}`)
    onDrag(false)
    setDragged(undefined)
  }
  return (
    <div className="flex h-54 items-end bg-linear-to-t from-black/80 pl-15 text-white">
      <div className="flex h-44 flex-1 items-center gap-10 text-14 tabular-nums">
        {formatPlayTime(position)}
        <Slider.Root
          className="flex-1"
          value={position}
          max={player.duration || 1}
          // A key moves the video by a hundredth of its length. A finger can drag it to any position.
          step={dragged === undefined ? player.duration / 100 || 1 : 0.01}
          onValueChange={seek}
          onValueCommitted={letGo}
        >
          <Slider.Control className="flex h-44 touch-none items-center">
            <Slider.Track className="relative h-3 w-full rounded-full bg-white/40">
              <i
                className="absolute h-full rounded-full bg-white/60"
                style={{ width: `${(player.bufferedTo / (player.duration || 1)) * 100}%` }}
              />
              <Slider.Indicator className="rounded-full bg-yellow" data-reached />
              <Slider.Thumb
                className="size-14 rounded-full bg-white"
                aria-label="播放进度"
                getAriaValueText={(_, value) => formatPlayTime(value)}
              />
            </Slider.Track>
          </Slider.Control>
        </Slider.Root>
        {formatPlayTime(player.duration)}
      </div>
      {onFullScreen ? (
        <button
          className="grid h-44 w-48 place-items-center"
          aria-label={isFullScreen ? '退出全屏' : '全屏'}
          onClick={() => onFullScreen(player.position)}
        >
          {isFullScreen ? <Minimize size={18} /> : <Maximize size={18} />}
        </button>
      ) : (
        <i className="w-15" />
      )}
    </div>
  )
})

/** Writes a time in minutes and seconds, without hours: 75:00. */
const formatPlayTime = (seconds: number) => `${twoDigits(seconds / 60)}:${twoDigits(seconds % 60)}`
