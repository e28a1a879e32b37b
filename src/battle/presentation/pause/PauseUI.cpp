#include "battle/presentation/pause/PauseUI.h"

#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/mode/IInGameManager.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/presentation/meter/DamageMeter.h"
#include "battle/presentation/meter/DamageMeterPopupUI.h"
#include "battle/presentation/pause/PauseSettingUI.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/Label.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/core/GuideCell.h"
#include "screens/core/IUIAssetHandler.h"
#include "screens/core/controls/OxButton.h"
#include "user/convert/StringConvert.h"

namespace Tarnwick::UI {

namespace {

using EUIType = UIManager::EUIType;

UIBase* View(EUIType type)
{
    return GameLogicHandler::Resource().UI().GetUI(type);
}

// Asking for the screen would make it.
template <class Screen>
void CloseIfOpen()
{
    for (Screen* screen : engine::SceneManager::FindComponents<Screen>())
        screen->Close();
}

}

ENGINE_DESCRIBE(PauseUI, "Tarnwick.UI.PauseUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_goldText, m_killText, m_btnContinue, m_btnHome, m_btnDimmed, m_btnClose, m_btnSetting, m_skillTab,
                   m_damageMeterTab, m_skillPanel, m_damageMeterPanel, m_damageMeter);
}

void PauseUI::Bind()
{
    On(m_btnContinue->Clicked(), &PauseUI::Close);
    On(m_btnDimmed->Clicked(), &PauseUI::Close);
    On(m_btnClose->Clicked(), [this] {
        Close();
        OnToggleChange(EToggleType::Skill);
    });
    On(m_btnSetting->Clicked(), [] {
        if (UIBase* settings = View(EUIType::PauseSettingUI))
            settings->Open(nullptr);
    });
    On(m_btnHome->Clicked(), &PauseUI::AskToGiveUp);
    On(m_skillTab->Clicked(), [this] { OnToggleChange(EToggleType::Skill); });
    On(m_damageMeterTab->Clicked(), [this] { OnToggleChange(EToggleType::DamageMeter); });
}

void PauseUI::InitOpenState()
{
    GameLogicManager& logic = GameLogicHandler::Logic();
    logic.isOpendPopup = true;
    logic.Pause(true);
    m_goldText->SetText(StringConvert::BuildUnitNum(m_model->gold));
    m_killText->SetText(StringConvert::BuildUnitNum(m_model->kill));
    m_skillPanel.Show(m_model->OwnedModuleListData, ModulePlaces::EOwner::Player,
                      std::bind_front(&PauseUI::OnClickIcon, this));
    OnToggleChange(m_tab);
}

void PauseUI::ReleaseModel()
{
    GameLogicManager& logic = GameLogicHandler::Logic();
    logic.Pause(false);
    logic.isOpendPopup = false;
    CloseIfOpen<DamageMeterPopupUI>();
    CloseIfOpen<PauseSettingUI>();
    if (IsAsking())
        View(EUIType::SelectPopupUI)->Close();
    if (logic.HasLogicDesc())
        logic.LogicDesc().inGameManager->CloseTooltipPopup();
}

void PauseUI::OnToggleChange(EToggleType tab)
{
    m_tab = tab;
    const bool showsMeter = tab == EToggleType::DamageMeter;
    m_skillTab->SetMode(showsMeter ? EUIDisplayState::Disable : EUIDisplayState::Normal);
    m_damageMeterTab->SetMode(showsMeter ? EUIDisplayState::Normal : EUIDisplayState::Disable);
    if (showsMeter)
        m_damageMeter->FillAtOnce();
    m_skillPanel.go->SetActive(!showsMeter);
    m_damageMeterPanel->SetActive(showsMeter);
}

void PauseUI::OnClickIcon(const ModuleSlotClick& click) const
{
    click.slot.ActiveSelect = true;
    if (m_model != nullptr && m_model->OnOpenTooltipPopup)
        m_model->OnOpenTooltipPopup(click.TooltipOrder(SortingOrderOf(Object())));
}

void PauseUI::AskToGiveUp()
{
    ITextHandler& texts = GameLogicHandler::Resource().Text();
    const auto asking = std::make_shared<bool>();
    m_question = asking;
    SelectPopupUIModel::Param_OKnNO question;
    question.Title = texts.GetText("[UI_POPUP_NOTI_NAME_TEXT]");
    question.Text = texts.GetText("[UI_PAUSE_BUTTON_HOME_NOTI_DESC_TEXT]");
    question.OkName = texts.GetText("[UI_PAUSE_BUTTON_HOME_NOTI_LEAVE_TEXT]");
    question.NoName = texts.GetText("[UI_PAUSE_BUTTON_CONTINUE_TEXT]");
    question.TextViewType = SelectPopupUIModel::ETextViewType::Normal;
    question.OkMethod = [this, asking] { GiveUp(); };
    GameLogicHandler::Logic().LogicDesc().inGameManager->ShowSelectPopup(std::move(question));
}

void PauseUI::GiveUp()
{
    m_question.reset();
    const std::shared_ptr<PauseUIModel> model = m_model;
    GameLogicHandler::ContinueGameService().ClearSaveData();
    model->activeOutGameMethod();
}

}
