#pragma once

#include "engine/Event.h"
#include "engine/scene/SceneManager.h"

#include <any>
#include <map>
#include <string>
#include <string_view>

namespace CorvexSDK {

// What stores of objects have read or written, by key, until the next scene load.
class ObjectMemory
{
public:
    std::any& At(std::string_view key) { return m_objects[std::string(key)]; }
    void Clear() { m_objects.clear(); }

private:
    std::map<std::string, std::any, std::less<>> m_objects;
    engine::Subscription m_sceneLoaded =
        engine::SceneManager::SceneLoaded().Subscribe([this](const std::string&) { Clear(); });
};

}
