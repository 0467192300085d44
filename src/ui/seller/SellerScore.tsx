import { Stars } from '~/ui/text/tags/Stars'

export const SellerScore = ({ score }: { score: number }) => (
  <span className="mt-4 flex items-center gap-9 text-13 text-slate">
    <Stars score={score} size={15} exact />
    {score.toFixed(2)}
  </span>
)
