import { jsonToDouble, jsonToString, orEmpty, record } from '~/api/client/read'
import { VideoView } from '~/ui/video/VideoView'
import { cardKind } from '../card'
import { color, itemRecord, ratio, spacing, strictList, tolerantConf } from '../parts/readers'
import { fullWidthBox } from '../parts/units'

export default cardKind(
  tolerantConf(itemRecord({ scale: ratio, bg_color: color, padding: spacing })),
  orEmpty(strictList(record({ source: jsonToString, img: jsonToString, radius: jsonToDouble, auto_play: jsonToString }))),
  function VideoCard({ card: { conf, list } }) {
    const [video] = list
    return (
      video && (
        <div
          className="w-full bg-black"
          style={{ ...fullWidthBox(conf.scale ?? 1), backgroundColor: conf.bg_color, padding: conf.padding }}
        >
          {/* The card itself is the background of the video. A black background right behind the video would show at its
              round corners. The video is a little larger than its card, whose height is a rounded number: otherwise a line would
              show beside it. */}
          <div
            className="size-full overflow-hidden *:bg-transparent [&_video]:scale-[1.005]"
            style={{ borderRadius: video.radius }}
          >
            <VideoView key={video.source} url={video.source} cover={video.img} autoPlay={video.auto_play === '1'} />
          </div>
        </div>
      )
    )
  },
)
