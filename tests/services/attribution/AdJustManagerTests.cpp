#include "engine/Clock.h"
#include "resources/ConstantsManager.h"
#include "services/StandInTest.h"
#include "services/attribution/AdJustManager.h"
#include "support/game/DesignContent.h"

#include <map>

namespace {

using namespace Tarnwick;
using testing::ElementsAre;
using enum Network::IAdJustHandler::eAdJustType;

// With the tokens of the shipped settings.
struct Attribution : StandInTest
{
    AdJustManager* manager = nullptr;

    Attribution() { Create(); }

    void Create()
    {
        manager = &engine::SceneObject::Create("Attribution").AddComponent<AdJustManager>();
        // Takes away the line written at the start, which would otherwise lead the first
        // expectation.
        Events();
    }
    static std::vector<std::string> Events() { return TakeServiceLines("attribution"); }
    void Wait(double hours) { screen->clock.SetUtcNow(engine::Clock::UtcNow().AddHours(hours)); }
};

TEST_F(Attribution, SomeEventsAreSentOncePerDeviceAndNoneWithoutItsToken)
{
    const auto sendAll = [this] {
        // StageComplete is passed as well, although no line is expected for it.
        for (const auto type : {Permission_start, Permission_end, First_download, Install_mainscreen, StageComplete})
            manager->SendUserProcessEvent(type);
        manager->SendAccountLinkEvent();
        manager->SendAttendance7Day();
        // Steps count from 0 to 9; -1 and 10 lie just outside and send nothing.
        for (const int step : {-1, 0, 9, 10})
            manager->SendTutorialCompleteEvent(step);
        return Events();
    };
    std::erase_if(DeploymentSettings::Current().AttributionEventTokens,
                  [](const auto& token) { return token.Event == "AccountLink"; });
    EXPECT_THAT(sendAll(), ElementsAre("event permit", "event answer", "event dnload", "event screen", "event attnd7",
                                       "event tutor0", "event tutor9"));
    // Restart brings back the token erased above. The account link now goes out, so the attempt
    // without a token did not use up its single send. The download and main screen events have had
    // theirs and stay away.
    Restart();
    Create();
    EXPECT_THAT(sendAll(), ElementsAre("event permit", "event answer", "event linked", "event attnd7", "event tutor0",
                                       "event tutor9"));
    // One line fewer than before, since the account link has now been sent too.
    EXPECT_THAT(sendAll(), testing::SizeIs(5));
}

TEST_F(Attribution, APurchaseCountsForTheOneWindowThatItFallsInto)
{
    manager->SetLogin(true);
    Restart();
    Create();
    // SetLogin(false) half an hour after the login must not restart the count. The purchase 0.75
    // hours later is then at hour 1.25 and falls into the first day; counted from here, it would
    // still be in the first hour.
    Wait(0.5);
    manager->SetLogin(false);

    // The waits add up to hours 0.5, 1.25, 29.25, 30.25, 72, 168 and 169 since the login. Hour
    // 30.25 brings nothing because the second day's event went out at 29.25. Hours 72 and 168 are
    // the very ends of three and seven days and still count.
    const std::pair<double, std::vector<std::string>> purchases[] = {{0, {"event buy1st", "event buy01h"}},
                                                                     {0.75, {"event buy01d"}},
                                                                     {28, {"event buy02d"}},
                                                                     {1, {}},
                                                                     {41.75, {"event buy03d"}},
                                                                     {96, {"event buy07d"}},
                                                                     {1, {}}};
    // The entry is copied, since the line of the purchase itself is put in front of the expected
    // ones.
    for (auto [hours, expected] : purchases) {
        Wait(hours);
        manager->SendPurchaseEvnet("T1", "gems", "USD", *engine::Decimal::Parse("4.99"));
        expected.insert(expected.begin(), "event bought revenue=4.99 USD Product_ID=gems transaction=T1");
        EXPECT_EQ(Events(), expected);
    }
    manager->SetLogin(true);
    EXPECT_EQ(manager->GetLoginSinceTimeMin(), 0);
}

TEST_F(Attribution, AdViewsReachMilestonesAndWindows)
{
    manager->SetLogin(true);
    std::map<int, std::vector<std::string>> more;
    for (int view = 1; view <= 31; ++view) {
        Wait(3); // the tenth comes after 30 hours, the twentieth after 60
        manager->SendAdsViewEvnet("USD", 1);
        const std::vector<std::string> events = Events();
        ASSERT_EQ(events.at(0), "event adview");
        // Views with nothing but the plain line make no entry, so comparing the maps also proves
        // that those views, the 31st among them, add nothing.
        if (events.size() > 1)
            more[view].assign(events.begin() + 1, events.end());
    }
    // The third and fifth views come at hours 9 and 15, within their 24 hours, and the twentieth
    // at 60, within its 72. The tenth, at hour 30, brings its milestone alone.
    const decltype(more) expected{
        {3, {"event a03h24"}},  {5, {"event ads005", "event a05h24"}},  {10, {"event ads010"}},
        {15, {"event ads015"}}, {20, {"event ads020", "event a20h72"}}, {30, {"event ads030"}}};
    EXPECT_EQ(more, expected);
}

TEST(AttributionAssets, GiveTheTokensOfStagesAndProducts)
{
    const ManualClock clock;
    const DesignContent content;
    // Three entries share one type. The first has no stages and must not hide the second. Stage 2
    // of the third yields nothing, so entries of the same type are not merged.
    content.Write("ScriptableObject/AdjustStageConstants.json", R"({"StageDatas": [{"Type": "MainStage"},
        {"Type": "MainStage", "Stages": [{"Stage": 1, "Token": "first"}]},
        {"Type": "MainStage", "Stages": [{"Stage": 2, "Token": "never"}]}]})");
    content.Write("ScriptableObject/AdjustShopConstants.json",
                  R"({"ShopDatas": [{"ProjectID": "pass", "Token": "shop"}]})");
    content.Publish();
    InstallLocalProviders(EAttendance::Nobody);
    AdJustManager& manager = engine::SceneObject::Create("Attribution").AddComponent<AdJustManager>();
    const auto sendAll = [&manager] {
        using enum DungeonTable::DungeonType;
        for (const auto& [type, stage] : {std::pair(MainStage, 1), {MainStage, 2}, {HardStage, 1}})
            manager.SendStageCompleteEvent(type, stage);
        manager.SendShopProductEvent("pass");
        // Product IDs are compared with their case, so "Pass" finds no token.
        manager.SendShopProductEvent("Pass");
        return TakeServiceLines("attribution");
    };
    // Until the constants are handed over there is no token to find, and the start line stands
    // alone.
    EXPECT_THAT(sendAll(), ElementsAre("started for Production"));

    ConstantsManager constants;
    manager.SetAdjustConstants(&constants);
    EXPECT_THAT(sendAll(), ElementsAre("event first", "event shop"));
}

}
