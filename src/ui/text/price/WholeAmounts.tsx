import { markWords } from '../HighlightedText'

/** The parts of a text that must not break: amounts, and the character before a punctuation mark, each with the mark. */
const whole = /(\d[\d,.]*(?:日元|元人民币|人民币|元|积分)[，。、；：？！]*|\S[，。、；：？！]+)/

/**
 * A text whose lines never break within an amount, and never begin with a comma. Browsers allow both if an unbreakable phrase is
 * longer than a line.
 */
export const WholeAmounts = ({ text }: { text: string }) =>
  markWords(text, whole, (words, index) => (
    <span key={index} className="whitespace-nowrap">
      {words}
    </span>
  ))
