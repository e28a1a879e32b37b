#pragma once

#include "net/packets/AccountPackets.h"
#include "net/packets/BossChallengePackets.h"
#include "net/packets/CharacterPackets.h"
#include "net/packets/EventPackets.h"
#include "net/packets/ItemPackets.h"
#include "net/packets/MailPackets.h"
#include "net/packets/QuestPackets.h"
#include "net/packets/ShopPackets.h"
#include "net/packets/StagePackets.h"

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

namespace LocalServer {

namespace Answer = Tarnwick::Packet::GS2CPacketData;
namespace Request = Tarnwick::Packet::C2GSPacketData;

// What a client may have missed, since its login: the last order, with all messages of the answer, and the newest send
// of any. Whatever was sent before that, and is not that order, has been held up on its way.
struct LastOrder
{
    std::int64_t number = 0;
    std::vector<std::vector<std::uint8_t>> answer;
    std::int64_t newestSend = 0;
};
ENGINE_RECORD(LastOrder);

// All that the server knows of one player, mostly in the form in which it tells the client.
struct Player
{
    std::string linkID; // of the sign-in account
    std::int64_t userID = 0;
    std::int64_t deviceSyncID = 0; // of the last login
    LastOrder lastOrder;
    LastOrder lastHeartBeat; // which may come at the same time as an order

    Answer::CNotifyEternalStateInfo eternal;
    Answer::CNotifyFirstIAPRewardedInfo firstPurchase;
    Answer::CNotifyExpInfo experience;
    Answer::CNotifyStaminaInfo stamina;
    Answer::CNotifyMoneyInfo money;
    Answer::CNotifyResetCurrencyInfo currencies;
    Answer::CNotifyUserProfileInfo profile;
    Answer::CNotifyUserItemProfileListInfo profileItems;
    Answer::CNotifyUserItemProfileAttached decorations;
    Tarnwick::Shared::EAuthType links{}; // the sign-ins of the account
    Answer::CNotifyPushConfigInfo push;

    Answer::CNotifyItemEquipListInfo equipment;
    Answer::CNotifyAttachedItemEquipInfo worn;
    Answer::CNotifyItemMaterialListInfo materials;
    Answer::CNotifyItemTicketListInfo tickets;
    Answer::CNotifyItemPackageListInfo packages;
    Answer::CNotifyItemKeyListInfo keys;
    Answer::CNotifyItemETCListInfo miscellaneous;
    Tarnwick::EquipmentUid lastEquipmentUid = 0;

    Answer::CNotifyCharacterInfo characters;
    Answer::CNotifyCoreListInfo cores;

    Answer::CNotifyStageListInfo stages; // the open ones, in the order in which they opened
    Answer::CNotifyStageIdleInfo idle;
    Answer::CNotifyStageEventDungeonCoinInfo dungeonCoins;
    Answer::CNotifyStageEventAdViewInfo dungeonAdverts;
    std::string stageToken; // of the stage entry that awaits its result; empty: none
    // The result that cannot count again, kept until the next entry for a client that has missed the answer.
    std::optional<Answer::CFinishStageResponse> lastFinish;
    std::string lastFinishToken; // empty for the tutorial's victory
    std::int32_t resurrections = 0;
    // What the list had of an event's stages when that began anew during a battle, until the next entry.
    std::vector<Tarnwick::Shared::CStageInfo> formerStages;

    Answer::CNotifyQuestListInfo quests;
    Answer::CNotifyPointStepListInfo points;
    Answer::CNotifyAttendanceListInfo attendance;

    Answer::CNotifyShopProductListInfo products;
    Answer::CNotifyHotDealPackageShopProductListInfo packageProducts;
    Answer::CNotifyDailyShopRandomProductListInfo market;
    Answer::CNotifyShopRandomBoxListInfo boxes;
    Answer::CNotifyShopCosmicCubePickUpInfo wishes; // for what the boxes give
    Answer::CNotifySubscriptionInfo subscriptions;
    std::map<std::string, std::int32_t> productOfToken; // of each purchase in a store

    Answer::CNotifyUserEventInfo events;
    Answer::CNotifyRelayQuestEventInfo relayQuests;
    Answer::CNotifyRouletteInfo roulettes;
    Answer::CNotifyLuckyDrawEventInfo luckyDraws;

    Answer::CNotifyBattlePassInfo passes;

    Answer::CNotifyPostInfo mail;
    std::int64_t lastMailID = 0;

    std::optional<engine::DateTime> guildLeft;

    std::optional<Tarnwick::Shared::CBossChallengeSeasonParticipationInfo> league; // of the last round that he joined
    std::int32_t nextTier = 0;   // after that round; 0 until it is settled
    std::int32_t paidSeason = 0; // the last one whose reward was sent
    Answer::CNotifyBossChallengeBestRecordInfo leagueRecord;
};
ENGINE_RECORD(Player);

}
