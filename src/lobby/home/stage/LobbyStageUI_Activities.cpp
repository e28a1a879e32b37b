/*
 * Draws the activity buttons from the model's unlock flags and decides which red dots to light.
 * The idle, event dungeon and boss challenge buttons apply their lock first, which also clears the
 * dot, and light it again only when unlocked. What a dot depends on comes from the model's
 * callbacks, the design tables and the clock. The idle button also keeps a timer, because its dot
 * can become due while the screen stays open.
 */
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/BossChallengeModeTable.h"
#include "gamedesign/tables/ConsumeTable.h"
#include "gamedesign/tables/EventDungeonModeTable.h"
#include "lobby/home/stage/LobbyStageUI.h"
#include "resources/ResourceHandler.h"
#include "screens/widgets/small/RedDotUI.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/ICheckItemEnough.h"

namespace Tarnwick::UI {

namespace {

using engine::TimeSpan;

// Logs the offending ID or count and gives false, so that a check can report and refuse in one
// return.
bool RefuseInvalid(std::int64_t value)
{
    engine::Log::Error(engine::Format("{0}가 유효하지 않습니다.", value));
    return false;
}

}

void LobbyStageUI::ActivityButton::SetLocked(bool isLocked) const
{
    SetShown(go, true);
    SetShown(goLock, isLocked);
    // The dot goes out in both states, so a caller that wants it lit has to show it after this
    // call.
    SetShown(redDot, false);
    if (isLocked)
        SetShown(goExperienceGuide, false);
}

void LobbyStageUI::DrawActivityButtons()
{
    DrawIdleButton();
    SetShown(m_btnHardMode.goLock, !m_model->UnlockState.unlockHardMode);
    DrawCharacterButton();
    DrawEventDungeonButton();
    DrawBossChallengeButton();
}

void LobbyStageUI::DrawIdleButton()
{
    // Renewed before the early returns, so that a wait started by an earlier draw is not kept
    // under the current token.
    taskStageIdleNoti.Replace();
    m_btnStageIdle.SetLocked(!m_model->UnlockState.unlockStageIdle);
    if (!m_model->UnlockState.unlockStageIdle)
        return;

    const std::int32_t minutes = Design().GetGlobalRuleValue(EGlobalRuleID::IDLE_REWARD_RED_DOT_TIME);
    // With a rule of 60 minutes, a start 45 minutes ago leaves 15, while a start 70 minutes ago
    // gives -10 and counts as due.
    const TimeSpan untilDue =
        TimeSpan::FromMinutes(minutes) - (DateTimeHelper::Now() - m_model->StageIdleState->StartTime);
    const auto [isAdReady, untilAd] = m_model->CheckStageIdleRapidCanAdsCooltime();
    if (untilDue <= TimeSpan() || (isAdReady && m_model->CheckStageIdleRapidCanAdsRemainCount()))
        return SetShown(m_btnStageIdle.redDot, true);
    // The earlier moment decides: 15 minutes to the reward and 5 to the ad mean a redraw in 5.
    // That redraw checks everything anew instead of just lighting the dot.
    if (const TimeSpan wait = std::min(untilDue, untilAd); wait > TimeSpan())
        StartRoutine([&] {
            return CallWhenPast(DateTimeHelper::Now() + wait, [this] { DrawIdleButton(); }, taskStageIdleNoti.Token());
        });
}

void LobbyStageUI::DrawCharacterButton() const
{
    SetShown(m_btnCharacterChange.root, m_model->UnlockState.unlockCharacter);
    if (!m_model->UnlockState.unlockCharacter)
        return;
    // A character that can be unlocked takes precedence over one that can be upgraded, as the one
    // dot shows a single type.
    if (m_model->CheckAnyCharacterCanUnlock())
        m_btnCharacterChange.redDotUI->SetRedDot(ERedDotType::Normal);
    else
        m_btnCharacterChange.redDotUI->SetRedDot(m_model->CheckAnyCharacterCanUpgrade() ? ERedDotType::Upgrade1
                                                                                        : ERedDotType::Off);
}

void LobbyStageUI::DrawEventDungeonButton() const
{
    m_btnEventDungeon.SetLocked(!m_model->UnlockState.unlockEventDungeon);
    if (!m_model->UnlockState.unlockEventDungeon)
        return;
    const bool hasShopReset = !DateTimeHelper::CheckSameMonthFromResetHour(m_model->GetEventDungeonShopResetPrevTime());
    SetShown(m_btnEventDungeon.redDot, m_model->CheckCanEnterEventDungeon() || hasShopReset || HasUnseenEventDungeon());
}

bool LobbyStageUI::HasUnseenEventDungeon() const
{
    const engine::OrderedSet<std::int32_t> seen = m_model->GetUnlockEventDungeon();
    for (const CorvexSDK::RowList<EventDungeonModeTable> seasons : EventDungeonModeTable::FindGroupAll()) {
        for (const EventDungeonModeTable* mode : seasons) {
            // A mode counts as new when its ID is not in the seen set and its condition is met;
            // one that is still closed lights no dot.
            if (!seen.contains(mode->ID) && m_model->CheckSatisfyCondition(mode->conditionType, mode->conditionValue))
                return true;
        }
    }
    return false;
}

void LobbyStageUI::DrawBossChallengeButton() const
{
    m_btnBossChallenge.SetLocked(!m_model->UnlockState.unlockBossChallenge);
    if (m_model->UnlockState.unlockBossChallenge)
        SetShown(m_btnBossChallenge.redDot, CanEnterBossChallenge());
}

bool LobbyStageUI::CanEnterBossChallenge() const
{
    const ResourceHandler& resources = *ResourceHandler::Instance();
    const BossChallengeModeTable* round = nullptr;
    const engine::DateTime now = DateTimeHelper::Now();
    // Having no round, or one outside its times, is an ordinary refusal and is not logged. Both
    // the start and the close time still belong to the round.
    if (!resources.TryFindBossChallengeNowSeasonRound(round) || now < round->startTime || now > round->closeTime)
        return false;

    const DungeonTable* stage = nullptr;
    CorvexSDK::RowList<ConsumeTable> price;
    std::shared_ptr<ItemInfo> cost;
    if (!resources.TryFindDungeon(round->roundByDungeonID, stage))
        return RefuseInvalid(round->roundByDungeonID);
    if (!resources.TryFindConsume(stage->consumeID, price))
        return RefuseInvalid(stage->consumeID);
    // Only one item is checked against the player's holdings below, so a price of several rows is
    // refused, with their number in the log.
    if (price.size() != 1)
        return RefuseInvalid(std::ssize(price));
    if (!resources.TryBuildItemInfo(*price.front(), cost))
        return RefuseInvalid(stage->consumeID);
    return m_model->CheckerItemEnough->CheckHaveItemInfo(*cost).isEnough;
}

}
