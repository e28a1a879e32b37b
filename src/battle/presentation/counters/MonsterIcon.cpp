/*
 * Sets an icon's sprite and opacity, and plays its death clip on demand. OnDead starts the clip
 * and raises a flag; OnUpdate waits for the clip to stop and then gives the icon back to the pool.
 * Icons without the flag are left alone, which keeps the counter's row in place.
 */
#include "battle/presentation/counters/MonsterIcon.h"

#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/pools/IObjectPool.h"
#include "battle/presentation/counters/ImageListHolder.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/ui/OpacityGroup.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(MonsterIcon, "Tarnwick.UI.MonsterIcon")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_imageHolder, m_animation, m_canvasGroup);
}

void MonsterIcon::SetVisible(bool isVisible)
{
    m_canvasGroup->SetAlpha(isVisible ? 1 : 0);
}

void MonsterIcon::SetSprite(std::string_view name)
{
    m_imageHolder->Set(name);
}

void MonsterIcon::OnDead()
{
    using enum DungeonTable::DungeonType;
    const DungeonTable::DungeonType type = GameLogicHandler::Logic().LevelDesign().Data().type;
    m_onDeadAni = true;
    SetVisible(true);
    SetSprite(type == GoldRush || type == CandyDrop ? GoldSprite : "icon_hud_kill");
    m_animation->Play();
}

void MonsterIcon::OnUpdate()
{
    if (!m_onDeadAni || m_animation->IsPlaying())
        return;
    // Cleared before the return, so that a reused icon is not given back again before its next
    // OnDead.
    m_onDeadAni = false;
    GameLogicHandler::ObjectPool().Despawn(*this);
}

}
