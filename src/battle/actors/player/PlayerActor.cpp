/*
 * Takes the hero from its table row through a battle and back to the pool. Preload and Init read
 * the row and its tuning first, because the AI graph, the speeds and the area collider depend on
 * them. The AI and the collider stay for later uses, while CleanUp drops equipment and progress.
 * During play the overrides add to the base actor what concerns the player alone: events,
 * vibration, HUD effects and the stored HP.
 */
#include "battle/actors/player/PlayerActor.h"

#include "battle/actors/body/ActorAnimationPreloader.h"
#include "battle/actors/body/RendererController.h"
#include "battle/actors/body/SwitcherController.h"
#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/combat/hits/FunctionContext.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/pools/IObjectPool.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/hud/IMainUI.h"
#include "battle/presentation/world/IEntityUI.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "gamedesign/json/IJsonDataHandler.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "gamedesign/tuning/PlayerConstants.h"
#include "gamedesign/tuning/VibrationConstants.h"
#include "kit/util/ELayer.h"
#include "resources/IConstantsHandler.h"
#include "resources/ResourceHandler.h"
#include "services/device/Vibrator.h"

namespace {

constexpr std::string_view CommonActions = "PlayerCommon";

// The tuning names an entry of the vibration table by key. A key without an entry leaves the hit
// without vibration and warns once, not at each hit.
void VibrateForHit()
{
    const GameLogicManager& logic = GameLogicHandler::Logic();
    const auto& vibrations = logic.VibrationConstants().VibrationInfos;
    const std::string& key = logic.InGameConstants().HitVibrationInfoKey;
    if (const auto vibration = vibrations.find(key); vibration != vibrations.end())
        Tarnwick::Vibrator::Vibrate(vibration->second);
    else
        engine::Log::WarningOnce("There is no vibration " + key);
}

}

ENGINE_DESCRIBE(PlayerActor, "PlayerActor")
{
    record.Base<Actor>();
}

// A constantsName of "Mage" looks for the asset "MageConstants". The leading :: is needed because
// the member function PlayerConstants hides the type inside the class.
std::shared_ptr<const PlayerConstants> PlayerActor::FindConstants(const ActorTable& data)
{
    return GameLogicHandler::Resource().Constants().FindConstants<::PlayerConstants>(data.constantsName + "Constants");
}

void PlayerActor::OnCreated()
{
    Actor::OnCreated();
    ActorAnimationPreloader::LoadAnimationClip(*this);
}

// With the row taken first, a hero without tuning throws before the base has preloaded anything.
// The AI is only created here; its graph waits for Init.
void PlayerActor::Preload(const ActorTable& data)
{
    TakeRow(data);
    Actor::Preload(data);
    CreateMissingAI();
}

void PlayerActor::Init(const ActorTable& data, EGameLogicMode mode, std::string_view overrideAI,
                       std::string_view overrideStatusID)
{
    TakeRow(data);
    SetClock(&GameLogicHandler::Clock().GetClock(CorvexSDK::Legacy::Game::EntityClock::EType::PlayerGroup));
    m_currentMode = mode;
    // A hero from the pool may still carry the lock of its last use.
    m_lockedWeaponVisible = false;
    Actor::Init(data, mode, overrideAI, overrideStatusID);
    GameLogicHandler::Resource().Json().LoadArtActionData(CommonActions);
    GameLogicHandler::Resource().Json().LoadGameDesignActionData(CommonActions);
    SetDefaultRotateSpeed(m_data->rotateSpeed);

    CreateMissingAI();
    m_playerAI->Init(*this, overrideAI.empty() ? m_playerConstants->GraphName : overrideAI, mode);
    FitPlayerArea();
    if (mode == EGameLogicMode::InGame)
        GameLogicHandler::Logic().Cache().InitResurrectionStatus(*this);
}

// A row of another type makes the cast throw std::bad_cast. Members change only once the tuning is
// found, so either throw leaves the former row and tuning in place. The row is kept by pointer and
// has to outlive its use here.
void PlayerActor::TakeRow(const ActorTable& data)
{
    const auto& row = dynamic_cast<const PlayerActorTable&>(data);
    std::shared_ptr<const ::PlayerConstants> constants = FindConstants(row);
    if (constants == nullptr)
        throw engine::Error("The hero " + row.constantsName + " has no tuning");
    m_data = &row;
    m_playerConstants = std::move(constants);
    SetActorConstants(m_playerConstants);
}

// SetAI receives the ownership; the raw pointer is the typed way to the same object and is valid
// only while the base holds it. Init finds the AI that Preload made.
void PlayerActor::CreateMissingAI()
{
    if (m_playerAI != nullptr)
        return;
    auto ai = std::make_unique<::PlayerAI>();
    m_playerAI = ai.get();
    SetAI(std::move(ai));
}

// The child object is made once and kept; the radius is set at each Init, as the next row may have
// another.
void PlayerActor::FitPlayerArea()
{
    if (!m_playerAreaCollider) {
        engine::SceneObject& area = engine::SceneObject::Create("PlayerArea", &Object());
        area.SetLayer(static_cast<std::int32_t>(ELayer::PlayerArea));
        m_playerAreaCollider = area.AddComponent<engine::SphereCollider>();
    }
    m_playerAreaCollider->SetRadius(m_data->areaRadius);
}

void PlayerActor::CleanUp()
{
    Actor::CleanUp();
    CleanUpWeapons();
    m_weapon = m_armor = {};
    m_equipItems.clear();
    m_characterLevels.clear();
    m_coreLevels.clear();
    m_ownedBonuses.clear();
    m_guildLevels.clear();
    // Comes last, since the pool may hand the hero out again from here on.
    GameLogicHandler::ObjectPool().Despawn(*this);
}

void PlayerActor::CustomUpdate(float frameTime)
{
    Actor::CustomUpdate(frameTime);
    // A base speed of 4 and a MoveSpeed status of 1.5 give a default speed of 6.
    if (IsSpeedRefreshDue())
        SetDefaultMoveSpeed(m_data->baseMoveSpeed * Status().GetValueFloat(Tarnwick::EActorStatusType::MoveSpeed));
    StepWeapons(frameTime);
}

void PlayerActor::OnAttack(Actor& target, FunctionContext& context)
{
    Actor::OnAttack(target, context);
    // Combo events do not depend on onEvent, unlike the hit count and the attack events below.
    if (target.IsGroggy()) {
        SkillEventHandler().ComboUpEvent.Raise(this, target, context);
        GlobalSkillEventManager::Instance().ComboUpEvent.Raise(this, target, context);
    }
    if (context.onEvent) {
        GameLogicHandler::Logic().Cache().IncreaseHitCount();
        SkillEventHandler().AttackEvent.Raise(this, target, context);
        GlobalSkillEventManager::Instance().AttackEvent.Raise(this, target, context);
    }
}

void PlayerActor::OnHit(Actor* attacker, FunctionContext& context, std::string_view passiveID)
{
    if (m_playerAI->CheckAIState(EAIState::Resurrect))
        return;
    // Asks for the shield as it stands before the base handles this hit.
    if (Status().HasShield())
        GameLogicHandler::Effect().PlayEffectFromInGame("FX_Common_ShieldHit", &Clock(), {}, {}, 1, &GetTransform(),
                                                        true);
    Actor::OnHit(attacker, context, passiveID);
    // A hit ends the waits on attacking and approaching; the one on the dash attack runs on.
    m_playerAI->ClearDisableTimer(true, false, true);
    if (m_currentMode == EGameLogicMode::InGame) {
        VibrateForHit();
        GameLogicHandler::Logic().IMainUI().PlayAttackEffectAnim();
    }
    SaveHP();
}

void PlayerActor::OnHeal(Actor* caster, FunctionContext& context)
{
    Actor::OnHeal(caster, context);
    if (context.showDamageUI)
        GameLogicHandler::Logic().IEntityUI().SetDamageUI(*this, context.value, "Recover");
    SaveHP();
}

void PlayerActor::SaveHP()
{
    if (GameLogicHandler::HasContinueGameService())
        GameLogicHandler::ContinueGameService().SetPlayerHP(Status().HP());
}

void PlayerActor::OnDead(Actor* attacker, bool onEvent, bool)
{
    const GameLogicManager& logic = GameLogicHandler::Logic();
    if (logic.HasLevelDesign() && logic.LevelDesign().State() == LevelDesign::EState::StageEnd)
        return;
    RC().SetMaterialState(EMaterialState::Petrification, false);
    // The base is told false whatever the caller passed for isLastDead.
    Actor::OnDead(attacker, onEvent, false);
}

// HP, shield, cool-downs and collider are restored before the AI enters the Resurrect state. While
// that state lasts, OnHit returns at once, so the hero takes no hits.
void PlayerActor::Resurrect()
{
    Revive();
    Status().ResetHP();
    Status().ResetShield();
    m_playerAI->ClearCoolTime();
    SC().TrySetSwitch({ESwitcherType::EnableCollider, true, EPrioirty::Logic, true});
    m_playerAI->SetAIState(EAIState::Resurrect);
}
