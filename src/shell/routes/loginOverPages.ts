import { modal } from '../../core/modalNode';
import type { RouteRecord } from '../../ui/navigation/Navigator';
import { routes } from './routesNode';
import { whenRootIdle } from './stacks';
import { topRoute } from './topPage';

const isLoginPage = ({ component }: RouteRecord) =>
  ['MobileNumberFormPage', 'ConfirmationNumberFormPage'].includes(component.getName());

/** Opens the login above the user's pages, which stay mounted. An open popup is hidden meanwhile. */
export function openLoginOverPages(): void {
  whenRootIdle(() => {
    const top = topRoute();
    if (!top || isLoginPage(top)) return; // another request has failed after the login was opened
    modal.hideForLogin();
    routes.showLoginPage();
  });
}

/** Closes all login pages. */
export function closeLoginOverPages(): void {
  whenRootIdle(() => {
    const pages = routes.state.rootNavigator?.getCurrentRoutes() ?? [];
    routes.rootBackAll(pages.findLastIndex(page => !isLoginPage(page)));
  });
}
