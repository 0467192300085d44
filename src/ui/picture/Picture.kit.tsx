import { Avatar } from './Avatar'
import { RetryNetworkImage } from './RetryNetworkImage'

const camera = '/picture/cam_silver.svg'

export default {
  'RetryNetworkImage: sized by its class': (
    <div className="flex gap-9">
      <RetryNetworkImage imageUrl={camera} className="size-90 rounded-6" />
      <RetryNetworkImage imageUrl={camera} className="h-90 w-60 rounded-6" />
      <RetryNetworkImage imageUrl={camera} className="h-90 w-120 rounded-6 object-contain" />
      <RetryNetworkImage imageUrl={camera} className="size-40 rounded-full" />
    </div>
  ),
  'RetryNetworkImage: fails on every host': <RetryNetworkImage imageUrl="/picture/none.svg" className="size-90 rounded-6" />,
  'RetryNetworkImage: never responds': <RetryNetworkImage imageUrl="http://10.255.255.1/a.png" className="size-90 rounded-6" />,
  'RetryNetworkImage: no URL': <RetryNetworkImage imageUrl="" className="size-90" />,
  'Avatar: a face, none, and one that is broken': (
    <div className="flex gap-9">
      <Avatar imageUrl="/picture/bear.svg" className="size-50" />
      <Avatar imageUrl="" className="size-50" />
      <Avatar imageUrl="/picture/none.svg" className="size-50" />
    </div>
  ),
  'RetryNetworkImage: in its own shape': <RetryNetworkImage imageUrl={camera} className="w-160" ratio="own" />,
  'RetryNetworkImage: in a given shape': <RetryNetworkImage imageUrl={camera} className="w-160" ratio={1.6} />,
}
