import lantern from '@lobehub/fluent-emoji-3d/assets/1f3ee.webp'
import castle from '@lobehub/fluent-emoji-3d/assets/1f3ef.webp'
import fuji from '@lobehub/fluent-emoji-3d/assets/1f5fb.webp'
import tower from '@lobehub/fluent-emoji-3d/assets/1f5fc.webp'
import streamers from '@lobehub/fluent-emoji-3d/assets/1f38f.webp'
import deer from '@lobehub/fluent-emoji-3d/assets/1f98c.webp'
import tree from '@lobehub/fluent-emoji-3d/assets/1f333.webp'
import blossom from '@lobehub/fluent-emoji-3d/assets/1f338.webp'
import train from '@lobehub/fluent-emoji-3d/assets/1f684.webp'
import gate from '@lobehub/fluent-emoji-3d/assets/26e9-fe0f.webp'
import cloud from '@lobehub/fluent-emoji-3d/assets/2601-fe0f.webp'
import { at, lapHeight, onBoard } from './boardLayout'

const sceneryHeight = 701

/** Only appears if the season brings no pictures of its own. */
export const Scenery = ({ height }: { height: number }) =>
  Array.from({ length: Math.ceil(height / lapHeight) }, (_, lap) =>
    things.map(([picture, width, x, fromTop]) => {
      const y = height - sceneryHeight - lap * lapHeight + fromTop
      return (
        y >= 0 && (
          <img
            key={`${lap} ${x} ${y}`}
            src={picture}
            alt=""
            className="absolute"
            style={{ ...at({ x, y }), width: onBoard(width) }}
          />
        )
      )
    }),
  )

const things = [
  [fuji, 180, 84, 42],
  [cloud, 60, 22, 92],
  [cloud, 44, 236, 96],
  [train, 60, 18, 160],
  [castle, 112, 118, 238],
  [tower, 62, 318, 286],
  [tree, 42, 272, 306],
  [blossom, 34, 94, 304],
  [streamers, 56, 20, 420],
  [gate, 92, 132, 470],
  [tree, 52, 30, 490],
  [blossom, 34, 92, 506],
  [blossom, 26, 240, 492],
  [tree, 52, 274, 490],
  [deer, 54, 96, 618],
  [lantern, 38, 176, 622],
  [blossom, 30, 290, 630],
  [tree, 50, 334, 620],
] as const
