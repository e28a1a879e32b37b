#pragma once

#include "engine/OrderedMap.h"
#include "engine/Task.h"
#include "screens/popups/TooltipPopupOrder.h"

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>

namespace engine {
class SceneObject;
}

namespace Tarnwick {

class IInGameManager;
namespace UI {
class ITutorialUI;
class TutorialBinder;
struct TutorialStartingOrder;
}

// The tutorial group that a sign addresses. Those of the battle share one and differ only by their step.
enum class ESituationEnum : std::int32_t
{
    NONE = 0,
    INIT_STAGE = 1,
    GAIN_EXP = 1,
    LEVEL_UP = 1,
    AUTO_ON = 1,
    UI_OPEN = 1001,
    UI_CLOSE = 1002,
};

// Turns what happens in the tutorial's battle into the tutorial's next step, and keeps what its overlay needs. The hub
// owns it for all battles. Signs are lost while one is examined or a step shows.
class SituationSignReceiver
{
public:
    using Progress = engine::OrderedMap<std::int32_t, std::int32_t>; // by group: the last step reached, from 0

    static constexpr std::int32_t AnyStep = -1;

    // Both are set at a battle's start.
    std::function<void(const UI::TutorialStartingOrder&)> OnOpenTutorial_In;
    IInGameManager* InGameManager = nullptr;

    // Starts nothing when the group's progress stands at that step.
    void SendSituationSign(ESituationEnum situation, std::int32_t specificStep = AnyStep);
    // The battle mode answers with OnRecvGetTutorialData.
    void RequestGetTutorialData() const;
    void OnRecvGetTutorialData(const Progress& progress);
    // At a battle's end: a step that waits never starts, the overlay lets go of the HUD, and signs are accepted again.
    void CleanUp();

    // By the overlay.
    void TemporalTutoNext(std::int32_t group, std::int32_t completedStep);
    void TemporalTutoComplete();
    bool IsTutorialPlaying() const { return m_isTemporalTutoPlaying; }
    void SetDormanting(bool flag) { m_isStepDormating = flag; }
    bool GetDormainting() const { return m_isStepDormating; }

    void BindTutorialObjects(UI::TutorialBinder& binder);
    // The first of a key stays.
    void RegistCellExtraInfo(std::string_view key, const CellExtraInfo& info);
    // An empty one for an unknown key.
    CellExtraInfo GetCellExtraInfo(std::string_view key) const;
    void StopAttackGuide() const;
    // By the key of a control that a step keeps waiting.
    void PressTarget(const engine::SceneObject& control) const;
    // When the stage is decided: the step that shows is passed over.
    void EndTutorial();

private:
    // Null unless this battle has opened it.
    UI::ITutorialUI* Overlay() const;
    void CheckTutorial(std::int32_t group, std::int32_t specificStep);
    // The delay in seconds.
    engine::Task<> StartTutorial(std::int32_t group, std::int32_t step, float delay);

    Progress m_temporalTutoKeyDic;
    bool m_isTemporalTutoPlaying = false; // a step waits to start, or shows
    bool m_isTutoChecking = false;
    bool m_isStepDormating = false;
    bool m_hasOpenedOverlay = false;
    std::int32_t m_requestGruopId = 0; // of the sign under examination
    std::int32_t m_requestStep = 0;
    engine::CancellationSource m_delayedStart;
    std::map<std::int32_t, engine::Ref<UI::TutorialBinder>> m_tutorialBinderDic; // by group
    std::map<std::string, CellExtraInfo, std::less<>> m_cellExtraInfoDict;
};

}
