import { EConfirmType } from '../../core/Enums';
import { petSample } from '../samples';

export default petSample(EConfirmType.cancel_and_confirm, '是否保存本次洗练结果，替换当前被动？', 'confirm');
