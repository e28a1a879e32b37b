#pragma once

#include "engine/scene/Component.h"

#include <string_view>

namespace Tarnwick::UI {

// Writes the frame rate into its object's label, above every screen of lobby and battle. The developers' panel brings
// it and switches it.
class FrameRateOverlay : public engine::Component
{
public:
    static constexpr std::string_view HolderName = "FrameRateOverlay"; // of its template, and of the object above it

private:
    void OnUpdate() override;
};
ENGINE_RECORD(FrameRateOverlay);

}
