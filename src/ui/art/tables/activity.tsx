import { Clock } from 'lucide-react'
import { type ArtTable, icon } from '../drawing'

export default {
  'assets/activity/activity_time_icon.png': icon(Clock, { size: 14, color: '#EA4141', strokeWidth: 2 }),
} satisfies ArtTable
