#pragma once

#include "engine/DateTime.h"
#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "gamedesign/tables/EConditionType.h"
#include "gamedesign/tables/EContentsType.h"
#include "gamedesign/tables/PointTable.h"
#include "gamedesign/tables/QuestTable.h"
#include "lobby/core/CellRedDotData.h"
#include "lobby/core/ECostType.h"
#include "lobby/core/LobbyFeature.h"
#include "lobby/core/LobbySides.h"
#include "modes/records/LobbySubUI.h"
#include "screens/core/UIManager.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string_view>
#include <type_traits>
#include <utility>

namespace Tarnwick {

enum class EShortCut : std::int32_t;
enum class EShortCutEx : std::int32_t;
class ItemInfo;
struct AccountExpState;
struct CellClickData;
struct CellContentsData;
struct IItemCellData;
namespace UI {
enum class ETextViewType : std::int32_t;
struct TooltipPopupOrder;
struct UseMultipleItemParam;
}

// The lobby's controller as the models of its screens see it: what it does for all of them. What only one feature does
// is an operation of that feature.
class IOutGameManager
{
public:
    using EUIType = UIManager::EUIType;
    using TouchBlock = std::shared_ptr<const void>;

    virtual ~IOutGameManager() = default;

    virtual const FeatureSet<LobbyFeature>& Features() const = 0;
    // A feature, by its class.
    template <class Feature>
    Feature& Get() const
    {
        return Features().template Get<Feature>();
    }

    // An operation, with its first arguments if wanted, as a model's action: manager.Bind(&IOutGameManager::OnClose).
    // Its owner is the controller or a feature. A view may keep its model beyond a new login, which ends both; the
    // action then does nothing and answers with an empty value.
    template <class Operation, class Owner, class... First>
    auto Bind(Operation Owner::* operation, First... first)
    {
        Owner* self;
        if constexpr (std::is_base_of_v<LobbyFeature, Owner>)
            self = &Get<Owner>();
        else
            self = static_cast<Owner*>(this);
        return [life = Life(), self, operation, first...](auto&&... arguments) {
            using Result = std::invoke_result_t<Operation Owner::*, Owner*, const First&..., decltype(arguments)...>;
            if (!life)
                return Result();
            return (self->*operation)(first..., std::forward<decltype(arguments)>(arguments)...);
        };
    }

    // Screens

    // If it was the head of the popup queue, the next one opens.
    virtual void OnClose(EUIType type) = 0;
    // The next popup opens only with the next frame.
    virtual void OnCloseImmediately(EUIType type) = 0;
    virtual void SwitchingLobbySide(ELobbySideSwitchingType type) = 0;

    // The home screen

    // Opens the place where the player gets more of it.
    virtual void TryEnterCost(ECostType cost) = 0;
    virtual void OnLobbySideUI(ELobbySideUI button) = 0;
    virtual void OnGoodsInventory() = 0;
    virtual void OnSideMenuUI() = 0;
    // The home screen's list of event groups, if that screen is open.
    virtual void TryOpenEventGroupUI(bool shouldNotifyToUser) = 0;
    // A screen has seen that the daily reset has passed: the server sends the new day's state.
    virtual void NoticeAfterResetTime() = 0;

    // Items and tooltips

    // The details of equipment or a package. The item may be null.
    virtual void OnDisplayItem(const std::shared_ptr<const ItemInfo>& info) = 0;
    virtual void OnDisplayItem(const IItemCellData& cell) = 0;
    virtual void OnUseMultipleItemUI(const UI::UseMultipleItemParam& param) = 0;
    virtual void OnClickItemCell(const CellClickData& click, std::int32_t requesterSortingOrder) = 0;
    virtual void OpenToolTipPopup(const UI::TooltipPopupOrder& order) = 0;
    virtual void CloseToolTipPopup() = 0;

    // Toasts and questions

    virtual void PopupToast(std::string_view text) = 0;
    virtual void PopupToastLocal(std::string_view key) = 0;
    virtual void PopupOnlyOk(std::string_view title, std::string_view text, std::function<void()> okAction,
                             std::function<void()> cancelAction, UI::ETextViewType viewType) = 0;
    virtual void PopupOkAndNo(std::string_view title, std::string_view text, std::function<void()> okAction,
                              std::function<void()> noAction, UI::ETextViewType viewType) = 0;

    // The selection popup's buttons: each closes it, then runs the action, which may be empty

    virtual void OkPopup(const std::function<void()>& action) = 0;
    virtual void NoPopup(const std::function<void()>& action) = 0;
    virtual void CancelPopup(const std::function<void()>& action) = 0;

    // Sub-screens

    virtual void TryEnterSubUI(LobbySubUI target) = 0;

    // Unlocks and guide cells

    virtual bool CheckSatisfyCondition(EConditionType condition, std::int32_t value) const = 0;
    // The player has seen the notice, has used the contents for the first time, has done the guided step.
    virtual void CompleteNoticeOpenUnlockContents(std::int32_t unlockID) = 0;
    virtual void RunExperienceContents(EContentsType contents) = 0;
    virtual void RunTutoGuide(EContentsType step) = 0;
    // What leads to the contents, or what a guide's step points at. The first cell stays, until its guide's overlay is
    // closed; each one gets the mark that is due.
    virtual void RegisterContentsGuidsCellData(EContentsType contents, const CellContentsData& cell) = 0;
    virtual void UnRegisterContentsGuideCellData(EContentsType contents) = 0;
    // Empty when there is none.
    virtual CellContentsData GetContentsGuideCellData(EContentsType contents) const = 0;
    // The same for the marks of a first visit.
    virtual void RegisterContentsJoinCellData(EContentJoinType contents, const CellContentsData& cell) = 0;
    virtual void UnRegisterContentsJoinCellData(EContentJoinType contents) = 0;
    // Where received items fly. The latest cell counts, and one that was unregistered leaves its last position.
    virtual void RegisterItemExperienceGuideCellData(EItemExperienceGuide kind, const CellContentsData& cell) = 0;
    virtual void UnRegisterItemExperienceGuideCellData(EItemExperienceGuide kind) = 0;
    virtual CellContentsData GetItemExperienceGuideCellData(EItemExperienceGuide kind) const = 0;

    // Red dots

    // The cell gets its look at once. The first cell of a case stays until it is unregistered.
    virtual void RegisterRedDotCellData(ERedDotCase redDotCase, const CellRedDotData& cell) = 0;
    virtual void UnRegisterRedDotCellData(ERedDotCase redDotCase) = 0;

    // Short-cuts. The requester closes unless the target is locked. A value of -1 names nothing in particular.

    virtual void TryShortCut(EShortCut target, EUIType requester) = 0;
    virtual void TryShortCutEx(EShortCutEx target, std::int32_t value, EUIType requester) = 0;
    virtual bool CheckCanShortCutEx(EShortCutEx target, std::int32_t value) const = 0;

    // Blocking and waiting

    // Takes all touches above a screen of that order, for as long as the result is kept. A coroutine that keeps it lets
    // go of it however it ends.
    virtual TouchBlock BlockTouches(std::int32_t sortingOrder) = 0;
    // Of the empty popup that holds the queue back; it reads the time when it opens.
    virtual void ReOrderDelayVoidPopupTime(engine::TimeSpan delay) = 0;

    // The player's state

    virtual void TryChangeNetStateUIVisible(bool visible) = 0;
    // The level that a total of experience gives.
    virtual bool TryGetUserAccountExp(std::int64_t totalExp, AccountExpState& state) const = 0;

private:
    virtual engine::Ref<engine::Component> Life() = 0;
};

}
