/*
 * Plays one action of an actor at a time: a clip on its animator and the events of two timelines,
 * art and game design. After Init, PlayAction sets up a run and CustomUpdate moves it on, starting
 * events that are due and releasing those that are done. Events may call back and stop the action
 * or start another, so a run is known by its key, which is compared again after such calls. Group
 * projectile events have their own list and outlast their action, and layer animations run beside
 * it.
 */
#include "battle/action/ActionPlayer.h"

#include "battle/action/EventBase.h"
#include "battle/action/animation/AnimatedMeshAnimator.h"
#include "battle/action/animation/EngineAnimatorOverride.h"
#include "battle/actors/core/Actor.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/hub/KindUsage.h"
#include "battle/flow/pools/IObjectPool.h"
#include "battle/flow/state/SkillInfo.h"
#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"
#include "gamedesign/json/IJsonDataHandler.h"
#include "gamedesign/tuning/ActorConstants.h"
#include "kit/util/ActorHelper.h"
#include "resources/ResourceHandler.h"
#include "services/ISoundHandler.h"

namespace CorvexSDK::Legacy::Action {

using namespace GameDesign;

namespace {

float OrUsual(float transition)
{
    return transition < 0 ? 0.1f : transition;
}

// How many events of the half come before that time.
template <class Data>
std::size_t CountBefore(const Data* half, float time)
{
    // Relies on events sorted by time. With events at 0, 0.5 and 1, an offset of 0.5 gives 1: the
    // event at exactly 0.5 is still to come.
    std::size_t count = 0;
    while (half != nullptr && time > 0 && count < half->eventDataArray.size() &&
           half->eventDataArray[count]->time < time)
        ++count;
    return count;
}

bool BelongsTo(const ActionEventData& data, const SkillInfo* skill)
{
    // Without a skill all events belong. Otherwise an empty key fits any skill, but the level must
    // fit as well.
    return skill == nullptr || ((data.skillKey.empty() || data.skillKey == skill->skillKey) &&
                                ActorHelper::CheckSkillInfo(skill->skillLevel, data.levelMin, data.levelMax));
}

void Release(EventBase& event)
{
    // Ends before it goes back to the pool; the caller must not touch it afterwards.
    event.End();
    GameLogicHandler::ObjectPool().DespawnEvent(event);
}

// An event leaves its list before it ends, because its end may come back here.
void ReleaseAt(std::vector<EventBase*>& events, std::size_t index)
{
    EventBase& event = *events[index];
    events.erase(events.begin() + static_cast<std::ptrdiff_t>(index));
    Release(event);
}

void ReleaseAll(std::vector<EventBase*>& events)
{
    // Looks at the list anew each time, since the end of an event may change it; iterators would
    // not survive that.
    while (!events.empty())
        ReleaseAt(events, 0);
}

// An event that stops the action empties the list, which ends the pass.
void UpdateAll(std::vector<EventBase*>& events, float step)
{
    for (std::size_t index = 0; index < events.size();) {
        events[index]->UpdateEvent(step);
        // The index is checked again because the update may have emptied the list. After a release
        // the next event has moved to this index, so it stays.
        if (index < events.size() && events[index]->IsDone())
            ReleaseAt(events, index);
        else
            ++index;
    }
}

}

void ActionPlayer::Preload(Actor& actor)
{
    // The first choice stays, also one that PrepareFromObject has made.
    if (m_animation)
        return;
    if (actor.ActorConstants().UseAnimatedMesh)
        m_animation = std::make_unique<AnimatedMeshAnimator>();
    else if (actor.ActorType() != EActorType::Player)
        m_animation = std::make_unique<EngineAnimator>();
    else
        m_animation =
            std::make_unique<EngineAnimatorOverride>(AnimationClipOverrider::LoadClip("Weapon_Ingame_Default"));
}

void ActionPlayer::PrepareFromObject(engine::SceneObject& actorObject)
{
    // Goes by the components of the object instead of the actor's constants, and replaces an
    // earlier animation.
    if (actorObject.GetComponent<engine::Animator>() != nullptr)
        m_animation = std::make_unique<EngineAnimator>();
    else
        m_animation = std::make_unique<AnimatedMeshAnimator>();
}

void ActionPlayer::Init(Actor& actor)
{
    // A fresh info has key 0 and is not finished, so a PlayAction that follows directly runs
    // through Stop once. The event lists are not reset here; CleanUp empties them.
    m_currentActionInfo = {};
    m_currentActionInfo.actor = &actor;
    m_layerAnimationInfos = {};
    Preload(actor);
    m_animation->Init(actor.Object());

    Tarnwick::IJsonDataHandler& timelines = GameLogicHandler::Resource().Json();
    // PlayAction only looks timelines up, so they are loaded here.
    timelines.LoadArtActionData(actor.ActionName());
    timelines.LoadGameDesignActionData(actor.ActionName());
}

void ActionPlayer::CleanUp()
{
    // Stop leaves the group projectile events alone, hence the second release.
    Stop();
    ReleaseAll(m_groupProjectileEventList);
}

float ActionPlayer::PlayAction(std::string_view ID, float transition, float speed, float timeOffset, bool loop,
                               const SkillInfo* skillInfo)
{
    ActionInfo& action = m_currentActionInfo;
    while (!action.finished) // the end of one may start another
        Stop();
    const Tarnwick::IJsonDataHandler& timelines = GameLogicHandler::Resource().Json();
    action.artData = timelines.FindArtActionData(ID);
    action.gameDesignData = timelines.FindGameDesignActionData(ID);
    // Restart passes a view of this very string, so it must not change before the lookups above.
    action.ID = ID;
    // A new key for each run, even of the same action: whoever holds the old one can tell that its
    // run is over.
    action.key = GameLogicHandler::Logic().GenerateUID();
    action.loop = loop;
    action.skillInfo = skillInfo;
    action.elapsed = timeOffset;
    action.transition = transition;
    action.speedMultiplier = speed;
    action.additionalSpeed = 1;
    action.isFirstFrame = true;
    // Events before the offset are skipped, not made up for.
    action.artEventIndex = CountBefore(action.artData, timeOffset);
    action.gameDesignEventIndex = CountBefore(action.gameDesignData, timeOffset);
    // Without art data the action is over at once, and its game design events do not start either.
    action.finished = action.artData == nullptr;
    if (action.finished)
        return 0;

    action.duration = action.artData->duration;
    // The clip wants its start as a share of its length: an offset of 0.5 in an action of 2
    // seconds starts it at 0.25, and 1.5 is returned. The speed is not counted in that.
    m_animation->Play(action.artData->animationName, EAnimationLayer::Character, OrUsual(transition),
                      timeOffset > 0 && action.duration > 0 ? timeOffset / action.duration : 0);
    return action.duration - timeOffset;
}

void ActionPlayer::Stop()
{
    // Read first, because the end of an event may start another action with a new key, while
    // effects and sounds must hear of the old one.
    const std::uint32_t key = m_currentActionInfo.key;
    // Set before the events end, so that a PlayAction called from there does not stop this run
    // again.
    m_currentActionInfo.finished = true;
    ReleaseAll(m_currentEventList);
    GameLogicHandler::Effect().OnActionFinish(key);
    GameLogicHandler::Sound().OnActionFinish(key);
}

bool ActionPlayer::IsPlaying(std::string_view ID, bool isAutoMake) const
{
    const ActionInfo& action = m_currentActionInfo;
    // The ID outlives the action, so this also holds for one that has ended; IsStillPlaying tells
    // the two apart.
    return action.ID == (isAutoMake ? ActorHelper::MakeActionID(action.actor->ActionName(), ID) : ID);
}

bool ActionPlayer::IsStillPlaying(std::uint32_t key) const
{
    return m_currentActionInfo.key == key && !m_currentActionInfo.finished;
}

void ActionPlayer::CustomUpdate(float dt)
{
    ActionInfo& action = m_currentActionInfo;
    // Before the check for a finished action, since these events go on without one, at the speed
    // that was last set.
    UpdateAll(m_groupProjectileEventList, dt * action.speedMultiplier * action.additionalSpeed);
    UpdateLayerAnimations(dt);
    if (action.finished)
        return;
    // The first frame takes no time: it falls through to Advance(0), which starts the events due
    // at the very beginning.
    if (!action.isFirstFrame) {
        if (!Advance(dt * action.speedMultiplier * action.additionalSpeed) || action.elapsed < action.duration)
            return;
        if (!action.loop)
            return Stop();
        // The rest is dropped: with a duration of 1, a step from 0.9 to 1.1 starts the next round
        // at 0, not at 0.1.
        Restart();
    }
    action.isFirstFrame = false;
    Advance(0);
}

bool ActionPlayer::Advance(float step)
{
    ActionInfo& action = m_currentActionInfo;
    const std::uint32_t key = action.key;
    action.elapsed += step;
    // Running events move before new ones start, so that a new one does not get the step in which
    // it began.
    UpdateAll(m_currentEventList, step);
    StartDueEvents(action.artData, action.artEventIndex, key);
    StartDueEvents(action.gameDesignData, action.gameDesignEventIndex, key);
    // Another run or none: the animator must not get a step that was meant for this one.
    if (!IsStillPlaying(key))
        return false;
    m_animation->Update(step);
    return IsStillPlaying(key);
}

void ActionPlayer::Restart()
{
    const ActionInfo& action = m_currentActionInfo;
    // Kept because PlayAction sets it back to 1.
    const float additionalSpeed = action.additionalSpeed;
    const std::uint32_t key = action.key;
    Stop();
    // The end of an event has started another action, which must not be replaced by this one.
    if (action.key != key)
        return;
    PlayAction(action.ID, action.transition, action.speedMultiplier, 0, true, action.skillInfo);
    SetActionSpeed(additionalSpeed);
}

template <class Data>
void ActionPlayer::StartDueEvents(const Data* half, std::size_t& index, std::uint32_t key)
{
    // The index moves on before the event starts. If that starts a new run, PlayAction has set the
    // index afresh and nothing here changes it again; the key then ends the loop.
    while (IsStillPlaying(key) && half != nullptr && index < half->eventDataArray.size() &&
           half->eventDataArray[index]->time <= m_currentActionInfo.elapsed)
        StartEvent(*half->eventDataArray[index++]);
}

void ActionPlayer::StartEvent(const ActionEventData& data)
{
    if (data.disable || !BelongsTo(data, m_currentActionInfo.skillInfo))
        return;
    // The pool may have no event of this kind; the timeline goes on without it.
    EventBase* event = GameLogicHandler::ObjectPool().SpawnEvent(data.Hash());
    if (event == nullptr)
        return;
    KindUsage::Note(KindUsage::EFamily::Event, data.Hash());
    // Remembered because Start may end the run. Stop would then have missed this event, which is
    // in no list yet, so it is released below instead of added.
    const std::uint32_t key = m_currentActionInfo.key;
    event->Start(m_currentActionInfo, data);
    if (event->Hash() == static_cast<std::int32_t>(GameDesignEventData::EGameDesignEventType::GroupProjectile))
        m_groupProjectileEventList.push_back(event);
    else if (IsStillPlaying(key))
        m_currentEventList.push_back(event);
    else
        Release(*event);
}

float ActionPlayer::PlayLayerAnimation(std::string_view name, EAnimationLayer layer, float layerTransition,
                                       float clipTransition, bool loop)
{
    std::optional<LayerAnimationInfo>& clip = m_layerAnimationInfos.at(static_cast<std::size_t>(layer));
    if (!clip)
        clip = LayerAnimationInfo();
    // The old clip gives up the layer's weight before the new one takes it.
    if (!clip->finished)
        StopLayerAnimation(layer);
    clip->animationName = name;
    clip->loop = loop;
    clip->finished = false;
    clip->elapsed = 0;
    clip->layerTransition = layerTransition;
    clip->clipTransition = clipTransition;
    m_animation->SetLayerWeight(layer, 1, OrUsual(layerTransition));
    clip->duration = m_animation->Play(clip->animationName, layer, OrUsual(clipTransition), 0);
    return clip->duration;
}

void ActionPlayer::StopLayerAnimation(EAnimationLayer layer)
{
    if (std::optional<LayerAnimationInfo>& clip = m_layerAnimationInfos.at(static_cast<std::size_t>(layer))) {
        // The entry stays, so that the next clip on this layer can reuse it.
        clip->finished = true;
        m_animation->SetLayerWeight(layer, 0, 0);
    }
}

void ActionPlayer::UpdateLayerAnimations(float dt)
{
    bool hasRestarted = false;
    for (const EAnimationLayer layer : {EAnimationLayer::Character, EAnimationLayer::Weapon}) {
        std::optional<LayerAnimationInfo>& clip = m_layerAnimationInfos[static_cast<std::size_t>(layer)];
        if (!clip || clip->finished)
            continue;
        // Plain time, without the action's speeds. A clip that does not loop is not ended here; it
        // holds its layer until StopLayerAnimation.
        clip->elapsed += dt;
        if (clip->loop && clip->elapsed >= clip->duration) {
            clip->finished = hasRestarted = true; // so that the layer keeps its weight
            PlayLayerAnimation(clip->animationName, layer, clip->layerTransition, clip->clipTransition, true);
        }
    }
    // Once for both layers, and without moving time on.
    if (hasRestarted)
        m_animation->Update(0);
}

void ActionPlayer::SetSubAnimator(engine::Animator* controller)
{
    // Like Rebind, needs the animation that Preload, PrepareFromObject or Init makes.
    m_animation->SetSubAnimator(controller);
}

void ActionPlayer::Rebind()
{
    m_animation->Rebind();
}

}
