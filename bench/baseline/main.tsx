import { useEffect, useState } from 'react'
import { createRoot } from 'react-dom/client'

function List() {
  const [goods, setGoods] = useState<{ name: string; price: number }[]>([])
  useEffect(() => {
    fetch('/list.json')
      .then((response) => response.json())
      .then(setGoods)
  }, [])
  return goods.map(({ name, price }) => (
    <div key={name} style={{ height: 150 }}>
      <h3>{name}</h3>
      {price}日元
    </div>
  ))
}

const place = document.getElementById('app')
if (place) createRoot(place).render(<List />)
