#pragma once

#include "engine/DateTime.h"
#include "engine/scene/Component.h"
#include "services/IAdJustHandler.h"

#include <memory>

struct AdjustShopConstants;
struct AdjustStageConstants;

namespace Tarnwick {

// Tells the attribution service of the player's progress and spending. It is authored into the title scene, on an
// object that it keeps over scene loads; start-up finds it and hands it on.
//
// DeploymentSettings has its tokens under the names of eAdJustType and eAdJustSubType, "tutorial_0" to "tutorial_9",
// "AdsView_5" and so on for the milestones, and "AdsView_3_24H" and so on for the views within a window.
class AdJustManager final : public engine::Component, public Network::IAdJustHandler
{
public:
    ENGINE_NESTED_ENUM(eAdJustSubType, std::int32_t, "Tarnwick.AdJustManager+eAdJustSubType", None, purchase_first,
                       purchase_first_1H, purchase_first_1D, purchase_first_2D, purchase_first_3D, purchase_first_7D);

    void SetAdjustConstants(IConstantsHandler* constants) override;
    void SetLogin(bool isFirstLogin) override;
    void SendAttendance7Day() override;
    void ProcessAdsClose(std::function<void(EAdTryResult)> onClose) override;
    void SendUserProcessEvent(eAdJustType type) override;
    void SendAccountLinkEvent() override;
    void SendTutorialCompleteEvent(std::int32_t step) override;
    void SendStageCompleteEvent(DungeonTable::DungeonType type, std::int32_t stage) override;
    void SendPurchaseEvnet(const std::string& transactionID, const std::string& productID, const std::string& currency,
                           engine::Decimal price) override;
    void SendShopProductEvent(const std::string& productID) override;
    void SendAdsRevenue(const std::string& currency, double micros, const std::string& adSource) override;
    void SendAdsViewEvnet(const std::string& currency, double value) override;

    // The plain event of a type; some are sent once per device.
    void SendTrackEvent(eAdJustType type);
    void SendTrackEvent(eAdJustType type, const std::string& key, const std::string& value);

    // Negative before the login.
    double GetLoginSinceTimeHour() const;
    double GetLoginSinceTimeMin() const;

private:
    void OnCreated() override;

    void LoadAdjustConstants();
    // Each gives a token, or an empty text for no event.
    std::string CheckConditionStageComplete(DungeonTable::DungeonType type, std::int32_t stage);
    std::string CheckConditionShopProduct(const std::string& productID);

    engine::DateTime m_FirstLoginTime = engine::DateTime::Largest(); // UTC
    IConstantsHandler* m_ConstantsHandler = nullptr;
    std::shared_ptr<const AdjustStageConstants> m_AdjustStageConstants;
    std::shared_ptr<const AdjustShopConstants> m_AdjustShopConstants;
};
ENGINE_RECORD(AdJustManager);

}
