/*
 * Declares the registration of the account feature's scene components.
 */
#pragma once

namespace Tarnwick::UI {

void RegisterAccountViews();

}
