#pragma once

#include <any>
#include <string_view>

class Actor;

// What decides an actor's next move: an authored graph, or a built-in list of tasks. Its AI owns and steps it.
class IAIGraph
{
public:
    virtual ~IAIGraph() = default;

    // From its beginning.
    virtual void Init(Actor& actor, std::string_view graph) = 0;
    virtual void CustomUpdate(float dt) = 0;
    // Abandons what runs: that lets go of what it holds, and has no other effect.
    virtual void Stop() = 0;

    // Only authored graphs have variables.
    virtual void SetVariableValue([[maybe_unused]] std::string_view name, [[maybe_unused]] std::any value) {}
    // T() when there is none of exactly this type.
    template <class T>
    T GetvariableValue(std::string_view name) const
    {
        const T* value = std::any_cast<T>(FindVariable(name));
        return value != nullptr ? *value : T();
    }

private:
    virtual const std::any* FindVariable([[maybe_unused]] std::string_view name) const { return nullptr; }
};
