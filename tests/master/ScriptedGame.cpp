#include "master/ScriptedGame.h"

#include "engine/Application.h"
#include "net/client/CNetworkManager.h"
#include "net/orders/GuildResults.h"
#include "net/orders/StageResults.h"
#include "screens/core/ToastUI.h"
#include "services/local/LocalProviders.h"
#include "services/purchases/CIAPBase.h"
#include "services/store/LocalDBHandler.h"
#include "support/game/ModeServices.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/UserCache.h"

using namespace Tarnwick;

// Needs a registered listener, since m_listener is null before that.
void ScriptedOrders::Answer(const std::shared_ptr<Network::IOrderData>& result) const
{
    m_listener->Receive(result);
}

engine::Task<bool> ScriptedOrders::SendOrder(Order order)
{
    if (order->ID() == Network::EOrderID::GuildInfoRequest) {
        Answer(std::make_shared<Listen::CGuildInfoResponse>());
        co_return true;
    }
    // Recorded before the line is looked at, so that failed and throwing tries are counted as
    // well.
    sent.push_back(std::move(order));
    if (line == ELine::Broken)
        throw engine::Error("The line is broken");
    co_return line == ELine::Up;
}

engine::Task<bool> ScriptedOrders::AskForResult(Order order)
{
    askedFor.push_back(std::move(order));
    // A broken line fails here without throwing, unlike in SendOrder.
    co_return line == ELine::Up;
}

CNetworkManager& ScriptedOrders::ServerNet()
{
    return CNetworkManager::Instance();
}

Network::IIAPHandler& ScriptedOrders::IAP()
{
    // Built on first use and kept, so later calls get the same store.
    if (m_store == nullptr)
        m_store = Tarnwick::IAP::CIAPBase::Build();
    return *m_store;
}

ScriptedGame::ScriptedGame()
{
    player.eternalState.CharacterID = 1;
    player.mainStageData[{1, 1}] = {.groupLv = 1, .stepLv = 1, .playCnt = 1};
    stage.BecomeShipped();
}

ScriptedGame::~ScriptedGame()
{
    engine::Application::TellOfQuitting();
    // Without this, m_clock, which is declared first, would be destroyed last and outlive
    // m_master.
    m_clock.reset(); // ends tasks and scenes while the game master is still there
}

void ScriptedGame::Prepare()
{
    // Launch calls this too, so a test may call it first to fill the local store; the second call
    // changes nothing.
    if (m_screens != nullptr)
        return;
    if (!realScreens.empty())
        stage.TakeShippedScreens();
    stage.Publish();
    ModeServices::LoadFirstScene(Clock());
    m_screens = ModeServices::AssembleResources(realScreens);
    InstallLocalProviders(EAttendance::Nobody);
    DateTimeHelper::RegisterNet(nullptr, {});
    m_user.RegisterUserCacheReader(UserCache::Create(player));
    m_user.RegisterLocal(std::make_shared<LocalDBHandler>());
    m_user.Local()->CheckDailyFirstLogin(); // no notices open
}

void ScriptedGame::Launch()
{
    Prepare();
    m_master = std::make_unique<GameMaster>(m_user, orders, nullptr);
    Master().FirstActivate().Forget();
    Settle();
}

void ScriptedGame::EnterBattle(DungeonTable::DungeonType type, std::int32_t step)
{
    Master().EnterStage(type, {1, step}, false, std::nullopt);
    // The answer is made here, so a test that needs another character or a refusal has to call
    // EnterStage itself.
    const auto entry = Listen::CEnterStageResponse::Success(1, step, {}, {});
    entry->dungeonType = type;
    entry->characterID = entry->characterLevel = 1;
    orders.Answer(entry);
    Settle();
}

void ScriptedGame::Settle()
{
    Clock().RunUntil([this] { return !Master().IsSwitching(); });
    Clock().RunFrame();
}

std::string ScriptedGame::Focus() const
{
    if (Master().MaybeOutGameFocus() != nullptr)
        return "lobby";
    if (Master().MaybeInGameFocus() != nullptr)
        return "battle";
    return Master().MaybyVoidGameFocus() != nullptr ? "re-login" : "none";
}

std::string ScriptedGame::PopupText() const
{
    return OpenPopup() != nullptr ? OpenPopup()->ModelParam->Text : "";
}

std::string ScriptedGame::ToastText() const
{
    const auto toast = View(EUIType::ToastUI).ModelAs<UI::ToastUIModel>();
    return toast != nullptr ? toast->message : "";
}
