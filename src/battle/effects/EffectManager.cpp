/*
 * Starts effects for actors, projectiles, shields, the camera and lines, and hands out a key by
 * which each can be found later. A request passes the checks for its kind, gets an object from the
 * pool or takes over one of the same template, and is then placed and scaled. Entries live in one
 * family per template or in one of three separate lists. CustomUpdate steps them all and
 * afterwards returns the finished ones, so stopping an effect merely marks it until then. An
 * effect's object can vanish with its parent, which is why entries are tested before their effect
 * is touched.
 */
#include "battle/effects/EffectManager.h"

#include "battle/action/ActionPlayer.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/effects/EffectAttachment.h"
#include "battle/flow/camera/CameraController.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/pools/IObjectPool.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/world/Camera.h"
#include "gamedesign/actions/ArtEventData.h"
#include "gamedesign/battle/flow/CameraEffectData.h"
#include "gamedesign/json/EffectSetting.h"
#include "gamedesign/tuning/HitEffectConstants.h"
#include "gamedesign/tuning/SettingConstants.h"
#include "resources/IConstantsHandler.h"
#include "resources/ResourceHandler.h"
#include "services/store/SettingData.h"

#include <algorithm>

namespace Tarnwick {

using CorvexSDK::Legacy::Game::ECreationType;
using CorvexSDK::Legacy::Game::EDestructionType;
using engine::Quaternion;
using engine::Vector3;

namespace {

// Such a monster's effects are neither culled nor counted.
bool IgnoresEffectRule(const Actor* actor)
{
    // The type is tested before the cast, which holds for monsters alone. Without an actor the
    // rules apply.
    return actor != nullptr && actor->ActorType() == EActorType::Monster &&
           !static_cast<const MonsterActor*>(actor)->Data().effectRule;
}

bool TryGetQuality(const SettingConstants& constants, SettingConstants::QualityData& quality)
{
    const EQualityType level = GameLogicHandler::SettingData().QualityType;
    if (constants.TryGetEffectQualityData(level, quality))
        return true;
    engine::Log::WarningOnce(engine::Format("{0}이 올바르지 않습니다.", level));
    return false;
}

bool IsLowQuality()
{
    return GameLogicHandler::SettingData().QualityType == EQualityType::Low;
}

template <class T>
void Load(std::shared_ptr<const T>& constants, std::string_view name)
{
    const ResourceHandler* resources = ResourceHandler::Instance();
    // When nothing is found the former constants stay, at first the defaults from the constructor,
    // so the pointers are never null.
    if (std::shared_ptr<const T> found = resources != nullptr ? resources->Constants().FindConstants<T>(name) : nullptr)
        constants = std::move(found);
}

std::uint32_t KeyOf(const IEffectHandler::EffectBehaviour* effect)
{
    // Keys start at 1, so 0 can stand for no effect, and FindEffect takes it as such.
    return effect != nullptr ? effect->EffectKey() : 0;
}

std::uint32_t Scaled(IEffectHandler::EffectBehaviour* effect, float scale)
{
    if (effect != nullptr)
        effect->ChangeScale(Vector3::One() * scale);
    return KeyOf(effect);
}

std::uint32_t Attached(IEffectHandler::EffectBehaviour* effect, Actor& actor,
                       const CorvexSDK::Legacy::Game::AttachDesc& desc)
{
    if (effect != nullptr)
        AdjustAsAttachType(*effect, actor, desc);
    return KeyOf(effect);
}

}

EffectManager::EffectManager(IObjectPool& objectPool)
    : m_objectPool(objectPool),
      m_hitEffectConstants(std::make_shared<::HitEffectConstants>()),
      m_settingConstants(std::make_shared<SettingConstants>())
{
}

void EffectManager::Init(EGameLogicMode mode)
{
    // Numbering begins again, so a key kept from before must not be used after this: it could name
    // a new effect.
    m_UIDIssuer = 0;
    m_gameLogicMode = mode;
    Load(m_hitEffectConstants, "HitEffectConstants");
    Load(m_settingConstants, "SettingConstants");
}

// Stepping.

template <class Visit>
void EffectManager::ForEachKeyed(Visit visit) const
{
    // The visitor must not start effects, since a new entry could move the family that is being
    // walked.
    for (const auto& [templateName, family] : m_effects) {
        for (const Entry& entry : family) {
            if (entry.object)
                visit(*entry.effect);
        }
    }
}

void EffectManager::CustomUpdate()
{
    for (const Family* family : {&m_lineEffects, &m_cameraEffects, &m_projectileEffects}) {
        for (const Entry& entry : *family) {
            if (entry.object)
                entry.effect->CustomUpdate();
        }
    }
    ForEachKeyed([](EffectBehaviour& effect) { effect.CustomUpdate(); });
    // Comes last, so an effect that ends in this step goes back to the pool in the same call.
    Return(false);
}

void EffectManager::CleanUp()
{
    Return(true);
    // Return empties the families but leaves their template names in the map; this drops those
    // too.
    m_effects.clear();
}

void EffectManager::Return(bool alsoRunning)
{
    const auto leaves = [&](const Entry& entry) {
        // The object is tested first, because the plain pointer beside it no longer leads anywhere
        // once the object is gone. Such an entry is dropped without a despawn.
        if (!entry.object)
            return true;
        if (!alsoRunning && !entry.effect->IsDone())
            return false;
        // The test also does the work: std::erase_if asks it once for each entry, so each effect
        // is despawned once, just before its entry goes.
        m_objectPool.Despawn(*entry.effect);
        return true;
    };
    for (auto& [templateName, family] : m_effects)
        std::erase_if(family, leaves);
    for (Family* family : {&m_projectileEffects, &m_cameraEffects, &m_lineEffects})
        std::erase_if(*family, leaves);
}

// Whether an effect is shown.

bool EffectManager::CheckInsideViewPort(const Actor* actor, Vector3 position) const
{
    // The player's effects and those of exempt monsters pass before the quality data is even
    // looked up. For others, missing data means that nothing is shown.
    if (IgnoresEffectRule(actor) || (actor != nullptr && actor->ActorType() == EActorType::Player))
        return true;
    SettingConstants::QualityData quality;
    if (!TryGetQuality(*m_settingConstants, quality))
        return false;
    // The lobby's figures stand before cameras of their own.
    return m_gameLogicMode == EGameLogicMode::OutGame ||
           GameLogicHandler::Logic().CameraController().CheckInside(position, quality.m_showLeft, quality.m_showRight,
                                                                    quality.m_showTop, quality.m_showBottom);
}

bool EffectManager::IsEffectAtMax(const Family& family, const Actor* actor) const
{
    SettingConstants::QualityData quality;
    // The count is taken before the new effect is added. With m_showCount at 5, a family of five
    // still takes a sixth, and from six on the effects are reused.
    return !IgnoresEffectRule(actor) && TryGetQuality(*m_settingConstants, quality) &&
           std::ssize(family) > quality.m_showCount;
}

bool EffectManager::MayShow(const Actor* actor, Vector3 position, bool force) const
{
    // Force overrides low quality and the view, but not the mode.
    return m_gameLogicMode == EGameLogicMode::InGame &&
           (force || (!IsLowQuality() && CheckInsideViewPort(actor, position)));
}

bool EffectManager::ApplyCreationRule(const Actor& actor, const EffectEventData& data)
{
    for (const Entry& entry : KeyedFamily(data.templateName)) {
        // Only running effects of the same actor that came from a timeline matter here; hit
        // effects, which carry no event data, are passed over.
        if (!entry.object || entry.effect->IsDone() || entry.effect->Owner() != &actor || !entry.effect->EventData())
            continue;
        if (data.creationType == ECreationType::SkipAtSameResource)
            return false;
        // Every match is stopped, not just the first. At the cap, StartCapped can then take one of
        // these finished entries for the new effect.
        if (data.creationType == ECreationType::ReplaceSameResource)
            entry.effect->Stop();
    }
    return true;
}

// Starting.

EffectManager::Family& EffectManager::KeyedFamily(std::string_view templateName)
{
    // The map compares with std::less<>, so a known template is found without building a string.
    // References to a family stay valid when other templates are added.
    const auto found = m_effects.find(templateName);
    return found != m_effects.end() ? found->second : m_effects[std::string(templateName)];
}

EffectManager::EffectBehaviour* EffectManager::Start(Entry& entry, Desc desc)
{
    // A reused entry gets a new key too, so whoever holds the old one can no longer find or stop
    // the effect that took its place.
    entry.key = desc.effectKey = ++m_UIDIssuer;
    entry.effect->Init(desc);
    return entry.effect;
}

EffectManager::EffectBehaviour* EffectManager::StartNew(Family& family, const Desc& desc, const Place& place)
{
    if (desc.templateName.empty())
        return nullptr;
    auto* effect = m_objectPool.Spawn<EffectBehaviour>(desc.templateName, place.position, place.rotation, place.parent);
    // The entry's key is 0 until Start fills it in.
    return effect != nullptr ? Start(family.emplace_back(Entry{effect->Object(), effect}), desc) : nullptr;
}

EffectManager::EffectBehaviour* EffectManager::StartCapped(const Actor* counted, const Desc& desc, const Place& place)
{
    Family& family = KeyedFamily(desc.templateName);
    // Vanished effects must go first: they would count towards the cap, and the search below reads
    // each effect without testing its object.
    std::erase_if(family, [](const Entry& entry) { return !entry.object; });
    // The test for an empty family guards front() below: with a negative m_showCount even an empty
    // one would be at the cap.
    if (family.empty() || !IsEffectAtMax(family, counted))
        return StartNew(family, desc, place);

    // A finished effect is taken before a running one, so that none is cut short without need.
    const auto finished = std::ranges::find_if(family, [](const Entry& entry) { return entry.effect->IsDone(); });
    Entry& reused = finished != family.end() ? *finished : family.front();
    if (place.parent == nullptr) {
        reused.effect->GetTransform().SetPosition(place.position);
        reused.effect->GetTransform().SetRotation(place.rotation);
    }
    return Start(reused, desc);
}

std::uint32_t EffectManager::PlayEffectEvent(Actor& actor, const EffectEventData& data)
{
    // The view is tested first, because the creation rule may stop running effects, which must not
    // happen for one that will not be shown.
    if (!CheckInsideViewPort(&actor, actor.MC().Position()) || !ApplyCreationRule(actor, data))
        return 0;
    // The effect keeps the pointer to the data, so the data must outlive it. The action's key is
    // what OnActionFinish compares later, and the 0 is replaced in Start.
    const Desc desc{&actor, &actor.Clock(), 0, actor.ActionPlayer().CurrentActionInfo().key, data.templateName, &data};
    return Attached(StartCapped(&actor, desc, {}), actor,
                    {data.attachType, data.boneType, data.bonePositionType, data.realBoneName, data.positionOffset,
                     data.rotationOffset, data.scale});
}

std::uint32_t EffectManager::PlayHitEffect(Actor& actor, std::string_view templateName)
{
    if (!CheckInsideViewPort(&actor, actor.MC().Position()))
        return 0;
    // With no way of attaching given, the effect is put at the hit point once and stays there.
    // Without event data it ends when nothing plays any more.
    return Attached(StartCapped(&actor, {.owner = &actor, .clock = &actor.Clock(), .templateName = templateName}, {}),
                    actor, {.bonePositionType = EBonePositionType::Hit});
}

std::uint32_t EffectManager::PlayEffectFromInGame(std::string_view templateName, const EntityClock* clock,
                                                  Vector3 position, Quaternion rotation, float scale,
                                                  engine::Transform* parent, bool force)
{
    if (!MayShow(nullptr, parent != nullptr ? parent->Position() : position, force))
        return 0;
    // No owner is passed, so StopAll does not reach this effect; it ends by itself or through its
    // key.
    return Scaled(StartCapped(nullptr, {.clock = clock, .templateName = templateName}, {position, rotation, parent}),
                  scale);
}

std::uint32_t EffectManager::PlayEffectFromInGame(Actor& actor, const EntityClock* clock, const EffectSetting& setting,
                                                  bool force)
{
    if (!MayShow(&actor, actor.MC().Position(), force))
        return 0;
    const Desc desc{.owner = &actor, .clock = clock, .templateName = setting.effect};
    // The cap does not hold it back, but it joins the template's family and so counts against
    // later capped starts.
    return Attached(StartNew(KeyedFamily(setting.effect), desc, {}), actor,
                    {setting.attachType, setting.boneType, setting.effectPoint, setting.realBoneName});
}

std::uint32_t EffectManager::PlayProjectileEffectFromInGame(std::string_view templateName, const EntityClock* clock,
                                                            Vector3 position, Quaternion rotation, float scale,
                                                            engine::Transform* parent)
{
    if (m_gameLogicMode == EGameLogicMode::OutGame)
        return 0;
    const Desc desc{.clock = clock, .templateName = templateName};
    // Neither view, quality nor cap is asked. In its separate list the effect is out of reach of
    // the calls that go by owner or action.
    return Scaled(StartNew(m_projectileEffects, desc, {position, rotation, parent}), scale);
}

void EffectManager::PlayShieldHitEffect(Actor& actor, std::string_view templateName, const EntityClock* clock,
                                        Vector3 direction, float scale, engine::Transform* parent)
{
    if (IsLowQuality() || m_gameLogicMode == EGameLogicMode::OutGame || parent == nullptr)
        return;
    EffectBehaviour* effect = StartCapped(nullptr, {.clock = clock, .templateName = templateName}, {});
    if (effect == nullptr)
        return;
    AdjustAsAttachType(
        *effect, actor,
        {.attachType = EAttachType::AttachButNotRotate, .bonePositionType = EBonePositionType::Hit, .scale = scale});
    // After the placing, which sets a rotation of its own. Later steps follow the bone's position
    // only, so this direction lasts.
    effect->GetTransform().LookAlong(direction);
}

std::uint32_t EffectManager::PlayCameraEffect(const EntityClock* clock, const CameraEffectData& data)
{
    engine::Transform& camera = GameLogicHandler::Logic().CameraController().MainCamera().GetTransform();
    const Quaternion rotation = Quaternion::FromEuler(data.rotationOffset);
    // Unattached, the offset is along the world's axes: a camera at (0, 10, 0) and an offset of
    // (0, 0, 5) give (0, 10, 5), whichever way the camera looks. Only the rotation is combined
    // with the camera's.
    const Place place = data.attachType == CameraEffectData::EAttachType::Attach
                            ? Place{data.positionOffset, rotation, &camera}
                            : Place{camera.Position() + data.positionOffset, camera.Rotation() * rotation};
    return Scaled(StartNew(m_cameraEffects, {.clock = clock, .templateName = data.templateName}, place), data.scale);
}

std::uint32_t EffectManager::PlayLineEffect(std::string_view templateName, const EntityClock* clock,
                                            Vector3 startPosition, engine::Transform* end, float scale,
                                            engine::Transform* parent)
{
    EffectBehaviour* effect =
        StartNew(m_lineEffects, {.clock = clock, .templateName = templateName}, {startPosition, {}, parent});
    // Has to follow the start, as Init clears the line's end.
    if (effect != nullptr)
        effect->SetLineEnd(end);
    return Scaled(effect, scale);
}

// Finding and stopping.

EffectManager::EffectBehaviour* EffectManager::FindEffect(std::uint32_t key) const
{
    if (key == 0)
        return nullptr;
    // All lists draw their keys from one counter, so the order of the search does not matter. An
    // entry whose object is gone counts as not found.
    const auto find = [key](const Family& family) {
        const auto found = std::ranges::find(family, key, &Entry::key);
        return found != family.end() && found->object ? found->effect : nullptr;
    };
    for (const Family* family : {&m_projectileEffects, &m_cameraEffects, &m_lineEffects}) {
        if (EffectBehaviour* effect = find(*family))
            return effect;
    }
    for (const auto& [templateName, family] : m_effects) {
        if (EffectBehaviour* effect = find(family))
            return effect;
    }
    return nullptr;
}

void EffectManager::SetParent(std::uint32_t key, engine::Transform* parent)
{
    if (EffectBehaviour* effect = FindEffect(key))
        effect->Object().SetParent(parent != nullptr ? &parent->Object() : nullptr);
}

void EffectManager::StopEffect(std::uint32_t key)
{
    // The effect can still be found by its key until the next CustomUpdate returns it. An unknown
    // key does nothing.
    if (EffectBehaviour* effect = FindEffect(key))
        effect->Stop();
}

void EffectManager::StopAll(const Actor& owner)
{
    ForEachKeyed([&owner](EffectBehaviour& effect) {
        // An effect whose owner has been removed reads as having none and is not matched; IsOver
        // deals with those by their type.
        if (effect.Owner() == &owner)
            effect.Stop();
    });
}

void EffectManager::StopAllIfOnDead(const Actor& owner)
{
    ForEachKeyed([&owner](EffectBehaviour& effect) {
        // Effects of other types outlast the death and end by their own rule.
        if (effect.Owner() == &owner && effect.DestructionType() == EDestructionType::OnDead)
            effect.Stop();
    });
}

void EffectManager::OnActionFinish(std::uint32_t actionKey)
{
    // Each effect compares the key and its type itself, so those that do not end with an action
    // ignore the call.
    ForEachKeyed([actionKey](EffectBehaviour& effect) { effect.OnActionFinish(actionKey); });
}

}
