#pragma once

#include "lobby/core/LobbyFeature.h"
#include "net/orders/OrderActions.h"
#include "resources/items/PureItemData.h"
#include "user/records/UserShop.h"

#include <cstdint>
#include <memory>
#include <vector>

struct ShopRandomBoxTable;

namespace Tarnwick {

enum class EShopBoxSlotAction : std::int32_t;
class ItemInfo;
namespace UI {
struct GoodsRandomBoxSlotUIModel;
}

// The random boxes: opening them, and the show with what came out.
class BoxLobby final : public LobbyFeature
{
public:
    using Items = std::vector<std::shared_ptr<ItemInfo>>;

    explicit BoxLobby(OutGameManager& lobby);

    // For a box's slot on the shop's summon tab.
    std::shared_ptr<UI::GoodsRandomBoxSlotUIModel> SlotModelOf(const ShopRandomBoxTable& box);

    // A player who has wished for nothing is reminded first, once a day.
    void TryBoxOpen(std::int32_t boxID, EBoxAction action);
    void TryBoxOpenAds(std::int32_t boxID);
    void TryBoxOpenOnce(std::int32_t boxID);
    void TryBoxOpen10Times(std::int32_t boxID);

    // Of an opened box: the effect first, which asks for the result screen when it ends.
    void ResultGacha(const Items& results, std::int32_t boxID);
    void OpenGachaResult(std::int32_t boxID, const Items& results);

private:
    void OnSlotAction(EShopBoxSlotAction action, std::int32_t boxID);
    bool CheckEmptyPickRandomBox(std::int32_t boxID);
    void OpenChecked(std::int32_t boxID, EBoxAction action);
    void OpenPaid(std::int32_t boxID, EBoxAction action);
};

}
