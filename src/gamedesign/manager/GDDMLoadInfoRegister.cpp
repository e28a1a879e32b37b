#include "gamedesign/manager/GDDMLoadInfoRegister.h"

#include "gamedesign/tables/AccountLevelTable.h"
#include "gamedesign/tables/AttendanceGroupTable.h"
#include "gamedesign/tables/AttendanceTable.h"
#include "gamedesign/tables/BattlePassStepTable.h"
#include "gamedesign/tables/BattlePassTable.h"
#include "gamedesign/tables/BossChallengeModeTable.h"
#include "gamedesign/tables/BossChallengeRewardRuleTable.h"
#include "gamedesign/tables/BossChallengeRoundRankingTable.h"
#include "gamedesign/tables/BossChallengeTierTable.h"
#include "gamedesign/tables/BuffBenefitTable.h"
#include "gamedesign/tables/ComboDamageTable.h"
#include "gamedesign/tables/ConsumeTable.h"
#include "gamedesign/tables/ContentsUnlockTable.h"
#include "gamedesign/tables/CoreLevelTable.h"
#include "gamedesign/tables/CoreTable.h"
#include "gamedesign/tables/CurrencyTable.h"
#include "gamedesign/tables/DefaultStatusTable.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/EventBilliardsTable.h"
#include "gamedesign/tables/EventCurrencyShopTable.h"
#include "gamedesign/tables/EventDailyQuestTable.h"
#include "gamedesign/tables/EventDungeonModeRewardRuleTable.h"
#include "gamedesign/tables/EventDungeonModeTable.h"
#include "gamedesign/tables/EventGroupTable.h"
#include "gamedesign/tables/EventLuckyDrawTable.h"
#include "gamedesign/tables/EventRelayQuestTable.h"
#include "gamedesign/tables/EventStageTable.h"
#include "gamedesign/tables/EventTable.h"
#include "gamedesign/tables/GlobalRuleTable.h"
#include "gamedesign/tables/GuildEmblemTable.h"
#include "gamedesign/tables/GuildHistoryTable.h"
#include "gamedesign/tables/GuildLevelTable.h"
#include "gamedesign/tables/HelpCenterTable.h"
#include "gamedesign/tables/InGameItemDropTable.h"
#include "gamedesign/tables/InGameItemTable.h"
#include "gamedesign/tables/IntroduceTable.h"
#include "gamedesign/tables/ItemETCTable.h"
#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/ItemEquipLevelTable.h"
#include "gamedesign/tables/ItemEquipTable.h"
#include "gamedesign/tables/ItemIdleRewardTable.h"
#include "gamedesign/tables/ItemKeyTable.h"
#include "gamedesign/tables/ItemMatTable.h"
#include "gamedesign/tables/ItemPackageTable.h"
#include "gamedesign/tables/ItemPlayerTable.h"
#include "gamedesign/tables/ItemProfileTable.h"
#include "gamedesign/tables/ItemTicketTable.h"
#include "gamedesign/tables/Mail_Template_Table.h"
#include "gamedesign/tables/MainLobbyResourceTable.h"
#include "gamedesign/tables/ModuleRandomTable.h"
#include "gamedesign/tables/ModuleTable.h"
#include "gamedesign/tables/MonsterActorTable.h"
#include "gamedesign/tables/NoticeEventTable.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "gamedesign/tables/PlayerLevelTable.h"
#include "gamedesign/tables/PlayerStatusLevelTable.h"
#include "gamedesign/tables/PlayerUpgradeLevelTable.h"
#include "gamedesign/tables/PointStepTable.h"
#include "gamedesign/tables/PointTable.h"
#include "gamedesign/tables/QuestTable.h"
#include "gamedesign/tables/RandomGroupTable.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "gamedesign/tables/RewardTable.h"
#include "gamedesign/tables/RouletteSlotTable.h"
#include "gamedesign/tables/RouletteTable.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "gamedesign/tables/ShopRandomBoxTable.h"
#include "gamedesign/tables/ShopRandomProductTable.h"
#include "gamedesign/tables/ShopTable.h"
#include "gamedesign/tables/SpawnTable.h"
#include "gamedesign/tables/StageIdleTable.h"
#include "gamedesign/tables/StatusTable.h"
#include "gamedesign/tables/StringFilterTable.h"
#include "gamedesign/tables/SubscriptionTable.h"
#include "gamedesign/tables/TutorialOutGameTable.h"
#include "gamedesign/tables/TutorialTable.h"
#include "gamedesign/tables/WaveTable.h"

namespace CorvexSDK {

void GDDMLoadInfoRegister::Register(IGameDesignHandler& handler)
{
    handler.LoadCsvList();
    handler.Add<PlayerActorTable>({"PlayerActorTable/"});
    handler.Add<MonsterActorTable>({"MonsterActorTable/"});
    handler.AddGroup<StatusTable>({"StatusTable/"});
    handler.Add<DefaultStatusTable>({"DefaultStatusTable"});
    handler.Add<InGameItemTable>({"InGameItemTable"});
    handler.AddGroup<InGameItemDropTable>({"InGameItemDropTable"});
    handler.Add<PlayerLevelTable>({"PlayerLevelTable"});
    handler.AddGroup<ModuleTable>({"ModuleTable"});
    handler.AddGroup<ModuleRandomTable>({"ModuleRandomTable"});
    handler.Add<DungeonTable>({"DungeonTable"});
    handler.Add<StageIdleTable>({"StageIdleTable"});
    handler.Add<ItemEquipTable>({"ItemTable/ItemEquipTable"});
    handler.Add<ItemMatTable>({"ItemTable/ItemMatTable"});
    handler.Add<ItemTicketTable>({"ItemTable/ItemTicketTable"});
    handler.Add<ItemPackageTable>({"ItemTable/ItemPackageTable"});
    handler.Add<ItemIdleRewardTable>({"ItemTable/ItemIdleRewardTable"});
    handler.Add<ItemPlayerTable>({"ItemTable/ItemPlayerTable"});
    handler.Add<ItemKeyTable>({"ItemTable/ItemKeyTable"});
    handler.AddGroup<ItemEquipGradeTable>({"ItemEquipGradeTable"});
    handler.AddGroup<ItemEquipLevelTable>({"ItemEquipLevelTable"});
    handler.Add<GlobalRuleTable>({"GlobalRuleTable/"});
    handler.Add<ShopRandomBoxTable>({"ShopRandomBoxTable"});
    handler.AddGroup<RandomGroupTable>({"RandomGroupTable"});
    handler.AddGroup<ConsumeTable>({"ConsumeTable/"});
    handler.Add<CurrencyTable>({"CurrencyTable/"});
    handler.Add<PointTable>({"PointTable/"});
    handler.Add<ComboDamageTable>({"ComboDamageTable"});
    handler.AddGroup<RewardTable>({"RewardTable/"});
    handler.AddGroup<RewardGroupTable>({"RewardGroupTable/"});
    handler.Add<AttendanceTable>({"AttendanceTable"});
    handler.AddGroup<AttendanceGroupTable>({"AttendanceGroupTable"});
    handler.Add<AccountLevelTable>({"AccountLevelTable"});
    handler.Add<CoreTable>({"CoreTable"});
    handler.AddGroup<CoreLevelTable>({"CoreLevelTable"});
    handler.AddGroup<TutorialTable>({"TutorialTable"});
    handler.AddGroup<WaveTable>({"WaveTable/"});
    handler.AddGroup<SpawnTable>({"SpawnTable/"});
    handler.Add<ContentsUnlockTable>({"ContentsUnlockTable"});
    handler.AddGroup<QuestTable>({"QuestTable/"});
    handler.AddGroup<PointStepTable>({"PointStepTable/"});
    handler.Add<TutorialOutGameTable>({"TutorialOutGameTable/"});
    handler.Add<ShopTable>({"ShopTable/"});
    handler.Add<ShopProductTable>({"ShopProductTable/"});
    handler.AddGroup<ShopRandomProductTable>({"ShopRandomProductTable"});
    handler.Add<NoticeEventTable>({"NoticeEventTable"});
    handler.AddGroup<PlayerStatusLevelTable>({"PlayerStatusLevelTable/"});
    handler.AddGroup<PlayerUpgradeLevelTable>({"PlayerUpgradeLevelTable"});
    handler.Add<BattlePassTable>({"BattlePassTable/"});
    handler.AddGroup<BattlePassStepTable>({"BattlePassStepTable/"});
    handler.Add<IntroduceTable>({"IntroduceTable"});
    handler.Add<EventTable>({"EventTable/"});
    handler.Add<EventGroupTable>({"EventGroupTable/"});
    handler.AddGroup<EventDailyQuestTable>({"EventDailyQuestTable"});
    handler.Add<SubscriptionTable>({"SubscriptionTable"});
    handler.Add<BuffBenefitTable>({"BuffBenefitTable"});
    handler.AddGroup<EventDungeonModeTable>({"EventDungeonModeTable"});
    handler.AddGroup<EventDungeonModeRewardRuleTable>({"EventDungeonModeRewardRuleTable"});
    handler.Add<ItemProfileTable>({"ItemTable/ItemProfileTable"});
    handler.Add<StringFilterTable>({"StringFilterTable"});
    handler.Add<EventLuckyDrawTable>({"EventLuckyDrawTable"});
    handler.Add<EventRelayQuestTable>({"EventRelayQuestTable/"});
    handler.Add<EventCurrencyShopTable>({"EventCurrencyShopTable"});
    handler.Add<HelpCenterTable>({"HelpCenterTable/"});
    handler.Add<EventStageTable>({"EventStageTable"});
    handler.Add<MainLobbyResourceTable>({"MainLobbyResourceTable"});
    handler.Add<ItemETCTable>({"ItemTable/ItemETCTable"});
    handler.Add<RouletteTable>({"RouletteTable"});
    handler.AddGroup<RouletteSlotTable>({"RouletteSlotTable"});
    handler.Add<EventBilliardsTable>({"EventBilliardsTable"});
    handler.AddGroup<BossChallengeModeTable>({"BossChallengeModeTable"});
    handler.AddGroup<BossChallengeTierTable>({"BossChallengeTierTable"});
    handler.AddGroup<BossChallengeRewardRuleTable>({"BossChallengeRewardRuleTable"});
    handler.AddGroup<BossChallengeRoundRankingTable>({"BossChallengeRoundRankingTable"});
    handler.Add<Mail_Template_Table>({"Mail_Template_Table/"});
    handler.Add<GuildLevelTable>({"GuildLevelTable"});
    handler.Add<GuildEmblemTable>({"GuildEmblemTable"});
    handler.Add<GuildHistoryTable>({"GuildHistoryTable"});
}

}
