#pragma once

#include "engine/ui/Label.h"
#include "features/gacha/probability/ProbabilitySlotUI.h"

namespace Tarnwick::UI {

struct BoxRateCellModel
{
    std::int32_t selfWeight = 0;
    std::shared_ptr<ItemInfo> targetItem; // null in the line that names a grade
    std::int32_t grade = 0;
    std::int32_t gradeWeight = 0;
};

struct BoxRateCategoryModel
{
    void Insert(std::int32_t selfWeight, std::shared_ptr<ItemInfo> item);

    std::int32_t CategoryWeight = 0;
    std::int32_t Grade = 0; // of its items
    std::vector<BoxRateCellModel> items;
};

// A line of the plainer list: a grade with its chance, or an item with its own.
class BoxRateCellUI : public engine::Component
{
public:
    void Set(std::int32_t totalWeight, const BoxRateCellModel& cell) const;

private:
    ENGINE_DESCRIBES_PRIVATE(BoxRateCellUI);

    std::vector<engine::Color> m_colorGrades; // of the texts, by grade from 1
    engine::Ref<engine::SceneObject> m_rectViews;
    engine::Ref<engine::Label> m_textName;
    engine::Ref<engine::Label> m_textRate;
    engine::Ref<BoxRateCategoryUI> m_category;
};
ENGINE_RECORD(BoxRateCellUI);

class BoxProbabilityList : public SlotList<BoxRateCellModel, BoxRateCellUI>
{
public:
    void UpdateModel(std::int32_t totalWeight, const std::vector<BoxRateCategoryModel>& categories);

private:
    void Show(BoxRateCellUI& line, const BoxRateCellModel& cell, std::int32_t) override
    {
        line.Set(m_totalWeight, cell);
    }

    std::int32_t m_totalWeight = 0;
};
ENGINE_RECORD(BoxProbabilityList);

}
