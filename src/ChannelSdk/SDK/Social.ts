import { host } from '../../engine';
import type { Requests } from './Requests';
import { type Callbacks, finish, ServiceCode, ServiceError, type ServiceResult } from './ServiceResult';

interface Permission {
  scope: string;
  /** Asks a player who refused before. */
  question: string;
  code: number;
  refusal: string;
}

const friends: Permission = {
  scope: 'scope.WxFriendInteraction',
  question: '申请使用你的微信朋友信息',
  code: ServiceCode.friendsRefused,
  refusal: 'authorize WxFriendInteraction:fail auth deny',
};

const gameClub: Permission = {
  scope: 'scope.gameClubData',
  question: '申请使用你的游戏圈加入、发表、点赞数据',
  code: ServiceCode.gameClubRefused,
  refusal: 'authorize gameClubData:fail auth deny',
};

/** What the game may learn about the player's friends and community, if the player allows it. */
export class Social {
  constructor(private readonly requests: Requests) {}

  /** Without callbacks a refusal is thrown. */
  authorizeWxFriendInteraction(callbacks?: Callbacks): Promise<void> {
    return authorize(friends, callbacks);
  }

  authorizeWxGameClubData(callbacks?: Callbacks): Promise<void> {
    return authorize(gameClub, callbacks);
  }

  /** What the player did in the game's community. The platform encrypts it for the service. */
  getGameClubData({ dataTypeList = [] }: { dataTypeList?: unknown[] }, callbacks?: Callbacks): Promise<void> {
    return finish(callbacks, async () => {
      await authorize(gameClub);
      const data = await host().miniGame?.gameClubData?.(dataTypeList);
      if (!data) throw new ServiceError(ServiceCode.unknown, 'The platform has no game club');
      const body = { iv: data.iv, encrypted_data: data.encryptedData };
      return this.requests.doRequest('POST', '/v1/operationapi/game_club', body);
    });
  }
}

async function authorize(permission: Permission, callbacks?: Callbacks): Promise<void> {
  const work = async (): Promise<ServiceResult> => {
    try {
      await ask(permission);
    } catch (error) {
      throw new ServiceError(permission.code, (error as Error).message || permission.refusal);
    }
    return { code: ServiceCode.ok, msg: '', data: {} };
  };
  if (callbacks?.complete) await finish(callbacks, work);
  else await work();
}

/** Ends when the permission is there; throws when it is not. */
async function ask({ scope, question, refusal }: Permission): Promise<void> {
  const { miniGame } = host();
  const consents = miniGame?.consents;
  if (!consents) throw new Error(refusal);
  const granted = (await consents.permissions())[scope];
  if (granted) return;
  if (granted === undefined) {
    await consents.ask(scope);
    return;
  }
  const modal = { title: question, content: '', confirmText: '允许', cancelText: '拒绝' };
  if (!(await host().showModal(modal))) {
    miniGame.toast('您已拒绝授权!');
    throw new Error(refusal);
  }
  const allowed = (await consents.openSettings())[scope];
  miniGame.toast(allowed ? '授权成功!' : '授权失败!');
  if (!allowed) throw new Error(refusal);
}
