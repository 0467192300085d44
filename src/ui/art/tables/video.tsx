import { type LucideIcon, Maximize, Pause, Play, RotateCw, X } from 'lucide-react'
import { type ArtTable, drawing, icon } from '../drawing'

const control = (Icon: LucideIcon, fill = 'none', nudge = 0) =>
  drawing(
    54,
    54,
    <>
      <circle cx="27" cy="27" r="27" fill="#000" opacity=".45" />
      <Icon x={16 + nudge} y="16" size={22} color="#fff" fill={fill} strokeWidth={2} />
    </>,
  )

export default {
  'assets/video/video_ctl_play.png': control(Play, '#fff', 1.5),
  'assets/video/video_ctl_pause.png': control(Pause, '#fff'),
  'assets/video/video_ctl_refresh.png': control(RotateCw),
  'assets/video/video_ctl_close.png': icon(X, { color: '#fff', strokeWidth: 2 }),
  'assets/video/video_ctl_full.png': icon(Maximize, { size: 18, color: '#fff', strokeWidth: 2 }),
} satisfies ArtTable
