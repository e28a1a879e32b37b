// The hero as the figure of the lobby's screens: one action for each state that a screen can ask for.
#include "battle/action/ActionPlayer.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/player/graph/PlayerActionTask.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/graph/GraphRegister.h"
#include "gamedesign/json/IJsonDataHandler.h"
#include "gamedesign/tuning/GameConstants.h"
#include "gamedesign/tuning/PlayerConstants.h"
#include "gamedesign/tuning/WeaponSkillConstants.h"
#include "kit/core/Well512.h"
#include "kit/util/ActorHelper.h"
#include "resources/IConstantsHandler.h"
#include "resources/ResourceHandler.h"

#include <utility>

namespace GraphTasks::Player {

namespace {

using CorvexSDK::Legacy::Action::EAnimationLayer;

// Shared base of the lobby's actions. Each of them calls UpdatePosition from its update, so the
// figure follows its anchor even if that moves.
class FigureAction : public PlayerActionTask
{
protected:
    // Keeps the figure before the camera of its screen.
    void UpdatePosition() const
    {
        // Without an anchor on the blackboard the figure stays where it is. Otherwise it stands at
        // the anchor, shifted by the character's own offset.
        if (const auto anchor = GetBlackboard().Get<engine::Ref<engine::Transform>>("ProfilePosition"))
            m_actor->MC().SetPosition3D(anchor->Position() + m_actor->PlayerConstants().LobbyProfilePosition);
    }
};

// Idles, with a flourish now and then; another character than last time begins with one.
class LobbyStageAction final : public FigureAction
{
public:
    std::string Info() const override { return Summary("[로비 스테이지 UI]\n등장 및 대기"); }

private:
    void OnBegin() override
    {
        // Stores this character and gets the one shown before, in one step. If 3 was last and 5 is
        // shown now, a flourish begins; with 5 again, or with 0 for nobody yet, idling does.
        const std::int32_t lastID = std::exchange(GameLogicHandler::Logic().LastLobbyCharacterID, m_actor->ID());
        m_actor->MC().MoveStop();
        m_actor->ShowAllWeaponImmediately(false);
        if (lastID != 0 && lastID != m_actor->ID()) {
            StartFlourish();
        } else {
            const float length = StartIdle(GetBlackboard().Get<bool>("UseTransition") ? UsualTransition : 0);
            // Has to follow StartIdle, which sets m_duration anew. The first idle thus lasts one
            // loop longer than the later ones: with a cooltime of 5 and a loop of 2 it takes 7
            // seconds.
            m_duration += length;
        }
    }
    void OnCustomUpdate() override
    {
        // A request for another screen's state ends this action before the figure is moved or a
        // new phase begins.
        if (Is(EAIState::EquipWeapon) || Is(EAIState::LobbyPlayerIdle) || Is(EAIState::LobbyIdle)) {
            Fail();
            return;
        }
        m_timer += DeltaTime();
        UpdatePosition();
        if (m_timer < m_duration)
            return;
        // The phases alternate: a flourish plays through for its own length, then idling fills the
        // cooltime.
        if (m_isInFlourish)
            StartIdle(UsualTransition);
        else
            StartFlourish();
    }

    // Gives the loop's length.
    float StartIdle(float transition)
    {
        m_isInFlourish = false;
        m_timer = 0;
        // The cooltime sets the length of the phase, however long the loop is; OnBegin alone adds
        // the loop's length.
        m_duration = GameLogicHandler::Logic().GameConstants().LobbyIdleCooltime;
        return PlayLoop(OwnAction("CharUI"), transition);
    }
    void StartFlourish()
    {
        m_isInFlourish = true;
        m_timer = 0;
        // The phase lasts as long as the chosen action, so it is not cut short.
        m_duration = PlayOnce(OwnAction("CharUIAction" + std::to_string(CorvexSDK::Well512::Random().Next(1, 3))));
    }

    bool m_isInFlourish = false;
    float m_timer = 0;    // seconds since the phase began
    float m_duration = 0; // of the phase
};
ENGINE_RECORD(LobbyStageAction);

ENGINE_DESCRIBE(LobbyStageAction, "GraphTasks.Player.LobbyStageAction")
{
    record.Base<PlayerActionTask>();
}

// Loops one pose with the weapons hidden. It has no timer, so it goes on until another lobby state
// is asked for, and then fails to make way.
class LobbyCharacterAction final : public FigureAction
{
public:
    std::string Info() const override { return Summary("[캐릭터 UI]\n등장 및 대기"); }

private:
    void OnBegin() override
    {
        m_actor->MC().MoveStop();
        PlayLoop(OwnAction("CharUI"), 0);
        m_actor->ShowAllWeaponImmediately(false);
    }
    void OnCustomUpdate() override
    {
        if (Is(EAIState::EquipWeapon) || Is(EAIState::LobbyAppear) || Is(EAIState::LobbyIdle))
            Fail();
        else
            UpdatePosition();
    }
};
ENGINE_RECORD(LobbyCharacterAction);

ENGINE_DESCRIBE(LobbyCharacterAction, "GraphTasks.Player.LobbyCharacterAction")
{
    record.Base<PlayerActionTask>();
}

// Idles with the weapon in hand. The body's loop and the weapon's own animation run on separate
// layers, so OnStop has to end the weapon's layer itself.
class LobbyEquipIdleAction final : public FigureAction
{
public:
    std::string Info() const override { return Summary("[장비 UI]\n로비 대기"); }

private:
    void OnBegin() override
    {
        m_actor->MC().MoveStop();
        KeepLooping(OwnAction("IdleLobby"), 0);
        const std::string weapon = m_actor->GetWeaponKeyFromEquipData();
        // Without an equipped weapon there is no name to build the animation from, and the body
        // idles alone.
        if (!weapon.empty())
            m_actor->ActionPlayer().PlayLayerAnimation(weapon + "_DefaultLobby", EAnimationLayer::Weapon, 0, 0, true);
        m_actor->ShowAllWeaponImmediately(true);
    }
    void OnCustomUpdate() override
    {
        if (Is(EAIState::EquipWeapon) || Is(EAIState::LobbyAppear))
            Fail();
        else
            UpdatePosition();
    }
    // Called whether or not a weapon animation was started. Left running, it would play on into
    // the next action.
    void OnStop() override { m_actor->ActionPlayer().StopLayerAnimation(EAnimationLayer::Weapon); }
};
ENGINE_RECORD(LobbyEquipIdleAction);

ENGINE_DESCRIBE(LobbyEquipIdleAction, "GraphTasks.Player.LobbyEquipIdleAction")
{
    record.Base<PlayerActionTask>();
}

// Shows off the weapon, from the beginning for every item that is put on meanwhile.
class LobbyEquipWeaponAction final : public FigureAction
{
public:
    std::string Info() const override { return Summary("[장비 UI]\n장비 착용"); }

private:
    void OnBegin() override { CheckOverEquip(); }
    void OnCustomUpdate() override
    {
        // Counted before CheckOverEquip can set a new time, so a newly put on item keeps its full
        // length.
        const bool isOver = CountDown(m_timer);
        UpdatePosition();
        if (isOver || Is(EAIState::LobbyAppear) || Is(EAIState::LobbyPlayerIdle)) {
            // The other three lobby actions fail while this state is set, so it has to be released
            // before one of them can stay. It is held until then, as more items may follow.
            Release({EAIState::EquipWeapon});
            Succeed();
        } else {
            CheckOverEquip();
        }
    }
    // However the show ended, the figure is left in a loop and not in the last frame of the equip
    // action.
    void OnStop() override { KeepLooping(OwnAction("IdleLobby")); }

    void CheckOverEquip()
    {
        // The flag on the blackboard stands for one item put on. Without it, a show that is
        // running goes on undisturbed.
        if (!GetBlackboard().Get<bool>("IsOverEquip"))
            return;
        const std::string weapon = m_actor->GetWeaponKeyFromEquipData();
        if (!weapon.empty()) {
            Tarnwick::ResourceHandler& resources = GameLogicHandler::Resource();
            // The weapon's constants and action data are requested first, since the action played
            // below belongs to this weapon and may not have been needed before.
            resources.Constants().FindConstants<WeaponSkillConstants>(weapon + "Constants");
            resources.Json().LoadArtActionData(weapon);
            resources.Json().LoadGameDesignActionData(weapon);
            // Overwrites what was left of the last show: if a second item comes with 1 second to
            // go, its full length is counted from here.
            m_timer = PlayOnce(ActorHelper::MakeActionID(weapon, "Equip"));
        }
        // Cleared even if no weapon is equipped, so that one request is handled once and does not
        // restart the show in each step.
        GetBlackboard().Set("IsOverEquip", false);
    }

    float m_timer = 0; // seconds left
};
ENGINE_RECORD(LobbyEquipWeaponAction);

ENGINE_DESCRIBE(LobbyEquipWeaponAction, "GraphTasks.Player.LobbyEquipWeaponAction")
{
    record.Base<PlayerActionTask>();
}

}

// Makes the four lobby tasks available to the graphs; their base class is not a task of its own
// and is left out.
void RegisterLobbyActions()
{
    engine::GraphRegister::Add<LobbyStageAction, LobbyCharacterAction, LobbyEquipIdleAction, LobbyEquipWeaponAction>();
}

}
