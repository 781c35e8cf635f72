import { darker, lighter } from '../../svg/colour';
import { circle, ellipse, group, line, path, rect, star } from '../../svg/draw';
import type { MountLook } from '../mount';

const sheet = 'menagerie' as const;

const wheel = (rim: string, spoke: string) =>
  circle(0, 0, 34, darker(rim, 0.3)) +
  circle(0, 0, 27, spoke) +
  [0, 45, 90, 135].map(a => group(`rotate(${a})`, rect(-4, -30, 8, 60, 3, rim))).join('') +
  circle(0, 0, 10, '#FFC93B');

const cloudBody =
  path(
    'M-104 -30a34 34 0 0 1 14 -62a46 46 0 0 1 80 -18a42 42 0 0 1 66 18a34 34 0 0 1 38 34a30 30 0 0 1 -10 46Q0 14 -90 -8Z',
    '#FFE3F0',
  ) +
  path('M-104 -30Q-40 4 20 -8T106 -46a30 30 0 0 1 -22 34Q0 14 -90 -8Q-104 -14 -104 -30Z', '#F5A9CC') +
  [
    [-60, -66],
    [40, -70],
    [-6, -40],
    [74, -44],
  ]
    .map(([x, y], i) =>
      rect(
        x! - 8,
        y! - 3,
        16,
        6,
        3,
        ['#6FD0EE', '#FFD75E', '#9B7BF0', '#6CCB6A'][i]!,
        `transform="rotate(${i * 40} ${x} ${y})"`,
      ),
    )
    .join('');

/** A long tail feather with an eye, pointing left. */
const plume =
  path('M0 -6Q-34 -8 -54 -16Q-78 -18 -86 0Q-78 18 -54 16Q-34 8 0 6Z', '#FF8A33') +
  path('M-40 0Q-62 -16 -78 0Q-62 16 -40 0Z', '#FFD75E') +
  circle(-64, 0, 5, '#E4384F');

/** Everything that heroes ride on. */
export const mounts: Record<string, MountLook> = {
  'Mount/pony': {
    pace: 'gallop',
    beast: { head: 'pony', body: '#C9824A', belly: '#E5AE7C', hoof: '#5A3326' },
    tail: ['horse', '#5A3326', '#7A4A33'],
    saddle: '#4798EA',
    sheet: 'figures',
  },
  'Mount/boar': {
    pace: 'gallop',
    beast: { head: 'boar', body: '#7A5138', belly: '#A8765A', hoof: '#3D2A20' },
    tail: ['cat', '#7A5138', '#5A3A28'],
    saddle: '#E4553D',
    sheet,
  },
  'Mount/rabbit': {
    pace: 'hop',
    beast: { head: 'rabbit', body: '#F7F3F0', belly: '#FFE1E6', hoof: '#E8C9CC' },
    tail: ['short', '#ffffff'],
    saddle: '#FF8FB0',
    sheet,
  },
  'Mount/fox': {
    pace: 'gallop',
    beast: { head: 'fox', fur: '#8F9CE8', light: '#F0F2FF', body: '#8F9CE8', belly: '#F0F2FF', hoof: '#4B4F8C' },
    tail: ['fox', '#8F9CE8', '#F0F2FF'],
    saddle: '#5B4BA8',
    sheet,
  },
  'Mount/rhino': {
    pace: 'trudge',
    beast: { head: 'rhino', body: '#98A3B3', belly: '#C3CCD8', hoof: '#5C6678' },
    tail: ['cat', '#98A3B3', '#5C6678'],
    saddle: '#3E8F6B',
    sheet,
  },
  'Mount/bear': {
    pace: 'trudge',
    beast: { head: 'bear', fur: '#F4F8FC', light: '#D5E4F2', body: '#F4F8FC', belly: '#D5E4F2', hoof: '#8FA8C4' },
    tail: ['short', '#F4F8FC'],
    saddle: '#3F78C4',
    sheet,
  },
  'Mount/lion': {
    pace: 'gallop',
    beast: { head: 'lion', body: '#FFC24A', belly: '#FFE3A0', hoof: '#C9822A' },
    tail: ['cat', '#FFC24A', '#A85726'],
    saddle: '#8F2F3A',
    sheet,
  },
  'Mount/unicorn': {
    pace: 'gallop',
    beast: { head: 'unicorn', body: '#FBF6FF', belly: '#FFE3F0', hoof: '#FFD75E' },
    tail: ['horse', '#9B7BF0', '#6FB7F5'],
    saddle: '#FF8FC0',
    sheet,
  },
  'Mount/mammoth': {
    pace: 'trudge',
    beast: { head: 'mammoth', body: '#8A5238', belly: '#A8704F', hoof: '#F6E8D0', shaggy: true },
    tail: ['cat', '#8A5238', '#5A3326'],
    saddle: '#C2384B',
    sheet,
  },
  'Mount/turtle': {
    pace: 'trudge',
    beast: { head: 'turtle', body: '#7CCB8A', belly: '#D9F5C9', hoof: '#4E9E6B' },
    tail: ['short', '#7CCB8A'],
    extra:
      path('M-98 -30Q-96 -112 -8 -112Q82 -112 84 -30Q-8 -8 -98 -30Z', '#2F8F7A') +
      path('M-98 -34Q-8 -12 84 -34L86 -20Q-8 4 -100 -20Z', '#F2DDA0') +
      [
        [-52, -62],
        [-8, -82],
        [38, -62],
        [-14, -46],
      ]
        .map(([x, y]) =>
          path(
            `M${x! - 18} ${y}L${x! - 9} ${y! - 15}H${x! + 9}L${x! + 18} ${y}L${x! + 9} ${y! + 15}H${x! - 9}Z`,
            '#4FB59C',
          ),
        )
        .join('') +
      [
        [-66, -92, '#FF9DB4'],
        [52, -92, '#FFD75E'],
        [-34, -108, '#ffffff'],
      ]
        .map(
          ([x, y, c]) =>
            [0, 72, 144, 216, 288]
              .map(a =>
                circle(
                  Number(x) + 6 * Math.sin((a * Math.PI) / 180),
                  Number(y) - 6 * Math.cos((a * Math.PI) / 180),
                  5,
                  `${c}`,
                ),
              )
              .join('') + circle(Number(x), Number(y), 4, '#F59B23'),
        )
        .join(''),
    sheet,
  },
  'Mount/dragon': {
    pace: 'fly',
    beast: { head: 'dragon', fur: '#5B4B99', light: '#E26BFF', body: '#5B4B99', belly: '#B99CF0', hoof: '#2B2450' },
    tail: ['lizard', '#5B4B99', '#E26BFF'],
    wings: ['bat', '#A05BD9'],
    saddle: '#FFB03B',
    sheet,
  },
  'Mount/phoenix': {
    pace: 'fly',
    beast: { head: 'phoenix', body: '#F4573B', belly: '#FFC93B', hoof: '#F5A623', bird: true },
    tail: ['feathers', '#FF8A33', '#FFD75E'],
    wings: ['bird', '#FF8A33'],
    saddle: '#8F2F3A',
    extra: [-34, 0, 34].map(angle => group(`translate(-62 -30) rotate(${angle + 8})`, plume)).join(''),
    sheet,
  },
  'Mount/broom': {
    pace: 'fly',
    extra: [
      rect(-86, -76, 200, 13, 6, '#8A5A33'),
      rect(-86, -76, 200, 5, 3, '#B57D4E'),
      path('M-78 -88Q-150 -112 -146 -66Q-152 -28 -78 -50Z', '#F2B94A'),
      line('M-84 -78L-142 -94M-84 -70H-146M-84 -62L-142 -44', '#C98B2A', 4),
      rect(-88, -90, 14, 42, 5, '#E4384F'),
      path('M-46 -82Q-14 -94 20 -82L16 -66Q-14 -58 -42 -66Z', '#7A4BC2'),
      path(star(116, -70, 17), '#FFD75E'),
    ].join(''),
    sheet,
  },
  'Mount/cloud': { pace: 'fly', extra: cloudBody, sheet },
  'Mount/kite': {
    pace: 'fly',
    extra: [
      path('M-150 -66L-10 -118L136 -70L-4 -34Z', '#E4553D'),
      path('M-10 -118L136 -70L-4 -34Z', '#F2B13E'),
      path('M-150 -66L-10 -118L-4 -34Z', '#4798EA'),
      path('M-150 -66L-10 -118L-44 -76Z', '#7CC7FF'),
      line('M-150 -66L136 -70M-10 -118L-4 -34', '#7A4E2C', 6),
      [0, 1, 2]
        .map(i =>
          path(
            `M${-150 - i * 0} ${-60 + i * 16}l-16 -9l2 9l-2 9Zl16 -9l-2 9l2 9Z`,
            ['#FFD75E', '#6CCB6A', '#FF8FC0'][i]!,
          ),
        )
        .join(''),
    ].join(''),
    sheet,
  },
  'Mount/gear_cart': {
    pace: 'roll',
    inside:
      path('M-84 -80H56V-112Q-14 -130 -84 -112Z', '#8E3B2E') + path('M-76 -84H48V-104Q-14 -120 -76 -104Z', '#B5523F'),
    extra: [
      path('M-112 -62Q-110 -84 -84 -84H40L70 -112H96Q112 -112 112 -92V-24H-112Z', '#D9903D'),
      path('M-112 -36H112V-20Q112 -8 100 -8H-100Q-112 -8 -112 -20Z', '#8A5A33'),
      path('M-70 -84H22V-70Q-24 -62 -70 -70Z', '#8E3B2E'),
      rect(-112, -46, 224, 9, 2, '#FFD75E'),
      [-84, -58].map(x => rect(x - 7, -128, 14, 46, 4, '#7F8CA3') + rect(x - 10, -132, 20, 9, 4, '#5C6880')).join(''),
      circle(92, -62, 13, '#FFF3B0') + circle(92, -62, 8, '#ffffff'),
      line('M52 -100Q44 -128 62 -130', '#5C6880', 7) + circle(62, -130, 9, '#C2384B'),
    ].join(''),
    wheels: {
      at: [
        [-66, 30],
        [70, 30],
      ],
      draw: wheel('#7F8CA3', '#D5DEE8'),
    },
    sheet,
  },
  'Mount/sleigh': {
    pace: 'glide',
    inside: path('M-96 -70Q-10 -96 86 -72V-50H-96Z', '#2F3B85'),
    extra: [
      path(
        'M-118 -112Q-92 -124 -86 -84Q-82 -64 -50 -64H56Q92 -64 100 -100L116 -96Q118 -20 56 -16H-72Q-120 -20 -118 -112Z',
        '#5B6FD6',
      ),
      path('M-116 -72Q-110 -30 -68 -26H60Q104 -30 114 -72Q116 -20 56 -16H-72Q-116 -20 -116 -72Z', '#3F4FA8'),
      path('M-84 -78Q-30 -58 52 -68Q40 -50 -20 -50Q-74 -50 -84 -78Z', '#FFF6D8'),
      line('M-116 22H84Q122 20 118 -12', '#FFD75E', 9),
      line('M-70 -18V20M50 -18V20', '#D9A23B', 8),
      [
        [-60, -36],
        [-10, -34],
        [40, -38],
      ]
        .map(([x, y]) => path(star(x!, y!, 10, 3.4, 6), '#BDEFFF'))
        .join(''),
    ].join(''),
    sheet,
  },
  'Mount/melon_boat': {
    pace: 'glide',
    inside: ellipse(0, -76, 126, 17, '#D9F5B0') + ellipse(0, -76, 114, 12, '#E0485C'),
    extra: [
      path('M-126 -76H126Q112 12 0 14Q-112 12 -126 -76Z', '#3E9E4B'),
      path('M-126 -76H126Q124 -62 119 -50H-119Q-124 -62 -126 -76Z', '#D9F5B0'),
      path('M-112 -74H112Q110 -66 106 -60H-106Q-110 -66 -112 -74Z', '#FF5E6F'),
      [-84, -44, 44, 84].map(x => ellipse(x, -67, 4, 5.5, '#43261B')).join(''),
      [-76, -26, 26, 76]
        .map(x => path(`M${x - 9} -48Q${x * 0.9 - 6} -16 ${x * 0.62} 8Q${x * 0.9 + 12} -16 ${x + 10} -48Z`, '#2A7A38'))
        .join(''),
      line('M-100 -86V-150', '#B5723A', 6) +
        path('M-97 -150Q-50 -136 -46 -108Q-70 -114 -97 -104Z', lighter('#FF8FB0', 0.2)),
    ].join(''),
    sheet,
  },
};
