#pragma once

namespace engine {

class Canvas;

}

namespace Tarnwick {

// Fits screens to the shape of the device: as wide as in the reference on slender ones, as high on all others.
class RatioConvert
{
public:
    // Null is left alone.
    static void AdjustNormalRatio(engine::Canvas* canvas);
    // For the title and the background of the re-login.
    static void AdjustLoadingRatio(engine::Canvas* canvas);
};

}
