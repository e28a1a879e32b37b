#pragma once

#include "engine/Event.h"
#include "features/shop/purchase/StartedPurchases.h"
#include "master/MasterFeature.h"
#include "services/IIAPHandler.h"

#include <map>
#include <string>

namespace Tarnwick {

// Real money. A paid purchase stays in the store until the server's answer to its receipt allows to consume it; nothing
// else does. What the player has waited for in vain is sent again each time the stage screen opens.
class StoreMaster final : public MasterFeature
{
public:
    explicit StoreMaster(IGameMasterHandler& master);

    // Both ask the server first, and then open the store. Nothing while an earlier purchase is still to be sent.
    void BuyShopProduct(std::int32_t shopID);
    void CharacterBuyIAP(std::int32_t playerActorID);
    // Sends one of the pending purchases: the one that this run has sent least often.
    void TryRestore();
    // Nothing unless the player has paid once and has not claimed it.
    void FirstIAPReward();
    // For the operation of an answer, before it shows anything: consumes the purchase whose receipt it was, if any.
    void SettleReceipt(EOrderResponse code);
    // The currency's code and the amount; no code for a product that the store does not know.
    std::pair<std::string, engine::Decimal> GetStorePrice(const std::string& storeProductID) const;

    void ShopProductIAPSafeCheckResponse(const Result<Listen::CShopProductIAPSafeCheckResponse>& result) override;
    void FirstIAPRewardResponse(const Result<Listen::CFirstIAPRewardResponse>& result) override;
    void CharacterBuyCheckIAPResponse(const Result<Listen::CCharacterBuyCheckIAPResponse>& result) override;
    void CharacterBuyResponse(const Result<Listen::CCharacterBuyResponse>& result) override;

private:
    using Purchased = Network::IIAPHandler::Purchased;

    bool HasUnsent() const;
    void Purchase(const std::string& storeProductID, PurchaseTarget target);
    void ResultPurchaseComplete(const Purchased& purchase, const std::string& error);
    void ResultConsumeComplete(const std::string& storeProductID, const std::string& error);
    void SendReceipt(const Purchased& purchase, const PurchaseTarget& target, bool isRestore);

    std::map<std::string, int> m_sendings; // of receipts in this run, by purchase
    std::string m_storeProductID;          // started last
    std::optional<PurchaseTarget> m_formerTarget;
    engine::Subscription m_purchaseComplete;
    engine::Subscription m_consumeComplete;
};

}
