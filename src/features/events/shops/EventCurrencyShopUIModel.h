/*
 * Adds a currency balance and a template name to the event page model; the balance is 0 until Read
 * fills it from the player.
 */
#pragma once

#include "features/events/core/EventUserInfos.h"
#include "features/events/hub/EventPageModel.h"

namespace Tarnwick::UI {

// Shops that take an event's own currency.
struct EventCurrencyShopUIModel : EventPageModel<UIManager::EUIType::EventCurrencyShopUI, EventCurrencyShopUserInfo>
{
    using EventPageModel::EventPageModel;

    void Read(const IUserHandler& player) override;
    std::string TemplateName() const override;

    std::int32_t CurrencyCount = 0;
};

}
