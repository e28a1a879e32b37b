/*
 * Does the recording master's work on orders and ads. ShotOrder puts an order both in the lasting
 * list of sent ones and among those under way. Answer and DropOrders take it from the latter, set
 * it as the ended order and have Deliver pass the result to the features.
 */
#include "support/game/RecordingMaster.h"

#include "battle/flow/mode/InGameManager.h"
#include "features/MasterFeatures.h"

using Tarnwick::Network::IOrderData;

RecordingMaster::RecordingMaster()
{
    Tarnwick::AddMasterFeatures(m_features, *this);
}

void RecordingMaster::Answer(const std::shared_ptr<IOrderData>& result)
{
    const auto answered = std::ranges::find_if(
        m_underWay, [&](const Order& order) { return result->CheckMatchedOrder(order.record->ID()); });
    // A result that matches no order under way is still delivered, with a null ended order.
    m_ended = answered != m_underWay.end() ? answered->record : nullptr;
    if (m_ended != nullptr)
        m_underWay.erase(answered);
    Deliver(result);
}

void RecordingMaster::DropOrders()
{
    // The list is emptied first, so an order that a feature sends during a delivery stays under
    // way.
    for (const Order& order : std::exchange(m_underWay, {})) {
        m_ended = order.record;
        if (order.failure != nullptr)
            Deliver(order.failure);
    }
}

void RecordingMaster::Deliver(const std::shared_ptr<IOrderData>& result)
{
    m_features.ForEach([&](Tarnwick::MasterFeature& feature) { feature.Dispatch(result); });
}

void RecordingMaster::ShotOrder(std::shared_ptr<const IOrderData> order, std::shared_ptr<IOrderData> failure)
{
    sent.push_back(order);
    m_underWay.push_back({std::move(order), std::move(failure)});
}

void RecordingMaster::ProcessRunAd(std::function<void()> success, std::function<void()> cancelOrFail)
{
    // While one ad is pending, a further request is ignored.
    if (!m_ad.success)
        m_ad = {std::move(success), std::move(cancelOrFail)};
}

void RecordingMaster::EndAd(bool wasWatched)
{
    // Cleared before the callback runs, so that the callback can ask for another ad.
    const Ad ad = std::exchange(m_ad, {});
    if (const std::function<void()>& next = wasWatched ? ad.success : ad.cancelOrFail)
        next();
}

void RecordingMaster::RequestTutorialData()
{
    mode->ResultTutorialData(tutorials);
}
