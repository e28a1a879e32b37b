/*
 * Fills the lobby's feature set, giving each feature the same OutGameManager to work with. A lobby
 * feature takes the player's wishes from the screens, checks them and passes them to its master
 * side; the results come back through methods such as ResultDailyAttendance. AccountMaster and
 * AttendanceMaster look up their lobby side by class and leave it out when the answer is null.
 * Fourteen of the features here, among them the guild shop, the settings and the stage selection,
 * have no class of the same stem in AddMasterFeatures.
 */
#include "features/LobbyFeatures.h"

#include "features/account/AccountLobby.h"
#include "features/attendance/AttendanceLobby.h"
#include "features/cores/CoreLobby.h"
#include "features/equipment/EquipLobby.h"
#include "features/events/billiards/BilliardsLobby.h"
#include "features/events/core/EventLobby.h"
#include "features/events/hub/EventHubLobby.h"
#include "features/events/luckydraw/LuckyDrawLobby.h"
#include "features/events/quests/DailyQuestLobby.h"
#include "features/events/shops/ResetCurrencyLobby.h"
#include "features/gacha/boxes/BoxLobby.h"
#include "features/gacha/probability/ProbabilityLobby.h"
#include "features/gacha/roulette/RouletteLobby.h"
#include "features/guild/GuildLobby.h"
#include "features/guild/quests/GuildQuestLobby.h"
#include "features/guild/settings/GuildSettingLobby.h"
#include "features/guild/shop/GuildShopLobby.h"
#include "features/heroes/HeroLobby.h"
#include "features/heroes/arrival/ArrivalLobby.h"
#include "features/league/LeagueLobby.h"
#include "features/league/ranking/LeagueRankingLobby.h"
#include "features/mail/MailLobby.h"
#include "features/notices/NoticeLobby.h"
#include "features/packages/HotPackageLobby.h"
#include "features/packages/deals/DealLobby.h"
#include "features/packages/items/PackageItemLobby.h"
#include "features/passes/PassLobby.h"
#include "features/profile/ProfileLobby.h"
#include "features/quests/QuestLobby.h"
#include "features/shop/PurchaseLobby.h"
#include "features/shop/purchase/StoreLobby.h"
#include "features/shop/screen/ShopLobby.h"
#include "features/stage/dungeons/EventDungeonLobby.h"
#include "features/stage/entry/StageEntryLobby.h"
#include "features/stage/hard/HardModeLobby.h"
#include "features/stage/idle/IdleLobby.h"
#include "features/stage/select/StageSelectLobby.h"
#include "features/stage/stamina/StaminaLobby.h"
#include "features/stage/stars/StarLobby.h"
#include "features/subscriptions/SubscriptionLobby.h"
#include "lobby/cheat/CheatLobby.h"
#include "lobby/home/figure/FigureLobby.h"
#include "lobby/home/guides/HelpLobby.h"
#include "lobby/home/settings/SettingLobby.h"
#include "lobby/system/ReviewLobby.h"

namespace Tarnwick {

// Add takes the feature as a template argument, so the full class must be visible at the call.
// That is why the includes above grow with this list, while LobbyFeatures.h gets by with forward
// declarations and its users do not depend on the features' headers. A new lobby feature needs its
// include and one line here. The names are nearly alphabetical, but ArrivalLobby stands after
// BoxLobby and ProbabilityLobby before PassLobby, so search for a name before adding it.
void AddLobbyFeatures(FeatureSet<LobbyFeature>& features, OutGameManager& lobby)
{
    features.Add<AccountLobby>(lobby);
    // The constructor of AttendanceLobby also adds the screen of the daily board to the lobby, so
    // this line is needed for the board as well as for the claims.
    features.Add<AttendanceLobby>(lobby);
    features.Add<BilliardsLobby>(lobby);
    features.Add<BoxLobby>(lobby);
    features.Add<ArrivalLobby>(lobby);
    features.Add<CheatLobby>(lobby);
    features.Add<CoreLobby>(lobby);
    features.Add<DailyQuestLobby>(lobby);
    features.Add<DealLobby>(lobby);
    features.Add<EquipLobby>(lobby);
    features.Add<EventDungeonLobby>(lobby);
    features.Add<EventHubLobby>(lobby);
    features.Add<EventLobby>(lobby);
    features.Add<FigureLobby>(lobby);
    features.Add<GuildLobby>(lobby);
    features.Add<GuildQuestLobby>(lobby);
    features.Add<GuildSettingLobby>(lobby);
    features.Add<GuildShopLobby>(lobby);
    features.Add<HardModeLobby>(lobby);
    features.Add<HelpLobby>(lobby);
    features.Add<HeroLobby>(lobby);
    features.Add<HotPackageLobby>(lobby);
    features.Add<IdleLobby>(lobby);
    features.Add<LeagueLobby>(lobby);
    features.Add<LeagueRankingLobby>(lobby);
    features.Add<LuckyDrawLobby>(lobby);
    features.Add<MailLobby>(lobby);
    features.Add<NoticeLobby>(lobby);
    features.Add<PackageItemLobby>(lobby);
    features.Add<ProbabilityLobby>(lobby);
    features.Add<PassLobby>(lobby);
    features.Add<ProfileLobby>(lobby);
    features.Add<PurchaseLobby>(lobby);
    features.Add<QuestLobby>(lobby);
    features.Add<ResetCurrencyLobby>(lobby);
    features.Add<ReviewLobby>(lobby);
    features.Add<RouletteLobby>(lobby);
    features.Add<SettingLobby>(lobby);
    features.Add<ShopLobby>(lobby);
    features.Add<StageEntryLobby>(lobby);
    features.Add<StageSelectLobby>(lobby);
    features.Add<StaminaLobby>(lobby);
    features.Add<StarLobby>(lobby);
    features.Add<StoreLobby>(lobby);
    features.Add<SubscriptionLobby>(lobby);
}

}
