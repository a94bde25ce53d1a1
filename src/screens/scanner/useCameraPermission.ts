import { requestCameraPermission } from '@/core/listeners/permissions';
import { useAppDispatch, useAppSelector } from '@/core/store';

export function useCameraPermission() {
  const dispatch = useAppDispatch();
  return {
    hasCameraPermission: useAppSelector(({ app }) => app.permissions.camera),
    requestCameraPermission: () => dispatch(requestCameraPermission(true)),
  };
}
