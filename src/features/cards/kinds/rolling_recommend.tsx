import { jsonToString, listOrMembersOf, orEmpty, type RecordOf, record, withDefault } from '~/api/client/read'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { pictureLabel } from '~/ui/text/pictureLabel'
import { cardKind } from '../card'
import { cardVersion, color, height, itemRecord, ratio, tolerantConf } from '../parts/readers'
import { tapCard } from '../parts/tap'
import { designUnits } from '../parts/units'
import { BoxCard, boxFields } from '../rolling/BoxCard'
import { GroupCarousel, type GroupPicture, groupPictures, rotationTime, spreadGroups } from '../rolling/groups'

const conf = itemRecord({
  ...boxFields,
  /** "v2": the card, or its box, is as high as `*_scale` says. */
  bg_model: cardVersion,
  bg_img_scale: ratio,
  box_model: cardVersion,
  box_img_scale: ratio,
  box_height: withDefault(height, 0),
  logo_img: jsonToString,
  tag: jsonToString,
  tag_color: color,
  tag_bg_color: color,
  name_line: cardVersion,
})
type Conf = RecordOf<typeof conf>

const group = record({
  group: groupPictures,
  name: jsonToString,
  name_color: color,
  rotation_time: rotationTime,
  direction: jsonToString,
  border_color: color,
})
type Group = RecordOf<typeof group>

const readItem = itemRecord({})
const groupNames = ['first', 'second', 'third', 'fourth'] as const
const readGroups = spreadGroups(groupNames, group)

/** Four recommendations side by side. Each changes its pictures by itself. */
export default cardKind(
  tolerantConf(conf),
  orEmpty(listOrMembersOf((json) => ({ ...readItem(json), groups: readGroups(json) }))),
  function RollingRecommendCard(props) {
    const { conf, list } = props.card
    const [item] = list
    const ratioOf = (model: Conf['bg_model'], scale?: number) => (model === 'v2' ? scale : undefined)
    return (
      <BoxCard
        {...props}
        ariaLabel={conf.tag}
        style={{ backgroundColor: conf.bg_color ?? 'white', aspectRatio: ratioOf(conf.bg_model, conf.bg_img_scale) }}
        boxStyle={{
          backgroundColor: conf.box_color ?? 'white',
          aspectRatio: ratioOf(conf.box_model, conf.box_img_scale),
          minHeight: designUnits(conf.box_height),
        }}
      >
        <Header conf={conf} />
        <div className="grid grid-cols-4 gap-4 px-[9px] pb-5">
          {item &&
            groupNames.map((name) => (
              <RollingGroup
                key={name}
                group={item.groups[name]}
                nameLine={nameLines[conf.name_line ?? 'v1']}
                onClick={({ action }) => tapCard(props, { item: { ...item, action } })}
              />
            ))}
        </div>
      </BoxCard>
    )
  },
)

const Header = ({ conf }: { conf: Conf }) => (
  <header className="flex h-40 items-center gap-7 px-[9px]">
    <RetryNetworkImage className="h-20 object-contain" imageUrl={conf.logo_img} alt={pictureLabel(conf)} />
    {conf.tag && (
      <span
        className="rounded-full px-6 font-medium text-12 text-white leading-18"
        style={{ color: conf.tag_color, backgroundColor: conf.tag_bg_color }}
      >
        {conf.tag}
      </span>
    )}
  </header>
)

const nameLines = { v1: 'truncate', v2: 'line-clamp-2', v3: 'line-clamp-3', v4: 'truncate' }

interface RollingGroupProps {
  group: Group
  nameLine: string
  onClick: (picture: GroupPicture) => void
}

const RollingGroup = ({ group, nameLine, onClick }: RollingGroupProps) => (
  <div className="min-w-0 text-center">
    <div className="aspect-square overflow-hidden rounded-6 border" style={{ borderColor: group.border_color ?? 'transparent' }}>
      <GroupCarousel
        className="h-full"
        axis={group.direction === 'horizontal' ? 'x' : 'y'}
        pictures={group.group}
        rotationTime={group.rotation_time}
        fit="object-contain"
        name={group.name}
        onClick={onClick}
      />
    </div>
    <p className={`mt-5 font-medium text-12 leading-18 ${nameLine}`} style={{ color: group.name_color }}>
      {group.name}
    </p>
  </div>
)
