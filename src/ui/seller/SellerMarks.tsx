import { Tag } from '~/ui/text/tags/Tag'
import type { SellerMark } from './sellerFacts'

export const SellerMarks = ({ marks }: { marks: SellerMark[] }) =>
  marks.length > 0 && (
    <p className="mt-8 flex flex-wrap gap-6 pl-56">
      {marks.map(({ text, isGood }) => (
        <Tag key={text} tone={isGood ? 'good' : 'plain'}>
          {text}
        </Tag>
      ))}
    </p>
  )
