import { JOB_ID } from '../../src/core/Enums';
import { serverproto } from '../../src/net/schema';
import { pick } from '../game/chance';
import type { Game } from '../game/Game';
import { type Role, uidOf } from '../game/Role';
import { refuse } from '../game/requests';
import type { Session } from '../game/Sessions';
import { growth } from './growth';

const firstWords = '晨光 微风 星落 山雀 青石 麦浪 薄荷 松果 云朵 橘子 蒲公英 小溪 月牙 枫叶 雪球 萤火'.split(' ');
const lastWords = '旅人 剑士 游侠 学徒 骑士 猎手 歌者 见习生'.split(' ');

/** A name that nobody has in the zone. */
function freeName({ names, random }: Game, zone: number): string {
  for (let digits = 0; ; digits++) {
    const number = digits ? String(Math.floor(random() * 10 ** digits)).padStart(digits, '0') : '';
    const name = `${pick(random, firstWords)}${pick(random, lastWords)}${number}`;
    if (!names.get(`${zone}/${name}`)) return name;
  }
}

/** Makes the account's role in its zone and gives the role's id. */
export function createRole(game: Game, session: Session, jobId: number, invitationCode: string): string {
  const { openId, zone } = session;
  if (!JOB_ID[jobId]) refuse();
  const key = `${zone}/${openId}`;
  if (game.members.get(key)?.roleId) refuse(serverproto.ErrorCode.ERROR_ROLE_HAS_CREATE);
  const name = freeName(game, zone);
  const role: Role = { id: nextId(game, zone), openId, zone, name, createTime: game.clock.now(), parts: {} };
  growth(role).jobId = jobId;
  if (invitationCode) role.invitationCode = invitationCode.slice(0, 32);
  game.roles.set(role.id, role);
  game.names.set(`${zone}/${name}`, role.id);
  game.members.change(key, member => {
    member.roleId = role.id;
  });
  return role.id;
}

function nextId(game: Game, zone: number): string {
  const count = (game.numbers.get(`roles/${zone}`) ?? 0) + 1;
  game.numbers.set(`roles/${zone}`, count);
  return uidOf(zone, count);
}
