import { assets, build, type HostVoice, host, Label, type Node, whole } from '../../engine';
import { entry, type GalleryPage } from '../page';

const EDGE = { color: '#5A2E12', width: 3 };

interface Action {
  text: string;
  run: () => unknown;
}

/** Buttons with a line below that tells how the last one ended. */
function panel(actions: readonly Action[]): Node {
  const node = build(
    <column gap={16}>
      <grid columns={4} gap={12}>
        {actions.map(({ text, run }) => (
          <button
            w={156}
            h={70}
            click={async () => {
              const label = node.find('answer')!.get(Label)!;
              label.text = '…';
              const answer = await Promise.resolve()
                .then(run)
                .catch(error => `${error}`);
              if (label.valid) label.text = JSON.stringify(answer ?? 'ok');
            }}
          >
            <sprite src="ui/button_blue" margins={whole} />
            <label text={text} size={24} y={4} w={140} h={50} outline={EDGE} />
          </button>
        ))}
      </grid>
      <label name="answer" text={host().platform} size={20} color="#8D562C" w={650} />
    </column>,
  );
  return node;
}

let music: HostVoice | undefined;

async function sound(path: string, voice: HostVoice, loop = false): Promise<void> {
  const url = await assets.findSound(`Sound/${path}`);
  if (url) await voice.play(url, loop);
}

/** A text that outlives the page. */
function countVisits(): string {
  const { storage } = host();
  const count = `${Number(storage.get('gallery-visits') ?? 0) + 1}`;
  storage.set('gallery-visits', count);
  return count;
}

export default {
  title: 'Sound and hosts',
  bundles: ['Sound'],
  entries: [
    entry('sounds', () => {
      const effects = assets.bundle('Sound')?.paths('sounds', 'Effect') ?? [];
      return panel([
        { text: '音乐', run: () => sound('Music/bgm_default_1', (music ??= host().audio.createVoice()), true) },
        { text: '暂停', run: () => music?.pause() },
        { text: '继续', run: () => music?.resume() },
        { text: '停止', run: () => music?.stop() },
        ...effects.map(path => ({
          text: path.slice(path.lastIndexOf('/') + 1),
          run: () => sound(path, host().audio.createVoice()),
        })),
      ]);
    }),
    entry('every host: add ?host=wechat, alipay, native or editor to the address', () =>
      panel([
        { text: '设备', run: () => host().device() },
        { text: '网络', run: () => host().isOnline() },
        { text: '安全区', run: () => host().safeArea() },
        { text: '启动', run: () => host().launchOptions() },
        { text: '对话框', run: () => host().showModal({ title: '提示', content: '继续冒险？' }) },
        { text: '复制', run: () => host().copyText('星野冒险') },
        { text: '存储', run: countVisits },
        { text: '随机', run: () => [...host().randomBytes(6)] },
        { text: 'HTTP', run: async () => (await host().http(location.href)).status },
        { text: '重启', run: () => host().restart() },
      ]),
    ),
    entry('chat platforms only', () => {
      const mini = host().miniGame;
      if (!mini) return <label text="?host=wechat" size={24} color="#8D562C" />;
      return panel([
        { text: '登录', run: () => mini.login() },
        { text: '分享', run: () => mini.share({ title: '星野冒险', imageUrl: '' }) },
        { text: '视频', run: () => mini.showRewardedVideo('simulator') },
        { text: '支付', run: () => mini.pay({ trade_no: '1', customId: '1', buyQuantity: 6 }) },
        { text: '订阅', run: () => mini.consents?.subscribeMessages(['notify']) },
        { text: '授权', run: () => mini.consents?.ask('scope.WxFriendInteraction') },
        { text: '资料', run: () => mini.consents?.userInfo() },
        { text: '震动', run: () => mini.vibrate() },
        { text: '分包', run: () => mini.loadSubPackage('Sound') },
        { text: '文件', run: () => mini.files.list(mini.files.userPath) },
        {
          text: '更新',
          run: () => new Promise(found => mini.checkUpdate({ found, ready: () => {}, failed: () => {} })),
        },
      ]);
    }),
  ],
} satisfies GalleryPage;
