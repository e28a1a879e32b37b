/*
 * Carries the state and callbacks between the hero upgrade screen and the lobby. Read takes the
 * player's data in, and the view sends commands out through functions bound to HeroLobby and
 * IOutGameManager. Results travel the other way, through the functions that the view installs.
 */
#pragma once

#include "features/heroes/HeroScreenModel.h"
#include "resources/items/PureItemData.h"
#include "user/records/HeldRecords.h"
#include "user/records/UserAccount.h"
#include "user/records/UserItems.h"

namespace Tarnwick::UI {

struct LobbyCharacterUpgradeUIModel : ScreenModel<UIManager::EUIType::LobbyCharacterUpgradeUI, HeroScreenModelBase>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    // Closing leads to the character selection for the hero in CharacterID, so the field must
    // still hold his ID at that moment.
    void TryClose() override { GoToLobbyCharacterSelect(CharacterID); }
    bool IsEvolveTime() const { return IsPreEvolveTime(CharacterID); }
    bool IsEvolveCompleteTime() const { return IsPostEvolveTime(CharacterID); }

    std::int32_t CharacterID = 0; // shown
    // Shared and const: the screen reads the stacks through it but cannot change them.
    std::shared_ptr<const HeldRecords<std::int32_t, UserItemStackData>> UserItemStacks;
    CommonCostState commonCostState;
    std::vector<PureItemEquipData> worn;

    std::function<void(std::int32_t characterID)> GoToLobbyCharacterSelect = Bind(&HeroLobby::OpenCharacterSelect);
    std::function<void(std::int32_t characterID)> CharacterLevelUp = Bind(&HeroLobby::CharacterLevelUp);
    std::function<void(std::int32_t characterID)> SetEvolveHash = Bind(&HeroLobby::SetEvolveHash);
    std::function<void(std::int32_t characterID, std::int32_t level)> OpenCharacterUpgradeRewardPopup =
        Bind(&HeroLobby::OpenCharacterUpgradeRewardPopup);
    std::function<void(std::string_view text)> PopupToast = Bind(&IOutGameManager::PopupToast);

    // Installed by the view.
    std::function<void(std::int32_t characterID, std::int32_t level)> OnResultCharacterLevelUp;
    std::function<void(std::int32_t characterID)> OnResultCharacterBuy;
    std::function<void()> PlayEmptyGradeAnim;
};

}
