import { markWords } from '../HighlightedText'

const amount = /(\d[\d,.]*(?:日元|元人民币|人民币|元|积分))/

/** A text in which no line ends within an amount. */
export const WholeAmounts = ({ text }: { text: string }) =>
  markWords(text, amount, (whole, place) => (
    <span key={place} className="whitespace-nowrap">
      {whole}
    </span>
  ))
