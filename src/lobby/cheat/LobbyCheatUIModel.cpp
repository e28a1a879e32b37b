/*
 * Connects the panel's actions to the lobby by filling each std::function of the model with one
 * operation of IOutGameCheats. This happens once, in the constructor; afterwards a command calls
 * an action, and the action calls the manager. Bind stores the manager's life reference and the
 * target's address in the action, so the model may be kept after a new login has ended the
 * manager: a call then returns without touching it. The address is fixed here, so a model serves
 * only the manager it was built with.
 */
#include "lobby/cheat/LobbyCheatUIModel.h"

#include "lobby/core/IOutGameManager.h"

namespace Tarnwick::UI {

// Bind gets no leading arguments here, so what the caller passes goes on unchanged:
// CheatGold(true, 500) ends in TryCheatGold(true, 500). The entries follow the order of
// IOutGameCheats, which makes a gap easy to spot. Compare both names when adding one: CheatGold
// and CheatGem have the same signature, so binding one to the other's operation would compile. The
// names don't always match, as with CheatTesttemp and TryCheatTest, or CheatStageIdleTime and
// TryCheatChangeStageIdleTime.
LobbyCheatUIModel::LobbyCheatUIModel(IOutGameManager& manager)
    : ChargeChargeStamina(manager.Bind(&IOutGameCheats::TryCheatChargeStamina)),
      CheatCore(manager.Bind(&IOutGameCheats::TryCheatCore)),
      CheatEquip(manager.Bind(&IOutGameCheats::TryCheatEquip)),
      CheatGold(manager.Bind(&IOutGameCheats::TryCheatGold)),
      CheatGem(manager.Bind(&IOutGameCheats::TryCheatGem)),
      CheatMoney(manager.Bind(&IOutGameCheats::TryCheatMoney)),
      CheatCountItem(manager.Bind(&IOutGameCheats::TryCheatCountItem)),
      CheatDeleteEquip(manager.Bind(&IOutGameCheats::TryCheatDeleteEquip)),
      CheatStamina0(manager.Bind(&IOutGameCheats::TryCheatStamina0)),
      CheatOpenStage(manager.Bind(&IOutGameCheats::TryCheatOpenStage)),
      CheatTesttemp(manager.Bind(&IOutGameCheats::TryCheatTest)),
      CheatStageIdleTime(manager.Bind(&IOutGameCheats::TryCheatChangeStageIdleTime)),
      CheatAttendanceNextDay(manager.Bind(&IOutGameCheats::TryCheatAttendanceNextDay)),
      CheatAccountExpUp(manager.Bind(&IOutGameCheats::TryCheatAccountExpUp)),
      CheatQuestNextDay(manager.Bind(&IOutGameCheats::TryCheatQuestNextDay)),
      CheatHotDealPackageNextDay(manager.Bind(&IOutGameCheats::TryCheatHotDealPackageNextDay)),
      CheatGuideQuestStepChange(manager.Bind(&IOutGameCheats::TryCheatGuideQuestStepChange)),
      CheatGuideQuestFillCount(manager.Bind(&IOutGameCheats::TryCheatGuideQuestFillCount)),
      CheatUnlockAll(manager.Bind(&IOutGameCheats::TryCheatUnlockAll)),
      CheatProfileAll(manager.Bind(&IOutGameCheats::TryCheatProfileAll)),
      CheatPurchaseCharacter(manager.Bind(&IOutGameCheats::TryCheatPurchaseCharacter)),
      CheatBattlePassNormalMax(manager.Bind(&IOutGameCheats::TryCheatBattlePassNormalMax)),
      CheatBattlePassNormalAmountUp(manager.Bind(&IOutGameCheats::TryCheatBattlePassNormalAmountUp)),
      CheatChangeUserState(manager.Bind(&IOutGameCheats::TryCheatUserState)),
      CheatChangeUserCreateTime(manager.Bind(&IOutGameCheats::TryCheatUserCreateTimeChange)),
      CheatPlusEventOneDay(manager.Bind(&IOutGameCheats::TryCheatEventTimePlusOneDay)),
      CheatSubscriptionElapse(manager.Bind(&IOutGameCheats::TryCheatSubscription)),
      ChargeEventCoin(manager.Bind(&IOutGameCheats::TryCheatChargeEventCoin)),
      ChangeDailyEventCoin(manager.Bind(&IOutGameCheats::TryCheatChangeDailyEventCoin)),
      EventDungeonCoinSubDays(manager.Bind(&IOutGameCheats::TryCheatEventDungeonCoinSubDays)),
      ZeroItemKey(manager.Bind(&IOutGameCheats::TryCheatZeroItemKey)),
      CheatGuildExp(manager.Bind(&IOutGameCheats::TryCheatGuildExp)),
      CheatGuildDailyExp(manager.Bind(&IOutGameCheats::TryCheatGuildDailyExp)),
      CheatGuildDailyExpTime(manager.Bind(&IOutGameCheats::TryCheatGuildDailyExpTime)),
      ItemKeyUpdateTimeYesterday(manager.Bind(&IOutGameCheats::TryCheatItemKeyUpdateTimeYesterday)),
      EventDungeonAdViewCoolTimeReset(manager.Bind(&IOutGameCheats::TryCheatEventDungeonAdViewCoolTimeReset)),
      CheatRepeatPeriodProductExpireTimeChange(
          manager.Bind(&IOutGameCheats::TryCheatRepeatPeriodProductExpireTimeChange)),
      CheatChargeResetCurrency(manager.Bind(&IOutGameCheats::TryCheatChargeResetCurrency)),
      CheatChangeBossChallengeScore(manager.Bind(&IOutGameCheats::TryCheatChangeBossChallengeScore)),
      CheatMoveBossChallengeLeague(manager.Bind(&IOutGameCheats::TryCheatMoveBossChallengeLeague)),
      CheatFillBossChallengeLeagueDummy(manager.Bind(&IOutGameCheats::TryCheatFillBossChallengeLeagueDummy)),
      CheatChargeTrophy(manager.Bind(&IOutGameCheats::TryCheatChargeTropy)),
      CheatCreateBossChallengeLeague(manager.Bind(&IOutGameCheats::TryCheatCreateBossChallengeLeague))
{
}

}
