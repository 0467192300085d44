import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { LayerProps } from '~/navigation/opener'
import { PageHeading } from '~/navigation/PageHeading'
import { ManagedVideoPlayer } from './ManagedVideoPlayer'
import { VideoView } from './VideoView'

export default observer(function FullScreenVideoPage({
  url,
  startAt,
  close,
  layer,
}: LayerProps<{ url: string; startAt?: number }, number>) {
  const [player] = useState(() => new ManagedVideoPlayer(url, true, startAt))
  useEffect(() => {
    layer.stepBack = () => {
      close(player.position)
      return true
    }
  }, [layer, close, player])
  return (
    <div className="min-h-0 flex-1 bg-black pt-[env(safe-area-inset-top)] pb-[env(safe-area-inset-bottom)]">
      <PageHeading className="sr-only">视频</PageHeading>
      <VideoView url={url} player={player} onClose={close} onFullScreen={close} />
    </div>
  )
})
