/*
 * Checks what the answers to cheat orders do to the lobby: they show a toast or make the program
 * quit, and some change the player's records. Answers enter through lobby.master; the effects are
 * read from the toast, the calls recorded there and the user's lists.
 */
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/CheatResults.h"

using namespace Tarnwick;
using namespace Network::OrderListen;

namespace {

using CheatAnswers = LobbyTest;

TEST_F(CheatAnswers, AreToldByAToastOrEndTheProgram)
{
    lobby.Start();
    const auto simple = Network::NewResult<CSimpleCheatResponse>;
    const struct
    {
        std::shared_ptr<Network::IOrderData> answer;
        std::string toast; // none: it quits
    } cases[] = {{simple(EOrderResponse::Success), "치트 결과 : Success"},
                 {simple(EOrderResponse::RANKING_SERVER_TIME_OUT), "다시 시도해주세요."},
                 {simple(EOrderResponse::CheatSuccessUnlock), ""},
                 {std::make_shared<CCheatFullOpenStageResponse>(), ""},
                 {CCheatCoreResponse::Fail(EOrderResponse::UNDEFINED), lobby.Text("[CODE_ORDER_REFUSED_TEXT]")}};
    for (const auto& given : cases) {
        SCOPED_TRACE(&given - cases);
        lobby.master.Answer(given.answer);
        EXPECT_EQ(lobby.TakeToast(), given.toast);
        // A toast and a recorded call exclude each other: an empty toast needs a call, a shown one
        // allows none.
        EXPECT_EQ(lobby.master.TakeCalls().empty(), !given.toast.empty());
    }
}

TEST_F(CheatAnswers, WriteThePlayersState)
{
    lobby.notices.cores[3] = {.coreID = 3, .coreLevel = 1};
    lobby.Start();
    // Without this the check after the removal could pass because the item was never there.
    ASSERT_TRUE(lobby.User().GetItemEquipList()->contains(1));
    const auto removal = std::make_shared<CCheatEliminateEquipResponse>();
    removal->eliminateEquipUIDs = {1};
    lobby.master.Answer(removal);
    lobby.master.Answer(CCheatCoreResponse::Success({.coreID = 3, .coreLevel = 10}));

    EXPECT_FALSE(lobby.User().GetItemEquipList()->contains(1));
    EXPECT_EQ(lobby.User().GetCoreList()->at(3)->coreLevel, 10);
}

}
