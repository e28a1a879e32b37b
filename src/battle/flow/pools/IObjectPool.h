#pragma once

#include "engine/Math.h"
#include "gamedesign/battle/combat/PassiveData.h"

#include <cstdint>
#include <string_view>
#include <vector>

class Passive;
class PassiveConditionBase;
class SubTypeBase;
namespace CorvexSDK::Legacy::Action {
class EventBase;
}
namespace engine {
class Component;
class Transform;
}

namespace Tarnwick {

// The pools of all that comes and goes in a mode. They own their objects, and end the Refs to one (not those to its
// scene object) whenever it comes back or goes out. Plain objects not named here come from their NativeObjectPool.
class IObjectPool
{
public:
    using EventBase = CorvexSDK::Legacy::Action::EventBase;

    virtual ~IObjectPool() = default;

    virtual void Init() = 0;
    // Ends every pooled object, also those that are out.
    virtual void CleanUp() = 0;
    // Before each step: passives, modules and conditions that came back in the last one may be handed out again.
    virtual void BeginStep() = 0;

    // An instance of the template at the address, by its component. With a parent the pose is local and the scale 1.
    // Null, with a log line, when T has no pool or the template cannot be made.
    template <class T>
    T* Spawn(std::string_view address, engine::Vector3 position = {}, engine::Quaternion rotation = {},
             engine::Transform* parent = nullptr)
    {
        return static_cast<T*>(SpawnComponent(engine::RecordOf<T>(), address, position, rotation, parent));
    }
    // Makes sure of that many instances, which are back in their pool at once.
    template <class T>
    std::vector<T*> Preload(std::string_view address, std::int32_t count)
    {
        std::vector<T*> parked;
        for (engine::Component* component : PreloadComponents(engine::RecordOf<T>(), address, count))
            parked.push_back(static_cast<T*>(component));
        return parked;
    }
    // To the pool of its class, or of the nearest base class that has one.
    virtual void Despawn(engine::Component& clone) = 0;

    // The three that take a kind answer one without a class with null and a log line.
    virtual EventBase* SpawnEvent(std::int32_t typeHash) = 0;
    virtual void DespawnEvent(EventBase& clone) = 0;
    virtual Passive* SpawnPassive() = 0;
    virtual void DespawnPassive(Passive& clone) = 0;
    virtual SubTypeBase* SpawnPassiveSubTypeModule(PassiveData::ESubType type) = 0;
    virtual void DespawnPassiveSubTypeModule(SubTypeBase& clone) = 0;
    virtual PassiveConditionBase* SpawnPassiveCondition(PassiveData::EConditionType type) = 0;
    virtual void DespawnPassiveCondition(PassiveConditionBase& clone) = 0;

private:
    virtual engine::Component* SpawnComponent(const engine::RecordType& type, std::string_view address,
                                              engine::Vector3 position, engine::Quaternion rotation,
                                              engine::Transform* parent) = 0;
    virtual std::vector<engine::Component*> PreloadComponents(const engine::RecordType& type, std::string_view address,
                                                              std::int32_t count) = 0;
};

}
