#pragma once

#include "engine/Task.h"
#include "gamedesign/tables/EConditionType.h"
#include "gamedesign/tables/EContentsType.h"
#include "modes/EReactiveEvent.h"
#include "modes/IGameMasterSlave.h"
#include "net/orders/OrderActions.h"
#include "resources/items/PureItemData.h"
#include "screens/core/ETextViewType.h"

namespace Tarnwick {

enum class ERedDotCase : std::int32_t;
enum class EResultGirdType : std::int32_t;
class ItemInfo;
class LobbyFeature;
struct OutGameDesc;
template <class Base>
class FeatureSet;
namespace Shared {
enum class EErrorCode : std::int32_t;
}
namespace UI {
struct OpenResultInfo;
}

// The lobby mode as the game master drives it.
class IGameMasterSlaveOutGame : public IGameMasterSlave
{
public:
    virtual const FeatureSet<LobbyFeature>& Features() const = 0;

    // Life cycle

    // Done when the lobby is ready. The descriptor is copied before the first wait.
    virtual engine::Task<> Activate(const OutGameDesc& desc) = 0;
    virtual engine::Task<> Sleep() = 0;

    // Popups and toasts

    virtual void PopupOnlyOk(std::string_view title, std::string_view text, Action okAction, Action cancelAction,
                             UI::ETextViewType viewType) = 0;
    virtual void PopupOkAndNo(std::string_view title, std::string_view text, Action okAction, Action noAction,
                              UI::ETextViewType viewType) = 0;
    virtual void PopupToast(std::string_view text) = 0;
    virtual void PopupToastLocal(std::string_view key) = 0;
    virtual void PopupToastError(Shared::EErrorCode code) = 0;
    // Both wait in the popup queue; the action runs when the player closes the popup.
    virtual void PopupItemGrid(const std::vector<std::shared_ptr<ItemInfo>>& items, EResultGirdType type,
                               Action close) = 0;
    // While draws remain, the next call adds to the same popup.
    virtual void PopupMultipleItemResult(const std::vector<UI::OpenResultInfo>& results,
                                         const std::vector<std::shared_ptr<ItemInfo>>& total, std::int32_t remainCount,
                                         Action close) = 0;

    // Refreshes

    virtual void EventReactive(const std::vector<EReactiveEvent>& events) = 0;
    virtual void UpdateQuestUI() = 0;
    virtual void RefreshBottomUIRedDot() = 0;
    virtual void TryRefreshRedDot(ERedDotCase redDotCase) = 0;
    virtual void UpdateGoodsInventoryState() = 0;
    virtual void ResultDeltaAccountLevel(std::int32_t prevLevel, std::int32_t afterLevel,
                                         const PureItemList& rewards) = 0;

    // Unlocks and guides

    virtual void NoticeUnlock(const std::vector<std::int32_t>& unlockIDs) = 0;
    virtual void NoticeRegisterExperienceGuide(EContentsType contents) = 0;
    virtual void NoticeUnRegisterExperienceGuide(EContentsType contents) = 0;
    virtual void NoticeUnRegisterTutoGuide(EContentsType step) = 0;
    virtual void ResponseTutorialComplete(std::int32_t group, std::int32_t step) = 0;
};

}
