/*
 * Gives the portrait and title choosers their common model: access to the player's data, and the
 * lobby calls that wear items, claim quests, show toasts and close the screen. The two models
 * differ only in their screen type. A change of profile or quests is not copied here but passed on
 * to the view, which reads the data again.
 */
#pragma once

#include "features/profile/ProfileLobby.h"
#include "features/quests/QuestLobby.h"
#include "lobby/core/Interests.h"
#include "lobby/core/ScreenModel.h"

namespace Tarnwick::UI {

// The choice of decorations for some places of the profile.
struct ProfileCustomizeModelBase : ScreenModelBase, IShowsProfile, IShowsQuests
{
    using ScreenModelBase::ScreenModelBase;

    // Only the address is kept, so the handler has to outlive this model.
    void Read(const IUserHandler& player) override { UserHandler = &player; }
    // Called without a test, so the view installs RefreshUI before a change is told.
    void OnProfileChanged(const IUserHandler&) override { RefreshUI(); }
    void OnQuestsChanged(const IUserHandler&) override { RefreshUI(); } // also after a claim
    void TryClose() override { OnCloseImmediately(UIType()); }

    const IUserHandler* UserHandler = nullptr;
    std::function<void(UIManager::EUIType)> OnCloseImmediately = Bind(&IOutGameManager::OnCloseImmediately);
    std::function<void(std::string_view key)> PopupToastLocal = Bind(&IOutGameManager::PopupToastLocal);
    std::function<void(const engine::OrderedMap<EProfileItemSlotType, std::int32_t>&)> SendAttachUserItemProfile =
        Bind(&ProfileLobby::SendAttachUserItemProfile);
    std::function<void(EQuestType, std::int32_t questID)> SendRewardQuest = Bind(&QuestLobby::TryQuestReward);
    std::function<void()> RefreshUI; // installed by the view
};

struct ProfileUICustomizePortraitModel
    : ScreenModel<UIManager::EUIType::ProfileUICustomizePortrait, ProfileCustomizeModelBase>
{
    using ScreenModel::ScreenModel;
};

struct ProfileUICustomizeTitleModel
    : ScreenModel<UIManager::EUIType::ProfileUICustomizeTitle, ProfileCustomizeModelBase>
{
    using ScreenModel::ScreenModel;
};

}
