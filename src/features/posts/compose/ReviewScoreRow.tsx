import happy from '@lobehub/fluent-emoji-3d/assets/1f60a.webp'
import enchanted from '@lobehub/fluent-emoji-3d/assets/1f60d.webp'
import sad from '@lobehub/fluent-emoji-3d/assets/1f61e.webp'
import dull from '@lobehub/fluent-emoji-3d/assets/1f615.webp'
import content from '@lobehub/fluent-emoji-3d/assets/1f642.webp'
import unsure from '@lobehub/fluent-emoji-3d/assets/1f914.webp'
import { Stars } from '~/ui/text/tags/Stars'

const faces = [unsure, sad, dull, content, happy, enchanted]

export const ReviewScoreRow = ({ score = 0, onChange }: { score?: number; onChange: (score: number) => void }) => (
  <div className="flex flex-wrap items-center gap-8 whitespace-nowrap">
    <img
      key={score}
      src={faces[Math.round(score)]}
      alt=""
      className="size-30 animate-[grow_250ms_ease-out] motion-reduce:animate-none"
    />
    <h2 className="font-semibold text-16">评分</h2>
    <span className="ml-auto flex items-center gap-8">
      <Stars score={score} size={28} gap={8} onChange={(index) => onChange(index + 1)} />
      <output className="min-w-22 text-right font-digit text-14 text-slate tabular-nums">{score.toFixed(1)}</output>
    </span>
  </div>
)
