/*
 * Carries data and calls between the screen of all heroes and the lobby. Read adds to the shared
 * base what only this screen needs; the bound functions take the player's presses to the lobby's
 * features, and the callbacks at the end bring results back once the view has installed them.
 */
#pragma once

#include "features/heroes/HeroScreenModel.h"
#include "features/heroes/arrival/ArrivalLobby.h"
#include "features/quests/QuestLobby.h"
#include "lobby/home/guides/HelpLobby.h"

namespace Tarnwick::UI {

struct LobbyCharacterSelectUIModel : ScreenModel<UIManager::EUIType::LobbyCharacterSelectUI, HeroScreenModelBase>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    // The view calls this once per opening, before it installs its callbacks.
    void OnOpen() const
    {
        OnRunExperienceContents(EContentsType::Character);
        OnContentsJoin(EContentJoinType::CharacterChange);
    }
    void TryClose() override { GoToInven(); }

    std::set<std::int32_t> upgradable; // those whose next level the player can pay
    // The view erases from it as well when a mark is removed, so it stays right without another
    // Read.
    std::set<std::int32_t> IsNewCharacterSet;
    // Used on opening only; afterwards the view keeps track of the hero itself.
    std::int32_t initFocusActorID = 0; // to be shown first

    std::function<void()> GoToInven = Bind(&HeroLobby::LeaveCharacterSelect);
    std::function<void(EContentsType)> OnRunExperienceContents = Bind(&IOutGameManager::RunExperienceContents);
    std::function<void(EContentJoinType)> OnContentsJoin = Bind(&QuestLobby::TryContentsJoin);
    std::function<void(EHelpCenter)> TryHelpCenterOpen = Bind(HelpLobby::OpenTopic);
    std::function<void(std::int32_t characterID)> CharacterSelect = Bind(&HeroLobby::CharacterSelect);
    std::function<void(std::int32_t characterID)> OpenCharacterUpgrade =
        Bind(&HeroLobby::TryEnterCharacterUpgradeSubUI);
    std::function<void(std::int32_t characterID)> RemoveIsNewCharacter = Bind(&HeroLobby::RemoveIsNewCharacter);
    std::function<void(std::int32_t introduceID)> OpenIntroduce = Bind(&ArrivalLobby::OpenIntroduce);

    // Installed by the view.
    std::function<void(std::int32_t characterID)> OnResultCharacterSelect;
    std::function<void(std::int32_t characterID)> OnResultCharacterBuy;
    std::function<void()> Draw;
};

}
