#pragma once

#include "battle/action/ActionInfo.h"
#include "battle/action/animation/IAnimation.h"

#include <array>
#include <memory>
#include <optional>
#include <vector>

namespace CorvexSDK::Legacy::Action {

struct ActionEventData;
class EventBase;

// Plays one authored action at a time for the actor that owns and steps it: its clip, and its events when they are due.
// Any call may be made from within an event. Times are seconds; a transition below 0 is the usual one, 0.1.
class ActionPlayer
{
public:
    // Preload and PrepareFromObject make the animation back end early, and Init keeps it.
    void Preload(Actor& actor);
    void PrepareFromObject(engine::SceneObject& actorObject);
    void Init(Actor& actor);
    // The actor's scaled step. The first one of an action only starts what is due at its beginning.
    void CustomUpdate(float dt);
    void CleanUp();

    // Stops the present action. Gives the time that the new one has left at speed 1, and 0 when there is no such
    // action.
    float PlayAction(std::string_view ID, float transition, float speed, float timeOffset, bool loop,
                     const SkillInfo* skillInfo);
    void Stop();
    const ActionInfo& CurrentActionInfo() const { return m_currentActionInfo; }
    // Whether it was started last, also if it has ended. With isAutoMake it is a key among the actor's own actions.
    bool IsPlaying(std::string_view ID, bool isAutoMake = false) const;
    // Until the first action.
    bool IsEmpty() const { return m_currentActionInfo.ID.empty(); }
    // A further factor, until the next action.
    void SetActionSpeed(float speed) { m_currentActionInfo.additionalSpeed = speed; }
    void ResetAnimationSpeed() { SetActionSpeed(1); }

    // A clip beside the action; gives its length.
    float PlayLayerAnimation(std::string_view name, EAnimationLayer layer, float layerTransition, float clipTransition,
                             bool loop);
    void StopLayerAnimation(EAnimationLayer layer);
    void SetSubAnimator(engine::Animator* controller);
    void Rebind();

private:
    struct LayerAnimationInfo
    {
        std::string animationName;
        bool loop = false;
        float duration = 0;
        float elapsed = 0;
        float layerTransition = 0;
        float clipTransition = 0;
        bool finished = false;
    };
    using Events = std::vector<EventBase*>; // lent by their pools

    // False when the action was replaced or stopped meanwhile.
    bool Advance(float step);
    template <class Data>
    void StartDueEvents(const Data* half, std::size_t& index, std::uint32_t key);
    void StartEvent(const ActionEventData& data);
    void Restart();
    void UpdateLayerAnimations(float dt);
    bool IsStillPlaying(std::uint32_t key) const;

    ActionInfo m_currentActionInfo;
    std::unique_ptr<GameDesign::IAnimation> m_animation;
    std::array<std::optional<LayerAnimationInfo>, 2> m_layerAnimationInfos; // by layer, from its first clip on
    Events m_currentEventList;
    Events m_groupProjectileEventList; // these outlive their action
};

}
