import { markWords } from '../HighlightedText'

/** Amounts, and letters before a comma or a full stop, each with the mark after it. */
const whole = /(\d[\d,.]*(?:日元|元人民币|人民币|元|积分)[，。、；：？！]*|\S[，。、；：？！]+)/

/**
 * A text in which no line ends within an amount, or begins with a comma. Browsers let lines begin so where a phrase that is to stay whole
 * is longer than a line.
 */
export const WholeAmounts = ({ text }: { text: string }) =>
  markWords(text, whole, (words, place) => (
    <span key={place} className="whitespace-nowrap">
      {words}
    </span>
  ))
