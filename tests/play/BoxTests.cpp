/*
 * Opens boxes in the shop as a player would, by tickets and by an advert, and sets a wish in
 * between. After each draw the number of equipment pieces on the server is compared with the
 * number at the start. A new login at the end must change nothing.
 */
#include "server/NewPlayer.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"
#include "user/state/IUserCacheReader.h"

#include <gmock/gmock.h>

using namespace Tarnwick;
using EUIType = UIManager::EUIType;

namespace {

// Ten for tickets, one more from the result, a wish, and one for an advert. Escape leads out of each show.
TEST(Boxes, AreOpenedForTicketsAndAdvertsAndKeepWishes)
{
    FailOnWarnings();
    constexpr std::int32_t WishBox = 20001;
    const TemporaryDevice device;
    const std::string account(LocalServer::VeteranAccount);
    PlayedGame game(device, {.account = account});
    game.StartInLobby();
    // Counts on the server's side, so a piece that is merely shown on the screen does not pass.
    const auto pieces = [&] {
        std::size_t count = 0;
        game.server.ChangePlayer(
            account, [&](const LocalServer::Player& player) { count = player.equipment.ItemEquipList.size(); });
        return count;
    };
    const auto escape = [&game] {
        game.player.Press(engine::EKey::Escape);
        game.Pass(0.5);
    };
    const std::size_t atFirst = pieces();

    game.Go({"m_slot1", "m_btnUI10Times"});
    EXPECT_EQ(pieces(), atFirst + 11); // with the bonus
    EXPECT_TRUE(game.IsOpen(EUIType::GachaEffectUI));
    escape();
    game.Pass(4);
    game.TakePicture("GachaResultMultipleUI/played");
    game.Go({"m_btnUIOnce"});
    // The counts are all relative to the start: 11 from the first draw and one more here make 12,
    // and the advert later makes 13.
    EXPECT_EQ(pieces(), atFirst + 12);
    escape();
    EXPECT_TRUE(game.IsOpen(EUIType::GachaResultSoloUI));
    escape();
    EXPECT_TRUE(game.IsOpen(EUIType::LobbyShopUI));

    game.Go({"m_btnWishList", "ItemSlotUI(Clone)", "m_btnPickUp", "m_buttonOk"}); // with two places left
    // An ItemID of 0 means that the first place is still empty.
    EXPECT_NE(game.User().GetUserShop().GetPickRandomBox(WishBox).PickDataList.at(0).ItemID, 0);
    EXPECT_TRUE(game.IsOpen(EUIType::LobbyShopUI));

    game.Go({"m_btnUIAds"});
    game.Pass(3); // the show ends by itself
    escape();
    EXPECT_EQ(pieces(), atFirst + 13);
    game.TakePicture("LobbyShopUI/played-boxes");
    EXPECT_THAT(game.ChangesByNewLogin(), testing::IsEmpty());
}

}
