/*
 * Holds what each core popup shows and what it can ask for, so that the view needs no access to
 * the manager. A model is constructed with the manager, which binds the requests, and is then
 * filled with data before it is shown. Each closes itself by passing its own UIType to OnClose.
 */
#pragma once

#include "lobby/core/IUIModelBase.h"
#include "lobby/core/UIManager.h"
#include "lobby/popups/TooltipPopupOrder.h"
#include "user/records/HeldRecords.h"
#include "user/records/UserAccount.h"
#include "user/records/UserItems.h"

#include <string_view>
#include <vector>

// The models of the three popups of the core screen. Their constructors bind the requests; a builder gives the data.
namespace Tarnwick {

class IOutGameManager;

}

namespace Tarnwick::UI {

struct CoreDetailUIModel : IUIModelBase
{
    static constexpr UIManager::EUIType UIType = UIManager::EUIType::CoreDetailUI;

    explicit CoreDetailUIModel(IOutGameManager& manager);

    void TryClose() const { OnClose(UIType); }

    std::function<void(const TooltipPopupOrder&)> OpenTooltipPopup;
    std::function<void(UIManager::EUIType)> OnClose;
    // Shared and const: the popup reads the records but cannot change them through this pointer.
    // Null until the builder sets it.
    std::shared_ptr<const HeldRecords<std::int32_t, UserCoreData>> coreList;
    AccountExpState accountExp;
};

struct LobbyCoreUnlockPopupUIModel : IUIModelBase
{
    static constexpr UIManager::EUIType UIType = UIManager::EUIType::LobbyCoreUnlockPopupUI;

    explicit LobbyCoreUnlockPopupUIModel(IOutGameManager& manager);

    void TryClose() const { OnClose(UIType); }

    std::function<void(const TooltipPopupOrder&)> OpenTooltipPopup;
    std::function<void(UIManager::EUIType)> OnClose;
    std::vector<std::int32_t> moduleIdList; // in the order of the levels that gave them
};

struct CoreEvolveGuideData
{
    std::int32_t CoreID = 0;
    std::int32_t PrevLevel = 0;
    std::int32_t NextLevel = 0;

    // The number of levels gained, not the level reached: from 3 to 7 it gives 4. Nothing here
    // keeps it from being zero or negative if NextLevel is not the higher one.
    std::int32_t Amount() const { return NextLevel - PrevLevel; }
};

// Asks before a core rises by several levels at once.
struct CoreEvolveGuideModel : IUIModelBase
{
    static constexpr UIManager::EUIType UIType = UIManager::EUIType::CoreEvolveGuideUI;

    explicit CoreEvolveGuideModel(IOutGameManager& manager);

    void TryClose() const { OnClose(UIType); }
    std::int32_t GetAmount() const { return GuideData.Amount(); }

    std::function<void(std::int32_t coreID, std::int32_t levels)> TryCoreLevelUp;
    std::function<void(UIManager::EUIType)> OnClose;
    // Not bound by the constructor, so it is empty until the builder sets it, and calling an empty
    // std::function throws std::bad_function_call.
    std::function<void(std::string_view text)> PopupToast; // its builder's
    CoreEvolveGuideData GuideData;
    std::shared_ptr<const HeldRecords<std::int32_t, UserItemStackData>> stackItemList;
    CommonCostState commonCostState;
};

}
