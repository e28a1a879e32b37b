/*
 * Plays the league ranking, its rewards and the trophy shop through a lobby whose server is the
 * test itself. A test joins a tier or fills the login notices, opens a screen, then reads the
 * collected orders and answers them by hand. Pages reach the ranking through Send or Refuse, while
 * TakePages shows what was asked for and Rows what the list made of the answers. The clock is
 * moved by hand, since page age, round end and shop limits depend on it. Parsing another player's
 * equipment, skills and cores is also checked without a screen.
 */
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/text/Format.h"
#include "features/league/ranking/BossChallengeRankingSlotUI.h"
#include "features/league/ranking/LeagueRankingLobby.h"
#include "features/league/ranking/Loadout.h"
#include "gamedesign/tables/ItemProfileTable.h"
#include "lobby/core/controller/LobbyTest.h"
#include "lobby/home/figure/ActorProfileUI.h"
#include "net/orders/BossChallengeOrders.h"
#include "net/orders/BossChallengeResults.h"
#include "net/orders/ShopOrders.h"

namespace {

using namespace Tarnwick;
using namespace Network::OrderSend;
using engine::DateTime;
using testing::ElementsAre;
using testing::IsSupersetOf;
using Page = Network::OrderListen::CSearchBossChallengeRankingResponse;
using Player = UserBossChallengeRankingData;

class Ranking : public LobbyTest
{
protected:
    static constexpr EUIType Table = EUIType::BossChallengeRankingUI;
    static constexpr EUIType Details = EUIType::RankingUserInfoUI;
    static constexpr std::int32_t Season = 11;
    static constexpr std::int32_t Largest = 7; // the tier with 150 players

    Ranking()
    {
        // Shown and Press take no screen of their own, so a test that moves to another one must
        // set this first, as the user info and shop tests do.
        screen = Table;
        UnlockAllBut();
        lobby.Clock().SetUtcNow(Tuesday);
    }

    void Join(std::int32_t tier, std::int32_t rank = 0)
    {
        lobby.User().UpdateBossChallengeParticipation(
            UserBossChallengeParticipationData{.SeasonID = Season, .RoundID = 1, .TierID = tier, .UserRank = rank});
    }
    void Open()
    {
        lobby->TryEnterSubUI(LobbySubUI::BossChallengeMode);
        // Entering the mode may send orders of its own. They are dropped here so that the next
        // TakePages sees what the ranking itself asked for.
        lobby.master.DropOrders();
        lobby->TryEnterSubUI(LobbySubUI::BossChallengeRanking);
        lobby.RunFrames(2);
    }
    // Builds a player from the rank alone, so the same rank in two pages is the same user. Rank 8
    // gives user 1008, "올빼미8", a score of 1,125,000 and portrait 25004. Rank 1 has markup in the
    // nickname, to show that it is displayed as plain text. Every third rank has guild id 0. The
    // rank must not be 0, because the score is divided by it.
    static Player PlayerAt(std::int32_t rank)
    {
        const bool isFirst = rank == 1;
        return {.UserID = 1000 + rank,
                .Rank = rank,
                .AccumulatedScore = 9'000'000 / rank,
                .BestScore = 1'500'000,
                .Nickname = isFirst         ? "<b>Juniper</b>"
                            : rank % 2 == 0 ? engine::Format("올빼미{0}", rank)
                                            : engine::Format("Player{0}", rank),
                .PortraitID = 25001 + rank % 5,
                .PortraitFrameID = 25011 + rank % 4,
                .TitleID = 25021 + rank % 3,
                .TitleBGID = 25041 + rank % 3,
                .GuildID = rank % 3,
                .GuildMark = 1,
                .GuildBG = 101,
                .GuildName = "Night Owls",
                .CharID = 1 + rank % 2,
                .CharLevel = 30,
                .EquipItems = "100:3:12",
                .AttackPower = 1234,
                .HealthPoint = 5678};
    }
    // As the server does.
    void Send(std::int32_t firstRank, std::int32_t lastRank, std::int32_t players, std::optional<Player> own = {})
    {
        const auto page = std::make_shared<Page>();
        page->ResponseCode = EOrderResponse::Success;
        page->UserBossChallengeLeagueData =
            UserBossChallengeLeagueData{.LeagueUserCount = players, .SeasonID = Season, .RoundID = 1};
        // The list is optional and must be engaged before rows are pushed. Both ends of the range
        // count, and a first rank above the last one sends an engaged but empty list.
        page->UserBossChallengeRankingData.emplace();
        for (std::int32_t rank = firstRank; rank <= lastRank; ++rank)
            page->UserBossChallengeRankingData->push_back(PlayerAt(rank));
        page->MyBossChallengeRankingData = std::move(own);
        lobby.master.Answer(page);
    }
    void Refuse()
    {
        const auto page = std::make_shared<Page>();
        page->ResponseCode = EOrderResponse::UNDEFINED;
        page->ErrorCode = Shared::EErrorCode::RANKING_SERVER_TIME_OUT;
        lobby.master.Answer(page);
    }

    std::vector<std::int32_t> TakePages()
    {
        std::vector<std::int32_t> pages;
        // The exchange leaves the outbox empty, so a second call returns the pages asked for since
        // this one. Orders of other kinds are discarded with it.
        for (const auto& order : std::exchange(lobby.master.sent, {})) {
            if (const auto* search = dynamic_cast<const CSearchBossChallengeRankingRequest*>(order.get()))
                pages.push_back(search->PageNo);
        }
        return pages;
    }
    // Looks the list up anew at each call, so it needs the ranking screen to exist. The rows
    // include the dividers between the zones, not just players.
    const auto& Rows() const
    {
        return PartOf(lobby.Screen(Table).Object(), "m_rankingSlotList")
            .GetComponent<UI::BossChallengeRankingSlotUIList>()
            ->Data();
    }

    // The constructor can already use this although it is declared last, because member
    // initializers run before the constructor's body.
    const DateTime Tuesday{2026, 3, 31, 12};
};

TEST_F(Ranking, TheWholeLeagueIsLoadedPageByPageEachMinute)
{
    lobby.Start();
    Join(Largest);
    Open();
    // 150 places at 50 to a page make three pages, all requested at once without waiting for the
    // first answer.
    EXPECT_THAT(TakePages(), ElementsAre(1, 2, 3));
    EXPECT_EQ(Shown("m_myRankingSlot/m_textRank"), "-");
    Press("m_btnClose");
    // Closing is refused with a toast while pages are outstanding, and the rows stay empty until
    // the third page has arrived.
    EXPECT_EQ(lobby.TakeToast(), "The ranking is still loading.");
    Send(1, 50, 120);
    EXPECT_TRUE(Rows().empty());
    // Rank 50 comes twice, so 50 + 50 + 21 = 121 rows are sent for 120 players. The repeated one
    // must be dropped, which leaves 120 players and 2 dividers.
    Send(50, 99, 120); // he has lost a place meanwhile
    Send(100, 120, 120);
    EXPECT_EQ(Rows().size(), 120 + 2);
    EXPECT_EQ(Shown("m_topRankingSlots/m_textNickname"), "<b>Juniper</b>");

    // Reopening after 50 seconds and waiting until 55 asks for nothing. At 65 seconds the minute
    // is over and all three pages are requested again.
    lobby.RunSeconds(50);
    lobby->OpenSubUI(LobbySubUI::BossChallengeRanking, nullptr, true);
    lobby.RunSeconds(5);
    EXPECT_THAT(TakePages(), ElementsAre()) << "it is not a minute old";
    lobby.RunSeconds(10);
    EXPECT_THAT(TakePages(), ElementsAre(1, 2, 3));

    Send(1, 50, 120);
    // The middle page fails. The player is told once, the page that still arrives brings no
    // further toast, and the 122 rows of the previous load are not replaced by a partial league.
    Refuse();
    EXPECT_EQ(lobby.TakeToast(), "The ranking does not answer. Please try again.");
    Send(100, 120, 120);
    EXPECT_EQ(lobby.TakeToast(), "");
    EXPECT_EQ(Rows().size(), 120 + 2) << "the last whole one stays";
    Press("m_btnClose");
    EXPECT_TRUE(lobby.IsOpen(EUIType::BossChallengeUI));
    Open();
    EXPECT_THAT(TakePages(), ElementsAre(1, 2, 3)) << "the last search is not complete";
}

TEST_F(Ranking, WhoIsInNoLeagueSeesNobodyAndCanLeave)
{
    lobby.Start();
    Open();
    // Without Join there is no tier to search, so no page is requested and closing is not held up
    // by the loading toast.
    EXPECT_THAT(TakePages(), ElementsAre());
    Look(Table, "nobody");
    Press("m_btnClose");
    EXPECT_TRUE(lobby.IsOpen(EUIType::BossChallengeUI));
}

TEST_F(Ranking, RanksAreDividedByWhatBecomesOfTheirPlayers)
{
    lobby.Start();
    Join(6, 41);
    Open();
    Player own = PlayerAt(41);
    own.Nickname = "Me";
    Send(1, 50, 80, own);
    Send(51, 80, 80, own);
    // Collects the rows without a player, which are the dividers, with the last rank above them.
    // Ranks 1 to 8 fill rows 0 to 7, so the first divider is row 8. Ranks 9 to 40 fill rows 9 to
    // 40 and the next is row 41. Ranks 41 to 80 end at row 81, followed by row 82.
    std::vector<std::pair<std::size_t, std::int32_t>> ends;
    for (std::size_t row = 0; row < Rows().size(); ++row) {
        if (!Rows()[row].userBossChallengeRankingData)
            ends.emplace_back(row, Rows()[row].promotionViewData.rank);
    }
    EXPECT_THAT(ends, ElementsAre(std::pair(8, 8), std::pair(41, 40), std::pair(82, 80)));
    EXPECT_EQ(Shown("m_myRankingSlot/m_textRank"), "41");
    // Rank 41 is the first place below the divider at 40, so the own player is already in the
    // falling zone.
    EXPECT_EQ(Shown("m_textMyPromotion"), "You are about to fall. Fight on!");
    lobby.RunSeconds(2);
    Look(Table, "open");
    auto& list = *PartOf(lobby.Screen(Table).Object(), "m_rankingSlotList").GetComponent<engine::ListView>();
    // Brings rank 8 in row 7 and the divider in row 8 into view together.
    list.ScrollTo(6);
    lobby.RunFrames(2);
    EXPECT_THAT(ShownTexts(list.Object()), IsSupersetOf({"Ranks 1 to 8 rise", "8", "올빼미8"}));
    Look(Table, "zones");

    // One second past 22:00 on the Sunday of that week, the open ranking gives way to the
    // challenge screen by itself.
    lobby.Clock().SetUtcNow({2026, 4, 5, 22, 0, 1});
    lobby.RunFrames(2);
    EXPECT_TRUE(lobby.IsOpen(EUIType::BossChallengeUI)) << "the round has ended";
}

TEST_F(Ranking, AnotherPlayerIsShownWithAllThatHeFightsWith)
{
    lobby.Start();
    // Reads the shared battle description anew at each call, so the counts before and after show
    // whether the other player's figure changed it.
    const auto ownPieces = [] { return GameLogicHandler::Logic().LogicDesc().equipItems.size(); };
    const std::size_t before = ownPieces();
    Player player = PlayerAt(1);
    player.EquipItems = "100:3:12,1101:2:5,1201:1:1,1501:4:20";
    // The last core id does not fit in 32 bits and the last skill has no level, yet the page must
    // open with the rest.
    player.Cores = "1:5,2:3,99999999999:1";
    player.Skills = "201:3,301:1,501:2,502:3,503:1,oops";
    lobby->Get<LeagueRankingLobby>().OpenRankingUserInfo(player);
    screen = Details;
    EXPECT_EQ(Shown("m_textNickname"), "<b>Juniper</b>");
    EXPECT_EQ(Shown("m_textUID"), "UID: 1001");
    EXPECT_EQ(Shown("m_textAtk"), "1234");
    auto& panel = *PartOf(lobby.Screen(Details).Object(), "m_actorProfileUI").GetComponent<UI::ActorProfileUI>();
    EXPECT_EQ(dynamic_cast<PlayerActor&>(*panel.ShownActor()).GetWeaponKeyFromEquipData(), "Sword01");
    EXPECT_EQ(ownPieces(), before) << "the player's own figures keep what he wears";
    lobby.RunSeconds(3);
    Look(Details, "equipment");
    Press("m_btnBattle");
    EXPECT_EQ(Shown("m_textRecord"), "1.5M");
    Look(Details, "battle");
}

TEST_F(Ranking, ALoadoutIsNeverTrusted)
{
    lobby.Start();
    // In the second row 201 and 301 are actives and 501 a passive, while core 2 at level 0 is left
    // out without a fault. In the third, malformed skills are passed over and the 501:2 behind
    // them still counts. In the fourth, 201:3 stays but 201:99 is a fault, and neither the passive
    // nor the core after it is counted.
    const struct
    {
        std::string equipment, skills, cores;
        std::vector<std::size_t> expected; // pieces; active, passive and core modules
        int faults;
    } loadouts[] = {
        {"", "", "", {0, 0, 0, 0}, 0},
        {"100:3:12,1101:2:5", "201:3,301:1,501:2", "1:5,2:0", {2, 2, 1, 1}, 0},
        {"100:3:12,1101:2,1201:1:1", "201,501:2:1,,x:1,501:2", "99999999999:1,1:-1", {1, 0, 1, 0}, 1},
        {"7:1:1", "201:3,201:99,501:1", "1:5", {0, 1, 0, 0}, 2},
        {"100:99:12", "201:3", "1:5,77:1", {0, 1, 0, 0}, 2},
    };
    for (const auto& [equipment, skills, cores, expected, faults] : loadouts) {
        SCOPED_TRACE(equipment);
        const Player player{.EquipItems = equipment, .Cores = cores, .Skills = skills};
        const OwnedModuleData modules = Loadout::ModulesOf(player);
        EXPECT_THAT(std::vector({Loadout::EquipmentOf(player).size(), modules.Actives.size(), modules.Passives.size(),
                                 modules.Cores.size()}),
                    testing::ElementsAreArray(expected));
        // Taken in each round, so the number is that of this loadout and not a running total.
        EXPECT_EQ(TakeFaults().size(), faults);
    }
}

TEST_F(Ranking, TheRewardsBeginAtThePlayersOwnRow)
{
    lobby.Start();
    // Rank 7 lies in the reward row for 4~10, which must therefore be in view and marked "You" as
    // soon as the preview opens.
    Join(3, 7);
    lobby->Get<LeagueRankingLobby>().OpenBossChallengeRoundRewardPreview();
    lobby.RunFrames(2);
    EXPECT_THAT(ShownTexts(lobby.Screen(EUIType::BossChallengeRoundRewardPreviewUI).Object()),
                IsSupersetOf({"Gold", "4~10", "You"}));
    Look(EUIType::BossChallengeRoundRewardPreviewUI, "open");
    lobby->CloseUI(EUIType::BossChallengeRoundRewardPreviewUI);
    lobby->Get<LeagueRankingLobby>().OpenBossChallengeSeasonRewardPreview();
    lobby.RunFrames(2);
    Look(EUIType::BossChallengeSeasonRewardPreviewUI, "open");
}

TEST_F(Ranking, TrophiesBuyWhatIsLeftOfTheDayWeekOrMonth)
{
    constexpr std::int32_t Daily = 25201;
    // One purchase made today, so 4 of 5 are left. It is set before Start because the notices are
    // what the login hands over.
    lobby.notices.shopBossChallengeData[Daily] = {Daily, Tuesday, 1};
    lobby.notices.trophy = 1'234'567;
    lobby.Start();
    screen = EUIType::BossChallengeShopUI;
    lobby->TryEnterSubUI(LobbySubUI::BossChallengeShop);
    lobby.RunFrames(2);
    EXPECT_EQ(Shown("m_textConsume"), "1,234,567");
    EXPECT_THAT(ShownTexts(lobby.Screen(screen).Object()), IsSupersetOf({"4/5 a day", "3/3 a week"}));
    Look(screen, "open");

    // One second into the next UTC day the purchase no longer counts, and the open shop must drop
    // the old "4/5" without being reopened.
    lobby.Clock().SetUtcNow({2026, 4, 1, 0, 0, 1});
    lobby.RunFrames(2);
    EXPECT_THAT(ShownTexts(lobby.Screen(screen).Object()), testing::Not(testing::Contains("4/5 a day")));
    Press("m_bossChallengeShopSlotList/m_offer");
    EXPECT_EQ(lobby.master.Sent<CShopProductRequest>().ShopID, Daily);
    lobby.master.DropOrders();
    Press("m_btnClose");
    EXPECT_TRUE(lobby.IsOpen(EUIType::BossChallengeUI));
}

}
