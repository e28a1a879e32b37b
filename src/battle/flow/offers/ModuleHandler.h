#pragma once

#include "engine/Ref.h"
#include "engine/Task.h"
#include "gamedesign/battle/flow/ModuleRecords.h"

#include <cstdint>
#include <functional>

class GameLogicManager;

namespace Tarnwick {

namespace UI {
class UIBase;
}

// Opens the pick screen when a pick is due, keeps the battle paused while it is open, and carries out the screen's
// orders. The hub owns it and steps it. A series is one opening with its further ones.
class ModuleHandler
{
public:
    using SelectCountInfo = Tarnwick::SelectCountInfo;

    // At the start of every battle.
    void Init(GameLogicManager& gameLogicManager);
    // Fetches the screen, hidden.
    void Preload();
    // When the battle is left: forgets what is scheduled or remains of a series, and closes the screen. Cancel the
    // battle's waits first.
    void CleanUp();
    void CustomUpdate(float frameTime);

    // After the delay, in seconds of the stage's clock. Replaces an opening that is scheduled.
    void TryOpenModuleRequestUI(float delay, bool isDefaultPick, std::int32_t randomModuleID, bool isTutorial,
                                std::int32_t additionalOpenCount);
    // Lets the battle go on, unless the series has a further opening.
    void CloseUI();

    // At most one slot is locked.
    void OrderCommand_ChangeLockRequestModule(std::int32_t slotIndex);
    void OrderCommand_ResetRequestModuleList(bool isDefaultPick, std::int32_t randomModuleID);
    // Applies the pick and calls back at once; closes the screen 0.3 s and waitTime later.
    engine::Task<> OrderCommand_TryUpRequestModule(std::int32_t slotIndex, float waitTime,
                                                   std::function<void()> callback);
    bool HasPickedInTutorial() const { return m_firstSelectModule; }

private:
    void CrtOpenUI();
    void OpenUI(bool isDefaultPick, std::int32_t randomModuleID, bool isTutorial, bool showStartProduction);
    void DropSeries();
    void SetLock(std::int32_t slotIndex, bool isLocked, bool useAnim);
    bool TryPick(std::int32_t slotIndex);
    void OnFirstTutorialPick();

    GameLogicManager* Master = nullptr;
    engine::Ref<UI::UIBase> m_view;
    bool m_firstSelectModule = false;
    bool m_openFlag = false; // an opening is scheduled
    float m_openTimer = 0;   // seconds waited
    float m_openTime = 0;
    std::int32_t m_randomModuleID = 0;
    bool m_isDefaultPick = false;
    bool m_isTutorial = false;
    std::int32_t m_remainAdditionalOpenCount = 0;
    std::int32_t m_maxOpenCount = 0;
};

}
