import { type ComponentType, type ReactNode, Suspense, useEffect, useState } from 'react';
import { Boundary, dlgTray, drawerTray, overlayFaults, useData } from '../../../framework/rx';
import { bindModal, ModalCtrl } from '../../../ui/panels/modal';

/** Shows the modal requested by `modal.show`; mounted once over the whole app. */
export function ModalHost(): ReactNode {
  const [ctrl] = useState(() => new ModalCtrl());
  useEffect(() => {
    ctrl.trays = [dlgTray, drawerTray];
    bindModal(ctrl);
  }, [ctrl]);
  useData(ctrl);
  const { shown } = ctrl;
  const { visible, props = {}, run } = ctrl.data;
  if (!shown) return null;
  const given = shown.props ? Object.fromEntries(shown.props.map((name) => [name, props[name]])) : props;
  const Comp = shown.Comp as ComponentType<Record<string, unknown>>;
  return (
    <Boundary
      key={run}
      onFault={(error) => {
        ctrl.close();
        overlayFaults.tell(error);
      }}
    >
      <Suspense fallback={null}>
        <Comp {...given} visible={visible} {...{ [shown.hide ?? 'onClose']: () => ctrl.leave(run) }} />
      </Suspense>
    </Boundary>
  );
}
