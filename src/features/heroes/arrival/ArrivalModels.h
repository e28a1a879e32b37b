#pragma once

#include "features/heroes/HeroLobby.h"
#include "lobby/core/IOutGameManager.h"
#include "lobby/core/ScreenModel.h"

#include <string>

// The models of the popups round a hero who is new to the player.
namespace Tarnwick::UI {

// The player has received him.
struct CharacterRewardPopupUIModel : ScreenModel<UIManager::EUIType::CharacterRewardPopupUI>
{
    using ScreenModel::ScreenModel;

    std::int32_t CharacterID = 0;
};

// The player had him already, and gets materials in his place.
struct CharacterDuplicationUIModel : ScreenModel<UIManager::EUIType::CharacterDuplicationUI>
{
    using ScreenModel::ScreenModel;

    std::int32_t CharacterID = 0;
};

// What he can become.
struct CharacterIntroduceDetailUIModel : ScreenModel<UIManager::EUIType::CharacterIntroduceDetailUI>
{
    using ScreenModel::ScreenModel;

    std::int32_t CharacterID = 0;

    std::function<void(const std::string& statusID, std::int32_t level)> OpenCharacterDetailStatusPopup =
        Bind(&HeroLobby::OpenCharacterDetailStatusPopup);
    std::function<void(const std::string& statusID, std::int32_t level, std::int32_t moduleID)>
        OpenCharacterDetailSkillPopup = Bind(&HeroLobby::OpenCharacterDetailSkillPopup);
};

}
