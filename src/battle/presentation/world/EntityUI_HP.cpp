/*
 * Keeps the bars over actors in step with their state. SetHPUI and OnDead only note the actor in a
 * buffer; CustomUpdate_Hp works the buffers off, so several changes of one actor between two steps
 * need not each touch its bar. RefreshHPUI then finds or spawns the bar, while elites and bosses
 * go to BattleCache instead. UIDict leads from an actor to its bar, and its entries are checked at
 * each lookup, not removed when a bar ends.
 */
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/world/EntityUI.h"
#include "battle/presentation/world/HPUI.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "services/store/SettingData.h"

namespace Tarnwick::UI {

namespace {

using EMonsterType = MonsterActorTable::EMonsterType;

constexpr std::string_view MonsterAddress = "NormalMonsterHPUI";
constexpr std::string_view PlayerAddress = "PlayerHPUI";
constexpr std::int32_t PreloadedMonsterBars = 100;

// EOE for the player.
EMonsterType TypeOf(const Actor& actor)
{
    // The cast is unchecked: it relies on every actor outside the player's team being a
    // MonsterActor.
    return actor.IsPlayerTeam() ? EMonsterType::EOE : static_cast<const MonsterActor&>(actor).MonsterType();
}

bool IsNormalClass(EMonsterType type)
{
    return type == EMonsterType::Normal || type == EMonsterType::Gold || type == EMonsterType::Exp;
}

// Empty for an actor that has no template.
std::string_view AddressFor(const Actor& actor)
{
    if (actor.IsPlayerTeam())
        return PlayerAddress;
    // Chests share the monsters' template, although the switch for normal bars doesn't cover them.
    return IsNormalClass(TypeOf(actor)) || TypeOf(actor) == EMonsterType::Chest ? MonsterAddress : std::string_view();
}

}

void EntityUI::SetHPUI(Actor& actor)
{
    const EMonsterType type = TypeOf(actor);
    // The player's bar depends on its own switch alone. A monster is dropped by the switch for its
    // class or by the constants' list of ignored types.
    const bool isIgnored = actor.IsPlayerTeam()
                               ? !m_isActivePlayerHPUI
                               : (IsNormalClass(type) && !m_isActiveNormalHPUI) ||
                                     GameLogicHandler::Logic().InGameConstants().IsIgnoreHPUIMonsterType(type);
    if (!isIgnored)
        m_hpUIField.SetBuffer.Add(actor);
}

void EntityUI::ShowHPUI(Actor& actor, bool isShow)
{
    if (HPUI* bar = FindHPUI(actor); bar != nullptr && bar->IsUsing())
        bar->SetVisible(isShow);
}

void EntityUI::OnDead(Actor& actor)
{
    if (TypeOf(actor) != EMonsterType::Product)
        m_hpUIField.DeadBuffer.Add(actor);
}

HPUI* EntityUI::FindHPUI(const Actor& actor) const
{
    const auto found = m_hpUIField.UIDict.find(&actor);
    // The key is a bare address and may outlive its actor, so an entry counts only while its owner
    // reference holds. The key itself is never dereferenced.
    return found != m_hpUIField.UIDict.end() && found->second.owner ? found->second.bar.Get() : nullptr;
}

void EntityUI::Init_Hp()
{
    m_hpUIField.DeadBuffer.Clear();
    InitSetting();
    ElementList<HPUI>::Preload(MonsterAddress, PreloadedMonsterBars, Root(ERenderOrder::HP));
    ElementList<HPUI>::Preload(PlayerAddress, 1, Root(ERenderOrder::HP));
}

// Switching off one kind releases all: the others come back with their next change.
void EntityUI::InitSetting()
{
    m_isActivePlayerHPUI = GameLogicHandler::SettingData().IsActivePlayerHPUI;
    m_isActiveNormalHPUI = GameLogicHandler::SettingData().IsActiveNormalHPUI;
    if (!m_isActivePlayerHPUI || !m_isActiveNormalHPUI)
        CleanUp_Hp();
}

void EntityUI::CustomUpdate_Hp(float dt)
{
    // The order matters. Bars step first, then changes are read, and deaths come last: if a
    // monster loses its last 20 HP and dies between two steps, its bar reads the empty fill before
    // ScheduleRelease freezes it.
    m_hpUIField.Bars.Step(dt);
    m_hpUIField.SetBuffer.Flush([this](Actor& actor) { RefreshHPUI(actor); });
    m_hpUIField.DeadBuffer.Flush([this](const Actor& actor) {
        if (HPUI* bar = FindHPUI(actor))
            bar->ScheduleRelease();
    });
}

void EntityUI::CleanUp_Hp()
{
    m_hpUIField.Bars.ReleaseAll();
    m_hpUIField.UIDict.clear();
    // Refreshes still waiting are dropped too, or the next pass would spawn bars again at once.
    m_hpUIField.SetBuffer.Clear();
}

void EntityUI::RefreshHPUI(Actor& actor)
{
    if (actor.IsDelete())
        return;
    if (TypeOf(actor) == EMonsterType::Elite || TypeOf(actor) == EMonsterType::Boss)
        return BattleCache::SetBossHPUI(actor);
    HPUI* bar = FindHPUI(actor);
    if (bar == nullptr)
        bar = TryGetHPUI(actor);
    // A new bar is set as well: Set applies the tests for animation and distance, which
    // TrySetOwner doesn't, and may end the bar at once.
    if (bar != nullptr && bar->IsUsing())
        bar->Set(actor);
}

HPUI* EntityUI::TryGetHPUI(Actor& actor)
{
    const std::string_view address = AddressFor(actor);
    HPUI* bar = address.empty() ? nullptr : m_hpUIField.Bars.Spawn(address, RootFor(actor, ERenderOrder::HP));
    if (bar == nullptr) {
        engine::Log::Information(engine::Format("{0}의 HP UI를 생성하지 못했습니다.", actor.Object().Name()));
        return nullptr;
    }
    // The bar is already in the list by now, so one that refuses a dead or deleted actor has to be
    // given back here.
    if (!bar->TrySetOwner(actor)) {
        m_hpUIField.Bars.Release(*bar);
        return nullptr;
    }
    // Assigning replaces an entry left over from an earlier bar of this actor or from another
    // actor at the same address.
    m_hpUIField.UIDict[&actor] = {actor, bar};
    return bar;
}

}
