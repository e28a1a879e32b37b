#pragma once

#include "screens/core/fitters/SafeAreaFitter.h"

namespace Tarnwick::UI {

// Limits a panel to a size on screens of 9:16 and taller ones.
class LetterBox : public SafeAreaFitter
{
private:
    ENGINE_DESCRIBES_PRIVATE(LetterBox);

    void Fit(engine::LayoutRect& rect, const engine::Rect& safeArea) override;

    engine::Vector2 m_fixedRect; // the largest size
};
ENGINE_RECORD(LetterBox);

}
