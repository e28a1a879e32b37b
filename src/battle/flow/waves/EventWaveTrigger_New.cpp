/*
 * Splits a list of keys into child triggers, each with its own box, count and wait. The parent
 * builds them at its start and hands each its entry, which must be set before the player can
 * enter. From then on a child works alone: an entering publishes if due, disarms the box and books
 * the next arming with the base class.
 */
#include "battle/flow/waves/EventWaveTrigger_New.h"

#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "kit/util/ELayer.h"

ENGINE_DESCRIBE(EventWaveTrigger_New, "EventWaveTrigger_New")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_keys);
}

ENGINE_DESCRIBE(EventWaveRepeatTypeTrigger, "EventWaveRepeatTypeTrigger")
{
    record.Base<EventWaveTriggerBase>();
}

void EventWaveTrigger_New::OnStart()
{
    // Done before the loop below, which would otherwise lose the children it makes.
    for (engine::SceneObject* child : Object().Children())
        child->Destroy();
    for (const std::string& key : m_keys) {
        if (const EventWaveTriggerBase::Entry* entry = EventWaveTriggerBase::FindEntry(key)) {
            engine::SceneObject& child = engine::SceneObject::Create(key + "_EventWaveTrigger", &Object());
            child.SetTag("EventWaveTrigger"); // else the map takes its box for an obstacle
            child.AddComponent<EventWaveRepeatTypeTrigger>().InitTriggerData(*entry, GetTransform().LocalScale());
        }
    }
}

void EventWaveRepeatTypeTrigger::InitTriggerData(const Entry& data, engine::Vector3 colliderSize)
{
    m_data = &data;
    Object().SetLayer(static_cast<std::int32_t>(ELayer::FieldDropItem));
    auto& box = Object().AddComponent<engine::BoxCollider>();
    box.SetSize(colliderSize);
    box.SetTrigger(true);
}

void EventWaveRepeatTypeTrigger::OnPlayerEnter()
{
    const std::vector<std::int32_t>& waves = m_data->repeatByWaveStep.step;
    // Read twice, before and after the count rises, so the second answer concerns the following
    // wave. It also guards the index into the list.
    const auto hasWaveToCome = [&] {
        return m_data->repeatType == ERepeatType::WaveStep && m_publishCount < std::ssize(waves);
    };
    // With steps 3 and 5, entering in wave 1 publishes nothing and arms for 3, but entering first
    // in wave 4 publishes at once and arms for 5.
    if (!hasWaveToCome() || CurrentWave() >= waves[m_publishCount]) {
        if (!m_data->waveID.empty() && m_data->waveID != CurrentDungeonWaveID())
            return;
        Publish(*m_data);
        ++m_publishCount;
    }
    Disarm();
    // After the last step, or with an empty list, a wave entry stays off.
    if (hasWaveToCome())
        RearmInWave(waves[m_publishCount]);
    else if (m_data->repeatType == ERepeatType::TimeNCount && m_publishCount <= m_data->repeatByTimeNCount.addCount)
        RearmAfter(m_data->repeatByTimeNCount.interval);
}
