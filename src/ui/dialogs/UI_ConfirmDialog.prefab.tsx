import { prefab } from '../../engine';
import { confirmDialog } from './confirmDialog';

export default prefab(() => confirmDialog('UI_ConfirmDialog'));
