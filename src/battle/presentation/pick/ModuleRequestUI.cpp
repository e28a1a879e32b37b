/*
 * Runs the pick screen. Bind wires the icons, offer slots, buttons and keys, and InitOpenState
 * draws an opening from m_model. Orders go to the module handler; its answers come back through
 * the Call_ functions that InstallActions puts into the model, or, for a pick, through OnPicked.
 * m_canSelect carries the outcome of a pick from OnPicked back to Pick and bars further picks.
 * Reroll counts are read from the battle cache, not from the model. ReleaseModel takes back what
 * the opening changed outside the screen, such as the popup flag and the music volume.
 */
#include "battle/presentation/pick/ModuleRequestUI.h"

#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/mode/IInGameManager.h"
#include "battle/flow/offers/ModuleHandler.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "engine/tween/Tweens.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "resources/ResourceHandler.h"
#include "screens/core/GuideCell.h"
#include "screens/widgets/WidgetParts.h"
#include "services/ISoundHandler.h"
#include "services/store/SettingData.h"
#include "user/convert/ParseConvert.h"
#include "user/convert/StringConvert.h"

#include <algorithm>

namespace Tarnwick::UI {

namespace {

using EModuleType = ModuleTable::EModuleType;
using ModuleIDs = std::vector<std::int32_t>;

constexpr std::int32_t KeySlot = 0; // the offer that the keys act on

ModuleHandler& Handler()
{
    return GameLogicHandler::Logic().ModuleHandler();
}

// One unselectable offer bars the reroll even while rerolls are left. The focus clip, the disabled
// look and the order itself all ask here, so they agree.
bool CanReroll()
{
    const BattleCache& cache = GameLogicHandler::Logic().Cache();
    return cache.GetRerollData().rerollCount > 0 && !cache.GetRequestModuleAssembly().HasUnselectable();
}

// A share of the volume that the player has chosen.
void SetMusicVolume(float share)
{
    // The share multiplies the setting and does not replace it: a share of 0.5 with a setting of
    // 0.8 plays at 0.4, and a share of 1 restores the player's own volume.
    GameLogicHandler::Sound().SetMasterVolume(ESoundType::BGM, GameLogicHandler::SettingData().VolumeBGM * share);
}

// Must run before ShowOwned, which fills icons from the front and leaves the rest as they were.
void Hide(const std::vector<engine::Ref<ModuleSimpleSlotUI>>& icons)
{
    for (const auto& icon : icons)
        icon->SetEmpty();
}

// As many as there are icons; the partners of the offer pulse.
void ShowOwned(const std::vector<engine::Ref<ModuleSimpleSlotUI>>& icons, const std::vector<OwnedModuleInfo>& modules,
               const ModuleIDs& partners)
{
    auto icon = icons.begin();
    for (const OwnedModuleInfo& owned : modules) {
        // A free slot uses up no icon, so the module after it moves forward: with the second of
        // three entries free, the third lands on the second icon. Once the icons run out, the
        // remaining modules are passed over.
        if (owned.userData.freeSlot || icon == icons.end())
            continue;
        const EModuleType type = owned.moduleTable->moduleType;
        // An evolved module shows the evolve mark in place of its level; a passive one shows its
        // level but no combination.
        const bool isEvolve = type == EModuleType::Evolve;
        (*icon)->UpdateViewOwnedModule(owned, {.isShowLv = !isEvolve,
                                               .isShowTooltipLv = !isEvolve,
                                               .isShowEvolve = isEvolve,
                                               .isShowCombination = !isEvolve && type != EModuleType::Passive});
        (*icon++)->PlayAnim(std::ranges::count(partners, owned.userData.moduleId) > 0);
    }
}

// Takes the first ID of each group in evolveCombination: groups {101, 2} and {205} add 101 and
// 205. Empty groups add nothing, and repeated IDs are kept.
void AddFirstPartners(const std::vector<OwnedModuleInfo>& modules, ModuleIDs& partners)
{
    for (const OwnedModuleInfo& owned : modules) {
        for (const auto& group : ParseConvert::ParseWithHeader(owned.moduleTable->evolveCombination, {'[', ']'}, ',')) {
            if (!group.empty())
                partners.push_back(group.front());
        }
    }
}

}

ENGINE_DESCRIBE(ModuleRequestUI, "Tarnwick.UI.ModuleRequestUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_fadeDelay, m_fadeDuration, m_canvasGroup, m_animator, m_keys, m_activeSlots, m_passiveSlots,
                   m_coreList, m_requestSlots);
    ENGINE_MEMBERS(m_btnReroll, m_textReroll, m_goRerollDisabled, m_textRerollDisabled, m_animReroll, m_goBlock,
                   m_goSelectCount, m_textSelectCount);
}

void ModuleRequestUI::Bind()
{
    const auto tooltip = std::bind_front(&ModuleRequestUI::ShowTooltip, this);
    const auto lock = [](std::int32_t slot) { Handler().OrderCommand_ChangeLockRequestModule(slot); };
    for (const auto& icon : m_activeSlots)
        icon->Init(EModuleType::Active, tooltip);
    for (const auto& icon : m_passiveSlots)
        icon->Init(EModuleType::Passive, tooltip);
    m_coreList->InitList(EModuleType::Passive, {}, tooltip);
    // The position in m_requestSlots becomes the index that a slot reports, and so the slot number
    // in every order to the handler.
    for (std::int32_t index = 0; const auto& slot : m_requestSlots)
        slot->Init(index++, std::bind_front(&ModuleRequestUI::Pick, this), lock, tooltip);

    On(m_btnReroll->Clicked(), &ModuleRequestUI::Reroll);
    BindKey("Select", [this] { Pick(KeySlot); });
    BindKey("Lock", std::bind_front(lock, KeySlot));
    BindKey("Reroll", [this] { Reroll(); });
}

// Keys pass the overlay that blocks touches after a pick.
void ModuleRequestUI::BindKey(const std::string& action, std::function<void()> order)
{
    // Started is one phase of a press, so holding or releasing the key gives no second order.
    // m_canSelect is read at the press, not when the key is bound.
    On(m_keys->Action(action), [this, order](const engine::ActionContext& context) {
        if (context.phase == engine::EActionPhase::Started && m_canSelect)
            order();
    });
}

void ModuleRequestUI::InitOpenState()
{
    InstallActions();
    // A fade left from the last opening would go on lowering the alpha set below, and its end
    // would turn input off again.
    m_fade.Kill();
    m_canvasGroup->SetAlpha(1);
    TakeInput(true);
    m_canSelect = true;
    m_goBlock->SetActive(false);

    PlayOpening();
    Refresh(false);
    ShowRerolls();
    const SelectCountInfo& series = m_model->SelectCountInfo;
    // The counter has a use only in a series. With a maxCount of 3 and a remainCount of 2 it reads
    // "1/3".
    m_goSelectCount->SetActive(series.maxCount != 1);
    m_textSelectCount->SetText(engine::Format("{0}/{1}", series.maxCount - series.remainCount, series.maxCount));
    GameLogicHandler::Logic().isOpendPopup = true;
    SetMusicVolume(GameLogicHandler::Logic().InGameConstants().soundInfo.VolumeWhenOpnedModuleUI);
}

// Counterpart of InitOpenState. The fade is stopped first, since its completion would still act on
// this view.
void ModuleRequestUI::ReleaseModel()
{
    m_fade.Kill();
    GameLogicManager& logic = GameLogicHandler::Logic();
    logic.isOpendPopup = false;
    SetMusicVolume(1);
    logic.LogicDesc().inGameManager->CloseTooltipPopup();
    // There may be no player left when the screen closes, hence the test.
    if (const PlayerActor* player = logic.FindPlayer())
        player->PlayerAI().ReleaseAIState(EAIState::ImmediatelyLevelUp);
}

// The handler's refusals are not shown.
void ModuleRequestUI::InstallActions()
{
    // These functions capture the view, so the model must not call them once it is gone. A new
    // list redraws the owned modules too, because their pulses depend on what is offered.
    m_model->Call_ResetList = [this] { Refresh(true); };
    m_model->Call_SuccessGrowth = [this](std::int32_t) { m_goBlock->SetActive(true); };
    m_model->Call_ChangeLock = [this](std::int32_t slot, bool useAnim) {
        // A slot number outside the list makes at() throw.
        m_requestSlots.at(slot)->SetLockState(useAnim);
    };
}

void ModuleRequestUI::PlayOpening() const
{
    // The opening clips belong to the start of a series; the slots are opened every time, with or
    // without them.
    if (m_model->ShowStartProduction) {
        m_animator->Play(m_model->IsTutorial ? "UI_ANIM_ModuleRequestUI_Slow" : "UI_ANIM_ModuleRequestUI");
        if (CanReroll())
            m_animReroll->Play("UI_ANIM_ModuleRequest_Reroll_Focus");
    }
    for (const auto& slot : m_requestSlots)
        slot->Open();
}

void ModuleRequestUI::Refresh(bool isReroll) const
{
    ShowOwnedActives();
    ShowOwnedPassives();
    ShowOwnedCores();
    ShowOffers(isReroll);
}

// Pulses the owned actives that could evolve with something on offer. Each offer that is not
// itself an evolution adds the IDs of the rows found for it; an offer without a table row adds
// none.
void ModuleRequestUI::ShowOwnedActives() const
{
    Hide(m_activeSlots);
    ModuleIDs partners;
    for (const RequestModuleInfo& offer : m_model->RequestModuleListInfo.RequestModuleInfos) {
        IUtilFunction::Rows<ModuleTable> rows;
        if (offer.moduleTable != nullptr && !offer.IsEvolve())
            GameLogicHandler::Resource().TryFindModuleEvolveCombination(offer.moduleTable->ID, rows);
        for (const ModuleTable* row : rows)
            partners.push_back(row->ID);
    }
    ShowOwned(m_activeSlots, m_model->OwnedModuleListData.Actives, partners);
}

// The reverse of ShowOwnedActives: each active on offer adds the one module that its evolve
// condition names, and the owned passives among these pulse.
void ModuleRequestUI::ShowOwnedPassives() const
{
    Hide(m_passiveSlots);
    ModuleIDs partners;
    for (const RequestModuleInfo& offer : m_model->RequestModuleListInfo.RequestModuleInfos) {
        if (!offer.IsActive())
            continue;
        const ModuleTable* needed = nullptr;
        if (!GameLogicHandler::Resource().TryFindModuleEvolveCondition(offer.moduleTable->ID, needed)) {
            engine::Log::Warning(engine::Format("{0}가 유효하지 않습니다.", offer.moduleTable->ID));
            return;
        }
        partners.push_back(needed->ID);
    }
    ShowOwned(m_passiveSlots, m_model->OwnedModuleListData.Passives, partners);
}

void ModuleRequestUI::ShowOwnedCores() const
{
    m_coreList->UpdateModel(m_model->OwnedModuleListData.Cores);
    // With no cores there is no entry to scroll to.
    if (!m_model->OwnedModuleListData.Cores.empty())
        m_coreList->View().ScrollTo(0);
}

// What a reroll has brought draws the eye.
void ModuleRequestUI::ShowOffers(bool isReroll) const
{
    const std::vector<RequestModuleInfo>& offers = m_model->RequestModuleListInfo.RequestModuleInfos;
    ModuleIDs offered;
    for (const RequestModuleInfo& offer : offers)
        offered.push_back(offer.userData->moduleId);
    ContinueGameService& record = GameLogicHandler::ContinueGameService();
    // The IDs are recorded at every refresh, so the list that a reroll brings replaces the one
    // from the opening.
    record.SetLastRequestModule(std::move(offered));
    record.TryCommitSaveData(ContinueGameService::ESaveTiming::RequestModule);

    ModuleIDs partners;
    AddFirstPartners(m_model->OwnedModuleListData.Actives, partners);
    AddFirstPartners(m_model->OwnedModuleListData.Passives, partners);
    // The shorter list sets the limit, so a slot without an offer is not touched. A locked offer
    // does not punch after a reroll, and at an opening none does.
    for (std::size_t index = 0; index < std::min(offers.size(), m_requestSlots.size()); ++index)
        m_requestSlots[index]->UpdateInfo(offers[index], partners, isReroll && !offers[index].userData->isLock);
}

void ModuleRequestUI::ShowRerolls() const
{
    const BattleCache::RerollData rerolls = GameLogicHandler::Logic().Cache().GetRerollData();
    const std::string count = std::to_string(rerolls.rerollCount) +
                              StringConvert::BuildBuffText(std::min(rerolls.rerollBuffCount, rerolls.rerollCount));
    m_goRerollDisabled->SetActive(!CanReroll());
    m_textReroll->SetText(count);
    m_textRerollDisabled->SetText("( " + count + " )");
}

// With no rerolls left the player gets a toast. With rerolls left but an unselectable offer in the
// list, the tap does nothing.
void ModuleRequestUI::Reroll()
{
    GameLogicManager& logic = GameLogicHandler::Logic();
    if (logic.Cache().GetRerollData().rerollCount == 0) {
        logic.LogicDesc().inGameManager->PopupToast(Translated("[UI_LEVELUP_REROLL_POPUP_SCARCITY_TEXT]"));
    } else if (CanReroll()) {
        // The pool settings of the current offer go back with the order.
        Handler().OrderCommand_ResetRequestModuleList(m_model->DefaultPick, m_model->RandomModuleID);
        ShowRerolls();
    }
}

// Orders the pick, then reads from m_canSelect whether it was taken. This works because OnPicked,
// if it comes at all, has run by the time the order returns.
void ModuleRequestUI::Pick(std::int32_t slot)
{
    if (!m_canSelect)
        return;
    // The handler calls back before its first wait, or never.
    const float wait = m_model->UseFadeOut ? m_fadeDelay + m_fadeDuration : 0;
    // The wait covers the whole fade: a delay of 0.5 and a duration of 0.3 give 0.8 seconds.
    // Without a fade it is 0.
    Handler().OrderCommand_TryUpRequestModule(slot, wait, [this] { OnPicked(); }).Forget();
    for (std::int32_t index = 0; const auto& offer : m_requestSlots) {
        // Still true means that the pick was refused. A slot reports one tap per fill, so its flag
        // must be cleared before it can be tapped again.
        if (m_canSelect)
            offer->InitClickFlag();
        else if (m_model->UseFadeOut && index != slot)
            offer->PlayDimedAnim();
        ++index;
    }
}

void ModuleRequestUI::OnPicked()
{
    m_canSelect = false;
    if (!m_model->UseFadeOut) {
        TakeInput(false);
        return;
    }
    // Input stays on until the fade has ended; meanwhile m_canSelect turns away further picks.
    m_fade = engine::Tweens::Fade(*m_canvasGroup, 0, m_fadeDuration)
                 .Delay(m_fadeDelay)
                 .OnComplete([this] { TakeInput(false); })
                 .Start();
}

// Both switches change together, so the group never takes touches without being interactable, or
// the reverse.
void ModuleRequestUI::TakeInput(bool takes) const
{
    m_canvasGroup->SetTakesTouches(takes);
    m_canvasGroup->SetInteractable(takes);
}

void ModuleRequestUI::ShowTooltip(const ModuleSlotClick& click) const
{
    // Supplies have no tooltip.
    if (click.module.moduleType == EModuleType::Supply)
        return;
    GameLogicHandler::Logic().OnOpenTooltipPopup(click.TooltipOrder(SortingOrderOf(Object())));
}

}
