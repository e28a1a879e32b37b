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
#include "engine/ui/LayoutOptions.h"
#include "lobby/core/GuideCell.h"
#include "lobby/core/controls/OxButton.h"
#include "lobby/widgets/modules/ModuleSlotLists.h"
#include "resources/ITextHandler.h"
#include "resources/IUIAssetHandler.h"
#include "resources/ResourceHandler.h"
#include "user/convert/StringConvert.h"

namespace Tarnwick::UI {

namespace {

using EModuleType = ModuleTable::EModuleType;
using EUIType = UIManager::EUIType;

constexpr std::size_t LeastCoreCells = 8;
constexpr std::size_t CoreColumns = 4;
constexpr float CoreRowHeight = 130; // canvas units, as the next
constexpr float CoreHeadingHeight = 65;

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
    ENGINE_MEMBERS(m_goldText, m_killText, m_activeSlots, m_passiveSlots, m_coreList, m_coreArea, m_btnContinue,
                   m_btnHome, m_btnDimmed, m_btnClose, m_btnSetting, m_skillTab, m_damageMeterTab, m_skillPanel,
                   m_damageMeterPanel, m_damageMeter);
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
    const OwnedModuleData& owned = m_model->OwnedModuleListData;
    FillSlots(m_activeSlots, EModuleType::Active, owned.Actives);
    FillSlots(m_passiveSlots, EModuleType::Passive, owned.Passives);
    FillCores(owned.Cores);
    OnToggleChange(m_tab);
}

void PauseUI::ReleaseModel()
{
    GameLogicManager& logic = GameLogicHandler::Logic();
    logic.Pause(false);
    logic.isOpendPopup = false;
    CloseIfOpen<DamageMeterPopupUI>();
    CloseIfOpen<PauseSettingUI>();
    if (!m_question.expired())
        View(EUIType::SelectPopupUI)->Close();
    if (logic.HasLogicDesc())
        logic.LogicDesc().inGameManager->CloseTooltipPopup();
}

void PauseUI::FillSlots(const Slots& slots, EModuleType type, const std::vector<OwnedModuleInfo>& modules)
{
    for (const engine::Ref<ModuleDetailSlotUI>& slot : slots) {
        slot->Init(type, std::bind_front(&PauseUI::OnClickIcon, this));
        slot->SetOff();
    }
    auto slot = slots.begin();
    for (const OwnedModuleInfo& module : modules) {
        if (module.userData.freeSlot || slot == slots.end())
            continue;
        const bool isSkill = type == EModuleType::Active;
        const bool isEvolved = module.moduleTable->moduleType == EModuleType::Evolve;
        const ModuleSlotFlags icon{
            .isShowTooltipLv = true, .isShowEvolve = isSkill && isEvolved, .isShowCombination = isSkill && !isEvolved};
        (*slot++)->UpdateView({true, module}, {.isShowDetailLv = true, .icon = icon});
    }
}

void PauseUI::FillCores(const std::vector<OwnedModuleInfo>& cores)
{
    std::vector<std::optional<ModuleDetailSlotUI::ModuleDetailSlotUIModel>> cells;
    for (const OwnedModuleInfo& core : cores)
        cells.push_back({{true, core}});
    cells.resize(std::max(cells.size(), LeastCoreCells));
    const std::size_t rows = (cells.size() + CoreColumns - 1) / CoreColumns;
    m_coreArea->SetPreferred(engine::EAxis::Vertical, static_cast<float>(rows) * CoreRowHeight + CoreHeadingHeight);
    m_coreList->InitList(EModuleType::Core, {}, std::bind_front(&PauseUI::OnClickIcon, this));
    m_coreList->UpdateModel(std::move(cells));
    m_coreList->View().ScrollTo(0);
}

void PauseUI::OnToggleChange(EToggleType tab)
{
    m_tab = tab;
    const bool showsMeter = tab == EToggleType::DamageMeter;
    m_skillTab->SetMode(showsMeter ? EUIDisplayState::Disable : EUIDisplayState::Normal);
    m_damageMeterTab->SetMode(showsMeter ? EUIDisplayState::Normal : EUIDisplayState::Disable);
    if (showsMeter)
        m_damageMeter->FillAtOnce();
    m_skillPanel->SetActive(!showsMeter);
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
