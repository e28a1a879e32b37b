#include "support/game/battle/ShippedBattle.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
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
#include "battle/flow/clocks/ClockManager.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/map/MapController.h"
#include "battle/flow/offers/ModuleHandler.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/pick/ModuleRequestUIModel.h"
#include "engine/Log.h"
#include "engine/scene/Transform.h"
#include "engine/text/Format.h"
#include "gamedesign/actions/ArtEventData.h"
#include "gamedesign/actions/GameDesignEventData.h"
#include "gamedesign/battle/combat/FunctionData.h"
#include "gamedesign/battle/combat/PassiveData.h"

#include <algorithm>
#include <bit>

namespace {

constexpr double LongestBattle = 600;       // seconds
constexpr std::int32_t LongestFlight = 600; // steps
constexpr std::int32_t StepsAfterReport = 120;
constexpr double LongestOutsideWalls = 1; // second
constexpr double LongestPush = 4;         // seconds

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

struct Family
{
    std::string_view name;
    KindUsage::EFamily family;
    const engine::EnumerationType& kinds;
    std::set<std::string_view> withoutEffect = {}; // in any content
};

std::vector<Family> Families()
{
    using namespace CorvexSDK::Legacy::Action;
    using engine::EnumerationOf;
    using enum KindUsage::EFamily;
    return {{"Art event", Event, EnumerationOf<Art::ArtEventData::EArtEventType>()},
            {"Design event", Event, EnumerationOf<GameDesign::GameDesignEventData::EGameDesignEventType>()},
            {"Function", Function, EnumerationOf<FunctionData::EType>()},
            {"Passive module", Module, EnumerationOf<PassiveData::ESubType>(), {"SnowBall", "PassiveSkill"}},
            {"Condition", Condition, EnumerationOf<PassiveData::EConditionType>(), {"None", "CheckFunction"}}};
}

std::vector<Tarnwick::PureItemEquipData> EquipmentOf(const ShippedBattle::Match& match)
{
    std::vector<Tarnwick::PureItemEquipData> pieces;
    const auto wear = [&pieces](std::int32_t id, const ShippedBattle::Gear& gear) {
        Tarnwick::PureItemEquipData& piece = pieces.emplace_back();
        piece.ItemEquipID = id;
        piece.Grade = gear.grade;
        piece.Level = gear.level;
    };
    wear(match.weaponID, match.weapon);
    if (match.otherPieces) {
        for (const std::int32_t id : {1101, 1201, 1301, 1401, 1501})
            wear(id, *match.otherPieces);
    }
    return pieces;
}

// An evolution first, then the partner that a skill needs for one, then the highest level, of skills before others.
std::int32_t WorthOf(const ModuleTable& row, const BattleCache& cache)
{
    using enum ModuleTable::EModuleType;
    const auto isOwned = [&cache](std::int32_t moduleID) {
        const Tarnwick::UserOwnedModuleData* owned = nullptr;
        return cache.TryGetOwnedModuleData(moduleID, owned) && owned->moduleLevel > 0;
    };
    if (row.moduleType == Evolve)
        return 100;
    if (row.moduleType == Passive && row.level == 1 && std::ranges::any_of(row.evolveCombination, isOwned))
        return 50;
    return row.level * (row.moduleType == Active ? 3 : 2);
}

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
    m_usage = KindUsage::Used().Subscribe(
        [this](KindUsage::EFamily family, std::int32_t kind) { m_usedKinds.emplace(family, kind); });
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
    desc.dungeonType = row->type;
    desc.dungeonLv = {row->groupLevel, row->stepLevel};
    desc.playerID = match.heroID;
    desc.characterLevel = match.heroLevel;
    desc.equipItems = EquipmentOf(match);
    desc.randomSeed = match.seed;
    desc.playTutorialWave = match.isTutorial;
    desc.settingData.QualityType = match.quality;
    m_match = match;
    m_dice.SetSeed(match.seed);
    m_padSteps = m_stepsAloft = 0;
    m_troubles.clear();
    m_hash = 0;
    Start();
    m_autoPlay = Hud().stepEnds.Subscribe([this] { // in each step, so that it is the same at any frame rate
        if (PlayerActor* player = Logic().FindPlayer())
            player->PlayerAI().SetAuto(true);
    });
}

void ShippedBattle::PlayStep()
{
    if (PlayerActor* player = Logic().FindPlayer()) {
        if (m_match.usesPad)
            UsePad();
        m_stepsAloft = player->GetTransform().Position().y > 0.5f && !Logic().IsPause() ? m_stepsAloft + 1 : 0;
        if (m_stepsAloft > LongestFlight)
            throw engine::Error("The hero hangs in the air");
    }
    RunFrame(frameSeconds);
    Pick();
    AnswerRevival();
    HashStep();
    WatchActors();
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
    std::int32_t best = 0;
    for (std::int32_t slot = 0; const auto& module : offer->RequestModuleListInfo.RequestModuleInfos) {
        if (module.userData->isSelectable) {
            const std::int32_t worth = m_match.picksWithAim ? WorthOf(*module.moduleTable, Logic().Cache()) : 0;
            if (worth > best) {
                best = worth;
                selectable.clear();
            }
            if (worth == best)
                selectable.push_back(slot);
        }
        ++slot;
    }
    const std::int32_t slot = selectable.at(m_dice.Next(0, static_cast<std::int32_t>(selectable.size())));
    Logic().ModuleHandler().OrderCommand_TryUpRequestModule(slot, 0, [] {}).Forget();
}

void ShippedBattle::AnswerRevival()
{
    if (!std::exchange(Hud().isReviveOpen, false))
        return;
    if (std::exchange(m_match.revivesOnce, false))
        return Logic().OnResrrectionSuccess(Tarnwick::UI::EResurrectionType::AD);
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

void ShippedBattle::WatchActors()
{
    GameLogicManager& logic = Logic();
    if (logic.IsPause())
        return;
    const auto watch = [&](const Actor& actor) {
        const engine::Vector3 place = actor.GetTransform().Position();
        const auto check = [&](double& seconds, bool isInTrouble, double step, double longest, std::string_view what) {
            const double before = seconds;
            seconds = isInTrouble ? before + step : 0;
            if (before <= longest && seconds > longest)
                engine::Log::Error(
                    engine::Format("{0} {1}, at {2}, {3}", actor.BaseData().name, what, place.x, place.z));
        };
        Trouble& trouble = m_troubles[&actor];
        check(trouble.outsideWalls, actor.CanTarget() && Director().MapController().IsOutsideMap(place), frameSeconds,
              LongestOutsideWalls, "stands outside the walls");
        // A push loses its force by steps, however long these are.
        check(trouble.pushed, actor.MC().IsPush(), Tarnwick::ClockManager::FrameTime, LongestPush, "slides on and on");
    };
    for (const PlayerActor* player : logic.ActivePlayerList)
        watch(*player);
    for (const MonsterActor* monster : logic.ActiveMonsterList)
        watch(*monster);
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

std::vector<std::string> ShippedBattle::KindsNeverMet()
{
    Launch();
    std::vector<std::string> kinds;
    for (const MonsterActorTable* row : MonsterActorTable::FindAll()) {
        if (!m_metMonsters.contains(row->ID))
            kinds.push_back("Monster " + std::to_string(row->ID));
    }
    for (const auto& [name, type] : BattleObjects) {
        if (!m_metClasses.contains(type))
            kinds.emplace_back(name);
    }
    for (const Family& each : Families()) {
        for (const auto& [name, number] : each.kinds.Enumerators()) {
            if (!each.withoutEffect.contains(name) && !m_usedKinds.contains({each.family, number}))
                kinds.push_back(std::string(each.name) + " " + std::string(name));
        }
    }
    return kinds;
}
