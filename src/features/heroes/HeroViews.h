/*
 * Offers the one call that registers the heroes' views.
 */
#pragma once

namespace Tarnwick::UI {

void RegisterHeroViews();

}
