import { layOut, sectionAt } from './sectionListLayout';

const heights = { header: () => 40, item: () => 60, footer: () => 0 };
const section = (key: string, items: number) => ({
  key,
  title: key,
  data: Array.from({ length: items }, (_, id) => ({ id })),
});

test('each entry begins where the previous one ends, and sections without items are left out', () => {
  const layout = layOut([section('A', 2), section('empty', 0), section('B', 1)], heights);
  expect(layout.map(({ parent, offset, length }) => [parent.key, parent.type, offset, length])).toEqual([
    ['A', 'header', 0, 40],
    ['A', 'item', 40, 60],
    ['A', 'item', 100, 60],
    ['A', 'footer', 160, 0],
    ['B', 'header', 160, 40],
    ['B', 'item', 200, 60],
    ['B', 'footer', 260, 0],
  ]);
  expect(layout.map(({ index }) => index)).toEqual([0, 1, 2, 3, 4, 5, 6]);
  expect(layout[4]?.parent.sectionIndex).toBe(2);
});

test.each([
  ['down to just before the next header keeps the section', 0, 0, 159, 0],
  ['down past the next header selects the next section', 0, 0, 170, 1],
  ['down in the last section keeps it', 1, 170, 900, 1],
  ['up above the header selects the previous section', 1, 170, 150, 0],
  ['up, but still below the header, keeps the section', 1, 300, 170, 1],
  ['up to the very top keeps the first section', 0, 170, 0, 0],
])('scrolling %s', (_, current, from, y, section_) => {
  const layout = layOut([section('A', 2), section('B', 1)], heights);
  expect(sectionAt(layout, current, from, y)).toBe(section_);
});
