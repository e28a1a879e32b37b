/*
 * Takes the player from a chosen stage to the game master's request to enter it. Most ways in
 * first refuse while the lobby is busy, then look up the price, then compare the last battle's
 * frame rate with a limit. That last test either goes straight on or leaves the entry to the two
 * answers of a popup. All paths end in the private EnterStage, which makes no tests of its own.
 */
#include "features/stage/entry/StageEntryLobby.h"

#include "engine/Log.h"
#include "features/stage/stamina/StaminaLobby.h"
#include "gamedesign/tables/ConsumeTable.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/home/settings/SettingLobby.h"
#include "modes/IGameMasterHandler.h"
#include "resources/ResourceHandler.h"
#include "resources/items/ItemInfo.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "user/convert/StringConvert.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

namespace {

using DungeonType = DungeonTable::DungeonType;

constexpr std::int32_t SmoothFrameRate = 30; // per second

// The first row of the stage's price. Null, and told to that log, when a row is missing.
std::shared_ptr<ItemInfo> FindEntryCost(DungeonType type, DungeonKey level, void (*log)(std::string_view))
{
    // The lookups form a chain: the stage row gives the consumeID, and that gives the price rows.
    // The first failure is logged and stops the rest. A price that is found must have at least one
    // row, since its front is read.
    const ResourceHandler& resources = *ResourceHandler::Instance();
    const DungeonTable* stage = nullptr;
    CorvexSDK::RowList<ConsumeTable> price;
    std::shared_ptr<ItemInfo> cost;
    if (!resources.TryFindDungeon(type, level.first, level.second, stage))
        log("던전 테이블을 찾을 수 없습니다.");
    else if (!resources.TryFindConsume(stage->consumeID, price))
        log("재화 테이블을 찾을 수 없습니다.");
    else if (!resources.TryBuildItemInfo(*price.front(), cost))
        log("아이템 정보를 찾을 수 없습니다.");
    return cost;
}

}

void StageEntryLobby::EnterMainStage(std::int32_t groupLv, std::int32_t stepLv)
{
    // A main stage runs on no schedule, hence nullopt.
    EnterStageForStamina(DungeonType::MainStage, {groupLv, stepLv}, std::nullopt);
}

void StageEntryLobby::EnterEventStage(std::int32_t groupLv, std::int32_t stepLv, const DungeonScheduleData& schedule)
{
    EnterStageForStamina(DungeonType::EventStage, {groupLv, stepLv}, schedule);
}

void StageEntryLobby::EnterHardStage(std::int32_t groupLv, std::int32_t stepLv)
{
    // The busy test stands here because this path skips EnterStageForStamina, which makes it for
    // main and event stages.
    if (!IsBusy())
        EnterAfterQualityTest(DungeonType::HardStage, {groupLv, stepLv}, false, std::nullopt);
}

void StageEntryLobby::EnterBossChallenge(std::int32_t groupLv, std::int32_t stepLv, const DungeonScheduleData& schedule)
{
    // Goes past the busy test, the price and the quality popup.
    EnterStage(DungeonType::BossChallenge, {groupLv, stepLv}, false, schedule);
}

void StageEntryLobby::EnterEventDungeonStage(DungeonType dungeonType, std::int32_t groupLv, std::int32_t stepLv,
                                             bool isAds, const DungeonScheduleData& schedule)
{
    if (IsBusy())
        return;
    // A missing row is logged as information here, while main and event stages log it as an error.
    const std::shared_ptr<ItemInfo> cost = FindEntryCost(dungeonType, {groupLv, stepLv}, engine::Log::Information);
    if (cost == nullptr)
        return;
    // An ad skips only the balance test; the price row must exist even then.
    if (!isAds && !User().CheckHaveItemInfo(*cost).isEnough)
        return Lobby().PopupToastLocal("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
    // Stored before the quality test, so it is already written while the popup waits for an
    // answer.
    Local().RegisterLatestHarvestCoin(User().GetEventDungeonModeData().harvestAmount);
    EnterAfterQualityTest(dungeonType, {groupLv, stepLv}, isAds, schedule);
}

void StageEntryLobby::EnterStageForStamina(DungeonType type, DungeonKey level, const Schedule& schedule)
{
    if (IsBusy())
        return;
    const std::shared_ptr<ItemInfo> cost = FindEntryCost(type, level, engine::Log::Error);
    if (cost == nullptr)
        return;
    if (User().CheckHaveItemInfo(*cost).isEnough)
        return EnterAfterQualityTest(type, level, false, schedule);
    // Reached only when the price is known but the player has too little of it.
    Lobby().Get<StaminaLobby>().OfferStamina();
}

void StageEntryLobby::EnterAfterQualityTest(DungeonType type, DungeonKey level, bool isAds, const Schedule& schedule)
{
    // When the popup was shown, its buttons enter the stage, so entering here too would start it
    // twice.
    if (!CheckQualityDownNeeded(type, level, isAds, schedule))
        EnterStage(type, level, isAds, schedule);
}

bool StageEntryLobby::CheckQualityDownNeeded(DungeonTable::DungeonType type, DungeonKey level, bool isAds,
                                             const Schedule& schedule)
{
    // Starts as the full current settings, so that registering it later changes the quality and
    // nothing else.
    SettingData lowered = Local().GetSettingData();
    const EQualityType current = lowered.QualityType;
    const std::int32_t frameRate = Local().GetAverageFPS(); // 0: there was no battle yet
    // Low has nothing below it, and 0 means nothing was measured. At High, an average of 29 brings
    // the popup, while 30 enters at once.
    if (current == EQualityType::Low || frameRate <= 0 || frameRate >= SmoothFrameRate)
        return false;
    // One step at a time: High becomes Medium, and Medium becomes Low.
    lowered.QualityType = current == EQualityType::High ? EQualityType::Medium : EQualityType::Low;

    const std::string change =
        StringConvert::SafeStringFormat(UI::Translated("[UI_SETTING_POPUP_PERFORMANCE_CHANGE_TEXT]"),
                                        UI::Translated(StringConvert::GetQualityKeyword(current)),
                                        UI::Translated(StringConvert::GetQualityKeyword(lowered.QualityType)));
    const std::function<void()> lower = Lobby().Bind(&SettingLobby::RegisterSetting, lowered);
    const std::function<void()> enter = Lobby().Bind(&StageEntryLobby::EnterStage, type, level, isAds, schedule);
    // Copies both calls, as the popup may run this after the method has returned. The setting is
    // registered first, so that it is in place when the stage is entered.
    const std::function<void()> lowerAndEnter = [lower, enter] {
        lower();
        enter();
    };
    // Accepting runs lowerAndEnter and refusing runs enter. Both lead to EnterStage rather than
    // EnterAfterQualityTest, so the question isn't put again for the same entry.
    Lobby().Popup(UI::Translated("[UI_POPUP_NOTI_NAME_TEXT]"),
                  UI::Translated("[UI_SETTING_POPUP_PERFORMANCE_CHANGE_DESC_TEXT]") + "<br><br>" + change,
                  lowerAndEnter, enter, UI::Translated("[UI_SETTING_BUTTON_PERFORMANCE_CHANGE_TEXT]"),
                  UI::Translated("[UI_SETTING_BUTTON_PERFORMANCE_NOT_CHANGE_TEXT]"));
    return true;
}

void StageEntryLobby::EnterStage(DungeonType type, DungeonKey level, bool isAds, const Schedule& schedule)
{
    Lobby().Master().EnterStage(type, level, isAds, schedule);
}

}
