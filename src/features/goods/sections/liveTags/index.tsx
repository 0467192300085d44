import { parseHexColor } from '~/api/client/color'
import { Tag } from '~/ui/text/tags/Tag'
import type { SectionProps } from '../SectionProps'

export default ({ goods: { live_tags } }: SectionProps) =>
  live_tags?.text.some(Boolean) ? (
    <p className="mt-9 flex flex-wrap gap-6">
      {live_tags.text.filter(Boolean).map((text) => (
        <Tag key={text} style={{ background: parseHexColor(live_tags.color) ?? 'var(--color-yellow)' }}>
          {text}
        </Tag>
      ))}
    </p>
  ) : null
