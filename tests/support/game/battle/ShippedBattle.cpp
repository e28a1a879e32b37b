#include "support/game/battle/ShippedBattle.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/combat/chains/ChainDispatcher.h"
#include "battle/combat/shots/ActorImpactProjectile.h"
#include "battle/combat/shots/HomingProjectile.h"
#include "battle/combat/shots/HowitzerProjectile.h"
#include "battle/combat/shots/NormalProjectile.h"
#include "battle/combat/shots/PhysicsProjectile.h"
#include "battle/combat/telegraphs/IndicatorShapes.h"
#include "battle/combat/zones/AntiProjectileAreaEffect.h"
#include "battle/combat/zones/MovingAreaEffect.h"
#include "battle/combat/zones/PassiveAreaEffect.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/offers/ModuleHandler.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/pick/ModuleRequestUIModel.h"
#include "engine/scene/Transform.h"

#include <bit>

namespace {

constexpr double LongestBattle = 600;       // seconds
constexpr std::int32_t LongestFlight = 600; // steps
constexpr std::int32_t StepsAfterReport = 120;

struct Kind
{
    std::string_view name;
    std::type_index type;
};

const Kind BattleObjects[] = {{"Straight shot", typeid(NormalProjectile)},
                              {"Homing shot", typeid(HomingProjectile)},
                              {"Lobbed shot", typeid(HowitzerProjectile)},
                              {"Thrown actor", typeid(ActorImpactProjectile)},
                              {"Falling shot", typeid(PhysicsProjectile)},
                              {"Pulling zone", typeid(PullingAreaEffect)},
                              {"Pushing zone", typeid(PushingAreaEffect)},
                              {"Passive zone", typeid(PassiveAreaEffect)},
                              {"Zone against shots", typeid(AntiProjectileAreaEffect)},
                              {"Chain", typeid(ChainDispatcher)},
                              {"Round telegraph", typeid(Indicator_Circle)},
                              {"Box telegraph", typeid(Indicator_Box)},
                              {"Ring telegraph", typeid(Indicator_Tube)}};

void Mix(std::uint64_t& hash, std::uint64_t value)
{
    hash = (hash ^ value) * 0x100000001B3;
}

void Mix(std::uint64_t& hash, const Actor& actor)
{
    const engine::Vector3 place = actor.GetTransform().Position();
    for (const float coordinate : {place.x, place.y, place.z})
        Mix(hash, std::bit_cast<std::uint32_t>(coordinate));
    Mix(hash, static_cast<std::uint64_t>(actor.Status().HP()));
}

}

ShippedBattle::ShippedBattle()
{
    stage.BecomeShipped();
    pickedSlot.reset();
}

ShippedBattle::Outcome ShippedBattle::Play(const Match& match)
{
    master.reports.clear();
    Begin(match);
    for (double elapsed = 0; master.reports.empty(); elapsed += frameSeconds) {
        if (elapsed > LongestBattle)
            throw engine::Error("The battle does not end");
        PlayStep();
    }
    Step(StepsAfterReport);
    if (master.reports.size() > 1)
        throw engine::Error("The battle has ended twice");
    const Outcome outcome{master.reports.front(), m_hash, Logic().Cache().Level(),
                          static_cast<double>(master.reports.front().playTimeTick) / 1e7};
    Leave();
    return outcome;
}

void ShippedBattle::Begin(const Match& match)
{
    Launch();
    const DungeonTable* row = DungeonTable::Find(match.stageID);
    if (row == nullptr)
        throw engine::Error("There is no stage " + std::to_string(match.stageID));
    Tarnwick::PureItemEquipData weapon;
    weapon.ItemEquipID = match.weaponID;
    weapon.Grade = weapon.Level = 1;
    desc.dungeonType = row->type;
    desc.dungeonLv = {row->groupLevel, row->stepLevel};
    desc.playerID = match.heroID;
    desc.equipItems = {weapon};
    desc.randomSeed = match.seed;
    desc.playTutorialWave = match.isTutorial;
    m_usesPad = match.usesPad;
    m_dice.SetSeed(match.seed);
    m_padSteps = m_stepsAloft = 0;
    m_hash = 0;
    Start();
}

void ShippedBattle::PlayStep()
{
    if (PlayerActor* player = Logic().FindPlayer()) {
        player->PlayerAI().SetAuto(true);
        if (m_usesPad)
            UsePad();
        m_stepsAloft = player->GetTransform().Position().y > 0.5f && !Logic().IsPause() ? m_stepsAloft + 1 : 0;
        if (m_stepsAloft > LongestFlight)
            throw engine::Error("The hero hangs in the air");
    }
    RunFrame(frameSeconds);
    Pick();
    DeclineRevival();
    HashStep();
    NoteKinds();
}

// It is pushed for about a tenth of the time.
void ShippedBattle::UsePad()
{
    if (--m_padSteps > 0)
        return;
    m_padSteps = m_dice.Next(20, 80);
    if (m_dice.Next(0, 10) != 0) {
        Player().PlayerAI().OnMoveStop();
        return;
    }
    const float angle = m_dice.Next(-3.14f, 3.14f);
    Player().PlayerAI().OnMove({std::cos(angle), std::sin(angle)}, 1);
}

void ShippedBattle::Pick()
{
    const StandInView& screen = View(Tarnwick::UIManager::EUIType::ModuleRequestUI);
    const auto offer = screen.ModelAs<Tarnwick::UI::ModuleRequestUIModel>();
    if (offer == nullptr || std::exchange(m_answeredOpenings, screen.openings) == screen.openings)
        return;
    std::vector<std::int32_t> selectable;
    for (std::int32_t slot = 0; const auto& module : offer->RequestModuleListInfo.RequestModuleInfos) {
        if (module.userData->isSelectable)
            selectable.push_back(slot);
        ++slot;
    }
    const std::int32_t slot = selectable.at(m_dice.Next(0, static_cast<std::int32_t>(selectable.size())));
    Logic().ModuleHandler().OrderCommand_TryUpRequestModule(slot, 0, [] {}).Forget();
}

void ShippedBattle::DeclineRevival()
{
    if (!std::exchange(Hud().isReviveOpen, false))
        return;
    Logic().Cache().InvalidateResurrect();
    Logic().Pause(false);
    Director().Pause(false);
    Logic().TryResurrection();
}

void ShippedBattle::HashStep()
{
    GameLogicManager& logic = Logic();
    for (const PlayerActor* player : logic.ActivePlayerList)
        Mix(m_hash, *player);
    for (const MonsterActor* monster : logic.ActiveMonsterList)
        Mix(m_hash, *monster);
    for (const std::size_t count : {logic.ProjectileList.size(), logic.AreaEffectList.size(),
                                    logic.FieldDropItemList.size(), logic.ChainDispatcherList.size()})
        Mix(m_hash, count);
    Mix(m_hash, std::bit_cast<std::uint64_t>(CorvexSDK::Well512(logic.Randomizer()).NextDouble()));
}

void ShippedBattle::NoteKinds()
{
    const GameLogicManager& logic = Logic();
    for (const MonsterActor* monster : logic.ActiveMonsterList)
        m_metMonsters.insert(monster->Data().ID);
    const auto note = [this](const auto& objects) {
        for (const auto* object : objects)
            m_metClasses.insert(typeid(*object));
    };
    note(logic.ProjectileList);
    note(logic.AreaEffectList);
    note(logic.IndicatorList);
    note(logic.ChainDispatcherList);
}

std::vector<std::int32_t> ShippedBattle::StageIDs()
{
    Launch();
    std::vector<std::int32_t> ids;
    for (const DungeonTable* row : DungeonTable::FindAll())
        ids.push_back(row->ID);
    return ids;
}

std::vector<std::string> ShippedBattle::KindsNeverMet() const
{
    std::vector<std::string> kinds;
    for (const MonsterActorTable* row : MonsterActorTable::FindAll()) {
        if (!m_metMonsters.contains(row->ID))
            kinds.push_back("Monster " + std::to_string(row->ID));
    }
    for (const auto& [name, type] : BattleObjects) {
        if (!m_metClasses.contains(type))
            kinds.emplace_back(name);
    }
    return kinds;
}
