#pragma once

#include "lobby/core/ScreenModel.h"

#include <string>

// The models of the popups that explain a hero's skills and the bonus for owning him.
namespace Tarnwick::UI {

struct CharacterDetailSkillUIModel : ScreenModel<UIManager::EUIType::CharacterDetailSkillUI>
{
    using ScreenModel::ScreenModel;

    std::string CharacterID; // his group of PlayerStatusLevelTable
    std::int32_t CharacterUserLevel = 0;
    std::int32_t FocusSkillID = 0; // the module to show first
};

struct CharacterDetailStatusUIModel : ScreenModel<UIManager::EUIType::CharacterDetailStatusUI>
{
    using ScreenModel::ScreenModel;

    std::string CharacterID; // his group of PlayerStatusLevelTable
    std::int32_t CharacterUserLevel = 0;
};

}
