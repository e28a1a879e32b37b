/*
 * Declares the one call that registers the box views' components.
 */
#pragma once

namespace Tarnwick::UI {

void RegisterBoxViews();

}
