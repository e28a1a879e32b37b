#include "engine/scene/ComponentRegister.h"
#include "features/equipment/ItemSlotUIListCategory.h"
#include "features/equipment/LobbyEquipInvenUIHelper.h"
#include "features/equipment/merge/LobbyInvenGradeUpUIModel.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/EmbeddedViewBase.h"
#include "screens/core/GuideCell.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/equipment/EquipFilterUI.h"
#include "screens/widgets/small/RedDotUI.h"
#include "user/convert/DataConvert.h"
#include "user/records/ItemCellData.h"
#include "user/rules/Loadout.h"
#include "user/state/ICheckItemEnough.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

void LobbyInvenUIModel::Read(const IUserHandler& player)
{
    const IUserCacheReader& user = *player.User();
    unlockEquipLevelUp = user.CheckContentsUnlock(EContentsType::EquipEnhance);
    unlockEquipMerge = user.CheckContentsUnlock(EContentsType::EquipMerge);
    unlockCharacter = user.CheckContentsUnlock(EContentsType::Character);
    installedState = user.GetEquipInstalledState();
    equipList = user.GetItemEquipList();
    stackItemList = user.GetStackItemList();
    CheckerItemEnough = user.GetCheckerItemEnough();
    UserCoreDatas = user.GetCoreList();
    SelectCharacterID = SelectedCharacter(user).CharacterID;
    UserCharacterDatas = user.GetCharacters();
    ownStatusTotal = user.GetCharacterOwnStatusTotal();
    canUnlockCharacter = user.CheckAnyCharacterCanUnlock();
    canUpgradeCharacter = user.CheckAnyCharacterCanUpgrade();
}

// The equipment tab: a grid of all pieces under one of two halves, what the hero wears or a merge.
class LobbyInvenUI : public ScreenView<LobbyInvenUIModel>
{
public:
    struct ButtonGroup
    {
        engine::Ref<engine::SceneObject> root;
        engine::Ref<OxButton> btnCharacter;
        engine::Ref<engine::SceneObject> experienceGuide; // the mark of what was never used
        engine::Ref<RedDotUI> redDotUI;
    };

private:
    ENGINE_DESCRIBES_PRIVATE(LobbyInvenUI);

    void Bind() override
    {
        m_filterUI->Bind([this](EEquipFilter filter) {
            if (m_model != nullptr && filter != m_filterEquipType)
                ShowList(filter);
            m_filterUI->CloseSelectList();
        });
        On(m_btnMerge->Clicked(), [this] { SwitchTo(InvenSubUI::Merge, EquipMergeMats::NonValidUID); });
        On(m_btnHelp->Clicked(), &LobbyInvenUI::OpenHelp);
        On(m_btnCharacter.btnCharacter->Clicked(), [this] {
            m_model->OnOpenSelectCharacter();
            m_model->TryEnterSubUI(LobbySubUI::CharacterSelect);
        });
        m_list->InitList([this](const CellClickData& click) { OnItemSlot(click); });
    }

    void InitClear() override
    {
        CloseHalf();
        m_filterUI->CloseSelectList();
        for (const auto& mark : {m_goMergeGuide, m_goHelpGuide, m_btnCharacter.experienceGuide})
            SetShown(mark, false);
    }

    void InitOpenState() override
    {
        m_model->ForceUpdateUIState = [this](InvenSubUI half) { ForceUpdateUIState(half); };
        m_model->ForceUpdateList = [this](EEquipFilter changed) { ForceUpdateList(changed); };
        m_model->GetSubUI = [this] { return m_focusSubUI; };
        m_model->OnEscapeGradeUpUI = [this] { EscapeMergeMode(); };
        m_model->OnFocusEquip = [this](const CellClickData& click) { OnItemSlot(click); };
        m_model->ClosePanels = [this] { return m_filterUI->CloseSelectList(); };
        m_model->OnOpen();
        m_helper.Collect(*m_model);
        OpenHalf(m_model->openOrderSubUI, m_model->cacheOrderWithEquipUID);
        SwitchBars(true);

        using enum EContentsType;
        m_model->RegisterContentsCellGuide(
            EquipMerge, {.SwitchExperienceGuide = [mark = m_goMergeGuide](bool on) { SetShown(mark, on); }});
        m_model->RegisterContentsJoin(
            EContentJoinType::EquipManual,
            {.SwitchExperienceGuide = [mark = m_goHelpGuide](bool on) { SetShown(mark, on); }});
        m_model->RegisterContentsCellGuide(IntoMerge, PointerCellAt(m_btnMerge->Object()));
        m_model->RegisterContentsCellGuide(
            Character, GuideCellAt(m_btnCharacter.btnCharacter->Object(), m_btnCharacter.experienceGuide));
    }

    void ReleaseModel() override
    {
        CloseHalf();
        using enum EContentsType;
        for (const EContentsType contents : {EquipMerge, IntoMerge, TryToMergeAll, Character})
            m_model->UnRegisterContentsCellGuide(contents);
        m_model->UnRegisterContentsJoin(EContentJoinType::EquipManual);
    }

    // The halves

    void SwitchTo(InvenSubUI half, EquipmentUid target)
    {
        if (half == m_focusSubUI)
            return;
        CloseHalf();
        OpenHalf(half, target);
        SwitchBars(half == InvenSubUI::Profile);
    }

    // The lobby's, above and below the screen. Without them the grid reaches further down.
    void SwitchBars(bool shown)
    {
        SetShown(m_goBarRoom, shown);
        m_model->SwitchingLobbySideUI(shown ? ELobbySideSwitchingType::BothOn : ELobbySideSwitchingType::BothOff);
    }

    void OpenHalf(InvenSubUI half, EquipmentUid target)
    {
        const bool isProfile = half == InvenSubUI::Profile;
        m_focusSubUI = half;
        m_filterUI->SetActive(true);
        SetShown(m_btnMerge, isProfile && m_model->unlockEquipMerge);
        SetShown(m_btnCharacter.root, isProfile && m_model->unlockCharacter);
        if (isProfile) {
            m_profileUI->Open(m_model);
            ShowMarks();
        } else {
            OpenEquipMergeUI(target);
        }
        ShowList(EEquipFilter::All);
    }

    void CloseHalf()
    {
        m_profileUI->Close();
        for (const auto& panel : {m_gradeUpUI, m_gradeUpSubUI})
            panel->Close();
        m_merge = nullptr;
        m_focusSubUI = InvenSubUI::None;
    }

    void ShowMarks()
    {
        SetShown(m_imgMerge, m_model->unlockEquipMerge && m_model->CheckerItemEnough->CheckAnyGradeUpByMerge());
        m_btnCharacter.redDotUI->SetRedDot(m_model->canUnlockCharacter    ? ERedDotType::Normal
                                           : m_model->canUpgradeCharacter ? ERedDotType::Upgrade1
                                                                          : ERedDotType::Off);
    }

    void OpenEquipMergeUI(EquipmentUid target)
    {
        m_model->OnOpenEquipMerge();
        m_merge = std::make_shared<LobbyInvenGradeUpUIModel>(m_model);
        if (const auto equip = m_model->equipList->find(target); equip != m_model->equipList->end())
            m_merge->TargetItem = equip->second;
        m_merge->RebuildList = [this] { ShowList(EEquipFilter::All); };
        m_merge->RedrawPiece = [this](EquipmentUid uid) {
            m_list->UpdateEnvModel(Environment());
            m_list->RefreshGradeUpMatStateChange(uid);
        };
        m_merge->ShowFilter = [this](bool shown) { m_filterUI->SetActive(shown); };
        m_merge->EscapeMergeMode = [this] { EscapeMergeMode(); };
        for (const auto& panel : {m_gradeUpUI, m_gradeUpSubUI})
            panel->Open(m_merge);
    }

    void EscapeMergeMode() { SwitchTo(InvenSubUI::Profile, EquipMergeMats::NonValidUID); }

    void ForceUpdateUIState(InvenSubUI half)
    {
        if (half != m_focusSubUI)
            SwitchTo(half, m_model->cacheOrderWithEquipUID);
        else if (m_merge != nullptr)
            m_merge->ProcessGradeUpPanel(m_model->cacheOrderWithEquipUID);
    }

    // The grid

    void ForceUpdateList(EEquipFilter changed)
    {
        if (m_merge != nullptr) {
            m_merge->ForceUpdateChangeState();
        } else {
            m_model->ForceUpdateInstalledState(changed);
            ShowMarks();
        }
        m_helper.Collect(*m_model);
        ShowList(m_filterEquipType);
    }

    void ShowList(EEquipFilter filter)
    {
        m_filterEquipType = filter;
        m_filterUI->SetFocus(filter);
        m_list->UpdateEnvModel(Environment());
        m_list->UpdateModel(m_merge == nullptr               ? m_helper.ListForProfile(filter)
                            : m_merge->IsRegisteringTarget() ? m_helper.ListMergeMaterials(m_merge->GetTargetUID())
                                                             : m_helper.ListMergeTargets(filter));
        m_list->View().ScrollToGroup(0, {.viewport = 1}); // to the very start: marks stand out above the first line
    }

    ItemSlotUIListCategory::Environment Environment() const
    {
        ItemSlotUIListCategory::Environment environment{
            .parentUIMode = m_focusSubUI,
            .installedDatas = DataConvert::BuildInstalledDatas(m_model->installedState, *m_model->equipList)};
        if (m_merge != nullptr) {
            environment.gradeUpTargetUID = m_merge->GetTargetUID();
            environment.mergeMatUIDs = m_merge->GetMatsUID();
        }
        return environment;
    }

    void OnItemSlot(const CellClickData& click)
    {
        const auto* equip = dynamic_cast<const ItemCellUserEquip*>(click.ItemCellData.get());
        if (m_model == nullptr)
            return;
        if (equip != nullptr && m_merge != nullptr)
            m_merge->ProcessGradeUpPanel(equip->EquipUID);
        else
            std::shared_ptr(m_model)->OnClickItemCell(click, SortingOrderOf(Object()));
    }

    void OpenHelp()
    {
        m_model->OnRunContentsJoin(EContentJoinType::EquipManual);
        m_model->TryHelpCenterOpen(m_focusSubUI == InvenSubUI::Merge ? EHelpCenter::Merge : EHelpCenter::Equip);
    }

    engine::Ref<EmbeddedViewBase> m_profileUI;
    engine::Ref<EmbeddedViewBase> m_gradeUpUI;
    engine::Ref<EmbeddedViewBase> m_gradeUpSubUI;
    engine::Ref<EquipFilterUI> m_filterUI;
    engine::Ref<ItemSlotUIListCategory> m_list;
    engine::Ref<engine::SceneObject> m_goBarRoom;
    engine::Ref<OxButton> m_btnMerge;
    engine::Ref<engine::SceneObject> m_imgMerge; // something can be merged
    engine::Ref<engine::SceneObject> m_goMergeGuide;
    engine::Ref<OxButton> m_btnHelp;
    engine::Ref<engine::SceneObject> m_goHelpGuide;
    ButtonGroup m_btnCharacter;

    InvenSubUI m_focusSubUI = InvenSubUI::None;
    EEquipFilter m_filterEquipType = EEquipFilter::None;
    LobbyEquipInvenUIHelper m_helper;
    std::shared_ptr<LobbyInvenGradeUpUIModel> m_merge; // null on the profile
};
ENGINE_RECORD(LobbyInvenUI);
ENGINE_RECORD(LobbyInvenUI::ButtonGroup);

ENGINE_DESCRIBE(LobbyInvenUI::ButtonGroup, "Tarnwick.UI.LobbyInvenUI+ButtonGroup")
{
    ENGINE_MEMBERS(root, btnCharacter, experienceGuide, redDotUI);
}

ENGINE_DESCRIBE(LobbyInvenUI, "Tarnwick.UI.LobbyInvenUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_profileUI, m_gradeUpUI, m_gradeUpSubUI, m_filterUI, m_list, m_goBarRoom, m_btnMerge, m_imgMerge,
                   m_goMergeGuide, m_btnHelp, m_goHelpGuide, m_btnCharacter);
}

}
