#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "screens/core/ERedDotType.h"

namespace Tarnwick::UI {

// The mark on a button that says that something waits behind it, in one of four looks.
class RedDotUI : public engine::Component
{
public:
    void SetRedDot(ERedDotType type);

private:
    ENGINE_DESCRIBES_PRIVATE(RedDotUI);

    engine::Ref<engine::SceneObject> m_goRedDot;
    engine::Ref<engine::SceneObject> m_goEquipRecommend;
    engine::Ref<engine::SceneObject> m_goUpgrade1;
    engine::Ref<engine::SceneObject> m_goUpgrade2;
};
ENGINE_RECORD(RedDotUI);

}
