#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "features/equipment/LobbyInvenUIModel.h"
#include "gamedesign/tables/CoreLevelTable.h"
#include "gamedesign/tables/CoreTable.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "gamedesign/tables/PlayerStatusLevelTable.h"
#include "lobby/home/figure/ActorProfileUI.h"
#include "screens/core/EmbeddedViewBase.h"
#include "screens/core/GuideCell.h"
#include "screens/core/UIView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemSlotUI.h"
#include "user/convert/EquipFilterFunction.h"
#include "user/records/ItemCellData.h"
#include "user/rules/Design.h"
#include "user/state/ICheckItemEnough.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

// The inventory's first half: what the hero wears, the hero himself, and his strength with all that adds to it.
class LobbyInvenProfileUI : public UIView<LobbyInvenUIModel, EmbeddedViewBase>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyInvenProfileUI);

    void Bind() override
    {
        for (const auto& slot : Slots()) {
            slot->SetMethod([this](const CellClickData& click) {
                if (m_model != nullptr && dynamic_cast<const ItemCellUserEquip*>(click.ItemCellData.get()) != nullptr)
                    m_model->OnFocusEquip(click);
            });
        }
        On(m_btnAutoInstall->Clicked(), [this] { m_model->TryOnAutoInstall(); });
    }

    void InitClear() override { SetShown(m_goExperienceGuide, false); }

    void InitOpenState() override
    {
        m_model->ForceUpdateInstalledState = [this](EEquipFilter changed) {
            SetInstalledUI(changed);
            WriteStatusValue();
            SetProfileActionUI(changed);
        };
        SetInstalledUI(EEquipFilter::All);
        WriteStatusValue();
        m_model->actorProfileUIModel->actorID = m_model->SelectCharacterID;
        m_actorProfileUI->Open(m_model->actorProfileUIModel);
        m_actorProfileUI->SetPlayerLobbyIdleState();
        SetProfileActionUI(EEquipFilter::Weapon);

        m_model->RegisterContentsCellGuide(
            EContentsType::EquipEnhance,
            {.SwitchExperienceGuide = [mark = m_goExperienceGuide](bool on) { SetShown(mark, on); }});
    }

    void ReleaseModel() override
    {
        using enum EContentsType;
        for (const EContentsType contents : {TryToEquipAll, EquipEnhance, TouchWeaponSlot})
            m_model->UnRegisterContentsCellGuide(contents);
        m_model->ForceUpdateInstalledState = nullptr;
        m_actorProfileUI->Close();
    }

    // In the order of EquipSlots.
    std::array<engine::Ref<ItemSlotUI>, EquipSlots.size()> Slots() const
    {
        return {m_slotWeapon, m_slotArmor, m_slotGlove, m_slotPants, m_slotNecklace, m_slotBoots};
    }

    // Null for an empty slot.
    std::shared_ptr<const UserItemEquipData> WornAt(EEquipFilter slot) const
    {
        const auto equip = m_model->equipList->find(m_model->installedState.GetUID(slot));
        return equip != m_model->equipList->end() ? equip->second : nullptr;
    }

    void SetInstalledUI(EEquipFilter changed)
    {
        const auto slots = Slots();
        for (std::size_t place = 0; place < slots.size(); ++place) {
            const EEquipFilter position = EquipSlots[place];
            ItemSlotUI& slot = *slots[place];
            const auto equip = WornAt(position);
            if (EquipFilterFunction::CheckContain(changed, position)) {
                std::shared_ptr<UserItemInfo> info;
                if (equip == nullptr || !Design().TryBuildUserItemInfo(equip, info))
                    slot.SetEmpty(position);
                else
                    slot.UpdateView(*info);
                if (equip == nullptr || info != nullptr)
                    slot.PlayAcivateEffect();
                if (info == nullptr)
                    continue;
            }
            if (equip != nullptr)
                slot.AddOnExState(MarksOf(*equip));
        }

        const bool isAnyBetter = m_model->CheckerItemEnough->CheckAnyMorePowerEquip();
        SetShown(m_btnAutoInstall, isAnyBetter);
        // One pointer at a time: first to wear the best, then to raise it.
        using enum EContentsType;
        m_model->UnRegisterContentsCellGuide(isAnyBetter ? TouchWeaponSlot : TryToEquipAll);
        if (isAnyBetter)
            m_model->RegisterContentsCellGuide(TryToEquipAll, PointerCellAt(m_btnAutoInstall->Object()));
        else
            m_model->RegisterContentsCellGuide(TouchWeaponSlot, PointerCellAt(m_slotWeapon->Object()));
    }

    ItemSlotState MarksOf(const UserItemEquipData& equip) const
    {
        const ICheckItemEnough& checker = *m_model->CheckerItemEnough;
        ItemSlotState marks{.lockState = equip.LockState};
        if (m_model->unlockEquipLevelUp && checker.CheckCanLevelUp(equip) == ECheckCanEquipLevelUp::CanLevelUp)
            marks.canLevelUp = true;
        else if (m_model->unlockEquipMerge && checker.CheckGradeUpByMerge(equip))
            marks.canMerge = true;
        else if (m_model->unlockEquipMerge)
            marks.canUpgrade = checker.CheckGradeUpByUpgrade(equip);
        return marks;
    }

    void WriteStatusValue()
    {
        using enum EActorStatusType;
        std::int32_t attack = 0;
        std::int32_t life = 0;
        const auto add = [&](EActorStatusType type, std::int32_t value) {
            if (type == AtkPower || type == WeaponAtk)
                attack += value;
            else if (type == MaxHP)
                life += value;
        };
        if (const PlayerStatusLevelTable* hero = FindHeroLevel()) {
            add(AtkPower, hero->atkPower);
            add(MaxHP, hero->maxHP);
        }
        for (const auto& [type, value] : m_model->ownStatusTotal)
            add(type, value);
        for (const EEquipFilter slot : EquipSlots) {
            const auto equip = WornAt(slot);
            for (const EActorStatusType type : {AtkPower, WeaponAtk, MaxHP}) {
                if (equip != nullptr)
                    add(type,
                        Design().CalculateStatusValue(type, equip->ItemEquipID, equip->Grade, equip->Level).second);
            }
        }
        for (const auto& [coreID, core] : *m_model->UserCoreDatas) {
            const CoreTable* row = nullptr;
            if (!Design().TryFindCoreTable(coreID, row)) {
                engine::Log::Error(engine::Format("There is no core {0}", coreID));
                continue;
            }
            for (std::int32_t level = 1; level <= core->coreLevel; ++level) {
                if (const CoreLevelTable* reached = nullptr;
                    Design().TryFindCoreLevelTable(row->coreLevelID, level, reached))
                    add(reached->status, reached->value);
            }
        }
        m_textAtkValue->SetText(std::to_string(attack));
        m_textHpValue->SetText(std::to_string(life));
    }

    const PlayerStatusLevelTable* FindHeroLevel() const
    {
        const auto hero = m_model->UserCharacterDatas.find(m_model->SelectCharacterID);
        const PlayerActorTable* actor = nullptr;
        const PlayerStatusLevelTable* level = nullptr;
        if (hero != m_model->UserCharacterDatas.end() &&
            Design().TryFindPlayerActorTable(m_model->SelectCharacterID, actor))
            Design().TryFindPlayerStatusLevelTable(actor->statusID, hero->second.Level, level);
        return level;
    }

    // A new weapon is drawn with a gesture.
    void SetProfileActionUI(EEquipFilter changed)
    {
        std::vector<PureItemEquipData> worn;
        for (const EEquipFilter slot : EquipSlots) {
            if (const auto equip = WornAt(slot)) {
                PureItemEquipData& piece = worn.emplace_back();
                piece.ItemEquipID = equip->ItemEquipID;
                piece.Grade = equip->Grade;
                piece.Level = equip->Level;
            }
        }
        const bool isWeaponNew = EquipFilterFunction::CheckContain(changed, EEquipFilter::Weapon);
        m_actorProfileUI->SetPlayerEquipState(worn, isWeaponNew && WornAt(EEquipFilter::Weapon) != nullptr);
    }

    engine::Ref<ItemSlotUI> m_slotWeapon;
    engine::Ref<ItemSlotUI> m_slotArmor;
    engine::Ref<ItemSlotUI> m_slotGlove;
    engine::Ref<ItemSlotUI> m_slotPants;
    engine::Ref<ItemSlotUI> m_slotNecklace;
    engine::Ref<ItemSlotUI> m_slotBoots;
    engine::Ref<engine::Label> m_textAtkValue;
    engine::Ref<engine::Label> m_textHpValue;
    engine::Ref<ActorProfileUI> m_actorProfileUI;
    engine::Ref<OxButton> m_btnAutoInstall; // only while something better than what is worn lies there
    engine::Ref<engine::SceneObject> m_goExperienceGuide;
};
ENGINE_RECORD(LobbyInvenProfileUI);

ENGINE_DESCRIBE(LobbyInvenProfileUI, "Tarnwick.UI.LobbyInvenProfileUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_slotWeapon, m_slotArmor, m_slotGlove, m_slotPants, m_slotNecklace, m_slotBoots, m_textAtkValue,
                   m_textHpValue, m_actorProfileUI, m_btnAutoInstall, m_goExperienceGuide);
}

}
