#pragma once

#include "engine/ui/Graphic.h"

namespace engine {

// Shows what materials lift in the main camera's view once more, over all of the UI that is drawn before it.
class WorldFront : public Graphic
{
public:
    float PreferredSize(EAxis) override { return 0; }
    void Draw(DrawList& list, float alpha) override;
};
ENGINE_RECORD(WorldFront);

}
