import { PageHeading } from '~/navigation/PageHeading'
import { ExpandableText } from '~/ui/text/ExpandableText'
import type { SectionProps } from '../SectionProps'

export default ({ page }: SectionProps) => (
  <PageHeading className="mt-15 select-text first:mt-0">
    <ExpandableText text={page.translation.title} className="font-semibold text-16 leading-23" />
  </PageHeading>
)
