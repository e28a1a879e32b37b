#pragma once

#include "engine/Curve.h"
#include "engine/DateTime.h"
#include "lobby/home/figure/ActorProfileUIModel.h"
#include "screens/core/UIView.h"

namespace engine {
class Camera;
class CameraImage;
class PointerTrigger;
struct PointerTouch;
}

namespace Tarnwick::UI {

// A panel with a living hero or monster, seen by a camera of its own. The player turns the figure by dragging, and it
// swings back when he lets go. The screen that holds the panel opens it, and then asks for a pose.
class ActorProfileUI : public UIView<ActorProfileUIModel>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::ActorProfileUI; }

    // Each does nothing without a figure of its kind.
    void SetPlayerEquipState(const std::vector<PureItemEquipData>& equipItems, bool playAction) const;
    void SetPlayerLobbyAppearState(bool useTransition) const;
    void SetLobbyCharacterIdleState() const;
    void SetPlayerLobbyIdleState() const;
    void SetMonsterBossChallengeIdleState() const;
    void SetMonsterBossChallengeAppearState() const;

    // Null while there is none.
    Actor* ShownActor() const;

private:
    ENGINE_DESCRIBES_PRIVATE(ActorProfileUI);

    void Bind() override;
    void InitClear() override;
    void InitOpenState() override;
    void ReleaseModel() override;

    void SpawnActor();
    void DeleteActor();
    void SnapToRest() const;
    void ReleaseImage() const;
    template <class Kind>
    Kind* ShownAs() const;

    void OnPointerDown(const engine::PointerTouch& touch);
    void OnDrag(const engine::PointerTouch& touch) const;
    void OnPointerUp(const engine::PointerTouch& touch);
    engine::Task<> SwingBack(engine::CancellationToken token) const;

    engine::Ref<engine::PointerTrigger> m_trigger;
    engine::Ref<engine::Camera> m_camera; // the figure stands before it, where its tuning says
    engine::Ref<engine::CameraImage> m_image;
    float m_shortTouchTime = 0; // seconds
    bool m_useRotatePan = false;
    float m_sensitivityPan = 0;      // degrees per pixel
    bool m_useResetRotation = false; // off: no swinging back, and no short touch
    float m_resetTime = 0;           // seconds
    engine::Quaternion m_baseRotation;
    engine::Curve m_rotateCurve; // the share of the way back over that of the time

    std::int32_t m_uid = 0; // names its figure to the controller
    engine::Ref<Actor> m_actor;
    engine::DateTime m_pressTime;
    engine::CancellationSource m_rotateToken;
};
ENGINE_RECORD(ActorProfileUI);

}
