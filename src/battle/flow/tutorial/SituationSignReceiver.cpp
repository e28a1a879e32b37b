/*
 * Decides whether a sign from the battle starts a tutorial step, and runs that step's start. A
 * sign is noted and the progress requested; the answer replaces the stored progress, and the
 * group's next step is looked up in the table and started, after a delay if its row has one. Two
 * flags gate this: one is up while a sign is examined, the other from a step's start until it is
 * completed. The overlay is reached through one accessor that gives null until a step has been
 * opened.
 */
#include "battle/flow/tutorial/SituationSignReceiver.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/mode/IInGameManager.h"
#include "battle/presentation/tutorial/ITutorialUI.h"
#include "battle/presentation/tutorial/TutorialBinder.h"
#include "battle/presentation/tutorial/TutorialStartingOrder.h"
#include "gamedesign/tables/TutorialTable.h"
#include "resources/ResourceHandler.h"
#include "resources/lookups/RowSearch.h"
#include "screens/core/IUIAssetHandler.h"
#include "screens/core/UIBase.h"

#include <algorithm>
#include <cmath>

namespace Tarnwick {

void SituationSignReceiver::SendSituationSign(ESituationEnum situation, std::int32_t specificStep)
{
    if (m_isTutoChecking)
        return;
    // Cleared before the second check, so a sign that comes while a step plays leaves group 0 here
    // and not the group of the sign before it.
    m_requestGruopId = 0;
    m_requestStep = 0;
    // When a step is playing, this stays up after the return below, and TemporalTutoComplete
    // lowers it together with the playing flag.
    m_isTutoChecking = true;
    if (m_isTemporalTutoPlaying)
        return;
    m_requestGruopId = static_cast<std::int32_t>(situation);
    // A sign without a step counts as step 0, so it starts nothing when the group's progress
    // stands at 0.
    m_requestStep = specificStep == AnyStep ? 0 : specificStep;
    RequestGetTutorialData();
}

void SituationSignReceiver::RequestGetTutorialData() const
{
    if (InGameManager != nullptr)
        InGameManager->TryRequestGetTutorialData();
}

void SituationSignReceiver::OnRecvGetTutorialData(const Progress& progress)
{
    // Lowered before the check, so that the next sign is accepted even if this one starts nothing.
    m_isTutoChecking = false;
    m_temporalTutoKeyDic = progress;
    CheckTutorial(m_requestGruopId, m_requestStep);
}

void SituationSignReceiver::CheckTutorial(std::int32_t group, std::int32_t specificStep)
{
    std::int64_t step = 0; // the progress is stored input
    if (const auto reached = m_temporalTutoKeyDic.find(group); reached != m_temporalTutoKeyDic.end()) {
        if (reached->second == specificStep)
            return;
        // Widened before adding: a stored 2147483647 would overflow 32 bits, but here becomes a
        // step that the row count below rejects.
        step = std::int64_t{reached->second} + 1;
    }
    CorvexSDK::RowList<TutorialTable> rows;
    if (!GameLogicHandler::Resource().TryFindTutorialGroupTable(group, rows) || std::ssize(rows) <= step)
        return;
    // Progress counts from 0 and the table from 1. With progress 2 the next step is 3, which needs
    // at least four rows and the one whose step is 4.
    const TutorialTable* row = FindRow(rows, [step](const TutorialTable& each) { return each.step == step + 1; });
    const auto isBegun = [this](std::int32_t required) { return m_temporalTutoKeyDic.contains(required); };
    // A required group has to appear in the progress, at whatever step; a row that requires none
    // passes.
    if (row != nullptr && std::ranges::all_of(row->requireTutorialKey, isBegun))
        StartTutorial(group, static_cast<std::int32_t>(step), row->delayPlaying).Forget();
}

engine::Task<> SituationSignReceiver::StartTutorial(std::int32_t group, std::int32_t step, float delay)
{
    // Raised ahead of the wait, so that signs are turned away during the delay too.
    m_isTemporalTutoPlaying = true;
    UI::TutorialStartingOrder order{.TutorialGroupId = group, .LatestTutorialStep = step};
    if (const auto binder = m_tutorialBinderDic.find(group); binder != m_tutorialBinderDic.end())
        order.TutorialBinder = binder->second;
    // Cut to whole milliseconds: 1.2345 becomes 1.234 seconds. The token ties the wait to CleanUp,
    // which replaces its source.
    if (delay > 0)
        co_await engine::Seconds(std::trunc(delay * 1000) / 1000.0, m_delayedStart.Token());
    // Adds an entry for a group's first step and leaves an existing one as it is; TemporalTutoNext
    // moves it on. Coming after the wait, it records nothing for a start that was cancelled.
    m_temporalTutoKeyDic.try_emplace(group, step);
    // Set before the callback, so that Overlay already answers if the handler calls back into this
    // class.
    m_hasOpenedOverlay = true;
    if (OnOpenTutorial_In)
        OnOpenTutorial_In(order);
}

void SituationSignReceiver::CleanUp()
{
    m_delayedStart.Replace();
    StopAttackGuide();
    if (UI::ITutorialUI* overlay = Overlay())
        overlay->ReleaseControls();
    // Has to follow the calls above, because Overlay gives null once this is false.
    m_hasOpenedOverlay = false;
    TemporalTutoComplete();
}

void SituationSignReceiver::TemporalTutoNext(std::int32_t group, std::int32_t completedStep)
{
    // A group that has no progress yet is ignored; the assignment alone would create an entry for
    // it.
    if (m_temporalTutoKeyDic.contains(group))
        m_temporalTutoKeyDic[group] = completedStep;
}

void SituationSignReceiver::TemporalTutoComplete()
{
    m_isTemporalTutoPlaying = false;
    m_isTutoChecking = false;
}

void SituationSignReceiver::BindTutorialObjects(UI::TutorialBinder& binder)
{
    // A binder that comes later replaces the earlier one for the same group.
    for (const UI::TutorialBinderElement& element : binder.m_tutorialBindElementList)
        m_tutorialBinderDic[element.m_tutorialGropId] = binder;
}

void SituationSignReceiver::RegistCellExtraInfo(std::string_view key, const CellExtraInfo& info)
{
    m_cellExtraInfoDict.try_emplace(std::string(key), info);
}

CellExtraInfo SituationSignReceiver::GetCellExtraInfo(std::string_view key) const
{
    const auto found = m_cellExtraInfoDict.find(key);
    return found != m_cellExtraInfoDict.end() ? found->second : CellExtraInfo();
}

UI::ITutorialUI* SituationSignReceiver::Overlay() const
{
    if (!m_hasOpenedOverlay) // asking for the view would make it
        return nullptr;
    return dynamic_cast<UI::ITutorialUI*>(GameLogicHandler::Resource().UI().GetUI(UIManager::EUIType::TutorialUI));
}

void SituationSignReceiver::StopAttackGuide() const
{
    if (UI::ITutorialUI* overlay = Overlay())
        overlay->StopAttackGuide();
}

void SituationSignReceiver::PressTarget(const engine::SceneObject& control) const
{
    if (UI::ITutorialUI* overlay = Overlay())
        overlay->PressTarget(control);
}

void SituationSignReceiver::EndTutorial()
{
    StopAttackGuide();
    if (UI::ITutorialUI* overlay = Overlay())
        overlay->TempTutorialFinish();
    // Lowers the flags here as well, for the case that no overlay is open. The opened mark stays,
    // so CleanUp can still release the overlay's controls.
    TemporalTutoComplete();
}

}
