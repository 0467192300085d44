import type { ReactNode } from 'react'
import { openGoodsTimingsPage } from '../../openers'
import type { SectionProps } from '../SectionProps'

export default ({
  goods,
  page: {
    loading: { timings },
    pictures,
  },
}: SectionProps) => (
  <>
    <button onClick={() => openGoodsTimingsPage({ responses: [...timings.responses] })}>
      <Note>debug time</Note>
    </button>
    <Note>{`load ${timings.attempt} ${goods.others?.fetch_one_more ? '>' : ''}`}</Note>
    <Note>{['image', ...timings.pictures.flatMap((texts, index) => [index, ...texts])].join('\n')}</Note>
    {!pictures.urls.length && <Note>no picture</Note>}
    <Note>{['api', ...timings.requests.map((seconds) => seconds.toFixed(2))].join('\n')}</Note>
  </>
)

const Note = ({ children }: { children: ReactNode }) => (
  <span className="block whitespace-pre-line rounded-6 bg-red px-8 py-4 text-12 text-white">{children}</span>
)
