#pragma once

#include "battle/flow/hub/EGameLogicMode.h"
#include "battle/flow/hub/IInGameLogicHandler.h"
#include "battle/flow/hub/IOutGameLogicHandler.h"
#include "battle/flow/hub/MainLight.h"
#include "engine/OrderedMap.h"
#include "engine/Ref.h"
#include "gamedesign/actions/CollisionInfo.h"
#include "gamedesign/battle/actors/EActorType.h"
#include "gamedesign/battle/flow/EResurrectionType.h"
#include "gamedesign/tables/DungeonTable.h"
#include "kit/core/Well512.h"

#include <array>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <span>
#include <string_view>
#include <unordered_map>
#include <vector>

class AreaEffectBase;
class BattleCache;
class CameraController;
class ChainDispatcher;
class ContinueGameService;
class FieldDropItem;
class IIndicator;
class InGamePreloader;
class IndicatorBase;
class LevelDesign;
class Portal;
class ProjectileBase;
class ReactionConstants;
class VibrationConstants;
struct AreaEffectCollision;
struct AreaEffectConstants;
struct AreaEffectDesc;
struct ChainDispatcherDesc;
struct DamageFontInfoConstants;
struct EventWaveTriggerConstants;
struct GameConstants;
struct InGameConstants;
struct IndicatorData;
struct MonsterActorTable;
struct PlayerActorTable;
struct PlayerSkillData;
struct ProjectileDesc;
struct ReactionInfo;
struct SettingConstants;
struct SkillInfo;
struct SpeechBubbleConstants;
struct TimeOfDayConstants;
struct WallConstants;
namespace Script::TuningAsset {
struct ActorFigureConstants;
struct ItemMoveConstants;
}
namespace engine {
class Collider;
class Light;
}
namespace Tarnwick {
class ModuleHandler;
class SituationSignReceiver;
namespace Shared {
struct CMonsterKillInfo;
}
namespace UI {
class IEntityUI;
class IMainUI;
struct TooltipPopupOrder;
}
}

// The hub of a battle: it makes all live objects, steps them in a fixed order, answers who stands where and rolls the
// dice. The game master owns the one hub; the battle mode and the lobby take turns in running it, each from its Init to
// CleanUp. Each block of operations has a .cpp of its own.
class GameLogicManager final : public IInGameLogicHandler, public IOutGameLogicHandler
{
public:
    using EGameLogicMode = ::EGameLogicMode;
    using CollisionInfo = CorvexSDK::Legacy::Action::GameDesign::CollisionInfo;
    using EHitActorType = CollisionInfo::EHitActorType;

    static constexpr std::size_t MonsterTypeCount = 7;

    // In order of creation; only the hub changes them. What is done or deleted stays until its own pass has ended. Walk
    // them by index where the walk can create something.
    std::vector<PlayerActor*> ActivePlayerList;
    std::vector<MonsterActor*> ActiveMonsterList;
    std::array<std::vector<MonsterActor*>, MonsterTypeCount> ActiveMonsterByType; // by EMonsterType
    std::vector<ProjectileBase*> ProjectileList;
    std::vector<AreaEffectBase*> AreaEffectList;
    std::vector<ChainDispatcher*> ChainDispatcherList;
    std::vector<IIndicator*> IndicatorList;
    std::vector<FieldDropItem*> FieldDropItemList;

    bool isOpendPopup = false;              // set by the battle's popups while they are open
    std::int32_t VisibleFieldDropCount = 0; // kept by the drops
    std::int32_t LastLobbyCharacterID = 0;  // kept by the lobby's stage

    // GameLogicManager.cpp: start and end of a run.

    // Needs the local store, and an object tagged "Main Light".
    GameLogicManager();
    ~GameLogicManager() override;

    engine::Task<> Init_In(const GameLogicDesc& desc) override;
    engine::Task<> Init_Out(const GameLogicDesc& desc) override;
    void CleanUp() override;
    // Cancelled when the run ends: every wait of a battle takes it.
    engine::CancellationToken BattleToken() const { return m_waits.Token(); }
    // The rotation in Euler degrees.
    static void SetLight(engine::Light& light, float intensity, engine::Vector3 rotation);

    // These throw engine::Error when there is none: between runs, and in the lobby what only a battle has.
    GameLogicDesc& LogicDesc() const { return Present(m_logicDesc.get(), "description"); }
    Tarnwick::UI::IMainUI& IMainUI() const;
    Tarnwick::UI::IEntityUI& IEntityUI() const;
    PlayerActor& Player() const { return Present(FindPlayer(), "player"); }
    ::LevelDesign& LevelDesign() const { return Present(m_levelDesign, "stage director"); }
    BattleCache& Cache() const { return Present(m_cache.get(), "run state"); }
    ::CameraController& CameraController() const { return Present(m_cameraController.get(), "camera"); }

    bool HasLogicDesc() const { return m_logicDesc != nullptr; }
    PlayerActor* FindPlayer() const { return ActivePlayerList.empty() ? nullptr : ActivePlayerList.front(); }
    // No longer while the actors are cleaned up at the battle's end.
    bool HasLevelDesign() const { return m_levelDesign != nullptr; }
    // The cache and the camera are there from the first battle on.
    bool HasCache() const { return m_cache != nullptr; }
    bool HasCameraController() const { return m_cameraController != nullptr; }

    InGamePreloader& Preloader() const { return *m_preloader; }
    Tarnwick::ModuleHandler& ModuleHandler() const { return *m_moduleHandler; }
    Tarnwick::SituationSignReceiver& SituationSignReceiver() const { return *m_situationSignReceiver; }
    // Also in the lobby, where the locator holds none.
    ::ContinueGameService& ContinueGameService() const { return *m_continueGameService; }
    // Null when the tagged object has none.
    engine::Light* MainLight() const { return m_mainLight.Get(); }
    // As long as anybody keeps the result.
    ::MainLight::Request KeepMainLightOff() override { return m_mainLight.KeepOff(); }
    ::MainLight::Request KeepMainLightOn() { return m_mainLight.KeepOn(); }

    // The tuning assets; they throw engine::Error until a run has loaded them. A battle loads
    // all but the figures', the lobby only those, GameConstants, InGameConstants and VibrationConstants.
    const Script::TuningAsset::ActorFigureConstants& ActorFigureConstants() const { return Loaded(m_actorFigure); }
    const ::GameConstants& GameConstants() const { return Loaded(m_game); }
    const ::InGameConstants& InGameConstants() const { return Loaded(m_inGame); }
    const ::VibrationConstants& VibrationConstants() const { return Loaded(m_vibration); }
    const ::WallConstants& WallConstants() const { return Loaded(m_wall); }
    const ::ReactionConstants& ReactionConstants() const { return Loaded(m_reaction); }
    const ::AreaEffectConstants& AreaEffectConstants() const { return Loaded(m_areaEffect); }
    const Script::TuningAsset::ItemMoveConstants& ItemMoveConstants() const { return Loaded(m_itemMove); }
    const ::SettingConstants& SettingConstants() const { return Loaded(m_setting); }
    const ::TimeOfDayConstants& TimeOfDayConstants() const { return Loaded(m_timeOfDay); }
    const ::EventWaveTriggerConstants& EventWaveTriggerConstants() const { return Loaded(m_eventWaveTrigger); }
    const ::SpeechBubbleConstants& SpeechBubbleConstants() const { return Loaded(m_speechBubble); }
    const ::DamageFontInfoConstants& DamageFontInfoConstants() const { return Loaded(m_damageFontInfo); }

    // GameLogicManager_Step.cpp

    bool BeginStep_In() override;
    void CustomUpdate_In(float frameTime) override;
    void CustomUpdate_Out(float frameTime) override;

    // GameLogicManager_Factory.cpp. Each answers null, with a log line, when its row, kind or template is missing.

    PlayerActor* CreatePlayerActor(std::int32_t id, engine::Vector3 position, engine::Quaternion rotation,
                                   std::string_view overrideAI, std::string_view overrideStatusID);
    MonsterActor* CreateMonsterActor(std::int32_t id, engine::Vector3 position, engine::Quaternion rotation);
    ProjectileBase* CreateProjectile(const ProjectileDesc& desc);
    AreaEffectBase* CreateAreaEffect(const AreaEffectDesc& desc);
    ChainDispatcher* CreateChainDispatcher(const ChainDispatcherDesc& desc);
    IndicatorBase* CreateIndicator(const IndicatorData& data);
    // Nothing without such a row of InGameItemTable.
    void CreateFieldDropItem(std::int32_t dropTableID, engine::Vector3 spawnPosition, engine::Quaternion actorRotation);

    // 1 is a run's first.
    std::uint32_t GenerateUID() { return ++m_UIDIssuer; }
    bool CheckMonsterCountMax(bool useOverCount) const;
    std::int32_t CorrectDropItemID(std::int32_t dropTableID) const;
    // 0 or less ends the redirect.
    void ChangeIngameItemDropGroup(std::int32_t targetID, std::int32_t changeID);
    // Null when the weapon has no such skill at that level.
    static const PlayerSkillData* GetWeaponSkill(std::string_view weapon, std::string_view skillID, std::int32_t level);

    void FindPortal();
    const std::vector<Portal*>& Portals() const { return m_portals; }
    void RegisterColliderPortal(std::int32_t instanceID, Portal& portal);
    bool TryGetPortal(std::int32_t instanceID, Portal*& portal) const;
    bool TryGetVisiblePortal(Portal*& portal) const;

    // The dice. The order of draws belongs to the battle: read one into a local before the next, never two in one
    // expression.

    CorvexSDK::Well512& Randomizer() { return m_randomizer; }
    // In [min, max); max itself, without a draw, when both are equal.
    std::int32_t RollDice(std::int32_t min, std::int32_t max) { return m_randomizer.Next(min, max); }
    float RollDice(float min, float max) { return m_randomizer.Next(min, max); }
    // In probability + 1 of maxValue + 1 cases.
    bool SuccessOrNot(std::int32_t probability, std::int32_t maxValue);
    template <class List>
    void Shuffle(List& list)
    {
        m_randomizer.Shuffle(list);
    }

    // GameLogicManager_Queries.cpp. A result lasts until the next query of its name, which a hit can make: copy the
    // targets before dealing any.

    // By its body's collider or its hit collider; null for all others.
    Actor* FindActor(const engine::Collider& collider) const;
    const std::vector<Actor*>& TryCheckCollision(Actor& attacker, const CollisionInfo& shape);
    const std::vector<Actor*>& TryCheckCollision(engine::Vector3 position, engine::Vector3 direction,
                                                 EHitActorType hitActorType, const CollisionInfo& shape);
    // One hit on each actor in the attacker's shape.
    void TryAttackCollision(Actor& attacker, const CollisionInfo& shape, const ReactionInfo& reactionInfo,
                            const SkillInfo* skillInfo, std::uint32_t skillUID);
    // Players first, then monsters.
    const std::vector<Actor*>& TryCheckActorCollision(engine::Vector3 center, EHitActorType hitActorType,
                                                      const AreaEffectCollision& area);
    const std::vector<ProjectileBase*>& TryCheckProjectileCollision(engine::Vector3 center, EHitActorType hitCasterType,
                                                                    const AreaEffectCollision& area);
    // Appends; the origin is not left out.
    void DetectInRange(const Actor& origin, float range, EActorType actorType, std::vector<Actor*>& targetList);

    // GameLogicManager_Result.cpp

    // Reports the result, once per battle.
    void OnCompleteDungeon(bool isVictory);
    std::vector<Tarnwick::Shared::CMonsterKillInfo> GetMonsterKillInfo(DungeonTable::DungeonType type) const;
    // 100 ns, rounded to whole milliseconds.
    std::int64_t PlayTimeTicks() const;
    // For a player that has died: offers a revive, or ends the stage. Nothing once the stage is decided.
    void TryResurrection();
    void OnResrrectionSuccess(Tarnwick::UI::EResurrectionType type);
    // Stops the stage's clock, and with it the actors. Steps go on.
    void Pause(bool flag);
    bool IsPause() const { return m_isPause; }
    // As it stood when the present step began.
    bool IsStepPaused() const { return m_isStepPaused; }
    void SetBattleHUDVisible(bool flag) const;

    // GameLogicManager_Showcase.cpp

    PlayerActor* SpawnProfilePlayer(const ProfileDesc& desc) override;
    MonsterActor* SpawnProfileMonster(const ProfileDesc& desc) override;
    void DeleteProfilePlayer(std::int32_t uid) override;
    void DeleteProfileMonster(std::int32_t uid) override;
    void PlaceToCaptureCamera(Actor& actor, engine::Transform* cameraTransform) override;
    engine::Transform* GetCaptureCamera() override;
    void SetPlayerEquipWeaponState(PlayerActor& player, const std::vector<Tarnwick::PureItemEquipData>& equipItems,
                                   bool playAction) override;
    void SetOtherEquipWeaponState(PlayerActor& player, const std::vector<Tarnwick::PureItemEquipData>& equipItems,
                                  bool playAction) override;
    void SetPlayerLobbyAppearState(PlayerActor& player, bool useTransition) override;
    void SetPlayerLobbyIdleState(PlayerActor& player) override;
    void SetPlayerLobbyPlayerIdleState(PlayerActor& player) override;
    void SetMonsterBossChallengeIdleState(MonsterActor& monster) override;
    void SetMonsterBossChallengeAppearState(MonsterActor& monster) override;
    void RotatePanPlayer(Actor& actor, float delta) override;
    void RotateTiltPlayer(Actor& actor, float delta) override;
    void RotateLerpPlayer(Actor& actor, engine::Quaternion origin, engine::Quaternion dest, float time) override;

    // How the pick screen's icons ask the battle mode for a tooltip.
    void BindOpenTooltipPopupEvent(std::function<void(const Tarnwick::UI::TooltipPopupOrder&)> callback);
    void OnOpenTooltipPopup(const Tarnwick::UI::TooltipPopupOrder& order) const;

private:
    template <class T>
    using Tuning = std::shared_ptr<const T>;

    [[noreturn]] static void FailOnAbsent(const char* what);
    template <class T>
    static T& Present(T* part, const char* what)
    {
        if (part == nullptr)
            FailOnAbsent(what);
        return *part;
    }
    template <class T>
    static const T& Loaded(const Tuning<T>& asset)
    {
        return Present(asset.get(), "such tuning asset");
    }

    void BeginRun(const GameLogicDesc& desc);
    void PrepareContinueGame();
    void LoadBattleTuning();
    void StartStage();
    void CleanUpObjects();

    void StepPlayers(float frameTime);
    // Answers how many fighting ones are alive.
    std::int32_t StepMonsters(float frameTime);
    void UpdateIndicator();

    // Not yet initialised; the player is listed already.
    PlayerActor* SpawnPlayer(const PlayerActorTable& row, engine::Vector3 position, engine::Quaternion rotation);
    static MonsterActor* SpawnMonster(const MonsterActorTable& row, engine::Vector3 position,
                                      engine::Quaternion rotation);
    void RegisterColliders(Actor& actor);
    void CollectTargets(std::span<engine::Collider* const> overlaps, const Actor* except,
                        std::vector<Actor*>& targets) const;
    void CollectInBox(engine::Vector3 start, engine::Vector3 axis, engine::Vector3 size, std::uint32_t mask,
                      const Actor* except);
    void CollectInColumn(engine::Vector3 foot, const CollisionInfo& fan, std::uint32_t mask, const Actor* except);

    std::unique_ptr<GameLogicDesc> m_logicDesc;
    CorvexSDK::Well512 m_randomizer;
    engine::CancellationSource m_waits;
    std::uint32_t m_UIDIssuer = 0; // the last one
    bool m_isPause = false;
    bool m_isStepPaused = false;
    bool m_isReported = false;

    ::LevelDesign* m_levelDesign = nullptr; // pooled
    std::unique_ptr<BattleCache> m_cache;
    std::unique_ptr<::CameraController> m_cameraController;
    std::unique_ptr<InGamePreloader> m_preloader;
    std::unique_ptr<Tarnwick::ModuleHandler> m_moduleHandler;
    std::unique_ptr<Tarnwick::SituationSignReceiver> m_situationSignReceiver;
    std::unique_ptr<::ContinueGameService> m_continueGameService;
    ::MainLight m_mainLight;
    std::function<void(const Tarnwick::UI::TooltipPopupOrder&)> m_openTooltipPopup;

    Tuning<Script::TuningAsset::ActorFigureConstants> m_actorFigure;
    Tuning<::GameConstants> m_game;
    Tuning<::InGameConstants> m_inGame;
    Tuning<::VibrationConstants> m_vibration;
    Tuning<::WallConstants> m_wall;
    Tuning<::ReactionConstants> m_reaction;
    Tuning<::AreaEffectConstants> m_areaEffect;
    Tuning<Script::TuningAsset::ItemMoveConstants> m_itemMove;
    Tuning<::SettingConstants> m_setting;
    Tuning<::TimeOfDayConstants> m_timeOfDay;
    Tuning<::EventWaveTriggerConstants> m_eventWaveTrigger;
    Tuning<::SpeechBubbleConstants> m_speechBubble;
    Tuning<::DamageFontInfoConstants> m_damageFontInfo;

    engine::OrderedMap<std::int32_t, Actor*> m_colliderActorDict;   // by the collider's instance ID
    std::unordered_map<std::int32_t, Portal*> m_colliderPortalDict; // by the collider's instance ID
    std::vector<Portal*> m_portals;
    std::map<std::int32_t, std::int32_t> m_changeIngameItemDropGroupDict;
    std::map<std::int32_t, engine::Ref<PlayerActor>> m_profilePlayers; // by UID
    std::map<std::int32_t, engine::Ref<MonsterActor>> m_profileMonsters;

    // Buffers, kept for their memory.
    std::vector<std::size_t> m_leaving; // places in the list whose pass is under way
    std::array<engine::Collider*, 300> m_overlapColliderArray{};
    std::vector<Actor*> m_targetList;
    std::vector<Actor*> m_attackTargets; // of all attacks under way, the innermost last
    std::vector<Actor*> m_actorsInArea;
    std::vector<ProjectileBase*> m_projectilesInArea;
};
