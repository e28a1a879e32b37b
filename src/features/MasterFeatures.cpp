/*
 * Fills the game master's feature set, giving each feature the same IGameMasterHandler. As the
 * account and attendance classes show, a master feature sends orders to the server, takes the
 * responses by overriding methods of MasterFeature, writes what succeeded to the player's data and
 * then tells its lobby side, if there is one.
 */
#include "features/MasterFeatures.h"

#include "features/account/AccountMaster.h"
#include "features/attendance/AttendanceMaster.h"
#include "features/cores/CoreMaster.h"
#include "features/equipment/EquipMaster.h"
#include "features/events/billiards/BilliardsMaster.h"
#include "features/events/core/EventMaster.h"
#include "features/events/luckydraw/LuckyDrawMaster.h"
#include "features/events/shops/ResetCurrencyMaster.h"
#include "features/gacha/boxes/BoxMaster.h"
#include "features/gacha/probability/ProbabilityMaster.h"
#include "features/gacha/roulette/RouletteMaster.h"
#include "features/guild/GuildMaster.h"
#include "features/heroes/HeroMaster.h"
#include "features/league/LeagueMaster.h"
#include "features/mail/MailMaster.h"
#include "features/notices/NoticeMaster.h"
#include "features/packages/HotPackageMaster.h"
#include "features/packages/deals/DealMaster.h"
#include "features/packages/items/PackageItemMaster.h"
#include "features/passes/PassMaster.h"
#include "features/profile/ProfileMaster.h"
#include "features/quests/QuestMaster.h"
#include "features/shop/PurchaseMaster.h"
#include "features/shop/purchase/StoreMaster.h"
#include "features/shop/screen/ShopMaster.h"
#include "features/stage/dungeons/EventDungeonMaster.h"
#include "features/stage/idle/IdleMaster.h"
#include "features/stage/stamina/StaminaMaster.h"
#include "features/stage/stars/StarMaster.h"
#include "features/subscriptions/SubscriptionMaster.h"
#include "lobby/cheat/CheatMaster.h"

namespace Tarnwick {

// Each class here has a lobby class of the same stem in AddLobbyFeatures, but not the other way
// round: a feature that needs no part of its own on this side appears there alone. A new master
// feature needs its include, for the full type, and one line here.
void AddMasterFeatures(FeatureSet<MasterFeature>& features, IGameMasterHandler& master)
{
    features.Add<AccountMaster>(master);
    features.Add<AttendanceMaster>(master);
    features.Add<BilliardsMaster>(master);
    features.Add<BoxMaster>(master);
    features.Add<CheatMaster>(master);
    features.Add<CoreMaster>(master);
    features.Add<DealMaster>(master);
    features.Add<EquipMaster>(master);
    features.Add<EventDungeonMaster>(master);
    features.Add<EventMaster>(master);
    features.Add<GuildMaster>(master);
    features.Add<HeroMaster>(master);
    features.Add<HotPackageMaster>(master);
    features.Add<IdleMaster>(master);
    features.Add<LeagueMaster>(master);
    features.Add<LuckyDrawMaster>(master);
    // AccountMaster gets this feature by its class when the coupon page closes and uses it at
    // once, without asking whether it is there, so it must stay in the set.
    features.Add<MailMaster>(master);
    features.Add<NoticeMaster>(master);
    features.Add<PackageItemMaster>(master);
    features.Add<ProbabilityMaster>(master);
    features.Add<PassMaster>(master);
    features.Add<ProfileMaster>(master);
    features.Add<PurchaseMaster>(master);
    features.Add<QuestMaster>(master);
    features.Add<ResetCurrencyMaster>(master);
    features.Add<RouletteMaster>(master);
    features.Add<ShopMaster>(master);
    features.Add<StaminaMaster>(master);
    features.Add<StarMaster>(master);
    features.Add<StoreMaster>(master);
    features.Add<SubscriptionMaster>(master);
}

}
