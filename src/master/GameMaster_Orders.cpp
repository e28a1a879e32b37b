#include "engine/Clock.h"
#include "lobby/system/NetStateUI.h"
#include "master/GameMaster.h"
#include "master/UnreportedBattle.h"
#include "modes/SystemScreens.h"
#include "net/orders/INetOrder.h"
#include "net/orders/IOrderData.h"
#include "net/orders/StageResults.h"
#include "services/IIAPHandler.h"

#include <algorithm>
#include <cmath>

namespace Tarnwick {

namespace {
constexpr double ResendSeconds = 1;    // from a failed send to the next
constexpr double PatienceSeconds = 15; // the first send that begins this late is the last
constexpr double LongestPause = 60;    // between two tries of a refused result
constexpr int TriesBeforeEntry = 3;    // of a refused result: with the entry the server forgets that battle
constexpr int MostLostAnswers = 3;     // to battles' results, in a row

// No wish that the player may have given up: it is sent until the server has answered for it.
bool IsBattlesResult(const Network::IOrderData& order)
{
    return order.ID() == Network::EOrderID::CompleteStageRequest;
}

// The error is the server's own, and may pass.
bool IsRefusedForNow(const Network::IOrderData& result)
{
    const auto* completion = dynamic_cast<const Listen::CCompleteStageResponse*>(&result);
    return completion != nullptr && completion->ResponseCode == EOrderResponse::UNDEFINED;
}

}

void GameMaster::ShotOrder(std::shared_ptr<const Network::IOrderData> record,
                           std::shared_ptr<Network::IOrderData> failure)
{
    OpenNetLoadingUI();
    m_waitingOrders.push_back(std::make_shared<Order>(std::move(record), std::move(failure)));
    SendNextOrder();
}

bool GameMaster::HasOrder() const
{
    return (m_orderInFlight != nullptr && !m_orderInFlight->isQuestion) || !m_waitingOrders.empty();
}

bool GameMaster::HasOrder(Network::EOrderID kind) const
{
    const auto isOfKind = [kind](const std::shared_ptr<Order>& order) { return order && order->record->ID() == kind; };
    return isOfKind(m_orderInFlight) || std::ranges::any_of(m_waitingOrders, isOfKind);
}

bool GameMaster::IsBusy() const
{
    return HasOrder() || m_isAdRunning || IsSwitching() || Store().IsPurchasing();
}

void GameMaster::SendNextOrder()
{
    if (m_isResting || m_orderInFlight != nullptr)
        return;
    if (const std::shared_ptr<Order> givenUp = NextQuestion()) {
        const double pause =
            IsStageEntryNext() ? ResendSeconds : std::min(std::exp2(givenUp->refusals - 1), LongestPause);
        if (givenUp->isRefused && engine::Time::Now() < givenUp->refusedAt + pause)
            return; // SettleDoubt comes back to it
        givenUp->isRefused = false;
        m_orderInFlight = std::make_shared<Order>(givenUp->record, nullptr, true);
    } else if (!m_waitingOrders.empty()) {
        m_orderInFlight = std::move(m_waitingOrders.front());
        m_waitingOrders.pop_front();
    } else {
        return;
    }
    SendUntilAnswered(m_orderInFlight).Forget();
}

std::shared_ptr<GameMaster::Order> GameMaster::NextQuestion() const
{
    // The server tells only of the newest order, but knows a battle by its token: that can wait.
    for (const std::shared_ptr<Order>& order : m_givenUpOrders) {
        if (!IsBattlesResult(*order->record))
            return order;
    }
    if (!IsInDoubt() || MaybeOutGameFocus() == nullptr) // only the lobby can take a battle's late result
        return nullptr;
    const std::shared_ptr<Order>& battle = m_givenUpOrders.front();
    const bool goesFirst = !battle->isRefused || m_waitingOrders.empty() ||
                           (IsStageEntryNext() && m_waitingOrders.front()->refusalsBefore < TriesBeforeEntry);
    return goesFirst ? battle : nullptr;
}

bool GameMaster::IsStageEntryNext() const
{
    return !m_waitingOrders.empty() && m_waitingOrders.front()->record->ID() == Network::EOrderID::EnterStageRequest;
}

bool GameMaster::MayDropOrders() const
{
    return MaybeOutGameFocus() != nullptr && !std::ranges::all_of(m_givenUpOrders, &Order::isRefused);
}

// Never stopped, which would lose an answer: it ends when its order is no longer in flight.
engine::Task<> GameMaster::SendUntilAnswered(std::shared_ptr<Order> order)
{
    double start = engine::Time::Now();
    for (double attempt = start; attempt - start < PatienceSeconds;) {
        attempt = engine::Time::Now();
        if (co_await TrySend(order))
            co_return;
        co_await engine::RealSeconds(ResendSeconds);
        if (order != m_orderInFlight)
            co_return;
        if (!HasOrder()) // nobody waits
            start = attempt = engine::Time::Now();
    }
    order->awaitsRetry = true;
    RetryNetLoadingUI(true);
}

engine::Task<bool> GameMaster::TrySend(std::shared_ptr<Order> order)
{
    try {
        if (order->isQuestion && !IsBattlesResult(*order->record))
            co_return co_await m_netOrder.AskForResult(order->record);
        co_return co_await m_netOrder.SendOrder(order->record);
    } catch (const std::exception& failure) {
        engine::Log::Exception("An order cannot be sent", failure);
    }
    co_return false;
}

void GameMaster::RetryOrder()
{
    if (m_orderInFlight == nullptr || !std::exchange(m_orderInFlight->awaitsRetry, false))
        return;
    RetryNetLoadingUI(false);
    SendUntilAnswered(m_orderInFlight).Forget();
}

void GameMaster::Receive(const std::shared_ptr<Network::IOrderData>& result)
{
    EndOrder(*result);
    Deliver(result);
}

void GameMaster::Deliver(const std::shared_ptr<Network::IOrderData>& result)
{
    Dispatch(result);
    m_features.ForEach([&result](MasterFeature& feature) { feature.Dispatch(result); });
}

void GameMaster::EndOrder(const Network::IOrderData& result)
{
    m_endedOrder = nullptr;
    m_wasQuestion = false;
    if (m_orderInFlight == nullptr || !result.CheckMatchedOrder(m_orderInFlight->record->ID()))
        return;
    const std::shared_ptr<Order> ended = std::exchange(m_orderInFlight, nullptr);
    m_wasQuestion = ended->isQuestion;
    const bool isRefused = IsBattlesResult(*ended->record) && IsRefusedForNow(result);
    if (IsBattlesResult(*ended->record))
        CountLostAnswers(result);
    if (ended->isQuestion && !isRefused) {
        std::erase_if(m_givenUpOrders, [&](const auto& givenUp) { return givenUp->record == ended->record; });
        // What was pressed in the lobby meanwhile, was pressed on what is no longer so. But a stage entry has only
        // waited for the battle before.
        if (result.ID() != Network::EOrderID::None && MaybeOutGameFocus() != nullptr &&
            !(result.ID() == Network::EOrderID::CompleteStageResponse && IsStageEntryNext()))
            FailOrders(std::exchange(m_waitingOrders, {}));
    }
    m_endedOrder = ended->record;
    if (ended->awaitsRetry)
        RetryNetLoadingUI(false);
    RestUntilNextFrame().Forget();
    if (isRefused)
        KeepRefusedResult(ended->record);
    if (m_waitingOrders.empty() && m_netStateUIModel != nullptr)
        CloseNetLoadingUI();
}

// The rest of the answer is still being delivered, and must not be taken for that of the next order.
engine::Task<> GameMaster::RestUntilNextFrame()
{
    m_isResting = true;
    co_await engine::NextFrame();
    m_isResting = false;
    SendNextOrder();
}

void GameMaster::KeepRefusedResult(const std::shared_ptr<const Network::IOrderData>& record)
{
    const auto known = std::ranges::find(m_givenUpOrders, record, &Order::record);
    const bool isNew = known == m_givenUpOrders.end();
    const std::shared_ptr<Order> kept = isNew ? std::make_shared<Order>(record, nullptr) : *known;
    ++kept->refusals;
    kept->isRefused = true;
    kept->refusedAt = engine::Time::Now();
    if (isNew)
        SettleDoubt(kept).Forget();
    else if (IsStageEntryNext())
        ++m_waitingOrders.front()->refusalsBefore;
}

// With each the player logs in again, and that battle is reported anew. An answer that can never be read must not do so
// for ever.
void GameMaster::CountLostAnswers(const Network::IOrderData& result)
{
    m_lostAnswers = result.ID() == Network::EOrderID::None ? m_lostAnswers + 1 : 0;
    if (m_lostAnswers < MostLostAnswers)
        return;
    m_lostAnswers = 0;
    UnreportedBattle::Forget(UserID());
}

void GameMaster::ForgetBattlesResult()
{
    if (std::erase_if(m_givenUpOrders, [](const auto& givenUp) { return IsBattlesResult(*givenUp->record); }) > 0)
        engine::Log::Warning("The result of the last battle is given up: the server has refused it too often");
    UnreportedBattle::Forget(UserID());
}

void GameMaster::ClearOrder()
{
    const std::shared_ptr<Order> sent = m_orderInFlight;
    const Orders dropped = DropOrders();
    for (const std::shared_ptr<Order>& order : dropped) {
        if (!order->isQuestion && (order == sent || IsBattlesResult(*order->record)))
            SettleDoubt(order).Forget();
    }
    FailOrders(dropped);
}

void GameMaster::FailOrders(const Orders& orders)
{
    for (const std::shared_ptr<Order>& order : orders) {
        if (order->failure == nullptr)
            continue;
        m_endedOrder = order->record;
        Deliver(order->failure);
    }
}

engine::Task<> GameMaster::SettleDoubt(std::shared_ptr<Order> givenUp)
{
    m_givenUpOrders.push_back(givenUp);
    while (std::ranges::count(m_givenUpOrders, givenUp) > 0) {
        if (!IsBusy() || !m_waitingOrders.empty())
            SendNextOrder();
        co_await engine::RealSeconds(ResendSeconds);
    }
}

GameMaster::Orders GameMaster::DropOrders()
{
    Orders dropped = std::exchange(m_waitingOrders, {});
    if (m_orderInFlight != nullptr)
        dropped.push_front(std::exchange(m_orderInFlight, nullptr));
    if (!dropped.empty()) {
        RetryNetLoadingUI(false);
        CloseNetLoadingUI();
    }
    return dropped;
}

void GameMaster::DropSessionOrders()
{
    m_afterAd = nullptr;
    m_lateResult = nullptr;
    m_givenUpOrders.clear(); // the new login tells all
    DropOrders();
}

void GameMaster::OpenNetLoadingUI(ENetStateType state)
{
    if (HasOrder())
        return;
    m_netStateUIModel = std::make_shared<UI::NetStateUIModel>();
    m_netStateUIModel->targetState = state;
    m_netStateUIModel->RetryCloaseAction = [this] { ClearOrder(); };
    m_netStateUIModel->RetryAction = [this] { RetryOrder(); };
    SystemScreens::Show(UIManager::EUIType::NetStateUI, m_netStateUIModel);
    m_netStateUIOpen.Raise(true);
}

// Whoever ends last closes it: the player can do nothing before.
void GameMaster::CloseNetLoadingUI()
{
    if (HasOrder() || m_isAdRunning || Store().IsPurchasing())
        return;
    m_netStateUIModel = nullptr;
    SystemScreens::Hide(UIManager::EUIType::NetStateUI);
    m_netStateUIOpen.Raise(false);
}

void GameMaster::RetryNetLoadingUI(bool active)
{
    auto* overlay = dynamic_cast<UI::NetStateUI*>(SystemScreens::View(UIManager::EUIType::NetStateUI));
    if (overlay == nullptr)
        return;
    overlay->OnRetryActive(active);
    if (active)
        overlay->ChangeVisibleState(true); // a result screen may have hidden it
}

void GameMaster::ChangeNetStateUIVisible(bool visible)
{
    if (m_netStateUIModel == nullptr)
        engine::Log::Error("NetStateUIModel is null");
    else if (m_netStateUIModel->ChangeVisibleState)
        m_netStateUIModel->ChangeVisibleState(visible);
}

}
