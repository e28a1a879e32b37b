#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"

#include <string_view>

namespace engine {
class ClipPlayer;
class OpacityGroup;
}

namespace Tarnwick {
class ImageListHolder;
}

namespace Tarnwick::UI {

// A monster's head in the kill counter: one of its row, or a pooled one that flies off for a kill and then returns to
// the pool by itself.
class MonsterIcon : public engine::Component
{
public:
    static constexpr std::string_view GoldSprite = "icon_ingame_indicator_pot_gold";

    void SetVisible(bool isVisible);
    void SetSprite(std::string_view name);
    void OnDead();

private:
    ENGINE_DESCRIBES_PRIVATE(MonsterIcon);

    void OnUpdate() override;

    engine::Ref<ImageListHolder> m_imageHolder;
    engine::Ref<engine::ClipPlayer> m_animation;
    engine::Ref<engine::OpacityGroup> m_canvasGroup;
    bool m_onDeadAni = false;
};
ENGINE_RECORD(MonsterIcon);

}
