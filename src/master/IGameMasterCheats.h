#pragma once

#include <cstdint>

namespace Tarnwick {

enum class ECurrencyType : std::uint8_t;
enum class EItemType : std::uint8_t;
enum class EUserStateType : std::int32_t;

// What the developers' panel asks of the game master. Empty on purpose: this client sends no cheat to a server.
class IGameMasterCheats
{
public:
    virtual ~IGameMasterCheats() = default;

    virtual void CheatEquip(bool /*isMail*/, std::int32_t /*equipID*/, std::int32_t /*grade*/, std::int32_t /*level*/)
    {
    }
    virtual void CheatCurrency(bool /*isMail*/, ECurrencyType /*type*/, std::int32_t /*amount*/) {}
    virtual void CheatMoney(bool /*isMail*/, ECurrencyType /*type*/, std::int32_t /*amount*/) {}
    virtual void CheatCountItemAll(bool /*isMail*/, EItemType /*type*/, std::int32_t /*amount*/) {}
    virtual void CheatChargeStamina(std::int32_t /*amount*/) {}
    virtual void CheatCore(std::int32_t /*coreID*/, std::int32_t /*level*/) {}
    virtual void CheatDeleteEquip() {}
    virtual void CheatStamina0() {}
    virtual void CheatOpenStage() {}
    virtual void CheatChangeStageIdleTime() {}
    virtual void CheatAttendanceNextDay() {}
    virtual void CheatAccountExpUp(bool /*isMail*/, std::int32_t /*amount*/) {}
    virtual void CheatQuestNextDay() {}
    virtual void CheatHotDealPackageNextDay(std::int32_t /*days*/) {}
    virtual void CheatGuideQuestStepChange(std::int32_t /*step*/) {}
    virtual void CheatGuideQuestFillCount() {}
    virtual void CheatUnlockAll() {}
    virtual void CheatProfileAll() {}
    virtual void CheatPurchaseCharacter(std::int32_t /*characterID*/) {}
    virtual void CheatBattlePassNormalMax(std::int32_t /*passID*/) {}
    virtual void CheatBattlePassAmountUp(std::int32_t /*passID*/, std::int32_t /*amount*/) {}
    virtual void CheatUserState(EUserStateType /*state*/) {}
    virtual void CheatUserCreateTimeChange(std::int32_t /*minutes*/) {}
    virtual void CheatEventTimePlusOneDay(std::int32_t /*eventID*/) {}
    virtual void CheatSubscription(std::int32_t /*subscriptionID*/, std::int32_t /*minutes*/) {}
    virtual void CheatChargeEventCoin(std::int32_t /*amount*/) {}
    virtual void CheatChangeDailyEventCoin(std::int32_t /*amount*/) {}
    virtual void CheatEventDungeonCoinSubDays(std::int32_t /*days*/) {}
    virtual void CheatZeroItemKey() {}
    virtual void CheatGuildExp(std::int32_t /*guildID*/, std::int32_t /*exp*/) {}
    virtual void CheatGuildDailyExp(std::int32_t /*guildID*/, std::int32_t /*exp*/) {}
    virtual void CheatGuildDailyExpTime(std::int32_t /*guildID*/) {}
    virtual void CheatItemKeyUpdateTimeYesterday() {}
    virtual void CheatEventDungeonAdViewCoolTimeReset() {}
    virtual void CheatRepeatPeriodProductExpireTimeChange(std::int32_t /*shopID*/, std::int32_t /*minutes*/) {}
    virtual void CheatChargeResetCurrency(std::int32_t /*currencyID*/, std::int32_t /*amount*/) {}
    virtual void CheatChangeBossChallengeScore(std::int64_t /*score*/) {}
    virtual void CheatMoveBossChallengeLeague(std::int32_t /*league*/) {}
    virtual void CheatFillBossChallengeLeagueDummy() {}
    virtual void CheatChargeTrophy(std::int32_t /*amount*/) {}
    virtual void CheatCreateBossChallengeLeague(std::int32_t /*tier*/) {}
};

}
