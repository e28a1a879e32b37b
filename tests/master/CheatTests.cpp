/*
 * Feeds cheat answers into a scripted game as if the server had sent them and checks what the
 * player notices and what is stored. The first test takes the visible end of an answer, either a
 * toast or the end of the program; the second checks that answers change the cached user state.
 */
#include "engine/Application.h"
#include "master/ScriptedGame.h"
#include "net/orders/CheatResults.h"
#include "user/state/IUserCacheReader.h"

using namespace Tarnwick;

namespace {

TEST(CheatAnswers, AreToldByAToastOrEndTheProgram)
{
    const auto simple = Network::NewResult<Listen::CSimpleCheatResponse>;
    const struct
    {
        std::shared_ptr<Network::IOrderData> answer;
        std::string toast; // none: it quits
    } cases[] = {
        {simple(EOrderResponse::Success), "치트 결과 : Success"},
        {simple(EOrderResponse::RANKING_SERVER_TIME_OUT), "다시 시도해주세요."},
        {simple(EOrderResponse::CheatSuccessUnlock), ""},
        {std::make_shared<Listen::CCheatFullOpenStageResponse>(), ""},
        {Listen::CCheatCoreResponse::Fail(EOrderResponse::UNDEFINED), "[CODE_SYSTEM_ERROR_NOTI_TEXT]<br>UNDEFINED"}};
    for (const auto& given : cases) {
        SCOPED_TRACE(&given - cases);
        // A fresh game for each case keeps toasts apart and starts without the quit that an
        // earlier case caused.
        ScriptedGame game;
        game.Launch();
        game.orders.Answer(given.answer);
        EXPECT_EQ(game.ToastText(), given.toast);
        EXPECT_EQ(engine::Application::IsQuitting(), given.toast.empty());
    }
}

TEST(CheatAnswers, WriteThePlayersState)
{
    ScriptedGame game;
    UserItemEquipData& weapon = game.player.equips[7];
    weapon.UID = 7;
    weapon.ItemEquipID = 100;
    weapon.Grade = weapon.Level = 1;
    game.player.cores[3] = {.coreID = 3, .coreLevel = 1};
    game.Launch();
    // Proves the weapon was there after launch; otherwise its absence later would say nothing
    // about the removal.
    ASSERT_TRUE(game.User().GetItemEquipList()->contains(7));
    const auto removal = std::make_shared<Listen::CCheatEliminateEquipResponse>();
    removal->eliminateEquipUIDs = {7};
    game.orders.Answer(removal);
    game.orders.Answer(Listen::CCheatCoreResponse::Success({.coreID = 3, .coreLevel = 10}));

    EXPECT_FALSE(game.User().GetItemEquipList()->contains(7));
    EXPECT_EQ(game.User().GetCoreList()->at(3)->coreLevel, 10);
}

}
