import sample from '~backend/media/sample.mp4'
import poster from '~backend/media/sample.webp'
import { openFullScreenVideoPage } from './openers'
import { VideoView } from './VideoView'

const Try = ({ name, act }: { name: string; act: () => unknown }) => (
  <button className="h-40 rounded-full bg-mist px-15" onClick={act}>
    {name}
  </button>
)

export default {
  'VideoView: with a cover': (
    <div className="aspect-video overflow-hidden rounded-9">
      <VideoView url={sample} cover={poster} />
    </div>
  ),
  'VideoView: plays by itself': (
    <div className="aspect-video">
      <VideoView url={sample} autoPlay />
    </div>
  ),
  openFullScreenVideoPage: <Try name="open" act={() => openFullScreenVideoPage({ url: sample })} />,
  'VideoView: a missing video': (
    <div className="aspect-video">
      <VideoView url="/picture/none.mp4" cover={poster} />
    </div>
  ),
  'VideoView: never loads': (
    <div className="aspect-video">
      <VideoView url="http://10.255.255.1/a.mp4" cover={poster} />
    </div>
  ),
}
