import { Section } from '~/ui/layout/Section'
import { blankPicture } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { Cover } from './Cover'

export const CoverSkeleton = () => (
  <Skeleton>
    <Cover images={[blankPicture]} title="一行文字那么长的名称" />
    <Section>
      <p>一行文字那么长的说明</p>
      <p className="mt-12">一行文字那么长的说明，后面还有一些</p>
    </Section>
  </Skeleton>
)
