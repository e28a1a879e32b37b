#include "engine/animation/Animator.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/ui/ScrollArea.h"
#include "features/equipment/EquipTexts.h"
#include "resources/items/EquipMainStat.h"
#include "resources/items/ItemInfo.h"
#include "screens/core/GuideCell.h"
#include "screens/core/UIView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/controls/OxToggle.h"
#include "screens/popups/LobbyEquipPopupUIModel.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/equipment/StatusDescSlotUI.h"
#include "screens/widgets/items/ConsumeSlotUI.h"
#include "screens/widgets/items/ItemSlotUI.h"
#include "screens/widgets/modules/ModuleSimpleSlotUI.h"
#include "services/ISoundHandler.h"
#include "services/ManagerHandler.h"
#include "user/convert/StringConvert.h"
#include "user/records/UserItems.h"
#include "user/rules/Design.h"
#include "user/state/ICheckItemEnough.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;
using CorvexSDK::Legacy::UI::OxToggle;

bool LobbyEquipPopupUIModel::CanCheckLevelUp() const
{
    return param && param->nextLevelUpTable != nullptr && itemInfo->Level() < itemInfo->gradeTable->equipLevelLimit;
}

// One piece of equipment: what it gives at its grade and at the next ones, and for the player's own what he can do
// with it.
class LobbyEquipPopupUI : public UIView<LobbyEquipPopupUIModel>
{
public:
    UIManager::EUIType UIType() const override
    {
        return m_model != nullptr ? m_model->UIType() : UIManager::EUIType::LobbyEquipPopupUI;
    }

private:
    ENGINE_DESCRIBES_PRIVATE(LobbyEquipPopupUI);

    using Request = std::function<void(EquipmentUid)>;

    void Bind() override
    {
        On(m_btnClose->Clicked(), &LobbyEquipPopupUIModel::TryClose);
        On(m_btnClosePanel->Clicked(), &LobbyEquipPopupUIModel::TryClose);
        On(m_btnInstall->Clicked(), [this] { Ask(m_model->OnSwitchInstallEquipByUID); });
        On(m_btnLevelUp->Clicked(), [this] { Ask(m_model->TryLevelUp); });
        On(m_btnLevelUpMax->Clicked(), [this] { Ask(m_model->TryLevelUpToMax); });
        On(m_btnMerge->Clicked(), &LobbyEquipPopupUI::OnMerge);
        On(m_btnUpgrade->Clicked(), &LobbyEquipPopupUI::OnUpgrade);
        On(m_btnRecycle->Clicked(), [this] { Ask(m_model->TryRecycle); });
        On(m_toggleLock->Changed(), [this](bool) {
            m_toggleLock->SetOnQuietly(m_model->param->targetItem->LockState); // until the server has answered
            Ask(m_model->TryChangeLockState);
        });
        m_skill->OnClickMethod0 = [this](const ModuleSlotClick& click) {
            if (m_model != nullptr)
                m_model->OnOpenToolTipPopup(click.TooltipOrder(SortingOrderOf(Object())));
        };
        for (std::size_t place = 0; place < m_abilities.size(); ++place) {
            m_abilities[place]->RegisterGrade(static_cast<std::int32_t>(place) + 1);
            m_abilities[place]->RegisterOnClick([this](std::int32_t grade) {
                if (m_model != nullptr && grade > m_model->itemInfo->Grade())
                    m_model->NoticeLockAbility(grade);
            });
        }
    }

    void InitClear() override { SetShown(m_goLevelUpGuide, false); }

    void InitOpenState() override
    {
        m_model->ForceUpdateOverWriteByUpgrade = [this] { State(); };
        m_model->ForceUpdateOverWriteByLevelUp = [this] {
            State();
            m_aniLevel->Play("LevelUp", 0, 0);
            ManagerHandler::Sound()->PlayUISound(m_levelUpSound, 0);
        };
        m_model->ForceUpdateLockState = [this] {
            State();
            m_aniLock->Play("Changed", 0, 0);
        };
        if (m_model->param) {
            m_model->OnRunExperienceContents(EContentsType::EquipEnhance);
            m_model->OnRunTutoGuide(EContentsType::TouchWeaponSlot);
        }
        State();
        m_abilityScroll->SetNormalizedPosition({0, 1});
        if (m_model->param) {
            m_model->RegisterContentsCellGuide(
                EContentsType::EquipEnhanceTry,
                {.SwitchExperienceGuide = [mark = m_goLevelUpGuide](bool on) { SetShown(mark, on); }});
            m_model->RegisterContentsCellGuide(EContentsType::TryToEquipEnhance, PointerCellAt(m_btnLevelUp->Object()));
        }
    }

    void ReleaseModel() override
    {
        if (!m_model->param)
            return;
        m_model->UnRegisterContentsCellGuide(EContentsType::EquipEnhanceTry);
        m_model->UnRegisterContentsCellGuide(EContentsType::TryToEquipEnhance);
    }

    // What is shown

    void State()
    {
        SetDescription();
        SetSkill();
        SetAbilities();
        SetLevelUpCost();
        SetButtons();
    }

    void SetDescription()
    {
        const ItemEquipInfo& info = *m_model->itemInfo;
        const auto& own = m_model->param;
        if (own)
            m_slotFocus->UpdateViewHideLevel(*own->targetItem);
        else
            m_slotFocus->UpdateViewHideLevel(info);
        m_slotFocus->AddOnLockState(own && own->targetItem->LockState);
        SetShown(m_goInstalled, own && own->isInstalled);
        SetShown(m_goUltimate, info.Grade() == HighestGrade);
        m_textName->SetText(Translated(info.NameKeyword()));
        m_textGrade->SetText(Translated(StringConvert::GetGradeKeyword(info.Grade(), true)));
        m_textLevel->SetText(std::to_string(info.Level()));
        m_textLevelLimit->SetText("/" + std::to_string(info.gradeTable->equipLevelLimit));

        const bool isAttack = GivesAttack(*info.equipTable);
        SetIcon(m_imgStatus, AtlasTarget::OutGameInven, isAttack ? "icon_attack" : "icon_health");
        m_textStatusName->SetText(Translated(isAttack ? "[UI_INVENTORY_ATK_TEXT]" : "[UI_INVENTORY_HP_TEXT]"));
        m_textStatusValue->SetText(std::to_string(EquipMainStat(*info.gradeTable, *info.levelTable)));

        SetShown(m_btnRecycle, own && info.Level() != 1);
        SetShown(m_toggleLock, own != nullptr);
        if (own)
            m_toggleLock->SetOnQuietly(own->targetItem->LockState);
    }

    void SetSkill()
    {
        const auto& modules = m_model->itemInfo->gradeTable->startModule;
        const ModuleTable* skill = nullptr;
        if (!modules.empty() && Design().TryFindModule(modules.front().ID, modules.front().Level, skill))
            m_skill->UpdateViewModule(*skill, {});
        else
            m_skill->SetEmpty();
    }

    // One row to a grade; a grade that gives nothing has none.
    void SetAbilities()
    {
        const ItemEquipInfo& info = *m_model->itemInfo;
        for (std::size_t place = 0; place < m_abilities.size(); ++place) {
            const std::int32_t grade = static_cast<std::int32_t>(place) + 1;
            const ItemEquipGradeTable* row = nullptr;
            const std::string gain =
                Design().TryFindEquipGradeTable(info.ItemID(), grade, row) ? GradeGainText(*row) : std::string();
            m_abilities[place]->SetActive(!gain.empty());
            m_abilities[place]->SetStatus(gain);
            m_abilities[place]->SetLock(grade > info.Grade());
        }
    }

    void SetLevelUpCost()
    {
        const auto& own = m_model->param;
        const bool canLevelUp = m_model->CanCheckLevelUp();
        SetShown(m_goLevelUp, own && own->unlockLevelUp);
        SetShown(m_goCost, canLevelUp);
        SetShown(m_goMaxLevel, !canLevelUp);
        if (canLevelUp && own->unlockLevelUp)
            ShowEquipCost(m_costs, own->nextLevelUpTable->consumeID, *own->checkerItemEnough);
    }

    // A piece that can gain no more levels at its grade offers the next grade in their place.
    void SetButtons()
    {
        const auto& own = m_model->param;
        SetShown(m_goButtons, own != nullptr);
        if (!own)
            return;
        const bool canLevelUp = m_model->CanCheckLevelUp();
        const bool isPaid = m_model->itemInfo->gradeTable->upCostType == EUpCostType::ConsumeID;
        const bool offersGrade = own->unlockGradeUp && !canLevelUp;
        m_textInstall->SetText(Translated(own->isInstalled ? "[UI_INVENTORY_INFOPOPUP_BUTTON_UNEQUIP_TEXT]"
                                                           : "[UI_INVENTORY_INFOPOPUP_BUTTON_EQUIP_TEXT]"));
        SetShown(m_btnLevelUp, own->unlockLevelUp);
        SetShown(m_btnLevelUpMax, own->unlockLevelUp && canLevelUp);
        SetShown(m_btnMerge, offersGrade && !isPaid);
        SetShown(m_btnUpgrade, offersGrade && isPaid);
        const auto lookOf = [](bool enabled) { return enabled ? EUIDisplayState::Normal : EUIDisplayState::Disable; };
        m_btnLevelUp->SetMode(lookOf(canLevelUp));
        m_btnMerge->SetMode(lookOf(m_model->CanCheckGradeUp()));
        m_btnUpgrade->SetMode(lookOf(m_model->CanCheckGradeUp()));
        SetShown(m_goUpgradeGuide, !own->isUpgradeGuideSeen);
        SetShown(m_goUpgradeRedDot,
                 own->unlockGradeUp && own->checkerItemEnough->CheckGradeUpByUpgrade(*own->targetItem));
    }

    // What is asked

    void Ask(const Request& request) const
    {
        if (m_model->param)
            CallIfSet(request, m_model->param->targetItem->UID);
    }

    void OnMerge()
    {
        if (m_model->CanCheckGradeUp())
            Ask(m_model->TryGradeUpByMerge);
        else
            m_model->CantGradeUp();
    }

    void OnUpgrade()
    {
        SetShown(m_goUpgradeGuide, false);
        m_model->RegisterEquipUpgradeOpenUIGuideCompleted();
        const ItemEquipInfo& info = *m_model->itemInfo;
        if (m_model->CanCheckGradeUp() && info.Level() >= info.gradeTable->equipLevelLimit)
            Ask(m_model->TryGradeUpByUpgrade);
    }

    static constexpr std::int32_t HighestGrade = 10;

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnClosePanel;
    engine::Ref<ItemSlotUI> m_slotFocus;
    engine::Ref<engine::SceneObject> m_goInstalled;
    engine::Ref<engine::SceneObject> m_goUltimate; // behind a piece of the highest grade
    engine::Ref<engine::Label> m_textName;
    engine::Ref<engine::Label> m_textGrade;
    engine::Ref<engine::Label> m_textLevel;
    engine::Ref<engine::Label> m_textLevelLimit;
    engine::Ref<engine::Animator> m_aniLevel;
    std::string m_levelUpSound;
    engine::Ref<engine::Image> m_imgStatus;
    engine::Ref<engine::Label> m_textStatusName;
    engine::Ref<engine::Label> m_textStatusValue;
    engine::Ref<OxButton> m_btnRecycle;
    engine::Ref<OxToggle> m_toggleLock;
    engine::Ref<engine::Animator> m_aniLock;
    engine::Ref<ModuleSimpleSlotUI> m_skill;
    engine::Ref<engine::ScrollArea> m_abilityScroll;
    std::vector<engine::Ref<StatusDescSlotUI>> m_abilities; // from grade 1
    engine::Ref<engine::SceneObject> m_goLevelUp;
    engine::Ref<engine::SceneObject> m_goCost;
    std::vector<engine::Ref<ConsumeSlotUI>> m_costs;
    engine::Ref<engine::SceneObject> m_goMaxLevel;
    engine::Ref<engine::SceneObject> m_goButtons;
    engine::Ref<OxButton> m_btnInstall;
    engine::Ref<engine::Label> m_textInstall;
    engine::Ref<OxButton> m_btnLevelUp;
    engine::Ref<engine::SceneObject> m_goLevelUpGuide;
    engine::Ref<OxButton> m_btnLevelUpMax;
    engine::Ref<OxButton> m_btnMerge;
    engine::Ref<OxButton> m_btnUpgrade;
    engine::Ref<engine::SceneObject> m_goUpgradeGuide;
    engine::Ref<engine::SceneObject> m_goUpgradeRedDot;
};
ENGINE_RECORD(LobbyEquipPopupUI);

ENGINE_DESCRIBE(LobbyEquipPopupUI, "Tarnwick.UI.LobbyEquipPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnClosePanel, m_slotFocus, m_goInstalled, m_goUltimate, m_textName, m_textGrade,
                   m_textLevel, m_textLevelLimit, m_aniLevel, m_levelUpSound, m_imgStatus, m_textStatusName,
                   m_textStatusValue);
    ENGINE_MEMBERS(m_btnRecycle, m_toggleLock, m_aniLock, m_skill, m_abilityScroll, m_abilities, m_goLevelUp, m_goCost,
                   m_costs, m_goMaxLevel);
    ENGINE_MEMBERS(m_goButtons, m_btnInstall, m_textInstall, m_btnLevelUp, m_goLevelUpGuide, m_btnLevelUpMax,
                   m_btnMerge, m_btnUpgrade, m_goUpgradeGuide, m_goUpgradeRedDot);
}

}
