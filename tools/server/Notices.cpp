/*
 * Turns the player's state into the messages that tell clients about it. A table pairs each told
 * part of Player with its packet ID and three functions: one tells the part whole, one tells what
 * differs between two states, one tells it again from the present state. TellAll, TellChanges and
 * TellAnew go through that table, the first two in its order. Changes are found by comparing
 * encoded messages, so the parts need no comparison of their own.
 */
#include "server/Notices.h"

#include "engine/formats/ProtocolBuffers.h"
#include "net/packets/PacketIDs.h"
#include "server/Stages.h"

#include <algorithm>
#include <cstdint>
#include <optional>
#include <set>
#include <type_traits>

namespace LocalServer {

using Ostrafell::Wirestead::NetworkCommon::CMessage;
using Ostrafell::Wirestead::NetworkCommon::EPacketID;
using namespace Tarnwick::Packet;

namespace {

// Decides whether TellChanges sends a notice by itself; TellAll sends both kinds.
enum class ETold : std::uint8_t
{
    AtLogin, // later on the answers tell it, and clients ignore the notice
    Always
};

// Plain function pointers let parts of different types stand in one constexpr table.
struct Notice
{
    EPacketID packetID;
    ETold told;
    // The part as it stands, without comparing it to anything.
    CMessage (*tellAll)(const Player& player);
    // None when nothing has changed and it is not asked for.
    std::optional<CMessage> (*tellChanges)(const Player& before, const Player& after, bool isAsked);
    // Also what had gone then.
    CMessage (*tellAnew)(const Player& player, const CMessage& told);
};

// Gives the type a member pointer leads to, so that TellDeleted can name the type of the notice
// from Part alone.
template <class T>
struct MemberOf;
template <class Owner, class Value>
struct MemberOf<Value Owner::*>
{
    using Type = Value;
};

// Leaves in the list only entries that are new or differ from before. With A1 and B1 before, and
// A1, B2 and C1 now, B2 and C1 remain. An entry that has merely moved counts as unchanged.
template <class Record>
void KeepChanged(const std::vector<Record>& before, std::vector<Record>& list)
{
    std::set<std::vector<std::uint8_t>> known;
    // Encoded entries go into a set, so each new entry needs one lookup rather than a comparison
    // with every old one.
    for (const Record& entry : before)
        known.insert(engine::WriteMessage(entry));
    std::erase_if(list, [&](const Record& entry) { return known.contains(engine::WriteMessage(entry)); });
}

// List and key name a list's entries, deleted the list for the keys of those that are gone.
template <auto Part, auto List, auto Key, auto Deleted>
void TellDeleted(const Player& before, const Player& after,
                 typename MemberOf<std::remove_const_t<decltype(Part)>>::Type& notice)
{
    // Entries are matched by key alone, so a changed one does not count as gone. With keys 1, 2
    // and 3 before, and 1 and 3 now, only 2 is added.
    for (const auto& entry : (before.*Part).*List) {
        if (std::ranges::find((after.*Part).*List, entry.*Key, Key) == ((after.*Part).*List).end())
            (notice.*Deleted).push_back(entry.*Key);
    }
}

// Makes a table row from member pointers. Since these are template arguments, the lambdas capture
// nothing and can become function pointers. Without List a change sends the whole part; with List
// only its changed entries go out; Key and Deleted are needed together to name removed ones as
// well.
template <auto Part, auto List = nullptr, auto Key = nullptr, auto Deleted = nullptr>
constexpr Notice Tells(EPacketID packetID, ETold told = ETold::Always)
{
    return {packetID, told, [](const Player& player) { return CMessage::Of(player.*Part); },
            [](const Player& before, const Player& after, bool isAsked) -> std::optional<CMessage> {
                // A notice that is asked for goes out even when nothing has changed; if it has a
                // List, that list is then empty.
                if (!isAsked && engine::WriteMessage(before.*Part) == engine::WriteMessage(after.*Part))
                    return std::nullopt;
                // A copy, because the list is cut down for the message while the player's own must
                // stay whole.
                auto notice = after.*Part;
                // Comparing the type rather than the value lets a row without List compile, as a
                // null pointer cannot be applied to a part.
                if constexpr (!std::is_null_pointer_v<decltype(List)>)
                    KeepChanged((before.*Part).*List, notice.*List);
                if constexpr (!std::is_null_pointer_v<decltype(Deleted)>)
                    TellDeleted<Part, List, Key, Deleted>(before, after, notice);
                return CMessage::Of(notice);
            },
            [](const Player& player, [[maybe_unused]] const CMessage& told) {
                auto notice = player.*Part;
                // The present state no longer shows what was removed, so these keys are carried
                // over from the message told earlier. The list itself is the full present one, not
                // just its changes.
                if constexpr (!std::is_null_pointer_v<decltype(Deleted)>)
                    notice.*Deleted = told.ToPacketData().As<decltype(notice)>()->*Deleted;
                return CMessage::Of(notice);
            }};
}

using namespace GS2CPacket;
using namespace Answer;

// The order here is the order of sending, so a notice that depends on another must stand after it.
// A new part of Player needs a row to be told by TellAll or TellChanges.
constexpr Notice notices[] = {
    // The account. The notice of purchases follows that of the state, which clears its flags.
    Tells<&Player::eternal>(NotifyEternalStateInfo, ETold::AtLogin),
    Tells<&Player::firstPurchase>(NotifyFirstIAPRewardedInfo),
    Tells<&Player::experience>(NotifyExpInfo),
    Tells<&Player::stamina>(NotifyStaminaInfo),
    Tells<&Player::money>(NotifyMoneyInfo),
    Tells<&Player::currencies, &CNotifyResetCurrencyInfo::ResetCurrencyInfoList>(NotifyResetCurrencynfo),
    Tells<&Player::profile>(NotifyUserProfileInfo, ETold::AtLogin),
    Tells<&Player::profileItems, &CNotifyUserItemProfileListInfo::ItemProfileList>(NotifyUserItemProfileListInfo),
    Tells<&Player::decorations>(NotifyUserItemProfileAttached),
    Tells<&Player::push>(NotifyPushConfigInfo, ETold::AtLogin),
    // Items
    Tells<&Player::equipment, &CNotifyItemEquipListInfo::ItemEquipList, &Tarnwick::Shared::CItemEquipInfo::ItemUID,
          &CNotifyItemEquipListInfo::DeleteItemEquipIDList>(NotifyItemEquipListInfo),
    Tells<&Player::worn>(NotifyAttachedItemEquipInfo, ETold::AtLogin),
    Tells<&Player::materials, &CNotifyItemMaterialListInfo::ItemMaterialList>(NotifyItemMaterialListInfo),
    Tells<&Player::tickets, &CNotifyItemTicketListInfo::ItemTicketList>(NotifyItemTicketListInfo),
    Tells<&Player::packages, &CNotifyItemPackageListInfo::ItemPackageList>(NotifyItemPackageListInfo),
    Tells<&Player::keys, &CNotifyItemKeyListInfo::ItemKeyInfoList>(NotifyItemKeyInfo),
    Tells<&Player::miscellaneous, &CNotifyItemETCListInfo::ItemETCList>(NotifyItemETCListInfo),
    // Characters and cores
    Tells<&Player::characters, &CNotifyCharacterInfo::CharacterList>(NotifyCharacterInfo),
    Tells<&Player::cores>(NotifyCoreListInfo, ETold::AtLogin),
    // Events, before their quests and stages: what clients know of those ends when an event begins anew
    Tells<&Player::events, &CNotifyUserEventInfo::EventList>(NotifyUserEventList),
    // Stages
    Tells<&Player::stages>(NotifyStageListInfo, ETold::AtLogin),
    Tells<&Player::idle>(NotifyStageIdleInfo, ETold::AtLogin),
    Tells<&Player::dungeonCoins>(NotifyStageEventCoinInfo),
    Tells<&Player::dungeonAdverts>(NotifyStageEventAdViewInfo),
    // Quests
    Tells<&Player::quests, &CNotifyQuestListInfo::QuestList>(NotifyQuestListInfo),
    Tells<&Player::points, &CNotifyPointStepListInfo::PointStepList>(NotifyPointStepListInfo),
    Tells<&Player::attendance, &CNotifyAttendanceListInfo::AttendanceList>(NotifyAttendanceListInfo),
    // Shop
    Tells<&Player::products, &CNotifyShopProductListInfo::ShopProductInfoList>(NotifyShopProductListInfo),
    Tells<&Player::packageProducts, &CNotifyHotDealPackageShopProductListInfo::ShopProductInfoList>(
        NotifyHotDealPackageShopProductListInfo),
    Tells<&Player::market>(NotifyDailyShopRandomProductListInfo),
    Tells<&Player::boxes>(NotifyShopRandomBoxListInfo, ETold::AtLogin),
    Tells<&Player::wishes, &CNotifyShopCosmicCubePickUpInfo::ShopCosmicCubePickUpInfoList>(
        NotifyShopCosmicCubePickUpInfo),
    Tells<&Player::subscriptions, &CNotifySubscriptionInfo::SubscriptionList>(NotifySubscriptionInfo),
    // What belongs to events
    Tells<&Player::relayQuests, &CNotifyRelayQuestEventInfo::EventRelayQuestList>(NotifyRelayQuestEventInfo),
    Tells<&Player::roulettes, &CNotifyRouletteInfo::RouletteList>(NotifyRouletteInfo),
    Tells<&Player::luckyDraws, &CNotifyLuckyDrawEventInfo::EventLuckyDrawInfoList>(NotifyLuckyDrawEventInfo),
    // Passes
    Tells<&Player::passes, &CNotifyBattlePassInfo::BattlePassList>(NotifyBattlePassInfo),
    // Mail
    Tells<&Player::mail, &CNotifyPostInfo::PostList, &Tarnwick::Shared::CPostInfo::PostID,
          &CNotifyPostInfo::DeletePostIDList>(NotifyPostInfo),
};

}

std::vector<CMessage> TellAll(const Player& player)
{
    std::vector<CMessage> messages;
    for (const Notice& notice : notices)
        messages.push_back(notice.tellAll(player));
    // Has no part of Player behind it, so it is not in the table and TellChanges does not send it.
    messages.push_back(CMessage::Of(CNotifyActiveCouponInfo{.IsActive = true}));
    return messages;
}

// Compares the state before and after and returns only what clients need to hear; if nothing
// changed and nothing is asked for, the result is empty.
std::vector<CMessage> TellChanges(const Player& before, const Player& after, std::span<const EPacketID> asked)
{
    std::vector<CMessage> messages;
    for (const Notice& notice : notices) {
        const bool isAsked = std::ranges::find(asked, notice.packetID) != asked.end();
        // A notice told at login is skipped even if its part has changed, unless it is asked for
        // by packet ID.
        if (!isAsked && notice.told == ETold::AtLogin)
            continue;
        if (std::optional<CMessage> message = notice.tellChanges(before, after, isAsked))
            messages.push_back(*std::move(message));
    }
    return messages;
}

// Brings a message told earlier up to the player's present state, keeping its packet ID.
CMessage TellAnew(const Player& player, const CMessage& told)
{
    if (told.PacketID == FinishStageResponse) {
        // Works on a copy, so the message told earlier stays as it was.
        auto finish = *told.ToPacketData().As<CFinishStageResponse>();
        // Only a success is brought up to date; an answer with an error keeps its contents.
        if (finish.ErrorCode == Tarnwick::Shared::EErrorCode::SUCCESS)
            Stages::TellPresent(player, finish);
        return CMessage::Of(finish);
    }
    const auto* notice = std::ranges::find(notices, told.PacketID, &Notice::packetID);
    // A message that has no row in the table, such as another answer, is returned unchanged.
    return notice != std::end(notices) ? notice->tellAnew(player, told) : told;
}

}
