import { Tag } from '~/ui/text/tags/Tag'

/** The `insurance_type` that pays for whatever happens. */
const perfectCare = 7

/** Stands first among the tags of a goods that is insured so. */
export const insuranceTag = ({ insurance_type }: { insurance_type: number }) =>
  insurance_type === perfectCare && <Tag tone="good">稳途护PLUS</Tag>
