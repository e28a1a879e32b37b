/*
 * Declares the single call, without arguments or result, that registers the roulette views.
 */
#pragma once

namespace Tarnwick::UI {

void RegisterRouletteViews();

}
