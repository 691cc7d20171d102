import { modal } from '../../core/modalNode';
import type { RouteRecord } from '../../ui/navigation/Navigator';
import { routes } from './routesNode';
import { whenRootRests } from './stacks';
import { topRoute } from './topPage';

const isOfLogin = ({ component }: RouteRecord) =>
  ['MobileNumberFormPage', 'ConfirmationNumberFormPage'].includes(component.getName());

/** The pages of whoever has to log in again wait below, and a popup aside. */
export function openLoginOverPages(): void {
  whenRootRests(() => {
    const top = topRoute();
    if (!top || isOfLogin(top)) return; // something refused late asks for the login that is there
    modal.stepAside();
    routes.showLoginPage();
  });
}

/** Takes the login away, whichever of its pages the user has reached or gone back to. */
export function closeLoginOverPages(): void {
  whenRootRests(() => {
    const pages = routes.state.rootNavigator?.getCurrentRoutes() ?? [];
    routes.rootBackAll(pages.findLastIndex(page => !isOfLogin(page)));
  });
}
