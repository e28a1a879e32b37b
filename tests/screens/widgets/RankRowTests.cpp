/*
 * Feeds ranking and stage reward rows with models and checks which of them are marked as the
 * player's own, opened or claimable. Callbacks in the models write to a counter or a list of
 * words, so the order of taps can be compared at the end. Two faults are provoked on purpose, by a
 * clock outside the season and by a star beyond the last.
 */
#include "engine/text/Format.h"
#include "gamedesign/tables/DungeonTable.h"
#include "screens/widgets/WidgetTest.h"
#include "screens/widgets/ranks/BossChallengeRewardSlotUI.h"
#include "screens/widgets/ranks/BossChallengeTopRankingSimpleSlotUI.h"
#include "screens/widgets/ranks/EventStageRewardSlotUI.h"
#include "support/ScreenParts.h"

using namespace Tarnwick;
using namespace Script::UI::Slot;
using testing::ElementsAre;

namespace {

using RankRowTest = WidgetTest;

TEST_F(RankRowTest, ThePlayersOwnTierAndBracketAreMarked)
{
    using Row = BossChallengeRewardSlotUI;
    // The season rows need a running season, so the clock is set before the list is filled.
    clock.SetUtcNow(engine::DateTime(2027, 3, 1));
    auto& list = Add<Tarnwick::UI::BossChallengeRewardSlotUIList>(R"({"List": "", "cell": "BossChallengeRewardSlotUI",
        "components": [{"Tarnwick.UI.BossChallengeRewardSlotUIList": {}}]})");
    int taps = 0;
    // The season data are the row's tier and the player's, the round data the first rank, the last
    // rank and the player's. A row counts as a season row when its tier is above zero.
    const auto model = [&](Row::SeasonRewardData season, Row::RoundRewardData round, std::size_t items) {
        return Row::BossChallengeRewardSlotUIModel{std::vector(items, Item(EItemType::Currency, 2, 1500)),
                                                   season.nowTier > 0 ? Row::ERewardType::Season
                                                                      : Row::ERewardType::Round,
                                                   season, round, [&](const CellClickData&, int) { ++taps; }};
    };
    // Tier 2 matches the second row. Rank 15 lies within 11 to 20, while rank 20 is just outside
    // 21 to 50. Equal ends print a single number and a last rank of 0 prints an open range.
    list.UpdateModel({model({3, 2}, {}, 5), model({2, 2}, {}, 2), model({1, 2}, {}, 1), model({}, {1, 1, 15}, 3),
                      model({}, {11, 20, 15}, 2), model({}, {21, 50, 20}, 1), model({}, {51, 0, 60}, 1)});
    TakePicture("rank-rewards");

    std::vector<std::string> rows;
    list.ForEachShown([&](Row& row, int) {
        rows.push_back(engine::Format("{0}{1} x{2}", ShownTexts(row.Object())[0],
                                      CountShown(row, "m_myTier") + CountShown(row, "m_myRank") > 0 ? " own" : "",
                                      CountShown(row, "m_itemSlotList")));
    });
    // Five rewards show as three, the most a row displays here.
    EXPECT_THAT(rows,
                ElementsAre("Gold x3", "Silver own x2", "Bronze x1", "1 x3", "11~20 own x2", "21~50 x1", "51~ x1"));
    player.Tap(Part(*list.WidgetAt(1), "m_itemSlotList"));
    EXPECT_EQ(taps, 1);

    clock.SetUtcNow(engine::DateTime(2040, 1, 1));
    // Outside a season the update reports a fault and leaves the row as it was, so its text is
    // still 1 and not the new range.
    list.WidgetAt(3)->UpdateViews(model({}, {2, 3, 2}, 1));
    EXPECT_FAULTS("시즌 진행 중이 아닙니다.");
    EXPECT_EQ(Text(*list.WidgetAt(3), "m_rankGroup/m_text"), "1");
}

TEST_F(RankRowTest, OnlyAHeldPlaceOpensAndOnlyADueStarIsClaimed)
{
    std::vector<std::string> calls;
    engine::SceneObject& places = Add("Row");
    // The second entry is an empty optional, a place nobody holds. Its tap must add nothing to the
    // calls.
    for (const auto& entry :
         {std::optional(UserBossChallengeRankingData{.Nickname = "Juniper", .PortraitID = 8001}), {}}) {
        auto& place = Add<BossChallengeTopRankingSimpleSlotUI>("BossChallengeTopRankingSimpleSlotUI", &places);
        place.UpdateViews({entry, [&](const auto& ranked) { calls.push_back(ranked.Nickname); }});
        clock.RunFrame();
        player.Tap(place);
        EXPECT_EQ(Text(place, "m_textNickname"), entry ? "Juniper" : "Nobody yet");
    }

    auto record = std::make_shared<UserDungeonData>();
    // Two stars are reached and one is paid out: star 1 is rewarded, star 2 is due and star 3 is
    // still open.
    record->clearGrade = 2;
    record->rewardedGrade = 1;
    EventStageRewardSlotUI::EventStageRewardSlotUIModel model{
        0, UserDungeonInfo::Opened(record, DungeonTable::Find(70101)),
        [&](const CellClickData&) { calls.push_back("item"); }, [&](int, int) { calls.push_back("claim"); },
        [&](auto&&...) { calls.push_back("star"); }};
    engine::SceneObject& stars = Add("Row");
    EventStageRewardSlotUI* star = nullptr;
    // The model's own grade is the counter, so it stands at 4 after the loop, which the last check
    // uses.
    for (model.grade = 1; model.grade <= 3; ++model.grade) {
        star = &Add<EventStageRewardSlotUI>("EventStageRewardSlotUI", &stars);
        star->UpdateViews(model);
        EXPECT_EQ(Shows(*star, "m_goRewarded"), model.grade == 1);
        EXPECT_EQ(Shows(*star, "m_goRewardable"), model.grade == 2);
        EXPECT_EQ(Sprite(*star, "m_imgHolderStar"), model.grade == 3 ? "PipEmpty" : "Pip");
        clock.RunFrame();
        // The same tap claims on the star that is due and opens the item on the other two.
        player.Tap(Part(*star, "m_itemSlot"));
    }
    player.Tap(Part(*star, "m_btnStar"));
    // One word for the held place, then item, claim, item for the three stars, then the star
    // button of the third.
    EXPECT_THAT(calls, ElementsAre("Juniper", "item", "claim", "item", "star"));
    TakePicture("rank-places");

    star->UpdateViews(model); // a fourth star
    EXPECT_FAULTS("0가 유효하지 않습니다.");
}

}
