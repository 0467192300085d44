import { Avatar } from './Avatar'
import { RetryNetworkImage } from './RetryNetworkImage'

const camera = '/picture/1f4f7.svg'

export default {
  'sized by its class': (
    <div className="flex gap-9">
      <RetryNetworkImage imageUrl={camera} className="size-90 rounded-6" />
      <RetryNetworkImage imageUrl={camera} className="h-90 w-60 rounded-6" />
      <RetryNetworkImage imageUrl={camera} className="h-90 w-120 rounded-6 object-contain" />
      <RetryNetworkImage imageUrl={camera} className="size-40 rounded-full" />
    </div>
  ),
  'fails on every host': <RetryNetworkImage imageUrl="/picture/none.svg" className="size-90 rounded-6" />,
  'never answers': <RetryNetworkImage imageUrl="http://10.255.255.1/a.png" className="size-90 rounded-6" />,
  'no address': <RetryNetworkImage imageUrl="" className="size-90" />,
  'a face, none, and one that is broken': (
    <div className="flex gap-9">
      <Avatar imageUrl="/picture/1f9f8.svg" className="size-50" />
      <Avatar imageUrl="" className="size-50" />
      <Avatar imageUrl="/picture/none.svg" className="size-50" />
    </div>
  ),
  'as high as it is': <RetryNetworkImage imageUrl={camera} className="w-160" ratio="own" />,
  'in a given shape': <RetryNetworkImage imageUrl={camera} className="w-160" ratio={1.6} />,
}
