/*
 * Takes the boss bar through its entrance, its updates and its removal, with m_riseState as the
 * gate. AssignBossHP registers an actor in m_bosses and starts an entrance if none has run; until
 * EndRise sets the state to End, SetBossHP just remembers the actor in m_reservedBoss. After that
 * SetBossHP turns HP, shield and groggy into a BossHPUI::HPDesc and records what it showed, so
 * that the next call can work out the change. OnDead hands the bar to a living boss, or
 * CleanUpBossHP returns the state to None for the next entrance.
 */
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/presentation/hud/MainUI.h"
#include "battle/presentation/hud/widgets/BossHPUI.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "kit/core/SimpleTweener.h"
#include "resources/ISpriteHandler.h"
#include "resources/ResourceHandler.h"

namespace Tarnwick::UI {

namespace {

using EMonsterType = MonsterActorTable::EMonsterType;

constexpr float LevelPunch = 1.35f;
constexpr float LevelPunchTime = 0.25f; // seconds, and as many to settle

bool IsBossChallenge()
{
    return run_state::HasDirector() && run_state::Director().Data().type == DungeonTable::DungeonType::BossChallenge;
}

// In whole numbers, so that no rounding gives a full boss a sliver of one more line.
BossHPUI::HPDesc DivideIntoLines(std::int32_t hp, std::int32_t maxHP, std::int32_t lines)
{
    BossHPUI::HPDesc desc{.TotalLineCount = lines};
    // Leaves LineCount and LineIndex at 0 without HP, and keeps a zero maxHP out of the division.
    if (hp <= 0 || maxHP <= 0)
        return desc;
    // With 250 of 1000 HP in 10 lines, 2500 / 1000 gives 2 whole lines and a rest of 500:
    // LineIndex 3, half filled. At 1000 HP the rest is 0, so the tenth line is itself the present
    // one and counts as full.
    const auto [whole, rest] = std::div(std::int64_t{hp} * lines, std::int64_t{maxHP});
    desc.LineCount = static_cast<std::int32_t>(whole);
    desc.LineIndex = desc.LineCount + (rest > 0 ? 1 : 0);
    desc.LineRemainder = rest > 0 ? static_cast<float>(rest) / static_cast<float>(maxHP) : 1;
    return desc;
}

}

MainUI::BossHPUIData& MainUI::BossBar()
{
    return IsBossChallenge() ? m_challengeBossBar : m_normalBossBar;
}

void MainUI::CleanUpBossHP()
{
    // EndRise must not fire on a bar that has been reset. The punch is completed instead, which
    // brings the label back to its normal scale.
    m_riseEnd.Kill();
    m_levelPunch.Complete();
    for (const BossHPUIData* bar : {&m_normalBossBar, &m_challengeBossBar}) {
        bar->HPUI->CompleteAppearAnimation();
        bar->HPUI->Object().SetActive(false);
    }
    m_bosses.clear();
    m_riseState = ERiseState::None;
    m_currentBoss = m_reservedBoss = nullptr;
    m_lastBossLevel.reset();
    m_displayBossLevel = 0;
    ShowBossHp(false);
}

void MainUI::ShowBossHp(bool show)
{
    BossBar().HPUI->Object().SetActive(show);
    SetActiveExpUI(!show);
    SetActivePassiveSlot(!show);
}

void MainUI::UpdateBossHP(float dt)
{
    // During the entrance the appear animation moves the sliders, and stepping them here would
    // interfere.
    if (m_riseState != ERiseState::End)
        return;
    BossBar().HPUI->CustomUpdate(dt);
    SetActiveExpUI(false);
}

void MainUI::PlayRiseBossHP(Actor& actor, float duration)
{
    const auto* monster = dynamic_cast<const MonsterActor*>(&actor);
    if (m_riseState != ERiseState::None || monster == nullptr)
        return;
    m_riseState = ERiseState::Rising;
    ShowBossHp(true);
    ShowBossKind(monster->MonsterType());

    const BossHPUIData& bar = BossBar();
    bar.HPUI->InitSliders();
    bar.HPUI->SetActiveShieldSlider(false);
    bar.HPGaugeLineText->Object().SetActive(true);
    bar.HPGaugeLineText->SetText({});
    bar.HPUI->PlayAppearAnimation(duration, actor.Status().GetValue(EActorStatusType::LineCount) > 1);
    m_riseEnd = engine::Sequence().Wait(duration).OnComplete([this] { EndRise(); }).OwnedBy(this).Start();
}

void MainUI::ShowBossKind(EMonsterType type)
{
    const BossHPUIData& bar = BossBar();
    const auto show = [&bar](std::string_view icon, engine::Vector2 iconSize, engine::Vector2 scale) {
        GameLogicHandler::Resource().Sprite().AdjustSprite2Image(AtlasTarget::InGameHUD, icon,
                                                                 bar.IconMonsterType.Get());
        bar.IconMonsterType->GetRect().SetSize(iconSize);
        bar.HPUI->GetTransform().SetLocalScale({scale.x, scale.y, 1});
    };
    if (type == EMonsterType::Elite)
        show("icon_ingame_monster_elite", m_eliteIconSize, m_eliteBarScale);
    else if (type != EMonsterType::Boss)
        bar.HPUI->GetTransform().SetLocalScale({});
    else if (IsBossChallenge())
        show("icon_ingame_monster_bosschallenge", m_bossChallengeIconSize, m_bossBarScale);
    else
        show("icon_ingame_monster_boss", m_bossIconSize, m_bossBarScale);
}

void MainUI::EndRise()
{
    BossBar().HPUI->CompleteAppearAnimation();
    // The state must be End before SetBossHP is called, or it would reserve the actor again.
    m_riseState = ERiseState::End;
    if (Actor* reserved = std::exchange(m_reservedBoss, nullptr).Get())
        SetBossHP(*reserved);
}

void MainUI::AssignBossHP(Actor& actor)
{
    const ActorStatus& status = actor.Status();
    // A known actor has its entry overwritten rather than doubled, which also puts PrevHP and
    // PrevShield back to their defaults. LineCount is at least 1, or a living boss would divide
    // into no lines.
    auto entry = std::ranges::find(m_bosses, engine::Ref<Actor>(actor), &BossHPInfo::actor);
    if (entry == m_bosses.end())
        entry = m_bosses.emplace(entry);
    *entry = {.actor = actor,
              .LineCount = std::max(1, status.GetValue(EActorStatusType::LineCount)),
              .MaxHP = status.MaxHP(),
              .MaxShield = status.GetValue(EActorStatusType::MaxShield),
              .MaxGroggy = status.GetValue(EActorStatusType::Endurability)};
    // It may have no entrance, or have made it while the bar was another's.
    PlayRiseBossHP(actor, 0);
    if (!m_currentBoss)
        SetBossHP(actor);
}

void MainUI::SetBossHP(Actor& actor)
{
    // The latest request during the entrance wins.
    if (m_riseState != ERiseState::End) {
        m_reservedBoss = actor;
        return;
    }
    const auto info = std::ranges::find(m_bosses, engine::Ref<Actor>(actor), &BossHPInfo::actor);
    if (info == m_bosses.end())
        return;
    const ActorStatus& status = actor.Status();
    const bool isCurrent = m_currentBoss.Get() == &actor;
    // Another boss takes over the bar once its HP or shield differs from what was last recorded
    // for it; an untouched one doesn't push the current boss aside.
    if (m_currentBoss && !isCurrent && status.HP() == info->PrevHP && status.Shield() == info->PrevShield)
        return;

    BossHPUI::HPDesc desc = DivideIntoLines(status.HP(), info->MaxHP, info->LineCount);
    desc.ShieldUnit = info->MaxShield;
    desc.GroggyUnit = info->MaxGroggy;
    desc.Shield = status.Shield();
    desc.Groggy = actor.IsInitialized() ? actor.CurrentEndurability() : static_cast<float>(info->MaxGroggy);
    desc.HPDelta = status.HP() - info->PrevHP;
    // From 350 to 250 of 1000 HP in 10 lines: 3 - 2 = 1 line lost. From 350 to 310 it is 3 - 3 =
    // 0.
    desc.HPLineDelta = DivideIntoLines(info->PrevHP, info->MaxHP, info->LineCount).LineCount - desc.LineCount;
    // When the bar changes hands, the sliders still hold the former boss's values, and a trail
    // from those would mean nothing.
    desc.Immediately = !isCurrent;
    // Has to come before ShowBossLevel, which overwrites m_lastBossLevel.
    desc.IsLevelChange = m_lastBossLevel != status.Level();

    const BossHPUIData& bar = BossBar();
    bar.HPUI->SetHP(desc);
    if (IsBossChallenge())
        ShowBossLevel(status.Level());
    else
        ShowBossLines(desc.LineIndex);
    bar.GroggyGaugeBackground->SetActive(info->MaxGroggy >= 1);
    bar.NoramlGaugeBackground->SetActive(info->MaxGroggy < 1);

    m_currentBoss = actor;
    info->PrevHP = status.HP();
    info->PrevShield = status.Shield();
    // Last, because the cleanup empties m_bosses and info no longer points to an entry.
    if (FirstLivingBoss() == nullptr)
        CleanUpBossHP();
}

void MainUI::ShowBossLines(std::int32_t lineIndex)
{
    engine::Label& label = *BossBar().HPGaugeLineText;
    label.SetText(engine::Format("x{0}", lineIndex));
    label.Object().SetActive(lineIndex > 0);
}

void MainUI::ShowBossLevel(std::int32_t statusLevel)
{
    const std::optional<std::int32_t> former = std::exchange(m_lastBossLevel, statusLevel);
    engine::Label& label = *BossBar().HPGaugeLineText;
    label.Object().SetActive(true);
    if (former == statusLevel)
        return;
    SetBossLevelUI(statusLevel, true);
    // An empty former level means the first display: the text is set but doesn't punch.
    if (!former)
        return;
    engine::Transform& transform = label.GetTransform();
    m_levelPunch.Kill();
    transform.SetLocalScale(engine::Vector3::One());
    m_levelPunch = engine::Tweens::Punch(transform, engine::Vector3::One() * LevelPunch, LevelPunchTime, 10, 1)
                       .Then(engine::Tweens::Scale(transform, 1, LevelPunchTime).Ease(SimpleTweener::Elastic::InOut))
                       .Start();
}

// The label counts level changes instead of printing the status level: levels 5, 6, 9 show as
// LV.1, LV.2, LV.3.
void MainUI::SetBossLevelUI(std::int32_t, bool upDisplayLevel)
{
    if (upDisplayLevel)
        ++m_displayBossLevel;
    BossBar().HPGaugeLineText->SetText(engine::Format("LV.{0}", m_displayBossLevel));
}

void MainUI::OnDead(Actor& actor)
{
    if (!actor.IsBossHPMonsterType())
        return;
    std::erase_if(m_bosses, [&actor](const BossHPInfo& info) { return info.actor.Get() == &actor; });
    Actor* next = FirstLivingBoss();
    if (next == nullptr) {
        CleanUpBossHP();
    } else if (m_currentBoss.Get() == &actor || m_reservedBoss.Get() == &actor) {
        // With no current boss SetBossHP skips its test for unchanged HP, so the next boss appears
        // even if it was never hit, and without a trail.
        m_currentBoss = nullptr;
        SetBossHP(*next);
    }
}

Actor* MainUI::FirstLivingBoss() const
{
    // An actor may be gone while its entry remains, so the reference is tested first. Entries are
    // appended, so the living boss that was registered earliest is found.
    const auto living = std::ranges::find_if(m_bosses, [](const BossHPInfo& info) {
        return info.actor && !info.actor->IsDead() && !info.actor->IsDelete();
    });
    return living != m_bosses.end() ? living->actor.Get() : nullptr;
}

}
