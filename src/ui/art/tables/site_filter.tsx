import { Flame, ListFilter, X } from 'lucide-react'
import { type ArtTable, icon } from '../drawing'

export default {
  'assets/site_filter/filter_icon.png': icon(ListFilter, { size: 14, strokeWidth: 2 }),
  'assets/site_filter/filter_icon_selected.png': icon(ListFilter, { size: 14, color: '#7700D9', strokeWidth: 2.25 }),
  'assets/site_filter/filter_hot_icon.png': icon(Flame, { size: 13, color: '#9E9E9E', strokeWidth: 2 }),
  'assets/site_filter/filter_hot_icon_selected.png': icon(Flame, { size: 13, color: '#EA4141', fill: '#EA4141' }),
  'assets/site_filter/filter_tag_close.png': icon(X, { size: 15, color: '#6E6E6E', strokeWidth: 2 }),
} satisfies ArtTable
