import { Section } from '~/ui/layout/Section'
import { Bones, noPicture } from '~/ui/state/skeletons'
import { Cover } from './Cover'

/** The skeleton of a page that begins with a `Cover`. */
export const CoverSkeleton = () => (
  <Bones>
    <Cover images={[noPicture]} title="一行文字那么长的名称" />
    <Section>
      <p>一行文字那么长的说明</p>
      <p className="mt-12">一行文字那么长的说明，后面还有一些</p>
    </Section>
  </Bones>
)
