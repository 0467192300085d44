import { insuranceCodes } from '~/api/checkout/serviceKinds'
import { Tag } from '~/ui/text/tags/Tag'

/** Stands first among the tags of a goods that this insurance covers. */
export const insuranceTag = ({ insurance_type }: { insurance_type: number }) =>
  insurance_type === insuranceCodes.good && <Tag tone="good">稳途护PLUS</Tag>
