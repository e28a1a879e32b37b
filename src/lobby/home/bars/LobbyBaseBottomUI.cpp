#include "lobby/home/bars/LobbyBaseBottomUI.h"

#include "screens/core/GuideCell.h"
#include "user/rules/ClockWait.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(LobbyBaseBottomUI, "Tarnwick.UI.LobbyBaseBottomUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_slot1, m_slot2, m_slot3, m_slot4, m_slot5);
}

namespace {

constexpr EContentsType GuidedContents[] = {EContentsType::Equip, EContentsType::Shop, EContentsType::Core,
                                            EContentsType::Guild};

constexpr std::pair<EContentsType, LobbySubUI> TabsOfContents[] = {
    {EContentsType::Shop, LobbySubUI::Shop},          {EContentsType::Equip, LobbySubUI::Inven},
    {EContentsType::EquipEnhance, LobbySubUI::Inven}, {EContentsType::EquipMerge, LobbySubUI::Inven},
    {EContentsType::Character, LobbySubUI::Inven},    {EContentsType::Core, LobbySubUI::Core},
    {EContentsType::Guild, LobbySubUI::Guild}};

constexpr std::pair<ERedDotCase, LobbySubUI> TabsOfRedDots[] = {{ERedDotCase::BottomShop, LobbySubUI::Shop},
                                                                {ERedDotCase::BottomEquip, LobbySubUI::Inven},
                                                                {ERedDotCase::BottomCore, LobbySubUI::Core},
                                                                {ERedDotCase::BottomGuild, LobbySubUI::Guild}};

}

std::array<LobbyBottomSlot*, 5> LobbyBaseBottomUI::Slots() const
{
    return {m_slot1.Get(), m_slot2.Get(), m_slot3.Get(), m_slot4.Get(), m_slot5.Get()};
}

LobbyBottomSlot* LobbyBaseBottomUI::GetSlot(LobbySubUI subUI) const
{
    const auto slots = Slots();
    const auto found = std::ranges::find(slots, subUI, &LobbyBottomSlot::UIType);
    return found != slots.end() ? *found : nullptr;
}

CellContentsData LobbyBaseBottomUI::GetCellContentsData(EContentsType contents) const
{
    const auto* tab = std::ranges::find(TabsOfContents, contents, &std::pair<EContentsType, LobbySubUI>::first);
    const LobbyBottomSlot* slot = tab != std::end(TabsOfContents) ? GetSlot(tab->second) : nullptr;
    return slot != nullptr ? slot->GuideCell() : CellContentsData();
}

void LobbyBaseBottomUI::Bind()
{
    for (LobbyBottomSlot* slot : Slots())
        slot->Init([this](LobbySubUI subUI) { OnButton(subUI); });
}

void LobbyBaseBottomUI::InitOpenState()
{
    m_model->ForceUpdateFocus = [this] {
        SetFocus(m_model->FocusSub);
        RefreshGuildPointer();
    };
    m_model->ForceUpdateRedDot = [this] {
        RegisterRedDots();
        RefreshGuildPointer();
    };
    for (LobbyBottomSlot* slot : Slots())
        slot->SwitchExperienceGuide(false);
    SetFocus(m_model->FocusSub);
    RefreshGuildPointer();
    for (const EContentsType contents : GuidedContents)
        m_model->RegisterContentsCellGuide(contents, GetCellContentsData(contents));
    RegisterRedDots();
    StartRoutine([this] { return CallAtResets([this] { RegisterRedDots(); }, OpeningToken()); });
}

void LobbyBaseBottomUI::ReleaseModel()
{
    for (const EContentsType contents : GuidedContents)
        m_model->UnRegisterContentsCellGuide(contents);
    for (const auto& [redDotCase, tab] : TabsOfRedDots)
        m_model->UnRegisterRedDotCell(redDotCase);
    m_model->UnRegisterContentsCellGuide(EContentsType::TryOpenGuild);
}

// The sub-screen that opens gives the bar a new model.
void LobbyBaseBottomUI::OnButton(LobbySubUI subUI)
{
    if (const std::shared_ptr<LobbyBaseBottomUIModel> model = m_model)
        model->TryEnterSubUI(subUI);
}

void LobbyBaseBottomUI::SetFocus(LobbySubUI subUI)
{
    for (LobbyBottomSlot* slot : Slots())
        slot->SetFocus(subUI, m_model->CanEnter(slot->UIType()));
}

// Registering has the controller judge the case anew.
void LobbyBaseBottomUI::RegisterRedDots()
{
    for (const auto& [redDotCase, tab] : TabsOfRedDots) {
        const LobbyBottomSlot* slot = GetSlot(tab);
        m_model->RegisterRedDotCell(redDotCase, slot != nullptr ? slot->RedDotCell() : CellRedDotData());
    }
}

void LobbyBaseBottomUI::RefreshGuildPointer()
{
    constexpr EContentsType Step = EContentsType::TryOpenGuild;
    if (!m_model->CheckContentsUnlock(EContentsType::Guild))
        return;
    if (m_model->FocusSub != LobbySubUI::Stage || m_model->GetGuildGuideCompleted() >= static_cast<std::int32_t>(Step))
        m_model->UnRegisterContentsCellGuide(Step);
    else
        m_model->RegisterContentsCellGuide(Step, PointerCellAt(m_slot5->Object()));
}

}
