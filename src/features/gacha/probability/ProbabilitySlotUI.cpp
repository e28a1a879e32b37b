#include "features/gacha/probability/ProbabilitySlotUI.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "resources/items/ItemInfo.h"
#include "screens/core/lists/GridUtil.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ProbabilityItemSlotUI, "Tarnwick.UI.ProbabilityItemSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_itemSlotUI, m_textProbability, m_goPickUp, m_imgHolderProbability, m_goBonusBg, m_goProbability);
}

ENGINE_DESCRIBE(BoxRateCategoryUI, "Tarnwick.UI.BoxRateCategoryUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_slotColors, m_nameColors, m_goHeader, m_imgSlotBg, m_imgNameBg, m_textName, m_textRate);
}

ENGINE_DESCRIBE(ProbabilitySlotUI, "Tarnwick.UI.ProbabilitySlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_header, m_textDesc, m_textProbabilityDesc, m_content, m_boxRateCategory, m_slotTemplate,
                   m_slotRoot, m_ratedSize, m_plainSize, m_textTotalProbability);
}

ENGINE_DESCRIBE(ProbabilitySlotUIList, "Tarnwick.UI.ProbabilitySlotUIList")
{
    record.Base<ListAdapter>();
    ENGINE_MEMBERS(m_headerSize, m_baseSize, m_gradeSize, m_slotSize, m_rateSize, m_newlineCount);
}

void ProbabilityItemSlotUI::UpdateViews(const ItemInfo& item, float percent, bool isWished)
{
    m_itemSlotUI->SetActiveRouletteSlot(false); // what a former item has left
    m_itemSlotUI->UpdateView(item);
    m_textProbability->SetText(engine::Format("{0:F3}%", percent));
    SetShown(m_goPickUp, isWished);
    m_imgHolderProbability->SetMode(isWished ? EUIDisplayState::Disable : EUIDisplayState::Normal);
    const auto* part = dynamic_cast<const ItemEtcInfo*>(&item);
    SetShown(m_goBonusBg, part != nullptr && part->EtcTable->subType == EEtcSubType::NormalRouletteBonus);
}

void ProbabilityItemSlotUI::SetActiveTextProbability(bool isShown) const
{
    SetShown(m_goProbability, isShown);
}

void BoxRateCategoryUI::Set(std::int32_t grade, std::int32_t groupWeight, std::int32_t totalWeight) const
{
    const auto colorOf = [grade](const std::vector<engine::Color>& colors, engine::Color other) {
        const auto index = static_cast<std::size_t>(grade);
        return index < colors.size() ? colors[index] : other;
    };
    constexpr float Half = 0.5f;
    SetShown(m_goHeader, true);
    m_textName->SetText(Translated(StringConvert::GetGradeKeyword(grade, false)));
    m_textRate->SetText(StringConvert::BuildRateByWeight(groupWeight, totalWeight));
    m_imgSlotBg->SetColor(colorOf(m_slotColors, engine::Color::White()));
    m_imgNameBg->SetColor(colorOf(m_nameColors, {Half, Half, Half, 1}));
}

void BoxRateCategoryUI::SetOff() const
{
    SetShown(m_goHeader, false);
}

void ProbabilitySlotUI::UpdateViewsHeader(const ProbabilitySlotDesc& section) const
{
    SetShown(m_header, true);
    SetShown(m_content, false);
    m_textDesc->SetText(Translated(section.Desc));
    m_textProbabilityDesc->SetText(section.ProbabilityDesc.empty() ? "" : Translated(section.ProbabilityDesc));
}

void ProbabilitySlotUI::UpdateViewsContents(const ProbabilitySlotDesc& section)
{
    SetShown(m_header, false);
    SetShown(m_content, true);
    m_slotRoot->SetCellSize(section.hasItemRates ? m_ratedSize : m_plainSize);
    std::size_t shown = 0;
    float sum = 0;
    for (const ItemChance& chance : section.Chances) {
        std::shared_ptr<ItemInfo> item;
        if (!Design().TryBuildItemInfo(*chance.row, item)) {
            engine::Log::Error(engine::Format("{0}으로 {1}를 빌드 할 수 없습니다.", chance.row->value_1, "ItemInfo"));
            break;
        }
        const float percent = static_cast<float>(chance.weight) / static_cast<float>(section.TotalWeight) * 100;
        sum += percent;
        ProbabilityItemSlotUI& slot = SlotAt(shown++);
        slot.Object().SetActive(true);
        slot.UpdateViews(*item, percent, chance.isWished);
        slot.SetActiveTextProbability(section.hasItemRates);
    }
    for (std::size_t i = shown; i < m_slotList.size(); ++i)
        SetShown(m_slotList[i], false);
    m_textTotalProbability->SetText(engine::Format("{0:F3}%", sum));
    SetShown(m_textTotalProbability, section.hasItemRates);
    if (section.hasGradeLine)
        m_boxRateCategory->Set(section.Grade, section.GradeWeight, section.TotalWeight);
    else
        m_boxRateCategory->SetOff();
}

ProbabilityItemSlotUI& ProbabilitySlotUI::SlotAt(std::size_t index)
{
    if (index == m_slotList.size()) {
        auto* slot = m_slotTemplate.Get()->Instantiate(&m_slotRoot->Object()).GetComponent<ProbabilityItemSlotUI>();
        slot->SetMethod([this](const CellClickData& click) { CallIfSet(ClickMethod, click); });
        m_slotList.emplace_back(slot);
    }
    return *m_slotList[index];
}

void ProbabilitySlotUIList::Show(ProbabilitySlotUI& view, const ProbabilitySlotDesc& section, std::int32_t index)
{
    index == 0 ? view.UpdateViewsHeader(section) : view.UpdateViewsContents(section);
}

float ProbabilitySlotUIList::SizeOf(std::int32_t line) const
{
    if (line == 0)
        return m_headerSize;
    const ProbabilitySlotDesc& section = At(line);
    const auto items = static_cast<std::int32_t>(section.Chances.size());
    const auto lines = static_cast<float>(GridUtil::LineCount(items, m_newlineCount));
    return m_baseSize + (section.hasGradeLine ? m_gradeSize : 0) + m_slotSize * lines -
           (section.hasItemRates ? 0 : m_rateSize * (lines + 1));
}

}
