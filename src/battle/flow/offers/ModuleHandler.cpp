/*
 * Runs the offers in which the player picks a module. TryOpenModuleRequestUI arms a timer,
 * CustomUpdate counts it down, and OpenUI then shows the offer and pauses the battle. The orders
 * from the view change the offer in BattleCache first and then bring the model and the view up to
 * date. CloseUI resumes the battle and, while a series has offers left, opens the next one. Init
 * has to run before the rest, since it sets Master.
 */
#include "battle/flow/offers/ModuleHandler.h"

#include "battle/flow/IClockHandler.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/flow/tutorial/SituationSignReceiver.h"
#include "battle/presentation/hud/IMainUI.h"
#include "battle/presentation/pick/ModuleRequestUIModel.h"
#include "engine/Log.h"
#include "engine/scene/SceneObject.h"
#include "resources/ResourceHandler.h"
#include "screens/core/IUIAssetHandler.h"
#include "screens/core/UIBase.h"
#include "services/store/OxPrefs.h"

namespace Tarnwick {

namespace {

constexpr double PickShownSeconds = 0.3;
constexpr std::int32_t FirstPickTutorialStep = 10;

UI::ModuleRequestUIModel& Model()
{
    return *GameLogicHandler::ModuleRequestUIModel();
}

// An action of the view, if it has installed one.
template <class Action, class... Arguments>
void Tell(const Action& action, Arguments... arguments)
{
    if (action)
        action(arguments...);
}

// Both orders that take a slot index test it here before they use it on the offer.
bool IsSlot(std::int32_t index)
{
    return index >= 0 && index < BattleCache::OfferSlotCount;
}

}

// Assigning a fresh handler resets every member, so Master is set after it. Preload belongs after
// this call, or its view would be lost.
void ModuleHandler::Init(GameLogicManager& gameLogicManager)
{
    *this = {};
    Master = &gameLogicManager;
}

void ModuleHandler::Preload()
{
    m_view = GameLogicHandler::Resource().UI().GetUI(UIManager::EUIType::ModuleRequestUI);
    if (m_view)
        m_view->Object().SetActive(false);
}

void ModuleHandler::CleanUp()
{
    m_openFlag = false;
    // Has to be 0 before CloseUI, which would otherwise open the next offer of the series.
    m_remainAdditionalOpenCount = 0;
    if (m_view && m_view->Object().IsActive())
        CloseUI();
}

// A call made before the delay has run out replaces the waiting offer and starts the delay anew.
void ModuleHandler::TryOpenModuleRequestUI(float delay, bool isDefaultPick, std::int32_t randomModuleID,
                                           bool isTutorial, std::int32_t additionalOpenCount)
{
    m_openFlag = true;
    m_openTimer = 0;
    m_openTime = delay;
    m_isDefaultPick = isDefaultPick;
    m_randomModuleID = randomModuleID;
    m_isTutorial = isTutorial;
    m_remainAdditionalOpenCount = additionalOpenCount;
    // The total includes the first offer, so 2 additional ones make 3. The sum is taken as a
    // double, which keeps the largest count from overflowing.
    m_maxOpenCount = engine::SaturateToInt32(additionalOpenCount + 1.0);
}

void ModuleHandler::CustomUpdate(float frameTime)
{
    if (!m_openFlag)
        return;
    // The delay follows the scale of the level design's clock: at 0.5 a delay of 1 second takes 2
    // seconds of frame time, and at 0 it stands still.
    m_openTimer += frameTime * GameLogicHandler::Clock().LevelDesignClock()->TimeScale();
    if (m_openTimer >= m_openTime) {
        m_openFlag = false;
        m_openTimer = 0;
        CrtOpenUI();
    }
}

void ModuleHandler::CrtOpenUI()
{
    // The timer is already disarmed here, so an offer that falls due during a pause or after the
    // end is dropped, not put off.
    if (!run_state::Director().IsPause() && !run_state::IsWonOrLost())
        OpenUI(m_isDefaultPick, m_randomModuleID, m_isTutorial, true);
}

void ModuleHandler::OpenUI(bool isDefaultPick, std::int32_t randomModuleID, bool isTutorial, bool showStartProduction)
{
    const bool useFadeOut = m_remainAdditionalOpenCount <= 0;
    const auto model =
        Master->Cache().GetModuleGainUIModel(isDefaultPick, {m_remainAdditionalOpenCount, m_maxOpenCount},
                                             randomModuleID, isTutorial, useFadeOut, showStartProduction);
    // The battle is not paused by this handler at this point, neither before a first offer nor
    // between two of a series, so returning lets it run on.
    if (!m_view || !model->RequestModuleListInfo.HasSelectable()) {
        DropSeries();
        return;
    }
    m_view->Open(model);
    Master->Pause(true);
}

// Else the battle would wait for a pick that nobody can make.
void ModuleHandler::DropSeries()
{
    engine::Log::Information("[ModuleHandler] No module can be picked: the offer is left out");
    m_remainAdditionalOpenCount = 0;
}

void ModuleHandler::CloseUI()
{
    if (m_view)
        m_view->Close();
    Master->Pause(false);
    // Counted down before opening, so that OpenUI sees how many follow. With 2 additional offers
    // the first and second close each open another, and the third ends the series.
    if (m_remainAdditionalOpenCount > 0) {
        --m_remainAdditionalOpenCount;
        OpenUI(false, -1, false, false);
    }
}

void ModuleHandler::OrderCommand_ChangeLockRequestModule(std::int32_t slotIndex)
{
    if (!IsSlot(slotIndex))
        return;
    // A copy, because the loop below unlocks this slot too, and its former state decides the
    // toggle.
    const UserRequestModuleData chosen = *Master->Cache().RequestModuleDatas()[slotIndex];
    // An id of 0 marks a slot without a module, which cannot be locked.
    if (chosen.moduleId == 0)
        return;
    for (std::int32_t index = 0; index < BattleCache::OfferSlotCount; ++index)
        SetLock(index, false, false);
    // At most one slot stays locked: choosing slot 2 while slot 0 is locked moves the lock, and
    // choosing the locked slot leaves none. Only the chosen slot is animated.
    SetLock(slotIndex, !chosen.isLock, true);
}

void ModuleHandler::SetLock(std::int32_t slotIndex, bool isLocked, bool useAnim)
{
    Master->Cache().ChangeRequestModuleLock(slotIndex, isLocked);
    Model().UpdateModel_ChangeLock(slotIndex, isLocked);
    Tell(Model().Call_ChangeLock, slotIndex, useAnim);
}

void ModuleHandler::OrderCommand_ResetRequestModuleList(bool isDefaultPick, std::int32_t randomModuleID)
{
    BattleCache& cache = Master->Cache();
    // Both refusals come before the offer is rebuilt, so a refused reset costs nothing.
    if (cache.GetRequestModuleUnlockCount() == 0) {
        Tell(Model().Call_Message, "모든 슬롯이 잠겨있습니다.");
        return;
    }
    const std::int32_t rerolls = cache.GetRerollData().rerollCount;
    if (rerolls <= 0) {
        Tell(Model().Call_Message, "[리롤 횟수]가 부족합니다!");
        return;
    }
    // A default pick passes no module ID, whatever randomModuleID holds.
    cache.BuildRequestModuleDatas(isDefaultPick ? std::nullopt : std::optional(randomModuleID));
    cache.ConsumeCostResource(BattleCache::ECostType::ModuleResetCount, 1);
    Model().UpdateModel_ResetList(cache.GetRequestModuleAssembly(), rerolls);
    // The new list may hold nothing to pick. The series is dropped before closing, or CloseUI
    // would go on to its next offer.
    if (Model().RequestModuleListInfo.HasSelectable()) {
        Tell(Model().Call_ResetList);
    } else {
        DropSeries();
        CloseUI();
    }
}

engine::Task<> ModuleHandler::OrderCommand_TryUpRequestModule(std::int32_t slotIndex, float waitTime,
                                                              std::function<void()> callback)
{
    if (!TryPick(slotIndex))
        co_return;
    Tell(callback);
    Tell(Model().Call_SuccessGrowth, slotIndex);

    // Taken once, so both waits belong to the battle in which the pick was made. The module is
    // already owned by now; the waits only leave time to show it.
    const engine::CancellationToken battle = Master->BattleToken();
    co_await engine::Seconds(PickShownSeconds, battle);
    co_await engine::Seconds(waitTime, battle);
    CloseUI();
    if (Master->LogicDesc().playTutorialWave && !m_firstSelectModule)
        OnFirstTutorialPick();
}

bool ModuleHandler::TryPick(std::int32_t slotIndex)
{
    if (!IsSlot(slotIndex)) {
        Tell(Model().Call_Message, "성장할 대상을 선택해주세요.");
        return false;
    }
    BattleCache& cache = Master->Cache();
    const BattleCache::OfferSlots& slots = cache.RequestModuleDatas();
    // A slot that is not selectable and a module without a next level both end here, before
    // anything is spent.
    const ModuleTable* row = slots[slotIndex]->isSelectable ? cache.FindNextLevel(slots[slotIndex]->moduleId) : nullptr;
    if (row == nullptr)
        return false;
    cache.CompleteUpRequestModule(*row, true, true);
    cache.ConsumeCostResource(BattleCache::ECostType::ModulePoint, row->cost);

    std::vector<std::int32_t> offered;
    for (const auto& slot : slots)
        offered.push_back(slot->moduleId);
    ContinueGameService& record = GameLogicHandler::ContinueGameService();
    // The open offer is emptied and the pick entered before the commit, so one save holds both.
    record.SetLastRequestModule({});
    record.SetSelectModule(std::move(offered), slotIndex);
    record.TryCommitSaveData(ContinueGameService::ESaveTiming::SelectModule);

    Model().UpdateModel_UpModule(cache.GetOwnedModuleAssembly(), slotIndex, slots[slotIndex]);
    return true;
}

void ModuleHandler::OnFirstTutorialPick()
{
    // Keeps the signal and the stored mark to the first pick of the tutorial wave.
    m_firstSelectModule = true;
    GameLogicHandler::SituationSignReceiver().SendSituationSign(ESituationEnum::AUTO_ON, FirstPickTutorialStep);
    run_state::Hud().SetAutoToggleAnim(false);
    OxPrefs::SetInt("CLEARED_TUTORIAL_ID", 1);
}

}
