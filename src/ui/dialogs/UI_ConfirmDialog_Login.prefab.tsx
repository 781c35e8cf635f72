import { prefab } from '../../engine';
import { confirmDialog } from './confirmDialog';

/** The same dialog above the login page. It may have to tell that the tables with all texts cannot be loaded. */
const words = { title: '提示', cancel: '取消', confirm: '确定' };

export default prefab(() => confirmDialog('UI_ConfirmDialog_Login', words));
