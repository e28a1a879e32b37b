#pragma once

#include "battle/flow/mode/IInGameManager.h"
#include "engine/Takeover.h"
#include "engine/scene/Component.h"
#include "modes/IGameMasterSlaveInGame.h"
#include "modes/records/GameManagerSlaveParam.h"
#include "modes/records/InGameDesc.h"

#include <map>
#include <memory>

struct GameLogicDesc;

namespace Tarnwick {

namespace UI {
class IEntityUI;
class IMainUI;
}

// The game master's battle mode: wakes the shared services and the battle's logic, turns frames into steps, and opens
// what the battle shows beside its HUD. One for the whole run, on an object of its own that is active while it is
// awake.
class InGameManager final : public engine::Component, public IGameMasterSlaveInGame, public IInGameManager
{
public:
    // InGameManager.cpp

    // Once, on an object that is then made inactive.
    void Init(const GameManagerSlaveParam& param);
    engine::Task<> Activate(const InGameDesc& desc) override;
    // Nothing while it sleeps.
    engine::Task<> Sleep() override;
    // The battle takes its steps.
    bool IsRunning() const { return m_completeActivate; }

    void CompleteDungeon(const CompleteDungeonDesc& desc) override;
    void GiveUpGame() override;
    void Resurrect(UI::EResurrectionType type) override;
    void CheckCoreFirstUnlock() override;

    void OnOpenTutorialUI(const UI::TutorialStartingOrder& order) override;
    void TryRequestCompleteTutorial(std::int32_t groupId, std::int32_t step) override;
    void ResponseTutorialComplete(std::int32_t groupId, std::int32_t step) override;
    void TryRequestGetTutorialData() override;
    void ResultTutorialData(const UserTutorialData& data) override;

    // InGameManager_Screens.cpp

    void Popup(std::string_view title, std::string_view text, Action okAction) override;
    void OpenCommonPopup(std::string_view title, std::string_view text, std::string_view okName,
                         std::string_view noName, Action okAction, Action cancelAction,
                         std::int32_t sortOrder) override;
    void ShowSelectPopup(UI::SelectPopupUIModel::Param_OKnNO question) override;
    void PopupToast(std::string_view message) override;
    void OnRejectUser(const Shared::CBanInfo& banInfo) override;
    void OnClose(UIManager::EUIType type) override { CloseUI(type); }

    void ShowResult(const StageResult& result) override;
    void ShowFinishResult(const EventModeResult& result) override;
    void ExitResult(ExitToLobby exit, LobbySubUI subUI, std::int32_t value) override;
    void ExitEventModeResult(ExitToLobby exit, LobbySubUI subUI) override;

    // InGameManager_Items.cpp

    void OpenToolTipPopup(const UI::TooltipPopupOrder& order) override;
    void CloseTooltipPopup() override { CloseUI(UIManager::EUIType::TooltipPopupUI); }
    void OnDisplayItem(const IItemCellData& cell) override;
    void OnClickItemCell(const CellClickData& click, std::int32_t requesterSortingOrder) override;
    void NoticeLockEquipAbility(std::int32_t grade) override;

private:
    using EUIType = UIManager::EUIType;
    using Model = std::shared_ptr<UI::IUIModelBase>;

    void OnCreated() override;
    void OnUpdate() override;
    void OnPause(bool isPaused) override;
    void OnQuit() override;

    engine::Task<> Wake();
    void FetchBattleViews();
    GameLogicDesc MakeLogicDesc();
    void AbandonWake(const std::exception& failure);
    void Step(float seconds);
    void TryCheckEscape();
    void TryOpenPauseUI();
    void StoreAverageFPS() const;
    void GiveUpAfter(std::int64_t playTimeTick) const;

    // For a screen that closes with the mode.
    void OpenUI(EUIType type, Model model);
    void CloseUI(EUIType type);
    void CloseManagedUIs();
    // The selection popup is open, and not with the pause screen's own question, which closes with that.
    static bool AwaitsAnswer();
    // What a result has opened above it; false if there is nothing.
    bool CloseDetails();

    GameManagerSlaveParam m_masterParam;
    InGameDesc m_desc;
    std::map<EUIType, Model> m_managedUIModels; // of the open ones; null for the two battle screens
    UI::IMainUI* m_mainUI = nullptr;            // while it is awake
    UI::IEntityUI* m_entityUI = nullptr;
    engine::CancellationSource m_waking;
    engine::Takeover m_tweens;
    engine::Takeover m_fixedSteps;
    bool m_isAwake = false; // the services are to be cleaned up
    bool m_completeActivate = false;
    float m_flowTime = 0; // scaled seconds that no step has used yet
};
ENGINE_RECORD(InGameManager);

}
