/*
 * Draws the panel of the stage in focus: its names, wave progress, cost and lock. OpenPanel draws
 * the contents through DrawPanel, which returns the lock state without applying it, and then
 * passes a state to SwitchLockObj and starts the matching animation. A stage counts as open when
 * the player has a record for it, and that one test drives the pictures, the cost and the lock.
 * When stamina is short, DrawCost also starts a wait that refreshes the panel once enough has
 * charged.
 */
#include "engine/animation/Animator.h"
#include "engine/ui/Slider.h"
#include "gamedesign/tables/ConsumeTable.h"
#include "lobby/home/stage/LobbyStageUI.h"
#include "modes/records/OutGameDesc.h"
#include "resources/ResourceHandler.h"
#include "resources/items/ItemInfo.h"
#include "screens/widgets/StageTexts.h"
#include "user/convert/StringConvert.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/ICheckItemEnough.h"

namespace Tarnwick::UI {

namespace {

constexpr engine::Color StageLockColor{1, 1, 1, 1};
constexpr engine::Color StartLockColor{0.18f, 0.2f, 0.21f, 0.6f};
constexpr engine::Color LockTextColor{0.973f, 0.973f, 0.973f, 1};

// The item only holds a currency ID, so its type is looked up in the table; other items and
// unknown currencies give false.
bool IsStamina(const ItemReference& item)
{
    const CurrencyTable* row = item.itemType == EItemType::Currency ? CurrencyTable::Find(item.value_1) : nullptr;
    return row != nullptr && row->type == ECurrencyType::Stamina;
}

}

void LobbyStageUI::OpenPanel()
{
    const DungeonResult* result = m_model->LastDungeonResult.get();
    // After a first clear of stage (1, 3) with the focus now on (1, 4), the unlocking animation
    // plays. Replaying a cleared stage, or keeping the focus on the same one, opens the panel
    // normally.
    const bool hasJustOpened = result != nullptr && result->isFirstComplete && result->dungeonLevel != m_focusDungeon;
    const StageLockState state = DrawPanel();
    // Release replaces the drawn state here, because the lock has to be visible at the start of
    // the animation that removes it.
    SwitchLockObj(hasJustOpened ? StageLockState::Release : state);
    m_animator->Play(hasJustOpened ? "OpenUnlocking" : "OpenNormal", 0, 0.0f);
}

LobbyStageUI::StageLockState LobbyStageUI::DrawPanel()
{
    const auto opened = m_model->openedDungeonUserDatas->find(m_focusDungeon);
    const bool isOpen = opened != m_model->openedDungeonUserDatas->end();
    const DungeonTable* stage = nullptr;
    // If the stage has no design row, the texts and pictures keep what they showed before; the
    // reward dot and the returned state do not depend on it.
    if (Design().TryFindMainDungeon(m_focusDungeon.first, m_focusDungeon.second, stage)) {
        m_textStageName->SetText(Translated(stage->stageName));
        m_textStageStep->SetText(StageTitle(*stage));
        DrawWaves(*stage, isOpen ? opened->second.get() : nullptr);
        DrawCost(*stage, isOpen);
        SetIcon(&m_imgStageBg->Image(), AtlasTarget::StageIcon, stage->stageBgIconName);
        SetIcon(&m_imgStageActor->Image(), AtlasTarget::StageIcon, stage->stageActorIconName);
        const EUIDisplayState look = isOpen ? EUIDisplayState::Normal : EUIDisplayState::NonCondition;
        m_imgStageBg->SetMode(look);
        m_imgStageActor->SetMode(look);
    }
    SetShown(m_btnStageRewardTotal.redDot, m_model->CheckAnyMainStageStarReward());
    return isOpen ? StageLockState::Unlock : StageLockState::Lock;
}

void LobbyStageUI::DrawWaves(const DungeonTable& stage, const UserDungeonData* record) const
{
    const bool isCleared = record != nullptr && record->isClear();
    const std::int32_t last = WaveCount(stage);
    const std::int32_t best = record != nullptr ? record->nonClearWaveValue : 0;
    // A cleared stage counts as full whatever its stored wave says. Otherwise a best of 12 out of
    // 30 gives a bar of 0.4 and the text for 12 of 30, and a value outside the range is clamped.
    const std::int32_t reached = isCleared ? last : std::clamp(best, 0, last);
    m_sliderWave->SetValue(last > 0 ? static_cast<float>(reached) / static_cast<float>(last) : 0);
    m_textWave->SetText(StringConvert::BuildAPerB(reached, last));
    SetShown(m_goBestRecord, isCleared);
    // The text is emptied for an uncleared stage, so the time of a stage shown earlier does not
    // linger.
    m_textBestRecord->SetText(isCleared ? StringConvert::BuildTimeText(record->bestPlayTime) : std::string());
}

void LobbyStageUI::DrawCost(const DungeonTable& stage, bool isOpen)
{
    // Renewed on every draw, even when no cost is found, since an earlier wait belonged to the
    // cost drawn then.
    taskCheckStaminaCharged.Replace();
    const ResourceHandler& resources = *ResourceHandler::Instance();
    CorvexSDK::RowList<ConsumeTable> price;
    std::shared_ptr<ItemInfo> cost;
    const bool hasCost =
        resources.TryFindConsume(stage.consumeID, price) && resources.TryBuildItemInfo(*price.front(), cost);
    SetShown(m_imgCost, hasCost);
    if (!hasCost)
        return m_textCost->SetText({});

    SetIcon(&m_imgCost->Image(), AtlasTarget::CurrencyIcon, cost->IconName());
    m_textCost->SetText(StringConvert::BuildUnitNum(cost->Count()));
    // An affordable cost is greyed on a closed stage; one that is too high gets the NonCondition
    // look whether the stage is open or not.
    if (m_model->CheckerItemEnough->CheckHaveItemInfo(*cost).isEnough)
        return m_textCost->SetMode(isOpen ? EUIDisplayState::Normal : EUIDisplayState::Disable);
    m_textCost->SetMode(EUIDisplayState::NonCondition);
    const engine::TimeSpan wait = m_model->StaminaState.GetTimeUntilCharged(cost->Count()).second;
    // Only stamina comes back with time, so a shortage of another item starts no wait.
    if (IsStamina(*price.front()) && wait > engine::TimeSpan())
        StartRoutine([&] {
            return CallWhenPast(DateTimeHelper::Now() + wait, [this] { Refresh(); }, taskCheckStaminaCharged.Token());
        });
}

void LobbyStageUI::SwitchLockObj(StageLockState state) const
{
    // The colours are set on every call, which overwrites whatever an earlier animation left on
    // these parts.
    m_imgStageLock->SetColor(StageLockColor);
    m_imgStartLock->SetColor(StartLockColor);
    m_textLock->SetColor(LockTextColor);

    const bool showsLock = state != StageLockState::Unlock;
    SetShown(m_goStageLock, showsLock);
    SetShown(m_goStartLock, showsLock);
    SetShown(m_imgStageLock, showsLock);
    SetShown(m_imgStartLock, showsLock);
    SetShown(m_lockAnim, showsLock);

    // Release shows the lock parts like Lock does, but gives the start button its normal look.
    const EUIDisplayState look = state == StageLockState::Lock ? EUIDisplayState::Disable : EUIDisplayState::Normal;
    m_btnStart->SetMode(look);
    m_imgStart->SetMode(look);
    m_textStart->SetMode(look);
    m_textLocking->SetMode(look);
}

}
