/*
 * Presses every order of one topic in a running game against its own server and checks that
 * neither a refusal nor a lost answer makes client and server disagree. Each order is first
 * refused, with the answer held back for a while, and then sent again with its connection closed
 * until the player gives up. After that the client's purse, equipment and stacks are compared with
 * the server's player, and at the end of the topic a new login must change nothing. All orders of
 * a topic share one game, so each begins with what the earlier ones have left.
 */
#include "app/Presses.h"
#include "engine/scene/SceneManager.h"
#include "engine/text/Format.h"
#include "master/GameMaster.h"
#include "net/client/CMessage.h"
#include "net/packets/PacketIDs.h"
#include "server/Player.h"
#include "server/World.h"
#include "support/TestLog.h"
#include "support/game/PressedOrders.h"
#include "support/game/TouredGame.h"
#include "user/state/IUserCacheReader.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <functional>

using namespace Tarnwick;
using namespace Tarnwick::Packet::C2GSPacket;
using LocalServer::EFault;
using EUIType = UIManager::EUIType;

namespace {

class RefusedOrders : public testing::TestWithParam<OrderTopic>
{
protected:
    RefusedOrders() { FailOnWarnings(); }

    // Replaces the clock's runtime_error by one that names what was awaited, so that the log tells
    // which step hung. The text of the first error is dropped.
    void Await(std::string_view what, const std::function<bool()>& condition)
    {
        try {
            game.clock.RunUntil(condition, 0.1);
        } catch (const std::runtime_error&) {
            throw engine::Error("In vain: " + std::string(what));
        }
    }

    // From home, unless the last button still shows. Gives its place.
    engine::Vector2 Reach(const PressedOrder& order)
    {
        // The last entry is the button that sends the order, the ones before it lead there from
        // home. The way must not be empty.
        const std::string_view last = order.way.back();
        // Five looks, 0.3 apart, give a longer way's last button 1.5 to come back. A way of a
        // single button skips them and goes home at once.
        for (int look = 0; order.way.size() > 1 && look < 5; ++look) {
            if (const auto place = app::FindButton(last))
                return *place;
            game.Pass(0.3);
        }
        game.GoHome();
        // For a way of A, B, C this taps A and B, waits until C shows and leaves C to the caller.
        // The break compares names, so a way must not name its last button twice.
        for (const std::string_view button : order.way) {
            Await(button, [button] { return TouredGame::Shows(button); });
            if (button == last)
                break;
            game.player.Tap(*app::FindButton(button));
            game.Settle();
            game.Pass(0.3);
        }
        // If the button has gone again, value() throws, and the test's catch notes the order as
        // failed.
        return app::FindButton(last).value();
    }

    // Until it is sent: some buttons first have to fall back into place.
    void PressUntilSent(const PressedOrder& order)
    {
        // Compared with the count from before, not with zero: PressAndGiveUp sends the same
        // request that PressAndBeRefused has already sent.
        const int before = game.server.ReceivedCount(order.request);
        const auto isSent = [&] { return game.server.ReceivedCount(order.request) > before; };
        // Up to three presses, each watched for ten frames. The place is looked up anew for each,
        // as the button may have moved. Once the game is busy there is no further press, only
        // waiting, so that a slow order is not pressed twice.
        for (int press = 0; press < 3; ++press) {
            game.player.Tap(Reach(order));
            for (int frame = 0; frame < 10; ++frame) {
                if (isSent() || game.Master().IsBusy()) // an advert may come first
                    return Await("the order", isSent);
                game.clock.RunFrame(0.1);
            }
        }
        throw engine::Error("The button sends nothing");
    }

    // The answer takes its time, and says no. Nothing else can be pressed meanwhile.
    void PressAndBeRefused(const PressedOrder& order)
    {
        // A toast left over from an earlier order would pass for the answer that is awaited below.
        Await("the end of the last toast", [] { return !PlayedGame::IsOpen(EUIType::ToastUI); });
        // Both faults apply to the same request: Refuse decides the answer, and Hold keeps it back
        // until ReleaseAnswers, which leaves time for the second tap.
        game.server.Inject({.kind = EFault::Refuse, .request = order.request});
        game.server.Inject({.kind = EFault::Hold, .request = order.request});
        PressUntilSent(order);
        // Taken once the order has arrived, so the tap on the same button must not raise it. It is
        // compared only after the toast, when a second order would have been counted too.
        const int sent = game.server.ReceivedCount(order.request);
        if (const auto place = app::FindButton(order.way.back()))
            game.player.Tap(*place);
        game.server.ReleaseAnswers();
        Await("a toast", [] { return PlayedGame::IsOpen(EUIType::ToastUI); });
        game.Settle();
        EXPECT_EQ(game.server.ReceivedCount(order.request), sent);
    }

    // The server does it, but no answer comes until the player gives up. He then sees what it has done.
    void PressAndGiveUp(const PressedOrder& order)
    {
        // Has to exceed the number of sends. If one got an answer, the offer to try again would
        // not come.
        constexpr int MoreThanAreSent = 100;
        game.server.Inject({.kind = EFault::Close, .request = order.request, .times = MoreThanAreSent});
        PressUntilSent(order);
        Await("the offer to try again", [] { return engine::SceneManager::Find("m_btnRetry") != nullptr; });
        // The faults end before the press, so that the game can then learn the server's state.
        // That state is kept before the press as well, so an order carried out once more
        // afterwards shows as a difference.
        game.server.EndFaults();
        const auto done = ServerState();
        game.Press("m_btnOK");
        Await("the server's state", [this] { return !game.Master().IsInDoubt(); });
        game.Settle();
        EXPECT_EQ(ServerState(), done);
        TakeFaults("Network: http");
    }

    // All that is paid and given.
    std::vector<std::vector<std::uint8_t>> ServerState()
    {
        // Each part is kept as the bytes of its message, so two states compare with == whatever
        // fields the packets have. The order is that of the add call: a difference at index 0 is
        // in the money, one at index 9 in the characters.
        std::vector<std::vector<std::uint8_t>> state;
        game.server.ChangePlayer("first", [&state](const LocalServer::Player& player) {
            const auto add = [&state](const auto&... packets) {
                (state.push_back(Ostrafell::Wirestead::NetworkCommon::CMessage::Of(packets).ToArray()), ...);
            };
            add(player.money, player.currencies, player.equipment, player.materials, player.tickets, player.packages,
                player.keys, player.miscellaneous, player.cores, player.characters);
        });
        return state;
    }

    // The loops go through the server's entries and look each one up in the client. Equipment is
    // compared by its number of pieces alone.
    void ExpectTheServersState()
    {
        game.server.ChangePlayer("first", [](const LocalServer::Player& player) {
            const CommonCostState shown = PlayedGame::User().GetCommonCostState();
            EXPECT_EQ(shown.Gold, player.money.Gold);
            EXPECT_EQ(shown.Gem, player.money.Gem);
            EXPECT_EQ(shown.Trophy, player.money.Trophy);
            EXPECT_EQ(shown.GuildCoin, player.money.GuildCoin);
            EXPECT_EQ(PlayedGame::User().GetItemEquipList()->size(), player.equipment.ItemEquipList.size());
            for (const auto& currency : player.currencies.ResetCurrencyInfoList)
                EXPECT_EQ(PlayedGame::User().GetResetCurrency()->at(currency.CurrencyID)->Count, currency.Quantity);
            for (const auto& material : player.materials.ItemMaterialList)
                EXPECT_EQ(PlayedGame::User().GetStackItemList()->at(material.ItemTableID)->Count, material.Quantity);
        });
    }

    // Stands before the game, which is built on it: members are destroyed in reverse order, so the
    // device outlives the game.
    TemporaryDevice device;
    TouredGame game{device};
};

// World and player are changed before StartInLobby, so the login already brings the changes.
TEST_P(RefusedOrders, AreToldAndNothingIsDoneTwice)
{
    game.server.ChangeWorld([](LocalServer::World& world) { // there is room for others
        for (LocalServer::Guild& guild : world.guilds) {
            // A guild of 30 keeps its first ten members and one of 3 keeps all three. Without the
            // min, resize would fill the small one up with blank members.
            guild.members.resize(std::min<std::size_t>(guild.members.size(), 10));
            guild.info.MemberCount = static_cast<std::int16_t>(guild.members.size());
        }
    });
    // GuildDoor starts with SignUp and turns to Free at JoinGuildAutoRequest, so the orders after
    // that one find free guilds too.
    const auto openGuilds = [this](Shared::EGuildJoinType doors) {
        game.server.ChangeWorld([doors](LocalServer::World& world) {
            for (LocalServer::Guild& guild : world.guilds)
                guild.info.JoinType = doors;
        });
    };
    if (GetParam().name == "GuildDoor") {
        game.server.ChangeWorld([](LocalServer::World& world) {
            // Relies on his guild standing last in the list.
            world.guilds.pop_back(); // his own
            for (LocalServer::Guild& guild : world.guilds) {
                for (Shared::CGuildMemberInfo& member : guild.members) // no leader answers him meanwhile
                    member.Class = Shared::EGuildMemberClass::Member;
            }
        });
        openGuilds(Shared::EGuildJoinType::SignUp);
    }
    game.server.ChangePlayer("first", [](LocalServer::Player& player) { // and a second hero
        auto& heroes = player.characters.CharacterList;
        // The copy would share the first hero's ID, hence the new one in the next line.
        heroes.push_back(heroes.front());
        heroes.back().CharacterID = 2;
    });
    game.clock.Advance(2 * 3600); // the patrol has found something
    game.StartInLobby();
    for (const PressedOrder& order : GetParam().orders) {
        SCOPED_TRACE(engine::Format("{0}, {1}", static_cast<int>(order.request), order.way.back()));
        if (order.request == JoinGuildAutoRequest)
            openGuilds(Shared::EGuildJoinType::Free);
        // An error ends this order only. The picture comes first, while the screen still shows
        // where it stopped. Then held answers are released and faults ended, so that the next
        // order meets a server that answers.
        try {
            PressAndBeRefused(order);
            PressAndGiveUp(order);
            ExpectTheServersState();
        } catch (const std::exception& failure) {
            game.TakePicture(engine::Format("failed/order-{0}", static_cast<int>(order.request)));
            game.server.ReleaseAnswers();
            game.server.EndFaults();
            ADD_FAILURE() << failure.what();
        }
    }
    if (game.Master().MaybeInGameFocus() != nullptr) { // the last one has begun a battle
        game.EndBattle(true);
        game.LeaveBattle();
    }
    // What the client holds after all these orders has to be what a fresh login brings.
    EXPECT_THAT(game.ChangesByNewLogin(), testing::IsEmpty());
    TakeFaults("Network: http"); // of sends that newer ones have overtaken
}

// The topic's name becomes the end of the test's name, as in
// Of/RefusedOrders.AreToldAndNothingIsDoneTwice/GuildDoor, so names must be unique and hold no
// spaces or hyphens.
INSTANTIATE_TEST_SUITE_P(Of, RefusedOrders, testing::ValuesIn(OrderTopics()),
                         [](const auto& topic) { return std::string(topic.param.name); });

}
