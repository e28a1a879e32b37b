#pragma once

#include "engine/scene/Component.h"

namespace Tarnwick {

// For a scene that is started by its name: leads to the title scene, so that every run goes through the start-up.
class EnterPointByEditor : public engine::Component
{
private:
    void OnCreated() override;
};
ENGINE_RECORD(EnterPointByEditor);

}
