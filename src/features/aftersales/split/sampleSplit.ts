import { splitDetail } from '~/api/aftersales/split'
import { blankPicture, sampleLine } from '~/ui/state/samples'

export const sampleSplit = splitDetail({
  remaining_goods: [],
  bound_packages: ['1', '2'].map((package_id) => ({
    package_id,
    title: `包裹${package_id}`,
    goods: [{ ...sampleLine, pimgs: [blankPicture] }],
  })),
})
