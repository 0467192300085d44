import type { Opened } from '~/navigation/opener'
import { VideoView } from './VideoView'

export default function FullScreenVideoPage({ url, startAt, close }: Opened<{ url: string; startAt?: number }, number>) {
  return (
    <div className="min-h-0 flex-1 bg-black pt-[env(safe-area-inset-top)] pb-[env(safe-area-inset-bottom)]">
      <VideoView url={url} startAt={startAt} autoPlay onClose={close} onFullScreen={close} />
    </div>
  )
}
