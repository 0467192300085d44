import { openActionLink } from '~/navigation/links'
import type { SectionProps } from '../SectionProps'

export default ({ goods: { others }, page }: SectionProps) => {
  const { author, author_action = '' } = others ?? {}
  if (!author_action) return <p className="mt-6 text-13 text-slate">{author}</p>
  return (
    <button
      className="tap-margin-6 mt-6 block text-13 text-blue underline"
      onClick={() => openActionLink(author_action, { scene: page.scene })}
    >
      {author}
    </button>
  )
}
