import { logger } from '../../core/Logger';
import { Button, Component, type Node, type Prefab, register } from '../../engine';
import { answerPage, classPage, homePage } from './pages';
import { ServerDetailsLayer } from './ServerDetailsLayer';
import { ServerEnums } from './ServerEnums';
import { ServerListLayer } from './ServerListLayer';
import { ServerSubListLayer } from './ServerSubListLayer';
import { type AnswerLayout, ask, type ClassLayout, type HelpService, type MainLayout, type Player } from './service';

/** The last first page, so that the help center shows it at once when it is opened again. */
let helpServerLocalData: MainLayout | undefined;

const pages = { ServerListLayer, ServerSubListLayer, ServerDetailsLayer } as const;
type PageName = keyof typeof pages;

/** The publisher's answers to what players ask. It knows nothing of the game but the account service. */
export class HelpLayer extends Component {
  static {
    register(HelpLayer, 'HelpLayer');
  }

  readonly serverListLayer_V = homePage(true);
  readonly serverListLayer_H = homePage(false);
  readonly serverSubListLayer_V = classPage;
  readonly serverSubListLayer_H = classPage;
  readonly serverDetailsLayer_V = answerPage;
  readonly serverDetailsLayer_H = answerPage;

  isVertical = false;
  sdk: HelpService | undefined;
  layerData: MainLayout | undefined;
  userInfo: Player | undefined;
  /** The first page is being asked for. */
  loading = false;
  /** Counts the openings of class and answer pages: what comes late is not shown. */
  private latest = 0;

  /** Called before the window appears. */
  init({ isVertical, channelSDK }: { isVertical?: boolean; channelSDK?: HelpService }): void {
    this.isVertical = isVertical === true;
    this.sdk = channelSDK;
  }

  override onLoad(): void {
    this.layerData = helpServerLocalData;
    this.part('backButton').get(Button)!.clickEvents = [{ handler: () => this.node.destroy() }];
    this.part('reButton').get(Button)!.clickEvents = [{ handler: () => void this.loadData() }];
  }

  override start(): void {
    if (!this.isVertical) this.part('backButton').margins = { right: 132, bottom: 76 };
    this.openHome();
    void this.loadData();
  }

  private part(name: string): Node {
    return this.node.child(name) ?? this.node.find(name)!;
  }

  // Data

  async loadData(): Promise<void> {
    const { sdk } = this;
    if (!sdk) {
      logger.error('channelSDK 参数未传入');
      this.showData(false);
      return;
    }
    if (this.loading) return;
    this.loading = true;
    void this.loadPlayer(sdk);
    try {
      this.layerData = helpServerLocalData = await ask<MainLayout>(done => sdk.getHelpcenterMainLayout(done));
    } catch (reason) {
      logger.warn('The help center gives no first page', reason);
    } finally {
      this.loading = false;
    }
    if (!this.valid) return;
    this.showData(this.layerData !== undefined);
    this.fillHome();
  }

  private async loadPlayer(sdk: HelpService): Promise<void> {
    try {
      this.userInfo ??= await ask<Player>(done => sdk.getInfo(done));
      if (this.valid) this.fillHome();
    } catch (reason) {
      logger.warn('The help center does not know the player', reason);
    }
  }

  private showData(there: boolean): void {
    this.part('contentView').active = there;
    this.part('noDataView').active = !there;
  }

  // Pages

  /** Shows a page above the others, making it when it is first needed. */
  private open<K extends PageName>(name: K, layout: Prefab): InstanceType<(typeof pages)[K]> {
    const view = this.part('contentView');
    if (!view.child(name)) view.addChild(layout.create());
    this.goLayer(name);
    return view.child(name)!.get(pages[name] as never) as InstanceType<(typeof pages)[K]>;
  }

  private goLayer(name: string): void {
    for (const page of this.part('contentView').children) page.active = page.name === name;
  }

  private openHome(): void {
    this.latest++;
    this.open('ServerListLayer', this.isVertical ? this.serverListLayer_V : this.serverListLayer_H);
    this.fillHome();
  }

  private fillHome(): void {
    const home = this.part('contentView').child('ServerListLayer')?.get(ServerListLayer);
    home?.setLayerData(this.layerData, (kind, id) => {
      if (kind === ServerEnums.ServerListTypeHot) void this.loadServerDetailsLayer(id, 'ServerListLayer');
      else void this.loadServerSubListLayer(id);
    });
    if (this.userInfo) home?.setUserInfo(this.userInfo);
  }

  private async loadServerSubListLayer(id: number): Promise<void> {
    const page = this.open(
      'ServerSubListLayer',
      this.isVertical ? this.serverSubListLayer_V : this.serverSubListLayer_H,
    );
    const home = () => this.openHome();
    page.begin(home, home);
    const data = await this.fetch<ClassLayout>(done => this.sdk!.getHelpcenterQuestionLayout({ id }, done));
    if (data) page.setLayerData(data, id, question => void this.loadServerDetailsLayer(question, 'ServerSubListLayer'));
  }

  /** `from`: the page to which the answer leads back. */
  private async loadServerDetailsLayer(id: number, from: PageName): Promise<void> {
    const page = this.open(
      'ServerDetailsLayer',
      this.isVertical ? this.serverDetailsLayer_V : this.serverDetailsLayer_H,
    );
    const back = () => {
      this.latest++;
      this.goLayer(from);
    };
    page.begin(back, () => this.openHome());
    const data = await this.fetch<AnswerLayout>(done => this.sdk!.getHelpcenterInfoLayout({ id }, done));
    if (data) page.setLayerData(data, id, status => void this.sdk?.helpcenterResolution({ id, status }));
  }

  /** What a page needs. Without it, the player is back on the first page. */
  private async fetch<Data>(operation: Parameters<typeof ask>[0]): Promise<Data | undefined> {
    const request = ++this.latest;
    try {
      const data = await ask<Data>(operation);
      return this.valid && request === this.latest ? data : undefined;
    } catch (reason) {
      logger.warn('The help center has no answer', reason);
      if (this.valid && request === this.latest) this.openHome();
      return undefined;
    }
  }
}
