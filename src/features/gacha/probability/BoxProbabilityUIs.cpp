/*
 * Fills two screens that list chances, both of which bind their buttons in Bind and load their
 * content in InitOpenState. The first takes whatever source its model carries and lets TitleOf and
 * SectionsOf turn it into a title and sections. The second finds its box in the design tables
 * itself, sorts the items into grades and gives them to the plainer list.
 */
#include "engine/scene/ComponentRegister.h"
#include "features/gacha/probability/BoxProbabilityList.h"
#include "features/gacha/probability/ProbabilityModels.h"
#include "features/gacha/probability/ProbabilitySlotUI.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "gamedesign/tables/RewardTable.h"
#include "gamedesign/tables/ShopRandomBoxTable.h"
#include "lobby/core/ScreenView.h"
#include "resources/items/ItemInfo.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

// All that a box, a package, a draw or a roulette can give, with its chances.
class BoxProbabilityNewUI : public ScreenView<BoxProbabilityNewUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(BoxProbabilityNewUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &BoxProbabilityNewUIModel::TryClose);
        On(m_btnDimmed->Clicked(), &BoxProbabilityNewUIModel::TryClose);
        m_probabilitySlotUIList->InitList(ItemClicksOf(*this, m_model));
    }

    void InitOpenState() override
    {
        // Without a source the title and the list are both emptied, so nothing of an earlier
        // opening remains.
        const std::string title = m_model->Param != nullptr ? TitleOf(*m_model->Param) : "";
        // The title is a keyword; an empty one is shown as it is and not looked up.
        m_textName->SetText(title.empty() ? title : Translated(title));
        m_probabilitySlotUIList->UpdateModel(m_model->Param != nullptr ? SectionsOf(*m_model->Param)
                                                                       : std::vector<ProbabilitySlotDesc>());
        // An empty list has no first line to scroll to.
        if (m_probabilitySlotUIList->Count() > 0)
            m_probabilitySlotUIList->View().ScrollTo(0);
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<ProbabilitySlotUIList> m_probabilitySlotUIList;
    engine::Ref<engine::Label> m_textName;
};
ENGINE_RECORD(BoxProbabilityNewUI);

ENGINE_DESCRIBE(BoxProbabilityNewUI, "Tarnwick.UI.BoxProbabilityNewUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_probabilitySlotUIList, m_textName);
}

// The items of a box's first reward by grade, without the player's wishes.
class BoxProbabilityUI : public ScreenView<BoxProbabilityUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(BoxProbabilityUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &BoxProbabilityUIModel::TryClose);
        On(m_btnClosePanel->Clicked(), &BoxProbabilityUIModel::TryClose);
    }

    void InitOpenState() override
    {
        // Cleared first, because a failed lookup below returns early and would otherwise leave the
        // former box on the screen.
        m_textName->SetText("");
        m_scrollView->UpdateModel(0, {});
        const ShopRandomBoxTable* box = nullptr;
        IUtilFunction::RowList<RewardTable> rewards;
        IUtilFunction::RowList<RewardGroupTable> rows;
        // The order matters: each lookup needs the row that the one before it found, and the first
        // failure stops the chain before an unset row is read.
        if (!Design().TryFindShopBox(m_model->boxId, box) || !Design().TryFindRewardTable(box->rewardID, rewards) ||
            !Design().TryFindRewardGroupTable(rewards.front()->rewardGroupID, rows))
            return;
        m_textName->SetText(Translated(box->name));
        constexpr std::int32_t BestGrade = 6;
        // One category for each grade, grade 1 in place 0 and grade 6 in place 5, so the list runs
        // from the lowest grade up.
        std::vector<BoxRateCategoryModel> categories(BestGrade);
        std::int32_t total = 0;
        for (const RewardGroupTable* row : rows) {
            // Counted before the item is built, so a row that gives no line still weighs in the
            // total. With weights 70, 20 and 10, where the last has no item, the lines show 70 and
            // 20 of 100.
            total += row->weight;
            std::shared_ptr<ItemInfo> item;
            if (Design().TryBuildItemInfo(*row, item) && item->Grade() >= 1 && item->Grade() <= BestGrade)
                categories[static_cast<std::size_t>(item->Grade()) - 1].Insert(row->weight, std::move(item));
        }
        // A category without items would still get a heading, with grade 0 and weight 0.
        std::erase_if(categories, [](const BoxRateCategoryModel& category) { return category.items.empty(); });
        m_scrollView->UpdateModel(total, categories);
        m_scrollView->View().ScrollTo(0);
    }

    engine::Ref<OxButton> m_btnClosePanel;
    engine::Ref<OxButton> m_btnClose;
    engine::Ref<engine::Label> m_textName;
    engine::Ref<BoxProbabilityList> m_scrollView;
};
ENGINE_RECORD(BoxProbabilityUI);

ENGINE_DESCRIBE(BoxProbabilityUI, "Tarnwick.UI.BoxProbabilityUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClosePanel, m_btnClose, m_textName, m_scrollView);
}

}
