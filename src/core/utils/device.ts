import { AppInfo } from '#/core/appInfo';
import { os } from '#/platform/os';
import { isNotchedPhone, measureDevice } from '#/resource/deviceMeasures';

/** Android models that draw curved wheels wrongly. */
const MODELS_WITHOUT_CURVED_WHEELS = ['KYY22'];

/** Whether this is an iPhone whose screen has a notch. */
export function isIphoneX(): boolean {
  return isNotchedPhone(measureDevice());
}

export function hasSupportWheelPickerCurved(): boolean {
  return os.branch === 'ios' || !MODELS_WITHOUT_CURVED_WHEELS.includes(AppInfo.deviceModel.toUpperCase());
}
