#pragma once

#include "engine/Ref.h"

#include <algorithm>
#include <vector>

// Remembers which actors or shots are in a zone, and tells the zone who comes, stays and goes. One that went back to
// its pool meanwhile is forgotten without a word.
template <class T>
class AreaEffectDetector
{
public:
    class IDetectHandler
    {
    public:
        virtual void OnAreaEnter(T& occupant) = 0;
        virtual void OnAreaStay(T& occupant) = 0;
        virtual void OnAreaExit(T& occupant) = 0;

    protected:
        ~IDetectHandler() = default;
    };

    explicit AreaEffectDetector(IDetectHandler& handler) : m_handler(handler) {}

    // One call for each, those who enter last. `found` is read before the first, so they may query again.
    void CheckArea(const std::vector<T*>& found, const T* except)
    {
        m_newcomers = found;
        std::erase(m_newcomers, except);
        auto unclaimed = m_newcomers.begin();
        for (engine::Ref<T>& occupant : m_inside) {
            if (!occupant)
                continue;
            const auto match = std::find(unclaimed, m_newcomers.end(), occupant.Get());
            if (match == m_newcomers.end()) {
                m_handler.OnAreaExit(*std::exchange(occupant, nullptr));
                continue;
            }
            std::rotate(unclaimed, match, match + 1);
            ++unclaimed;
            m_handler.OnAreaStay(*occupant);
        }
        std::erase(m_inside, nullptr);
        for (; unclaimed != m_newcomers.end(); ++unclaimed) {
            m_inside.emplace_back(*unclaimed);
            m_handler.OnAreaEnter(**unclaimed);
        }
    }

    // In the order in which they came.
    template <class Action>
    void ApplyInside(Action action) const
    {
        for (const engine::Ref<T>& occupant : m_inside) {
            if (occupant)
                action(*occupant);
        }
    }

    // All inside exit.
    void CleanUp()
    {
        ApplyInside([this](T& occupant) { m_handler.OnAreaExit(occupant); });
        m_inside.clear();
    }

private:
    IDetectHandler& m_handler;
    std::vector<engine::Ref<T>> m_inside;
    std::vector<T*> m_newcomers; // kept for its memory
};
