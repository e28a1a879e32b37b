#pragma once

#include "features/cores/CoreLobby.h"
#include "lobby/core/ScreenModel.h"
#include "lobby/home/guides/HelpLobby.h"
#include "screens/core/CellContentsData.h"
#include "screens/popups/TooltipPopupOrder.h"
#include "user/records/HeldRecords.h"
#include "user/records/UserAccount.h"
#include "user/records/UserItems.h"

#include <map>

namespace Tarnwick::UI {

struct LobbyCoreUIModel : ScreenModel<UIManager::EUIType::LobbyCoreUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    void OnOpen() const { OnRunExperienceContents(EContentsType::Core); }

    std::int32_t accountLv = 0;
    std::shared_ptr<const HeldRecords<std::int32_t, UserCoreData>> coreList;
    std::shared_ptr<const HeldRecords<std::int32_t, UserItemStackData>> stackItemList;
    CommonCostState commonCostState;
    std::map<std::int32_t, bool> firstUnlockCores; // true: its unlocking was not shown yet

    std::function<void(std::int32_t coreID, std::int32_t levels)> TryCoreLevelUp = Bind(&CoreLobby::TryCoreLevelUp);
    std::function<void(std::int32_t coreID)> TryCoreRecycle = Bind(&CoreLobby::TryCoreRecycle);
    std::function<void(const TooltipPopupOrder&)> OpenTooltipPopup = Bind(&IOutGameManager::OpenToolTipPopup);
    std::function<void(const std::vector<std::int32_t>&)> OpenCoreUnlockPopup = Bind(&CoreLobby::OpenCoreUnlockPopup);
    std::function<void(EHelpCenter)> TryHelpCenterOpen = Bind(HelpLobby::OpenTopic);
    std::function<void()> OpenCoreDetailPopup = Bind(&CoreLobby::OpenCoreDetailPopup);
    std::function<IOutGameManager::TouchBlock(std::int32_t sortingOrder)> OnBlock =
        Bind(&IOutGameManager::BlockTouches);
    std::function<void(EContentsType, const CellContentsData&)> RegisterContentsCellGuide =
        Bind(&IOutGameManager::RegisterContentsGuidsCellData);
    std::function<void(EContentsType)> UnRegisterContentsCellGuide =
        Bind(&IOutGameManager::UnRegisterContentsGuideCellData);
    std::function<void(EContentsType)> OnRunExperienceContents = Bind(&IOutGameManager::RunExperienceContents);
    std::function<void(std::int32_t coreID, std::int32_t previousLevel, std::int32_t nextLevel)> PopupEvolveGuide =
        Bind(&CoreLobby::PopupEvolveGuide);
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySideUI = Bind(&IOutGameManager::SwitchingLobbySide);
    std::function<void(std::int32_t coreID, bool isNew)> SetCoreFirstUnlock = Bind(&CoreLobby::SetCoreFirstUnlock);
    std::function<void(std::string_view text)> PopupToast = Bind(&IOutGameManager::PopupToast);

    // Installed by the view.
    std::function<void(std::int32_t coreID)> OnCompleteEvolve;
    std::function<void(std::int32_t coreID)> OnCompleteRecycle;
    std::function<void(const UserCoreData&)> ShowUnlockModule;
    std::function<void()> HideExperienceGuide;
};

}
