#include "battle/presentation/pick/ModuleRequestSlotUI.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "engine/tween/Tweens.h"
#include "gamedesign/tuning/GameConstants.h"
#include "resources/AtlasTarget.h"
#include "resources/ISpriteHandler.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "user/convert/ParseConvert.h"

#include <algorithm>
#include <ranges>

namespace Tarnwick::UI {

namespace {

constexpr float PunchSeconds = 0.3f;

// Those from `first` to before `end` are shown.
void ShowRange(const std::vector<engine::Ref<engine::SceneObject>>& objects, std::int32_t first, std::int32_t end)
{
    for (std::int32_t index = 0; const auto& object : objects) {
        object->SetActive(index >= first && index < end);
        ++index;
    }
}

std::vector<const ModuleTable*> PartnersOf(const ModuleTable& passive)
{
    std::vector<const ModuleTable*> partners;
    for (const auto& group : ParseConvert::ParseWithHeader(passive.evolveCombination, {'[', ']'}, ',')) {
        for (const std::int32_t id : group) {
            if (const auto rows = ModuleTable::FindGroup(id); !rows.empty())
                partners.push_back(rows.front());
        }
    }
    return partners;
}

}

ENGINE_DESCRIBE(ModuleRequestSlotUI::LevelGroup, "Tarnwick.UI.ModuleRequestSlotUI+LevelGroup")
{
    ENGINE_MEMBERS(m_goAbilityLevel, m_levelIconSlotArray, m_emptyLevelIconArray, m_fullLevelIconArray);
}

ENGINE_DESCRIBE(ModuleRequestSlotUI::EvolveCombiGroup, "Tarnwick.UI.ModuleRequestSlotUI+EvolveCombiGroup")
{
    ENGINE_MEMBERS(m_root, m_combinationSlot);
}

ENGINE_DESCRIBE(ModuleRequestSlotUI, "Tarnwick.UI.ModuleRequestSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_imgBG, m_moduleIconGO, m_moduleIcon, m_imgBox, m_moduleMaskHolder, m_moduleFrameHolder,
                   m_moduleBackgroundHolder, m_goNewNoti, m_evolveIcon, m_recommendGO);
    ENGINE_MEMBERS(m_levelGroup, m_evolveConditionGO, m_evolveCombiGroups, m_textAbilityName, m_textAbilityDesc);
    ENGINE_MEMBERS(m_normalNameTextColor, m_normalDescTextColor, m_evolveNameTextColor, m_evolveDescTextColor);
    ENGINE_MEMBERS(m_buttonSelect, m_buttonChangeLock, m_goLockOff, m_unSelectableDimedGO, m_animator, m_animLockEnable,
                   m_animLockDisable, m_layoutBuilder);
}

void ModuleRequestSlotUI::LevelGroup::Show(std::int32_t ownedLevels, std::int32_t lastLevel) const
{
    m_goAbilityLevel->SetActive(true);
    ShowRange(m_levelIconSlotArray, 0, lastLevel);
    ShowRange(m_emptyLevelIconArray, 0, ownedLevels);
    ShowRange(m_fullLevelIconArray, ownedLevels, ownedLevels + 1);
}

void ModuleRequestSlotUI::EvolveCombiGroup::SetOff() const
{
    m_combinationSlot->SetEmpty();
    m_root->SetActive(false);
}

void ModuleRequestSlotUI::Init(std::int32_t index, IndexMethod onSelect, IndexMethod onChangeLock,
                               ModuleSimpleSlotUI::ClickMethod onCombi)
{
    m_index = index;
    OnClickMethod = std::move(onSelect);
    OnChangeLockMethod = std::move(onChangeLock);
    OnCombiMethod = std::move(onCombi);
    m_bindings.push_back(m_buttonSelect->Clicked().Subscribe([this] { OnClickSlot(); }));
    m_bindings.push_back(m_buttonChangeLock->Clicked().Subscribe([this] { OnChangeLock(); }));
}

void ModuleRequestSlotUI::OnClickSlot()
{
    if (m_selectable && !std::exchange(m_isClicked, true))
        OnClickMethod(m_index);
}

void ModuleRequestSlotUI::OnChangeLock() const
{
    if (m_selectable)
        OnChangeLockMethod(m_index);
}

void ModuleRequestSlotUI::Open() const
{
    for (const auto& lock : {m_animLockEnable, m_animLockDisable})
        lock->Play("UI_ANIM_ModuleRequest_Lock_Focus");
}

void ModuleRequestSlotUI::SetLockState(bool useAnim) const
{
    const bool isLocked = m_focusInfo.userData->isLock;
    m_goLockOff->SetActive(!isLocked);
    if (useAnim)
        (isLocked ? m_animLockDisable : m_animLockEnable)->Play("UI_ANIM_ModuleRequest_Lock_Idle");
}

void ModuleRequestSlotUI::SetDimmed(bool isDimmed) const
{
    m_animator->SetFlag("isSelect", isDimmed);
    m_animator->Play(isDimmed ? "Dimmed" : "Offered");
}

void ModuleRequestSlotUI::UpdateIconPunch(bool isPunch)
{
    if (!isPunch)
        return;
    m_punch.Complete();
    engine::Transform& icon = m_moduleIconGO->GetTransform();
    icon.SetLocalScale({1, 1, 1});
    const float strength = GameLogicHandler::Logic().GameConstants().IconPunchScale;
    m_punch = engine::Tweens::Punch(icon, {strength, strength, strength}, PunchSeconds, 0, 0).Start();
}

void ModuleRequestSlotUI::UpdateInfo(const RequestModuleInfo& offer, ModuleIDs partners, bool isPunch)
{
    m_focusInfo = offer;
    InitClear();
    ShowKind(offer.IsSupply());
    ShowState();
    if (!offer.IsSupply()) {
        ShowGrowth(*offer.moduleTable, partners);
        UpdateIconPunch(isPunch);
        m_layoutBuilder->RebuildAndDisable();
    }
}

void ModuleRequestSlotUI::InitClear()
{
    InitAnim();
    InitClickFlag();
    for (const auto& mark :
         {m_levelGroup.m_goAbilityLevel, m_goNewNoti, m_evolveIcon, m_recommendGO, m_evolveConditionGO})
        mark->SetActive(false);
    for (const EvolveCombiGroup& group : m_evolveCombiGroups)
        group.SetOff();
}

// An empty slot looks like a supply without a picture.
void ModuleRequestSlotUI::ShowKind(bool isSupply) const
{
    const ModuleTable* module = m_focusInfo.moduleTable;
    const auto type = module != nullptr ? module->moduleType : ModuleTable::EModuleType::Supply;
    m_moduleBackgroundHolder->SetMode(type);
    for (const auto& holder : {m_moduleMaskHolder, m_moduleFrameHolder}) {
        holder->Object().SetActive(!isSupply);
        holder->SetMode(type);
    }
    m_moduleIcon->Object().SetActive(!isSupply);
    m_imgBox->Object().SetActive(isSupply && module != nullptr);
    if (module != nullptr)
        GameLogicHandler::Resource().Sprite().AdjustSprite2Image(AtlasTarget::ModuleIcon, module->icon,
                                                                 (isSupply ? m_imgBox : m_moduleIcon).Get());
}

void ModuleRequestSlotUI::ShowState()
{
    SetLockState(false);
    const ModuleTable* module = m_focusInfo.moduleTable;
    m_selectable = module != nullptr && m_focusInfo.userData->isSelectable;
    m_buttonSelect->SetEnabled(m_selectable);
    m_unSelectableDimedGO->SetActive(!m_selectable);

    ITextHandler& texts = GameLogicHandler::Resource().Text();
    m_textAbilityName->SetText(module != nullptr ? texts.GetText(module->name) : "");
    m_textAbilityDesc->SetText(module != nullptr ? texts.GetText(module->shortDescription) : "");
    const bool isEvolve = m_focusInfo.IsEvolve();
    m_evolveIcon->SetActive(isEvolve);
    m_textAbilityName->SetColor(isEvolve ? m_evolveNameTextColor : m_normalNameTextColor);
    m_textAbilityDesc->SetColor(isEvolve ? m_evolveDescTextColor : m_normalDescTextColor);
}

void ModuleRequestSlotUI::ShowGrowth(const ModuleTable& module, ModuleIDs partners) const
{
    if (m_focusInfo.IsPassive())
        ProcessEvolveCombinationPassive(module);
    else if (m_focusInfo.IsActive())
        ProcessEvolveCombinationActive(module);

    m_goNewNoti->SetActive(m_focusInfo.IsNew());
    if (m_focusInfo.IsNew())
        m_imgBG->SetColor({1, 1, 1, 1});

    std::int32_t lastLevel = 0;
    const ModuleTable* last = nullptr;
    if (GameLogicHandler::Resource().TryFindModuleMaxLevel(module.ID, lastLevel, last))
        m_levelGroup.Show(m_focusInfo.BeforeGrowthLevel(), lastLevel);
    else
        engine::Log::Error(engine::Format("{0}가 올바르지 않습니다.", module.ID));

    const OwnedModuleData modules = GameLogicHandler::Logic().Cache().GetOwnedModuleAssembly();
    const OwnedModuleInfo* owned = nullptr;
    m_recommendGO->SetActive(std::ranges::count(partners, module.ID) > 0 && !modules.TryGetOwnedModule(module, owned));
}

void ModuleRequestSlotUI::ProcessEvolveCombinationActive(const ModuleTable& module) const
{
    const ModuleTable* needed = nullptr;
    const ModuleTable* evolved = nullptr;
    if (!GameLogicHandler::Resource().TryFindModuleEvolveAndCondition(module.ID, evolved, needed)) {
        engine::Log::Warning(engine::Format("{0}가 유효하지 않습니다.", module.ID));
        return;
    }
    const OwnedModuleData modules = GameLogicHandler::Logic().Cache().GetOwnedModuleAssembly();
    if (const OwnedModuleInfo* owned = nullptr; modules.TryGetOwnedPassiveModule(needed->ID, owned)) {
        m_evolveConditionGO->SetActive(true);
        SetCombiSlot(0, *owned->moduleTable, owned->moduleTable->level, true, &module);
    }
}

void ModuleRequestSlotUI::ProcessEvolveCombinationPassive(const ModuleTable& module) const
{
    const BattleCache& cache = GameLogicHandler::Logic().Cache();
    const std::vector<OwnedModuleInfo> actives = cache.GetOwnedModuleAssembly().Actives;
    const std::vector<const ModuleTable*> partners = PartnersOf(module);
    for (std::size_t index = 0; index < partners.size(); ++index) {
        const ModuleTable& partner = *partners[index];
        if (const ModuleRandomTable* pool = nullptr; !cache.TryFindRandomModulePool(partner.ID, pool))
            continue;
        const ModuleTable* evolved = nullptr;
        if (!GameLogicHandler::Resource().TryFindModuleEvolveChange(partner.ID, evolved)) {
            engine::Log::Error(engine::Format("{0}이 유효하지 않습니다.", partner.ID));
            m_evolveConditionGO->SetActive(false);
            return;
        }
        const auto owned = std::ranges::find_if(actives, [&](const OwnedModuleInfo& active) {
            return active.userData.moduleId == evolved->ID || active.userData.moduleId == partner.ID;
        });
        if (owned != actives.end() && owned->userData.moduleId == evolved->ID)
            continue;
        m_evolveConditionGO->SetActive(true); // first, for a hidden icon plays no clip
        if (owned != actives.end())
            SetCombiSlot(index, *owned->moduleTable, owned->userData.moduleLevel, true, nullptr);
        else
            SetCombiSlot(index, partner, 1, false, nullptr);
    }
}

void ModuleRequestSlotUI::SetCombiSlot(std::size_t group, const ModuleTable& partner, std::int32_t level, bool isOwned,
                                       const ModuleTable* rootModule) const
{
    if (group >= m_evolveCombiGroups.size())
        return;
    m_evolveCombiGroups[group].m_root->SetActive(true);
    ModuleSimpleSlotUI& icon = *m_evolveCombiGroups[group].m_combinationSlot;
    icon.Init(partner.moduleType, OnCombiMethod);
    icon.UpdateViewModule(partner,
                          {.isShowLv = true,
                           .isShowTooltipLv = true,
                           .isShowEvolve = rootModule != nullptr,
                           .isShowCombination = true,
                           .useOwnedFocus = true},
                          rootModule);
    icon.SetLevel(level);
    icon.PlayAnim(isOwned);
}

}
