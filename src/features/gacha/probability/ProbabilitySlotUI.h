#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/LayoutGroup.h"
#include "features/gacha/probability/ProbabilitySections.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/lists/SlotList.h"
#include "screens/widgets/items/ItemSlotUI.h"

// What the list of chances is made of.
namespace Tarnwick::UI {

// One item with its chance.
class ProbabilityItemSlotUI : public engine::Component
{
public:
    void SetMethod(ItemSlotUI::ClickMethod onClick) { m_itemSlotUI->SetMethod(std::move(onClick)); }
    void UpdateViews(const ItemInfo& item, float percent, bool isWished);
    void SetActiveTextProbability(bool isShown) const;

private:
    ENGINE_DESCRIBES_PRIVATE(ProbabilityItemSlotUI);

    engine::Ref<ItemSlotUI> m_itemSlotUI;
    engine::Ref<engine::Label> m_textProbability;
    engine::Ref<engine::SceneObject> m_goPickUp;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imgHolderProbability;
    engine::Ref<engine::SceneObject> m_goBonusBg; // for the parts of a roulette's jackpot
    engine::Ref<engine::SceneObject> m_goProbability;
};
ENGINE_RECORD(ProbabilityItemSlotUI);

// A grade with the chance of all its items.
class BoxRateCategoryUI : public engine::Component
{
public:
    void Set(std::int32_t grade, std::int32_t groupWeight, std::int32_t totalWeight) const;
    void SetOff() const;

private:
    ENGINE_DESCRIBES_PRIVATE(BoxRateCategoryUI);

    std::vector<engine::Color> m_slotColors; // by grade, from 0
    std::vector<engine::Color> m_nameColors;
    engine::Ref<engine::SceneObject> m_goHeader;
    engine::Ref<engine::Image> m_imgSlotBg;
    engine::Ref<engine::Image> m_imgNameBg;
    engine::Ref<engine::Label> m_textName;
    engine::Ref<engine::Label> m_textRate;
};
ENGINE_RECORD(BoxRateCategoryUI);

// A section: the heading's texts, or a grade with its items.
class ProbabilitySlotUI : public engine::Component
{
public:
    ItemSlotUI::ClickMethod ClickMethod; // may be empty

    void UpdateViewsHeader(const ProbabilitySlotDesc& section) const;
    void UpdateViewsContents(const ProbabilitySlotDesc& section);

private:
    ENGINE_DESCRIBES_PRIVATE(ProbabilitySlotUI);

    ProbabilityItemSlotUI& SlotAt(std::size_t index);

    engine::Ref<engine::SceneObject> m_header;
    engine::Ref<engine::Label> m_textDesc;
    engine::Ref<engine::Label> m_textProbabilityDesc;
    engine::Ref<engine::SceneObject> m_content;
    engine::Ref<BoxRateCategoryUI> m_boxRateCategory;
    engine::AssetField<engine::Template> m_slotTemplate;
    engine::Ref<engine::GridGroup> m_slotRoot;
    engine::Vector2 m_ratedSize; // of an item with its chance
    engine::Vector2 m_plainSize; // of one without
    engine::Ref<engine::Label> m_textTotalProbability;

    std::vector<engine::Ref<ProbabilityItemSlotUI>> m_slotList; // kept for later sections
};
ENGINE_RECORD(ProbabilitySlotUI);

class ProbabilitySlotUIList : public SlotList<ProbabilitySlotDesc, ProbabilitySlotUI>
{
public:
    void InitList(ItemSlotUI::ClickMethod onClick) { m_onClick = std::move(onClick); }

private:
    ENGINE_DESCRIBES_PRIVATE(ProbabilitySlotUIList);

    void SetUp(ProbabilitySlotUI& section) override { section.ClickMethod = Relay(m_onClick); }
    void Show(ProbabilitySlotUI& view, const ProbabilitySlotDesc& section, std::int32_t index) override;
    float SizeOf(std::int32_t line) const override;

    float m_headerSize = 0;
    float m_baseSize = 0;  // of a section without items
    float m_gradeSize = 0; // of the line with its grade
    float m_slotSize = 0;  // of a line of items
    float m_rateSize = 0;  // of the chances below them, and of the sum of these
    std::int32_t m_newlineCount = 1;

    ItemSlotUI::ClickMethod m_onClick;
};
ENGINE_RECORD(ProbabilitySlotUIList);

}
