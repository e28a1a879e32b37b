/*
 * Registers the handlers for cores and characters: levelling, resetting, selecting and buying,
 * plus the lists the server sends. Each answer handler pairs a result type with a rule that says
 * how error codes become order responses, and a lambda that copies the payload. The core list goes
 * only into UserCacheInitData, while the character list can go either there or into a result of
 * its own.
 */
#include "net/orders/CharacterResults.h"
#include "net/orders/PacketHandling.h"
#include "net/packets/CharacterPackets.h"

namespace Tarnwick::Network {

using namespace OrderListen;
using Shared::EErrorCode;

void ServerNetOrderManager::SubscribeCharacters()
{
    HandleAnswer<CCoreLevelUpResponse>("OnCoreLevelUpResponse", m_serverNet.CoreLevelUpResponseEventHandler,
                                       {.releasesNotices = true}, [](const auto& answer, auto& result) {
                                           result.updateCore =
                                               PacketConvert::FromCore(Needed(answer.CoreInfo, "CoreInfo"));
                                       });
    // The reset packet is delivered as a recycle result. It carries both the core in its new state
    // and the items given back, so the receiver can update the two together.
    HandleAnswer<CCoreRecycleResponse>("OnCoreResetResponse", m_serverNet.CoreResetResponseEventHandler,
                                       {.releasesNotices = true}, [](const auto& answer, auto& result) {
                                           result.recycleCore =
                                               PacketConvert::FromCore(Needed(answer.CoreInfo, "CoreInfo"));
                                           result.recycleCost =
                                               PacketConvert::FromNotifyItemInfo(answer.ReturnItemList);
                                       });
    HandleLoginNotice("OnCoreList", m_serverNet.NotifyCoreListInfoEventHandler,
                      [](const auto& notice, UserCacheInitData& data) {
                          // Assignment replaces the whole collection, so a second core list would
                          // overwrite the first rather than add to it.
                          data.cores = PacketConvert::FromCoreList2UserCache(notice.CoreList);
                      });

    // Success is reported as CHARACTER_STAGESELECT instead of the rule's default, so code waiting
    // for this order must check for that value. The cast narrows or converts the packet's ID to
    // the 32-bit type explicitly.
    HandleAnswer<CCharacterSelectResponse>(
        "OnSelectCharacterResponse", m_serverNet.SelectCharacterResponseEventHandler,
        {.success = EOrderResponse::CHARACTER_STAGESELECT, .releasesNotices = true},
        [](const auto& answer, auto& result) { result.CharacterID = static_cast<std::int32_t>(answer.CharacterID); });
    HandleAnswer<CCharacterLevelUpResponse>("OnLevelUpCharacterResponse",
                                            m_serverNet.LevelUpCharacterResponseEventHandler, {.releasesNotices = true},
                                            [](const auto& answer, auto& result) {
                                                result.ResultCharacterID = answer.CharacterID;
                                                result.ResultLevel = answer.Level;
                                            });
    // This is the check made for a purchase, and it uses the default rule; the purchase answer
    // below has its own list of shop failures.
    HandleAnswer<CCharacterBuyCheckIAPResponse>(
        "OnCheckPurchaseCharacterResponse", m_serverNet.CheckPurchaseCharacterResponseEventHandler, {},
        [](const auto& answer, auto& result) { result.CharacterID = answer.CharacterID; });
    // Only the error codes are listed here; ShopFailures supplies the table that the rule needs.
    // Like the check above, this rule leaves releasesNotices at its default, unlike the level-up
    // and select answers.
    HandleAnswer<CCharacterBuyResponse>(
        "OnPurchaseCharacterResponse", m_serverNet.PurchaseCharacterResponseEventHandler,
        {.failures = ShopFailures({EErrorCode::SHOP_MARKET_SERVER_ERROR, EErrorCode::SHOP_NOT_PURCHASED_RECEIPT,
                                   EErrorCode::SHOP_NOT_EXIST_PRODUCT_PURCHASE_INFO,
                                   EErrorCode::SHOP_RECEIPT_DUPLICATED, EErrorCode::SHOP_NOT_A_PURCHASED_USER,
                                   EErrorCode::SHOP_ALREADY_GET_PURCHASE_INFO, EErrorCode::RECEIPT_WEB_API_ERROR})},
        [](const auto& answer, auto& result) { result.CharacterID = answer.CharacterID; });
    // One conversion serves two destinations, given as member pointers. Both members must
    // therefore accept what FromCharacters returns, and changing the type of one means changing
    // the other.
    HandleSection(
        "OnNotifyCharacterInfo", m_serverNet.NotifyCharacterInfoEventHandler,
        [](const auto& notice) { return PacketConvert::FromCharacters(notice.CharacterList); },
        &UserCacheInitData::characterData, &CUserOftenCharacterInfo::DataList);
}

}
