#pragma once

namespace engine {

class Canvas;

}

// Fits the screens of the game, which are made for 9:16, into the window: taller ones keep their width, wider ones
// their height. A null canvas is left out.
namespace Tarnwick::RatioConvert {

void AdjustNormalRatio(engine::Canvas* canvas);
// For the backgrounds of the title and of the login anew.
void AdjustLoadingRatio(engine::Canvas* canvas);

}
