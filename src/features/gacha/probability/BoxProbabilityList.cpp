/*
 * Turns the categories of a box into one flat run of lines, a heading for each grade followed by
 * its items, and draws a line as one or the other. A caller fills the categories through Insert
 * and passes them with the total weight to UpdateModel; the list then hands each line to the cell,
 * which works out the chance against that total.
 */
#include "features/gacha/probability/BoxProbabilityList.h"

#include "resources/items/ItemInfo.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(BoxRateCellUI, "Tarnwick.UI.BoxRateCellUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_colorGrades, m_rectViews, m_textName, m_textRate, m_category);
}

ENGINE_DESCRIBE(BoxProbabilityList, "Tarnwick.UI.BoxProbabilityList")
{
    record.Base<ListAdapter>();
}

void BoxRateCategoryModel::Insert(std::int32_t selfWeight, std::shared_ptr<ItemInfo> item)
{
    CategoryWeight += selfWeight;
    // A later item overwrites the grade, so a category must get items of one grade only. The grade
    // is read before the item is moved away below, and the item must not be null.
    Grade = item->Grade();
    items.push_back({.selfWeight = selfWeight, .targetItem = std::move(item)});
}

void BoxRateCellUI::Set(std::int32_t totalWeight, const BoxRateCellModel& cell) const
{
    SetShown(m_rectViews, cell.targetItem != nullptr);
    if (cell.targetItem == nullptr)
        return m_category->Set(cell.grade, cell.gradeWeight, totalWeight);
    m_category->SetOff();
    // Grades count from 1: grade 1 takes colour 0. Grade 0 wraps round to a huge index, fails the
    // range check and turns grey like a grade past the end.
    const auto index = static_cast<std::size_t>(cell.targetItem->Grade()) - 1;
    constexpr float Half = 0.5f;
    const engine::Color color =
        index < m_colorGrades.size() ? m_colorGrades[index] : engine::Color{Half, Half, Half, 1};
    m_textName->SetText(Translated(cell.targetItem->NameKeyword()));
    m_textRate->SetText(StringConvert::BuildRateByWeight(cell.selfWeight, totalWeight));
    m_textName->SetColor(color);
    m_textRate->SetColor(color);
}

void BoxProbabilityList::UpdateModel(std::int32_t totalWeight, const std::vector<BoxRateCategoryModel>& categories)
{
    // Show reads this for its lines, so it is set before they are handed over.
    m_totalWeight = totalWeight;
    std::vector<BoxRateCellModel> lines;
    for (const BoxRateCategoryModel& category : categories) {
        // The item stays null here, which is how the cell knows a heading.
        lines.push_back({.grade = category.Grade, .gradeWeight = category.CategoryWeight});
        lines.insert(lines.end(), category.items.begin(), category.items.end());
    }
    SlotList::UpdateModel(std::move(lines));
}

}
