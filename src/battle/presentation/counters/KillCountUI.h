#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "gamedesign/tables/DungeonTable.h"

#include <span>
#include <vector>

namespace engine {
class ClipPlayer;
class Label;
class LayoutRect;
class OpacityGroup;
}

namespace Tarnwick::UI {

class MonsterIcon;

// The HUD's monster count: what is left to kill in the wave's step, or in the special modes how many live or have been
// killed. The number shown follows its target by one in every fourth step.
class KillCountUI : public engine::Component
{
public:
    using DungeonType = DungeonTable::DungeonType;
    // Kills that remain, of normal, elite and boss monsters.
    using Remaining = std::span<const std::int16_t>;

    enum class EIconType
    {
        Normal,
        Elite,
        Boss,
        Chest,
        Product,
        Gold,
        Candy,
        EOE,
    };

    void InitGoldRushCount();
    void InitDefenseCount();
    void InitCandyDropCount();
    void InitBossChallengeCount();

    // Both count the strongest type of which any remain. The first is for a kill, the second shows the number at once.
    void SetKillCount(Remaining remaining);
    void ChangeMaxCount(Remaining remaining, DungeonType dungeonType);
    // A higher number shows at once.
    void SetDefenceCount(std::int32_t count);
    void SetGoldRushCount(std::int32_t count) { m_killCount = count; }
    void SetCandyDropCount(std::int32_t count) { m_killCount = count; }

    // A step of length 0 does not count.
    void CustomUpdate(float dt);

    static std::string_view GetIconName(EIconType iconType, DungeonType dungeonType);

private:
    ENGINE_DESCRIBES_PRIVATE(KillCountUI);

    void InitMode(DungeonType dungeonType, EIconType iconType);
    void Reset(std::int32_t count, std::int32_t visibleIcons, DungeonType dungeonType);
    void Count(std::int32_t direction);
    void ShowNumber(std::int32_t number);
    void ShowCleared();
    void Animate(float dt);

    std::vector<engine::Ref<MonsterIcon>> m_mainIcons; // the last ones vanish first
    engine::Ref<engine::ClipPlayer> m_mainIconAnimation;
    engine::Ref<engine::LayoutRect> m_deadIconPanel;
    engine::Ref<engine::Label> m_countText;
    engine::Ref<engine::OpacityGroup> m_clearMark;

    DungeonType m_dungeonType = DungeonType::MainStage;
    EIconType m_currentIconType = EIconType::EOE;
    std::int32_t m_killCount = 0; // the target
    std::int32_t m_showCount = 0;
    std::uint8_t m_countingFrame = 0; // steps since the number last moved
    float m_positionLerpTimer = 0;    // seconds left of the number's drop
    float m_scaleLerpTimer = 0;       // and of the clear mark's pop
};
ENGINE_RECORD(KillCountUI);

}
