/*
 * Keeps the player's values for the bar beside two sets of functions that run in opposite
 * directions. Those initialised with Bind lead to the manager and the profile feature and are set
 * as soon as the model exists. Those declared without an initialiser start empty and need a target
 * first. The overrides are handed the player's records, for a full read or after one kind of
 * change.
 */
#pragma once

#include "features/profile/ProfileLobby.h"
#include "lobby/core/ECostType.h"
#include "lobby/core/Interests.h"
#include "lobby/core/ScreenModel.h"
#include "user/records/UserAccount.h"

namespace Tarnwick::UI {

// The player and what he has to spend, as the top of the lobby shows them.
struct LobbyBaseTopUIModel : ScreenModel<UIManager::EUIType::LobbyBaseTopUI>,
                             IShowsCurrencies,
                             IShowsProfile,
                             IShowsQuests
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    void OnCurrenciesChanged(const IUserHandler& player) override;
    void OnProfileChanged(const IUserHandler& player) override;
    void OnQuestsChanged(const IUserHandler& player) override;

    // Borrowed, not owned: the records have to outlive every use through this pointer.
    const IUserHandler* UserHandler = nullptr;
    Tarnwick::UserProfileState UserProfileState;
    Tarnwick::StaminaState StaminaState;
    Tarnwick::CommonCostState CommonCostState;

    std::function<void(ECostType)> TryEnterCost = Bind(&IOutGameManager::TryEnterCost);
    std::function<bool()> InvitesToProfile = Bind(&ProfileLobby::InvitesToProfile);
    std::function<void()> OpenProfile = Bind(&ProfileLobby::OpenProfile);
    // Goes in a pair with UnRegisterItemExperienceCellGuide. Withdrawing a cell takes only the
    // kind it was registered under, not its data.
    std::function<void(EItemExperienceGuide, const CellContentsData&)> RegisterItemExperienceCellGuide =
        Bind(&IOutGameManager::RegisterItemExperienceGuideCellData);
    std::function<void(EItemExperienceGuide)> UnRegisterItemExperienceCellGuide =
        Bind(&IOutGameManager::UnRegisterItemExperienceGuideCellData);
    std::function<void(EContentsType, const CellContentsData&)> RegisterContentsCellGuide =
        Bind(&IOutGameManager::RegisterContentsGuidsCellData);
    std::function<void(EContentsType)> UnRegisterContentsCellGuide =
        Bind(&IOutGameManager::UnRegisterContentsGuideCellData);

    // Calling an empty std::function throws std::bad_function_call, so test it first unless it is
    // known to be set.
    std::function<bool()> IsShowRunning; // one that takes the touches, such as that of a wheel

    // Installed by the view. Each UpdateCall… redraws all states.
    std::function<void()> UpdateCallStamina;
    std::function<void()> UpdateCallCommonState;
    std::function<void()> UpdateCallAccountExp;
    std::function<void()> RefreshNickName;
    std::function<void()> RefreshProfilePortrait;
    std::function<void()> RefreshReddot;
};

}
