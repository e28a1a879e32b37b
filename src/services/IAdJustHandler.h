/*
 * Declares what the game reports to the attribution service: log-in, attendance, tutorial steps,
 * stages, account links, purchases and ads. The calls return nothing, so a caller learns of no
 * failure through them; ProcessAdsClose alone takes a callback that is given a result. Ad revenue
 * goes in as millionths, so 0.05 of a currency is sent as 50000.
 */
#pragma once

#include "engine/Enumeration.h"
#include "engine/text/Decimal.h"
#include "gamedesign/tables/DungeonTable.h"
#include "services/EAdTryResult.h"

#include <cstdint>
#include <functional>
#include <string>

namespace Tarnwick {

class IConstantsHandler;

}

namespace Tarnwick::Network {

// Tells the attribution service of the player's progress and spending. It may be absent: test before each call.
class IAdJustHandler
{
public:
    ENGINE_NESTED_ENUM(eAdJustType, std::int32_t, "Tarnwick.Network.IAdJustHandler+eAdJustType", Permission_start,
                       Permission_end, First_download, Install_mainscreen, StageComplete, Purchase, AdsView,
                       AccountLink, Attendance7Day);

    virtual ~IAdJustHandler() = default;

    virtual void SetAdjustConstants(IConstantsHandler* constants) = 0;
    virtual void SetLogin(bool isFirstLogin) = 0;
    virtual void SendAttendance7Day() = 0;
    // The callback is taken by value, so an implementation can keep it after this call has
    // returned.
    virtual void ProcessAdsClose(std::function<void(EAdTryResult)> onClose) = 0;
    // Carries the kind alone; a finished stage and a purchase also have calls of their own, which
    // take the details.
    virtual void SendUserProcessEvent(eAdJustType type) = 0;
    virtual void SendAccountLinkEvent() = 0;
    virtual void SendTutorialCompleteEvent(std::int32_t step) = 0;
    virtual void SendStageCompleteEvent(DungeonTable::DungeonType type, std::int32_t stage) = 0;
    virtual void SendPurchaseEvnet(const std::string& transactionID, const std::string& productID,
                                   const std::string& currency, engine::Decimal price) = 0;
    virtual void SendShopProductEvent(const std::string& productID) = 0;
    // Revenue in millionths of the currency.
    virtual void SendAdsRevenue(const std::string& currency, double micros, const std::string& adSource) = 0;
    virtual void SendAdsViewEvnet(const std::string& currency, double value) = 0;
};

}
