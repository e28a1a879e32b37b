/*
 * Keeps a target, m_killCount, and a displayed number, m_showCount, which CustomUpdate moves
 * toward it one at a time. The setters move the target, while the Init methods and ChangeMaxCount
 * go through Reset, which makes both equal so that nothing is left to count. The dungeon type
 * decides whether the number counts up or down, so it has to be set before the steps run. Counting
 * down to zero kills replaces the number and icons with the clear mark.
 */
#include "battle/presentation/counters/KillCountUI.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/pools/IObjectPool.h"
#include "battle/presentation/counters/MonsterIcon.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/text/Format.h"
#include "engine/ui/Label.h"
#include "engine/ui/OpacityGroup.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(KillCountUI, "Tarnwick.UI.KillCountUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_mainIcons, m_mainIconAnimation, m_deadIconPanel, m_countText, m_clearMark);
}

namespace {

constexpr std::uint8_t StepsPerCount = 4;
constexpr float DropSeconds = 0.1f;
constexpr float DropDepth = 8; // canvas units
constexpr float PopSeconds = 0.15f;
constexpr float PopGrowth = 0.5f;

struct TopType
{
    KillCountUI::EIconType type;
    std::int32_t count;
};

// Looks for bosses, then elites, then normal monsters, using the enum's value as the index, so the
// order of the first three enumerators must match the span. Counts of 12, 2 and 0 give Elite with
// 2. A type beyond the span's end counts as none.
TopType FindTopType(KillCountUI::Remaining remaining, KillCountUI::EIconType whenNoneRemain)
{
    using enum KillCountUI::EIconType;
    for (const KillCountUI::EIconType type : {Boss, Elite, Normal}) {
        const auto index = static_cast<std::size_t>(type);
        if (index < remaining.size() && remaining[index] > 0)
            return {type, remaining[index]};
    }
    return {whenNoneRemain, 0};
}

}

void KillCountUI::InitGoldRushCount()
{
    InitMode(DungeonType::GoldRush, EIconType::Gold);
}

void KillCountUI::InitDefenseCount()
{
    InitMode(DungeonType::Defence, EIconType::Normal);
}

void KillCountUI::InitCandyDropCount()
{
    InitMode(DungeonType::CandyDrop, EIconType::Candy);
}

void KillCountUI::InitBossChallengeCount()
{
    InitMode(DungeonType::BossChallenge, EIconType::Boss);
    // Changes the text alone: target and displayed number both stay 0, so CustomUpdate has nothing
    // to count.
    ShowNumber(1);
}

void KillCountUI::SetKillCount(Remaining remaining)
{
    m_dungeonType = DungeonType::MainStage;
    // With nothing left the current type is kept, so no reset follows and the number runs down to
    // 0 and the clear mark.
    const TopType top = FindTopType(remaining, m_currentIconType);
    m_killCount = top.count;
    // When the last boss falls and 2 elites remain, the icons change and the number jumps to 2 at
    // once.
    if (top.type != m_currentIconType)
        ChangeMaxCount(remaining, DungeonType::MainStage);

    if (auto* icon = GameLogicHandler::ObjectPool().Spawn<MonsterIcon>("MonsterIconUI", {}, {}, m_deadIconPanel.Get()))
        icon->OnDead();
    // The row is still full at this count, so it plays its clip; below it, Count hides an icon
    // instead.
    if (m_killCount >= std::ssize(m_mainIcons))
        m_mainIconAnimation->Play();
}

void KillCountUI::ChangeMaxCount(Remaining remaining, DungeonType dungeonType)
{
    const TopType top = FindTopType(remaining, m_currentIconType);
    m_currentIconType = top.type;
    Reset(top.count, top.count, dungeonType);
}

void KillCountUI::SetDefenceCount(std::int32_t count)
{
    // Compares with the target, not with the number shown: on the way from 7 down to 5, a new
    // count of 6 shows at once. Animate(0) puts the text back at rest, as a timer of 0 gets no
    // further steps.
    if (count > m_killCount) {
        m_showCount = count;
        ShowNumber(count);
        m_positionLerpTimer = 0;
        Animate(0);
    }
    m_killCount = count;
}

void KillCountUI::CustomUpdate(float dt)
{
    if (dt <= 0)
        return;
    const std::int32_t direction =
        m_dungeonType == DungeonType::GoldRush || m_dungeonType == DungeonType::CandyDrop ? 1 : -1;
    const bool isBehind = direction > 0 ? m_showCount < m_killCount : m_showCount > m_killCount;
    // Steps are counted only while the number is behind, so falling by 3 takes 12 of them.
    if (isBehind && ++m_countingFrame >= StepsPerCount) {
        m_countingFrame = 0;
        Count(direction);
    }
    if (m_positionLerpTimer > 0 || m_scaleLerpTimer > 0)
        Animate(dt);
}

std::string_view KillCountUI::GetIconName(EIconType iconType, DungeonType dungeonType)
{
    switch (iconType) {
    case EIconType::Elite:
        return "icon_ingame_monster_elite";
    case EIconType::Boss:
        return dungeonType == DungeonType::BossChallenge ? "icon_ingame_monster_bosschallenge"
                                                         : "icon_ingame_monster_boss";
    case EIconType::Gold:
        return MonsterIcon::GoldSprite;
    default:
        return "icon_ingame_hud_kills";
    }
}

void KillCountUI::InitMode(DungeonType dungeonType, EIconType iconType)
{
    m_dungeonType = dungeonType;
    m_currentIconType = iconType;
    Reset(0, 1, dungeonType);
}

void KillCountUI::Reset(std::int32_t count, std::int32_t visibleIcons, DungeonType dungeonType)
{
    for (std::int32_t index = 0; const engine::Ref<MonsterIcon>& icon : m_mainIcons) {
        icon->SetSprite(GetIconName(m_currentIconType, dungeonType));
        icon->SetVisible(index++ < visibleIcons);
    }
    m_killCount = m_showCount = count;
    ShowNumber(count);
    m_clearMark->SetAlpha(0);
}

void KillCountUI::Count(std::int32_t direction)
{
    m_showCount += direction;
    // Defence counts the living, where 0 clears nothing and is shown as a number.
    const bool countsRemainingKills = direction < 0 && m_dungeonType != DungeonType::Defence;
    if (countsRemainingKills && m_showCount == 0)
        return ShowCleared();
    ShowNumber(m_showCount);
    m_positionLerpTimer = DropSeconds;
    // With 5 icons, going from 5 to 4 hides index 4, the last one.
    if (countsRemainingKills && m_showCount < std::ssize(m_mainIcons))
        m_mainIcons[static_cast<std::size_t>(m_showCount)]->SetVisible(false);
}

void KillCountUI::ShowNumber(std::int32_t number)
{
    m_countText->SetText(engine::Format("x {0}", number));
}

void KillCountUI::ShowCleared()
{
    for (const engine::Ref<MonsterIcon>& icon : m_mainIcons)
        icon->SetVisible(false);
    m_countText->SetText({});
    m_clearMark->SetAlpha(1);
    m_scaleLerpTimer = PopSeconds;
}

void KillCountUI::Animate(float dt)
{
    m_positionLerpTimer = std::max(m_positionLerpTimer - dt, 0.0f);
    // The text sinks from 0 toward -8 and snaps back to 0 at the end; with 0.05 seconds left it is
    // at -4.
    const float y = m_positionLerpTimer > 0 ? DropDepth * (m_positionLerpTimer / DropSeconds) - DropDepth : 0;
    engine::LayoutRect& text = m_countText->GetRect();
    text.SetAnchoredPosition({text.AnchoredPosition().x, y});

    m_scaleLerpTimer = std::max(m_scaleLerpTimer - dt, 0.0f);
    // The clear mark starts at 1.5 times its size and shrinks to 1; halfway it is at 1.25.
    m_clearMark->GetTransform().SetLocalScale(engine::Vector3::One() * (1 + PopGrowth * m_scaleLerpTimer / PopSeconds));
}

}
