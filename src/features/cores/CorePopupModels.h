#pragma once

#include "features/cores/CoreLobby.h"
#include "lobby/core/ScreenModel.h"
#include "screens/popups/TooltipPopupOrder.h"
#include "user/records/HeldRecords.h"
#include "user/records/UserAccount.h"
#include "user/records/UserItems.h"

#include <vector>

// The models of the three popups of the core screen.
namespace Tarnwick::UI {

struct CoreDetailUIModel : ScreenModel<UIManager::EUIType::CoreDetailUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    std::shared_ptr<const HeldRecords<std::int32_t, UserCoreData>> coreList;
    AccountExpState accountExp;
    std::function<void(const TooltipPopupOrder&)> OpenTooltipPopup = Bind(&IOutGameManager::OpenToolTipPopup);
};

struct LobbyCoreUnlockPopupUIModel : ScreenModel<UIManager::EUIType::LobbyCoreUnlockPopupUI>
{
    using ScreenModel::ScreenModel;

    void TryClose() override
    {
        if (isComplete)
            ScreenModel::TryClose();
    }

    bool isComplete = false;                // all have come in: not before can it be closed
    std::vector<std::int32_t> moduleIdList; // in the order of the levels that gave them
    std::function<void(const TooltipPopupOrder&)> OpenTooltipPopup = Bind(&IOutGameManager::OpenToolTipPopup);
};

struct CoreEvolveGuideData
{
    std::int32_t CoreID = 0;
    std::int32_t PrevLevel = 0;
    std::int32_t NextLevel = 0;

    std::int32_t Amount() const { return NextLevel - PrevLevel; }
};

// Asks before a core rises by several levels at once.
struct CoreEvolveGuideModel : ScreenModel<UIManager::EUIType::CoreEvolveGuideUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    std::int32_t GetAmount() const { return GuideData.Amount(); }

    CoreEvolveGuideData GuideData;
    std::shared_ptr<const HeldRecords<std::int32_t, UserItemStackData>> stackItemList;
    CommonCostState commonCostState;
    std::function<void(std::int32_t coreID, std::int32_t levels)> TryCoreLevelUp = Bind(&CoreLobby::TryCoreLevelUp);
    std::function<void(std::string_view text)> PopupToast = Bind(&IOutGameManager::PopupToast);
};

}
