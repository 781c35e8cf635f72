import { SdkHelper } from '../../ChannelSdk/SdkHelper';
import { game } from '../../engine';
import type { Sample } from '../../gallery/sample';
import { showSampleServers } from '../servers/sampleServers';
import { UI_Login } from './UI_Login';

export default {
  before() {
    // There is no account service here.
    SdkHelper.login = () => {};
  },
  async after(node) {
    const login = node.get(UI_Login)!;
    // It sets out by itself with its first frame; there is nobody to sign in.
    await game.wait(500);
    login.init();
    showSampleServers();
    login.show('servers');
    await game.wait(500);
  },
} satisfies Sample;
