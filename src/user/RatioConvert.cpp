/*
 * Measures the screen on each call and sets which side of it the canvas matches.
 */
#include "user/RatioConvert.h"

#include "engine/render/Screen.h"
#include "engine/ui/Canvas.h"

namespace Tarnwick {

void RatioConvert::AdjustNormalRatio(engine::Canvas* canvas)
{
    if (canvas == nullptr)
        return;
    const engine::Vector2 screen = engine::Screen::Size();
    // 1080 by 2340 gives 2.17, above 1.78, so width; 1536 by 2048 gives 1.33, so height.
    const bool isSlender = static_cast<double>(screen.y) / screen.x >= 16.0 / 9.0;
    canvas->SetMatch(isSlender ? engine::ECanvasMatch::Width : engine::ECanvasMatch::Height);
}

void RatioConvert::AdjustLoadingRatio(engine::Canvas* canvas)
{
    AdjustNormalRatio(canvas);
}

}
