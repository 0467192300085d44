import { parseHexColor } from '~/api/color'
import type { SectionProps } from '../sections'

/** What a live show says of its goods. */
export default ({ goods: { live_tags } }: SectionProps) =>
  live_tags?.text.length ? (
    <p className="mt-9 flex flex-wrap gap-6">
      {live_tags.text.map((text) => (
        <span
          key={text}
          className="rounded-3 px-5 text-12 leading-18"
          style={{ background: parseHexColor(live_tags.color) ?? 'var(--color-yellow)' }}
        >
          {text}
        </span>
      ))}
    </p>
  ) : null
