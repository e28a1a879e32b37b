#pragma once

#include <any>
#include <map>
#include <string>
#include <string_view>

namespace engine {

// Typed values by name, through which the world outside a graph talks to its tasks. Each copy of a graph has its own.
class Blackboard
{
public:
    // The value may have another type than the former one. Only a new name, or a value larger than a pointer,
    // allocates.
    void Set(std::string_view name, std::any value);

    // Null when there is none.
    const std::any* Find(std::string_view name) const;
    // T() when there is none of exactly this type.
    template <class T>
    T Get(std::string_view name) const
    {
        const T* value = std::any_cast<T>(Find(name));
        return value != nullptr ? *value : T();
    }

private:
    std::map<std::string, std::any, std::less<>> m_values;
};

}
