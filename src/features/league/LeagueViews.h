/*
 * Offers the one call that registers the league's views.
 */
#pragma once

namespace Tarnwick::UI {

void RegisterLeagueViews();

}
