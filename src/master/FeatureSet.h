#pragma once

#include "engine/Error.h"

#include <memory>
#include <string>
#include <typeindex>
#include <utility>
#include <vector>

namespace Tarnwick {

// The features on one side of the game, found by their class. Their owner adds all of them at once.
template <class Base>
class FeatureSet
{
public:
    template <class Feature, class Owner>
    void Add(Owner& owner)
    {
        m_features.emplace_back(typeid(Feature), std::make_unique<Feature>(owner));
    }

    // Throws Error for one that no list names.
    template <class Feature>
    Feature& Get() const
    {
        for (const auto& [type, feature] : m_features) {
            if (type == typeid(Feature))
                return static_cast<Feature&>(*feature);
        }
        throw engine::Error(std::string("No list in src/features/ names ") + typeid(Feature).name());
    }

    template <class Action>
    void ForEach(Action action) const
    {
        for (const auto& [type, feature] : m_features)
            action(*feature);
    }

private:
    std::vector<std::pair<std::type_index, std::unique_ptr<Base>>> m_features;
};

}
