#pragma once

#include "engine/assets/AssetField.h"
#include "engine/scene/Component.h"
#include "engine/world/Mesh.h"

#include <vector>

namespace engine {

class Renderer;

}

namespace CorvexSDK {

// The plainer form of a figure that comes in crowds, and moves by bones. Where the player's settings ask for it, the
// body has another mesh, and the details have none.
class SimplerFigure : public engine::Component
{
private:
    ENGINE_DESCRIBES_PRIVATE(SimplerFigure);

    void OnEnabled() override;

    engine::Ref<engine::Renderer> m_body;
    std::vector<engine::Ref<engine::Renderer>> m_details;
    engine::AssetField<engine::Mesh, &engine::Mesh::Load> m_mesh;
};
ENGINE_RECORD(SimplerFigure);

}
