import { prefab } from '../../engine';
import { confirmDialog } from './confirmDialog';

/** The same dialog above the login page. */
export default prefab(() => confirmDialog('UI_ConfirmDialog_Login'));
