#pragma once

#include "features/events/hub/EventHubLobby.h"
#include "lobby/core/controller/LobbyTest.h"
#include "support/game/Belongings.h"

// The festival's hub, in which each event has its page.
class EventHubTest : public LobbyTest
{
protected:
    EventHubTest()
    {
        screen = EUIType::LobbyEventUI;
        UnlockAllBut();
        lobby.Clock().SetUtcNow(Start);
    }

    // Until the day before its end its tasks can be done.
    void Run(std::int32_t eventID, engine::DateTime end)
    {
        lobby.notices.eventData[eventID] = RunningEvent(eventID, Start, end.AddDays(-1), end);
    }
    void Own(std::int32_t currencyID, std::int32_t count)
    {
        Tarnwick::UserItemCurrencyData& coins = lobby.notices.resetCurrency[currencyID];
        coins.CurrencyID = currencyID;
        coins.Count = count;
    }
    void OpenHub()
    {
        lobby.Start();
        lobby->Get<Tarnwick::EventHubLobby>().OnOpenLobbyEventUI(1);
        lobby.RunSeconds(1);
    }

    const engine::DateTime Start{2026, 3, 10, 11, 0, 0};
};
