import { useState } from 'react'
import { TextField } from '~/ui/input/fields/TextField'
import { Row } from '~/ui/layout/rows/Rows'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { LetterList } from './LetterList'
import { letterOf, sortByLetter } from './letters'

interface Brand {
  id: number
  name: string
}

const letterOfBrand = ({ name }: Brand) => letterOf(name)
const syllables = ['ka', 'mi', 'Ro', 'su', 'Ne', 'to', 'Ya', 'ha', '3', 'be', 'Fu', 'Lo', 'ze', 'Qu', 'di', 'W']
const brands = (count: number): Brand[] =>
  sortByLetter(
    Array.from({ length: count }, (_, id) => ({ id, name: [id, id * 7, id * 3].map((n) => syllables[n % 16]).join('') + id })),
    letterOfBrand,
    ({ name }) => name,
  )

const row = ({ id, name }: Brand) => <Row key={id} label={name} onClick={() => {}} />

function Brands({ count }: { count: number }) {
  const [all] = useState(() => brands(count))
  const [query, setQuery] = useState('')
  const matches = all.filter(({ name }) => name.toLowerCase().includes(query.toLowerCase()))
  return (
    <div className="-mx-15 flex h-500 flex-col">
      <TextField className="mx-15 mb-9" ariaLabel="品牌" placeholder="搜索品牌" value={query} onChange={setQuery} />
      <LetterList
        key={query}
        items={matches}
        letterOf={letterOfBrand}
        hasIndex={!query}
        empty={<EmptyStateView text="没有找到相关品牌" />}
      >
        {row}
      </LetterList>
    </div>
  )
}

export default {
  'LetterList: five thousand brands': <Brands count={5000} />,
  'LetterList: a few': <Brands count={9} />,
}
