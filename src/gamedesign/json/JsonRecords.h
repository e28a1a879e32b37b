#pragma once

#include "engine/Error.h"
#include "engine/FunctionRef.h"
#include "engine/Log.h"
#include "kit/util/AssetLoader.h"
#include "kit/util/JsonDataManager.h"

#include <deque>
#include <set>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

// The records of one class from any number of JSON files, by key. They stay when they are forgotten, for those who
// still hold one.
template <class T>
class JsonRecords
{
public:
    // keyOf says under which key a record is found, check mends records before they are added.
    using KeyOf = std::string_view (*)(const T& record);
    using Check = void (*)(T& record, const std::string& address);

    explicit JsonRecords(KeyOf keyOf, Check check = nullptr) : m_keyOf(keyOf), m_check(check) {}

    void Forget()
    {
        m_inOrder.clear();
        m_byKey.clear();
        m_read.clear();
    }

    // Adds a file's records, unless it was read already. A damaged file adds none and is tried again by the next call,
    // as is a missing one, for which the answer is false.
    bool Load(const std::string& address)
    {
        return Load(address, [&address] { return address; });
    }
    // The same for a file that is known by a shorter name. Once it is read, this is a look-up and no more.
    bool Load(std::string_view name, engine::FunctionRef<std::string()> makeAddress)
    {
        if (m_read.contains(name))
            return true;
        const std::string address = makeAddress();
        using CorvexSDK::AssetLoader;
        if (!AssetLoader::IsResourceExists<std::string>(address))
            return false;
        const std::shared_ptr<const std::string> text = AssetLoader::LoadAsset<std::string>(address);
        if (text == nullptr)
            return false;
        try {
            Add(CorvexSDK::JsonDataManager::TranslateData<T>(*text), address);
            m_read.emplace(name);
        } catch (const engine::Error& failure) {
            engine::Log::Error(address + ": " + failure.what());
        }
        return true;
    }

    // Null when there is none.
    const T* Find(std::string_view key) const
    {
        const auto found = m_byKey.find(key);
        return found != m_byKey.end() ? found->second : nullptr;
    }
    // In the order of loading.
    const std::vector<const T*>& All() const { return m_inOrder; }

private:
    KeyOf m_keyOf;
    Check m_check;
    std::deque<std::vector<T>> m_files;
    std::vector<const T*> m_inOrder;
    std::unordered_map<std::string_view, const T*> m_byKey;
    std::set<std::string, std::less<>> m_read; // names or addresses

    void Add(std::vector<T> records, const std::string& address)
    {
        for (T& record : m_files.emplace_back(std::move(records))) {
            if (m_check != nullptr)
                m_check(record, address);
            const std::string_view key = m_keyOf(record);
            if (m_byKey.emplace(key, &record).second)
                m_inOrder.push_back(&record);
            else
                engine::Log::Warning(address + ": \"" + std::string(key) + "\" is known already; the first one stays");
        }
    }
};
