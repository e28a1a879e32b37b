#pragma once

#include "lobby/core/ScreenModel.h"

namespace Tarnwick::UI {

// A choice between the first two heroes.
struct CharacterSelectUIModel : ScreenModel<UIManager::EUIType::CharacterSelectUI>
{
    using ScreenModel::ScreenModel;

    // The player has them both.
    static bool HasChoice(const IUserHandler& player);

    std::function<void(std::int32_t characterID)> RequestSelect; // by who opens it: what the choice is for
};

}
