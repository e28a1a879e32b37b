#pragma once

#include "engine/Ref.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace Tarnwick::UI {

// Shows that many copies of an authored object beside it. They are made when they are first needed, and then kept.
template <std::derived_from<engine::Component> Part>
void ShowCopies(const engine::Ref<Part>& original, std::size_t count, std::vector<engine::Ref<Part>>& copies)
{
    while (copies.size() < count) {
        engine::SceneObject& object = original->Object();
        copies.emplace_back(object.Clone(object.Parent()).template GetComponent<Part>());
    }
    for (std::size_t index = 0; index < copies.size(); ++index)
        copies[index]->Object().SetActive(index < count);
}

}
