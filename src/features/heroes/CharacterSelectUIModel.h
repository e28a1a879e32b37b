#pragma once

#include "lobby/core/ScreenModel.h"

namespace Tarnwick::UI {

struct CharacterSelectUIModel : ScreenModel<UIManager::EUIType::CharacterSelectUI>
{
    using ScreenModel::ScreenModel;

    std::function<void(std::int32_t characterID)> RequestSelect; // by who opens it: what the choice is for
};

}
