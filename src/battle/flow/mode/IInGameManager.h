#pragma once

#include "gamedesign/battle/flow/EResurrectionType.h"
#include "modes/records/BattleResults.h"
#include "screens/core/SelectPopupUIModel.h"
#include "screens/core/UIManager.h"

#include <cstdint>
#include <string_view>

namespace Tarnwick {

struct CellClickData;
struct CompleteDungeonDesc;
struct IItemCellData;
namespace UI {
struct TooltipPopupOrder;
struct TutorialStartingOrder;
}

// The battle mode as the battle and its screens ask things of it.
class IInGameManager
{
public:
    virtual ~IInGameManager() = default;

    virtual void CompleteDungeon(const CompleteDungeonDesc& desc) = 0;
    virtual void GiveUpGame() = 0;
    virtual void Resurrect(UI::EResurrectionType type) = 0;
    // Each closes its result screen first.
    virtual void ExitResult(ExitToLobby exit, LobbySubUI subUI, std::int32_t value) = 0;
    virtual void ExitEventModeResult(ExitToLobby exit, LobbySubUI subUI) = 0;

    // The popup closes before its action runs.
    virtual void ShowSelectPopup(UI::SelectPopupUIModel::Param_OKnNO question) = 0;
    virtual void PopupToast(std::string_view message) = 0;
    virtual void NoticeLockEquipAbility(std::int32_t grade) = 0;
    virtual void OnClose(UIManager::EUIType type) = 0;

    virtual void OpenToolTipPopup(const UI::TooltipPopupOrder& order) = 0;
    virtual void CloseTooltipPopup() = 0;
    // The details of equipment or of a package; nothing for other items.
    virtual void OnDisplayItem(const IItemCellData& cell) = 0;
    // Those details, or a tooltip.
    virtual void OnClickItemCell(const CellClickData& click, std::int32_t requesterSortingOrder) = 0;

    virtual void OnOpenTutorialUI(const UI::TutorialStartingOrder& order) = 0;
    // The step counts from 0. Stored on the device; the server is not asked.
    virtual void TryRequestCompleteTutorial(std::int32_t groupId, std::int32_t step) = 0;
    virtual void TryRequestGetTutorialData() = 0;
};

}
