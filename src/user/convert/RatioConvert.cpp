/*
 * Chooses by the shape of the screen whether a canvas is matched to its width or its height.
 */
#include "user/convert/RatioConvert.h"

#include "engine/render/Screen.h"
#include "engine/ui/Canvas.h"

namespace Tarnwick::RatioConvert {

void AdjustNormalRatio(engine::Canvas* canvas)
{
    if (canvas == nullptr)
        return;
    const engine::Vector2 screen = engine::Screen::Size();
    // 1080 by 2400 gives 2.22, above 1.78, so the width is matched; exactly 9:16 counts as tall.
    const bool isTall = static_cast<double>(screen.y) / screen.x >= 16.0 / 9.0;
    canvas->SetMatch(isTall ? engine::ECanvasMatch::Width : engine::ECanvasMatch::Height);
}

void AdjustLoadingRatio(engine::Canvas* canvas)
{
    AdjustNormalRatio(canvas);
}

}
