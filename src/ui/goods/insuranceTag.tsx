import { insuranceCodes } from '~/api/checkout/serviceKinds'
import { Tag } from '~/ui/text/tags/Tag'

export const insuranceTag = ({ insurance_type }: { insurance_type: number }) =>
  insurance_type === insuranceCodes.good && <Tag tone="good">稳途护PLUS</Tag>
