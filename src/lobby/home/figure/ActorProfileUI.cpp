/*
 * Shows one hero or monster through a camera that draws into an off-screen image. Opening clears
 * away an earlier figure, spawns the one the model names and connects camera and image; releasing
 * the model undoes this. Spawning, posing and turning go through the model's functions. The touch
 * handlers share m_pressTime and m_rotateToken: a press stops a running swing, a drag turns the
 * figure, and a release may start the swing back and report a short touch.
 */
#include "lobby/home/figure/ActorProfileUI.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/clocks/ClockManager.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/IOutGameLogicHandler.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "engine/ui/CameraImage.h"
#include "engine/ui/PointerTrigger.h"
#include "engine/world/Camera.h"
#include "gamedesign/tables/MonsterActorTable.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "screens/widgets/WidgetParts.h"
#include "user/rules/DateTimeHelper.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ActorProfileUI, "Tarnwick.UI.ActorProfileUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_trigger, m_camera, m_image, m_shortTouchTime, m_useRotatePan, m_sensitivityPan, m_useResetRotation,
                   m_resetTime, m_baseRotation, m_rotateCurve);
}

namespace {

constexpr engine::Vector2Int ImageSize{1024, 1024};

// Shared by the panels, so that their figures do not answer to the same uid.
engine::Global<std::int32_t> g_nextUid;

}

void ActorProfileUI::Bind()
{
    On(m_trigger->Pressed(), &ActorProfileUI::OnPointerDown);
    On(m_trigger->Dragged(), &ActorProfileUI::OnDrag);
    On(m_trigger->Released(), &ActorProfileUI::OnPointerUp);
    // The panel takes the value from before the step: with the counter at 4 it gets 4, and the
    // next panel 5.
    m_uid = (*g_nextUid)++;
}

void ActorProfileUI::InitClear()
{
    m_rotateToken.Replace();
    ReleaseImage();
}

void ActorProfileUI::InitOpenState()
{
    // Acts on a figure left from an earlier opening, if there is one; SpawnActor turns the new one
    // to rest itself.
    SnapToRest();
    // The old figure has to go before the spawn, because both carry this panel's m_uid.
    DeleteActor();
    SpawnActor();
    m_camera->SetTarget(std::make_shared<engine::OffScreenImage>(ImageSize));
    // Must follow SetTarget, since the image takes whatever target the camera has at this moment.
    m_image->SetImage(m_camera->Target());
    SetShown(m_image, true);
    SetShown(m_camera, true);
}

void ActorProfileUI::ReleaseModel()
{
    // Stops the swing first, as it works on the figure and the model that are about to go.
    m_rotateToken.Replace();
    ReleaseImage();
    DeleteActor();
}

void ActorProfileUI::ReleaseImage() const
{
    SetShown(m_camera, false); // without a target it would draw onto the screen
    if (m_camera->Target() != nullptr)
        m_camera->Target()->Release();
    m_camera->SetTarget(nullptr);
    m_image->SetImage(nullptr);
}

// The figure

Actor* ActorProfileUI::ShownActor() const
{
    // Callers go on to use the model, so without one the figure counts as absent too.
    return m_model != nullptr ? m_actor.Get() : nullptr;
}

// A dynamic_cast of null gives null, so no model, no figure and a figure of the other kind all
// look alike, and callers need only one test.
template <class Kind>
Kind* ActorProfileUI::ShownAs() const
{
    return dynamic_cast<Kind*>(ShownActor());
}

void ActorProfileUI::SpawnActor()
{
    ProfileDesc desc{.uid = m_uid, .actorID = m_model->actorID};
    // Heroes are looked up first, so an ID found in both tables makes a hero. An ID in neither is
    // logged, and the panel opens without a figure.
    if (PlayerActorTable::Find(desc.actorID) != nullptr) {
        desc.initLogicDesc = m_model->initGameLogicDesc;
        m_actor = m_model->SpawnPlayerActor(desc);
    } else if (MonsterActorTable::Find(desc.actorID) != nullptr) {
        m_actor = m_model->SpawnMonsterActor(desc);
    } else {
        engine::Log::Error(engine::Format("No hero or monster has the ID {0}", desc.actorID));
    }
    if (m_actor)
        m_model->PlaceToCaptureCamera(*m_actor, &m_camera->GetTransform());
    SnapToRest();
}

void ActorProfileUI::DeleteActor()
{
    // Heroes and monsters are deleted through separate functions, so the kind of the figure picks
    // the call.
    if (ShownAs<PlayerActor>() != nullptr)
        m_model->DeletePlayerActor(m_uid);
    else if (ShownAs<MonsterActor>() != nullptr)
        m_model->DeleteMonsterActor(m_uid);
    m_actor = {};
}

void ActorProfileUI::SnapToRest() const
{
    // A share of 1 asks for the end of the turn, m_baseRotation, whatever the rotation was before.
    if (m_actor)
        m_model->RotateLerpCharacter(*m_actor, m_actor->MC().Rotation(), m_baseRotation, 1);
}

void ActorProfileUI::SetPlayerEquipState(const std::vector<PureItemEquipData>& equipItems, bool playAction) const
{
    if (auto* player = ShownAs<PlayerActor>())
        m_model->SetCharacterEquipWeaponState(*player, equipItems, playAction);
}

void ActorProfileUI::SetPlayerLobbyAppearState(bool useTransition) const
{
    if (auto* player = ShownAs<PlayerActor>())
        m_model->SetCharacterLobbyAppearState(*player, useTransition);
}

void ActorProfileUI::SetLobbyCharacterIdleState() const
{
    if (auto* player = ShownAs<PlayerActor>())
        m_model->SetCharacterLobbyCharacterIdleState(*player);
}

void ActorProfileUI::SetPlayerLobbyIdleState() const
{
    if (auto* player = ShownAs<PlayerActor>())
        m_model->SetCharacterLobbyIdleState(*player);
}

void ActorProfileUI::SetMonsterBossChallengeIdleState() const
{
    if (auto* monster = ShownAs<MonsterActor>())
        m_model->SetMonsterBossChallengeIdleState(*monster);
}

void ActorProfileUI::SetMonsterBossChallengeAppearState() const
{
    if (auto* monster = ShownAs<MonsterActor>())
        m_model->SetMonsterBossChallengeAppearState(*monster);
}

// Touches

void ActorProfileUI::OnPointerDown(const engine::PointerTouch&)
{
    // The finger takes over from a swing still under way; otherwise both would turn the figure.
    m_rotateToken.Replace();
    m_pressTime = DateTimeHelper::Now();
}

void ActorProfileUI::OnDrag(const engine::PointerTouch& touch) const
{
    // Only sideways movement counts. At a sensitivity of 0.5, a movement of 40 pixels asks for 20
    // degrees, and one of -40 for -20.
    if (m_useRotatePan && m_actor)
        m_model->RotatePanCharacter(*m_actor, m_sensitivityPan * touch.movement.x);
}

void ActorProfileUI::OnPointerUp(const engine::PointerTouch&)
{
    if (!m_useResetRotation)
        return;
    m_rotateToken.Replace(); // another finger may have begun one
    if (m_actor)
        StartRoutine([this] { return SwingBack(m_rotateToken.Token()); });
    // Time alone decides, so a quick drag counts as well. With a limit of 0.25, a release after
    // 0.2 seconds reports a short touch, and one after exactly 0.25 does not.
    if ((DateTimeHelper::Now() - m_pressTime).TotalSeconds() < m_shortTouchTime)
        CallIfSet(m_model->OnShortTouch);
}

// Each frame turns from the same starting rotation, not from that of the frame before, so the
// curve's value is the whole share covered so far. With m_resetTime 0.5 and 0.125 seconds gone,
// the curve is read at 0.25. A reset time of 0 skips the loop, and a figure that disappears ends
// it.
engine::Task<> ActorProfileUI::SwingBack(engine::CancellationToken token) const
{
    const engine::Quaternion from = m_actor->MC().Rotation();
    for (float timer = 0; timer < m_resetTime && m_actor;) {
        m_model->RotateLerpCharacter(*m_actor, from, m_baseRotation, m_rotateCurve.Evaluate(timer / m_resetTime));
        timer += GameLogicHandler::Clock().LevelDesignClock()->DeltaTime();
        co_await engine::NextFrame(token);
    }
    // The last step in the loop falls short of m_resetTime, so this closes the remaining gap.
    SnapToRest();
}

}
