import type { Picture } from '../picture';
import { darker, lighter } from './colour';
import { circle, ellipse, fade, glow, group, line, n, path, rect, star } from './draw';
import { bush, cloud, fir, flower, land, moon, peaks, scatter, scene, sky, stars, sun, tree, tuft } from './nature';

const W = scene.width;
const H = scene.height;

const place = (body: string, width: number = W, height: number = H): Picture => ({
  width,
  height,
  body,
  sheet: 'scenery',
});

interface Weather {
  sky: [string, string];
  water: [string, string];
  land: string;
  extra: string;
}

const cloudsAt = (fill: string, opacity: number) =>
  cloud(60, 120, 2.6, fill, opacity) + cloud(420, 70, 3, fill, opacity) + cloud(740, 180, 2.5, fill, opacity);
const rain = (count: number, seed: string) =>
  scatter(count, seed, (x, d, s) =>
    line(`M${n(x)} ${n(d * 1500)}l-10 ${n(26 + s * 24)}`, '#E4F4FF', 3, 'opacity=".6"'),
  );

const weathers: Record<string, Weather> = {
  sunny: {
    sky: ['#3BA7DE', '#CFF1EE'],
    water: ['#5FD0DA', '#1E7FA0'],
    land: '#6CBF6B',
    extra: sun(770, 170, 72) + cloud(90, 150, 2) + cloud(470, 240, 1.3, '#ffffff', 0.8),
  },
  breeze: {
    sky: ['#62BFE8', '#EAF8E4'],
    water: ['#7BDCD6', '#2E8FA5'],
    land: '#7CC96B',
    extra:
      cloudsAt('#ffffff', 0.9) +
      [160, 260, 330]
        .map((y, i) => line(`M${60 + i * 230} ${y}h150q34 0 34 -22t-30 -16`, '#ffffff', 6, 'opacity=".75"'))
        .join(''),
  },
  mist: {
    sky: ['#A9BCC9', '#E9EEF0'],
    water: ['#A8C9CE', '#5F8795'],
    land: '#8FB39A',
    extra: [180, 300, 420, 520].map((y, i) => rect(-60 + i * 90, y, 700, 46, 23, '#ffffff', 'opacity=".5"')).join(''),
  },
  rain: {
    sky: ['#5D7F9C', '#B9CFD6'],
    water: ['#6FA5B8', '#2B5F7C'],
    land: '#5B9A6B',
    extra: cloudsAt('#D5E0E8', 0.95) + rain(70, 'rain'),
  },
  thunder: {
    sky: ['#2E3358', '#7F86A8'],
    water: ['#4E7390', '#1F3C5C'],
    land: '#47785F',
    extra:
      cloudsAt('#8F97B8', 0.95) +
      path('M560 190L500 330H556L516 460L640 290H580L630 190Z', '#FFE36B') +
      rain(100, 'storm'),
  },
  snow: {
    sky: ['#8FB9E0', '#F2F8FF'],
    water: ['#A5D3E8', '#4B86AE'],
    land: '#E8F1FA',
    extra:
      cloudsAt('#ffffff', 0.95) +
      scatter(80, 'flakes', (x, d, s) => circle(x, d * 1500, 3 + s * 5, '#fff', 'opacity=".9"')),
  },
};

/** The fishing pond: the angler stands on the pier at the left, the line falls in at about 620, 900. */
function pond({ sky: air, water, land: shore, extra }: Weather): string {
  const deep = fade(water[0], water[1], 640, H);
  const leaf = darker(shore, 0.14);
  return [
    sky(air[0], air[1], 680),
    extra.includes('opacity=".6"') ? '' : extra,
    peaks(
      [
        { x: 240, y: 430, half: 230 },
        { x: 620, y: 470, half: 250 },
        { x: 900, y: 420, half: 230 },
      ],
      700,
      lighter(shore, 0.45),
    ),
    land(
      [
        [0, 600],
        [260, 560],
        [540, 612],
        [800, 566],
        [W, 596],
      ],
      lighter(shore, 0.22),
    ),
    scatter(18, 'pf', (x, d, s) => fir(x, 630 + d * 14, 0.7 + s * 0.5, leaf)),
    land(
      [
        [0, 650],
        [300, 636],
        [600, 652],
        [W, 638],
      ],
      shore,
    ),
    deep.defs,
    rect(0, 676, W, H - 676, 0, deep.fill),
    rect(0, 676, W, 9, 0, lighter(water[0], 0.5)),
    scatter(34, 'waves', (x, d, s) =>
      line(
        `M${n(x - 30)} ${n(716 + d * 860)}q15 -8 30 0t30 0`,
        lighter(water[0], 0.35),
        3 + s * 3,
        `opacity="${n(0.7 - d * 0.4)}"`,
      ),
    ),
    scatter(7, 'pads', (x, d, s) =>
      group(
        `translate(${n(x)} ${n(1240 + d * 300)}) scale(${n(1 + s * 0.9)})`,
        path('M0 0L44 -6A46 17 0 1 1 38 9Z', leaf),
        s > 0.6 ? flower(-6, 6, 1.5, '#FFB0C8', '#FFD75E', leaf) : '',
      ),
    ),
    // The pier.
    [40, 190, 330].map(x => rect(x, 930, 24, 190, 5, '#6B4630')).join(''),
    path('M-10 900H380L400 960H-10Z', '#B57D4E'),
    rect(-10, 956, 410, 18, 4, '#8A5A38'),
    [60, 140, 220, 300].map(x => line(`M${x} 902L${x + 8} 956`, '#8A5A38', 4)).join(''),
    scatter(
      9,
      'reeds',
      (x, d, s) =>
        group(
          `translate(${n(x)} ${n(760 + d * 60)}) scale(${n(1 + s * 0.5)})`,
          line('M0 0V-74M16 0V-52M-14 0V-46', leaf, 5),
          rect(-6, -104, 12, 34, 6, '#7A4E2C'),
        ),
      800,
      1010,
    ),
    extra.includes('opacity=".6"') ? extra : '',
  ].join('');
}

/** The travelling party's camp: wide, to be walked along. Figures sit around the fire at 750, 1000. */
function camp(): string {
  const width = 1500;
  const tent = (x: number, y: number, size: number, fill: string) =>
    group(
      `translate(${x} ${y}) scale(${size})`,
      path('M-130 0L0 -176L130 0Z', fill),
      path('M0 -176L130 0H54Z', darker(fill, 0.18)),
      path('M-46 0L0 -110L46 0Z', '#3B2A4A'),
      path('M-46 0L0 -110L-6 0Z', lighter(fill, 0.3)),
      line('M0 -176V-208', '#7A4E2C', 6),
      path('M3 -208L44 -194L3 -180Z', '#FFC93B'),
    );
  const wagon = group(
    'translate(1190 900) scale(1.25)',
    path('M-120 -60Q-116 -190 0 -190Q116 -190 120 -60Z', '#FFF0D2'),
    path('M30 -188Q116 -176 120 -60H60Q60 -140 30 -188Z', '#E8CFA0'),
    rect(-132, -66, 264, 46, 8, '#B5623A'),
    rect(-132, -66, 264, 10, 5, '#D98B5B'),
    [-76, 76]
      .map(
        x =>
          circle(x, -6, 36, '#7A4E2C') +
          circle(x, -6, 25, '#C98B4E') +
          circle(x, -6, 8, '#5A3A22') +
          [0, 45, 90, 135]
            .map(a => group(`translate(${x} -6) rotate(${a})`, rect(-3, -28, 6, 56, 2, '#7A4E2C')))
            .join(''),
      )
      .join(''),
  );
  const wide = (draw: string) => draw;
  return [
    `<g transform="scale(1.5 1)">${sky('#232B66', '#E5908A', 800)}</g>`,
    group('translate(0 370)', stars(50, 'camp', 200)),
    group('translate(620 370)', stars(40, 'camp2', 200)),
    moon(690, 470, 46),
    group(
      'scale(1.5 1)',
      peaks(
        [
          { x: 140, y: 480, half: 200 },
          { x: 420, y: 540, half: 190 },
          { x: 720, y: 470, half: 220 },
          { x: 950, y: 530, half: 170 },
        ],
        800,
        '#7A5F9C',
      ),
    ),
    scatter(40, 'ct', (x, d, s) => fir(x, 760 + d * 22, 1 + s * 0.8, '#4B4F85'), 0, width),
    group(
      'scale(1.5 1)',
      land(
        [
          [0, 770],
          [250, 752],
          [500, 764],
          [750, 750],
          [W, 770],
        ],
        '#5E8F76',
        { bottom: '#2F4F5C', rim: '#8FB88A' },
      ),
    ),
    glow(400, 1010, 420, '#FFB04A', 0.3),
    ellipse(400, 1020, 330, 92, '#8FA674', 'opacity=".6"'),
    tent(130, 850, 1.1, '#E4694D'),
    tent(880, 870, 1.25, '#4E8FCB'),
    tent(560, 820, 0.85, '#F2B13E'),
    wide(wagon),
    group(
      'translate(400 1020)',
      [-1, 1]
        .map(s =>
          group(
            `rotate(${s * 24})`,
            rect(-54, -9, 108, 18, 9, '#7A4E2C'),
            circle(-52, 0, 8, '#C98B4E'),
            circle(52, 0, 8, '#C98B4E'),
          ),
        )
        .join(''),
      glow(0, -6, 44, '#FF7A2E', 0.9, 0.3),
      [-60, -30, 0, 30, 60].map((x, i) => ellipse(x, 22 + (i % 2) * 4, 18, 10, '#8D8798')).join(''),
    ),
    [
      [215, 1040, 0],
      [585, 1040, 0],
      [1010, 1110, 4],
    ]
      .map(([x, y, a]) =>
        group(
          `translate(${x} ${y}) rotate(${a})`,
          rect(-80, -16, 160, 34, 17, '#8A5A38'),
          ellipse(-78, 1, 12, 17, '#C98B4E'),
          ellipse(78, 1, 12, 17, '#B57D4E'),
        ),
      )
      .join(''),
    scatter(60, 'cg', (x, d, s) => tuft(x, 1130 + d * 460, 1 + s, '#3A6659'), 0, width),
    scatter(16, 'cb', (x, d, s) => bush(x, 1260 + d * 340, 1.4 + s, '#355F57'), 0, width),
  ].join('');
}

/** The guild's yard: hall, board, shop and gate, with room for signs on each. */
function guildHome(): string {
  const timber = (x: number, y: number, w: number, h: number, roof: string, wall = '#F7E3B5') =>
    [
      rect(x, y - h, w, h, 4, wall),
      rect(x + w * 0.62, y - h, w * 0.38, h, 0, darker(wall, 0.08)),
      [0, 0.33, 0.66, 1].map(s => rect(x + s * (w - 14), y - h, 14, h, 2, '#8A5A38')).join(''),
      rect(x, y - h * 0.52, w, 12, 0, '#8A5A38'),
      path(`M${x - 34} ${y - h + 8}L${x + 30} ${y - h - 110}H${x + w - 30}L${x + w + 34} ${y - h + 8}Z`, roof),
      path(
        `M${x + w * 0.6} ${y - h - 110}H${x + w - 30}L${x + w + 34} ${y - h + 8}H${x + w * 0.7}Z`,
        darker(roof, 0.14),
      ),
      [0, 1, 2]
        .map(i =>
          line(
            `M${x - 22 + i * 18} ${y - h - 14 - i * 32}H${x + w + 22 - i * 18}`,
            darker(roof, 0.2),
            4,
            'opacity=".5"',
          ),
        )
        .join(''),
    ].join('');
  const door = (x: number, y: number, s = 1) =>
    group(
      `translate(${x} ${y}) scale(${s})`,
      path('M-44 0V-84a44 44 0 0 1 88 0V0Z', '#7A4E2C'),
      path('M-36 0V-82a36 36 0 0 1 72 0V0Z', '#A06B3D'),
      line('M0 -116V0', '#7A4E2C', 4),
      circle(14, -46, 5, '#FFD75E'),
    );
  const pane = (x: number, y: number) =>
    rect(x - 26, y - 30, 52, 60, 8, '#8A5A38') +
    rect(x - 19, y - 23, 38, 46, 4, '#FFE99A') +
    line(`M${x} ${y - 23}V${y + 23}M${x - 19} ${y}H${x + 19}`, '#8A5A38', 4);
  return [
    sky('#55B5E3', '#E9F6DC', 700),
    cloud(80, 160, 2.2),
    cloud(660, 110, 1.9),
    sun(540, 210, 60),
    peaks(
      [
        { x: 180, y: 420, half: 210, snow: true },
        { x: 860, y: 440, half: 220, snow: true },
      ],
      720,
      '#A9D6D6',
    ),
    scatter(20, 'gf', (x, d, s) => fir(x, 690 + d * 16, 0.9 + s * 0.6, '#5FAE82')),
    land(
      [
        [0, 690],
        [300, 672],
        [700, 676],
        [W, 692],
      ],
      '#8ED163',
      { bottom: '#4E9E4C', rim: '#BDE88A' },
    ),
    timber(300, 790, 400, 250, '#D9583F'),
    path('M376 430L500 330L624 430Z', '#B5452F') + circle(500, 396, 26, '#FFC93B') + path(star(500, 396, 16), '#fff'),
    door(500, 790, 1.3),
    pane(372, 700),
    pane(628, 700),
    timber(-40, 980, 300, 170, '#4E8FCB'),
    door(60, 980),
    pane(176, 900),
    timber(770, 990, 280, 170, '#6BAA55'),
    path('M776 838H1044L1060 900H760Z', '#FFF6D8') +
      [0, 2, 4].map(i => path(`M${776 + i * 45} 838h45l${2 - i} 62h-48Z`, '#E4553D')).join(''),
    rect(796, 926, 230, 20, 5, '#A06B3D') +
      [820, 870, 920, 970].map((x, i) => circle(x, 916, 15, ['#E4553D', '#F2B13E', '#6CCB6A', '#A667E0'][i]!)).join(''),
    path('M420 800Q400 1000 300 1200T180 1624H820Q760 1300 660 1100T580 800Z', '#EBD394'),
    scatter(26, 'gp', (x, d, s) => ellipse(x, 850 + d * 740, 16 + s * 16, 8 + s * 5, '#D9BC78'), 410, 690),
    group(
      'translate(500 1110)',
      ellipse(0, 26, 150, 44, '#9FA8B8'),
      ellipse(0, 10, 150, 44, '#C9D1DC'),
      ellipse(0, 8, 122, 33, '#6FD0E8'),
      rect(-12, -90, 24, 100, 8, '#B9C3D0'),
      ellipse(0, -92, 46, 14, '#D5DCE6'),
      path(
        'M-6 -96Q-50 -130 -60 -40M6 -96Q50 -130 60 -40',
        'none',
        'stroke="#BDEFFA" stroke-width="8" stroke-linecap="round"',
      ),
    ),
    scatter(30, 'gt', (x, d, s) => (x > 250 && x < 760 ? '' : tuft(x, 1060 + d * 520, 1 + s, '#3E8B45'))),
    scatter(18, 'gb', (x, d, s, p) =>
      x > 230 && x < 790 ? '' : flower(x, 1060 + d * 520, 1.4 + s, p > 0.5 ? '#FF9DB4' : '#ffffff'),
    ),
    [
      [150, 1300],
      [860, 1320],
    ]
      .map(([x, y]) => tree(x!, y!, 2.2, '#4BA36B'))
      .join(''),
  ].join('');
}

/** Where heroes and cards are called: a circle of light under the stars. */
function summoning(air: [string, string], floor: string, light: string): string {
  const ring = (rx: number, width: number, dash = '') =>
    `<ellipse cx="500" cy="1080" rx="${rx}" ry="${rx * 0.3}" fill="none" stroke="${light}" stroke-width="${width}"${dash && ` stroke-dasharray="${dash}"`}/>`;
  return [
    sky(air[0], air[1], 1000),
    stars(110, air[0], 820),
    glow(500, 780, 520, light, 0.4),
    [130, 870]
      .map(
        x =>
          rect(x - 50, 330, 100, 700, 10, darker(floor, 0.1)) +
          rect(x - 66, 310, 132, 40, 10, lighter(floor, 0.16)) +
          rect(x - 50, 330, 24, 700, 8, lighter(floor, 0.1)) +
          glow(x, 280, 90, light, 0.7) +
          path(`M${x} 216L${x + 30} 272L${x} 316L${x - 30} 272Z`, light) +
          path(`M${x} 216L${x + 30} 272L${x} 316Z`, '#fff', 'opacity=".4"'),
      )
      .join(''),
    land(
      [
        [0, 960],
        [300, 930],
        [700, 930],
        [W, 960],
      ],
      floor,
      { bottom: darker(floor, 0.4), rim: lighter(floor, 0.25) },
    ),
    ellipse(500, 1080, 400, 120, lighter(floor, 0.12)),
    ring(380, 9),
    ring(330, 4, '26 16'),
    ring(210, 6),
    Array.from({ length: 8 }, (_, i) => {
      const a = (i * Math.PI) / 4;
      return group(
        `translate(${n(500 + 272 * Math.cos(a))} ${n(1080 + 82 * Math.sin(a))}) scale(1 .5)`,
        path(star(0, 0, 26), light),
      );
    }).join(''),
    glow(500, 1080, 240, light, 0.5),
  ].join('');
}

export const rooms: Record<string, () => Picture> = {
  ...Object.fromEntries(
    Object.entries(weathers).map(([name, weather]) => [`pond_${name}`, () => place(pond(weather))]),
  ),
  // A band of the drawing: the window looks at the fire through a frame.
  camp: () => ({
    ...place('', 1500, 800),
    backdrop: { width: 1500, height: H, body: camp(), x: 0, y: -390, scale: 1 },
  }),
  guild: () => place(guildHome()),
  summon: () => place(summoning(['#1B2059', '#7A5BB5'], '#5A4B94', '#FFE58A')),
};
