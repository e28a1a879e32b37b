/*
 * Opens the screens for chances and wishes and passes saved wishes on to the server. Each kind of
 * source is packed into its own param and goes through ShowChances, while the wish screen gets
 * just a box ID. Once the server has accepted the wishes, ResultPickRandomResponse tells the
 * player and refreshes the shop.
 */
#include "features/gacha/probability/ProbabilityLobby.h"

#include "features/gacha/probability/ProbabilityMaster.h"
#include "features/gacha/probability/ProbabilityModels.h"
#include "features/shop/screen/ShopLobby.h"
#include "lobby/core/OutGameManager.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using namespace UI::Probability;

ProbabilityLobby::ProbabilityLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<UI::BoxProbabilityNewUIModel>();
    lobby.AddScreen<UI::BoxProbabilityUIModel>();
    lobby.AddScreen<UI::LobbyWishListModel>();
}

void ProbabilityLobby::ShowChances(Param source)
{
    const auto model = Lobby().NewModel<UI::BoxProbabilityNewUIModel>();
    // Set before the screen opens, because it reads the source while opening.
    model->Param = std::move(source);
    Lobby().OpenUI(model->UIType(), model);
}

void ProbabilityLobby::TryViewBoxProbability(std::int32_t boxID)
{
    auto box = std::make_shared<BoxParam>();
    box->BoxID = boxID;
    // Holds the picks of all boxes; SectionsOf later takes those of this box.
    box->pickRandomBoxData = User().GetUserShop().pickRandomBoxData;
    ShowChances(std::move(box));
}

void ProbabilityLobby::PreviewWishes(std::int32_t boxID, const std::vector<RandomBoxPickData>& wishes)
{
    auto preview = std::make_shared<WishParam>();
    preview->BoxID = boxID;
    // A copy, so later changes on the wish screen do not reach an open preview.
    preview->pickDataList = wishes;
    ShowChances(std::move(preview));
}

void ProbabilityLobby::ShowPackage(const ItemPackageTable& package)
{
    auto source = std::make_shared<ItemPackageParam>();
    // Only the address is kept, so the table row must outlive the screen.
    source->ItemPackage = &package;
    ShowChances(std::move(source));
}

void ProbabilityLobby::TryEnterWishUI(std::int32_t boxID)
{
    const auto model = Lobby().NewModel<UI::LobbyWishListModel>();
    model->ShopBoxID = boxID;
    Lobby().OpenSubUI(LobbySubUI::WishList, model);
}

void ProbabilityLobby::TryUpdatePickRandomBox(std::int32_t boxID, const std::vector<RandomBoxPickData>& wishes)
{
    Master<ProbabilityMaster>().UpdatePickRandomBox(boxID, wishes);
}

void ProbabilityLobby::ResultPickRandomResponse()
{
    Lobby().PopupToastLocal("[UI_RANDOMBOX_TOASTPOPUP_WISHLIST_SAVE_TEXT]");
    Lobby().Get<ShopLobby>().RefreshShop();
}

}
