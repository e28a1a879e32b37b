/*
 * Shows, day by day, what the headline quest pays. On opening, the view hands the model's list of
 * pairs to the scroll list, whose slots look up the quest and its reward in the design tables and
 * fill their item widgets. Clicks on items go back through the model, and both buttons ask the
 * model to close.
 */
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "features/events/quests/DailyQuestDetailSlotUI.h"
#include "features/events/quests/DailyQuestDetailUIModel.h"
#include "gamedesign/tables/QuestTable.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemClicks.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

void DailyQuestDetailSlotUI::InitSlot(const ItemSlotUI::ClickMethod& clickItem)
{
    for (const auto& slot : m_itemSlotUIList)
        slot->SetMethod(clickItem);
}

void DailyQuestDetailSlotUI::SetOn(std::pair<std::int32_t, std::int32_t> headline)
{
    const auto& [day, questID] = headline;
    Object().SetActive(true);
    m_textDay->SetText(
        StringConvert::SafeStringFormat(Translated("[UI_EVENT_NEWBIEQUEST_REWARD_POPUP_DAY_TEXT]"), day));

    const QuestTable* quest = nullptr;
    // Stays empty when the quest is not found, so the loop below then switches off the item
    // widgets and only the day text remains.
    IUtilFunction::ItemInfoList rewards;
    if (!Design().TryFindQuestTable(questID, 1, quest))
        engine::Log::Error("퀘스트 정보가 존재하지 않습니다.");
    else if (!Design().TryBuildRewardItemInfoList(quest->rewardID, rewards))
        engine::Log::Error("보상 정보가 존재하지 않습니다.");
    // Widgets and rewards are paired by position. With 4 widgets and 2 rewards, places 0 and 1 are
    // filled and 2 and 3 go off, so nothing of an earlier entry lingers; with 6 rewards the last 2
    // are not shown.
    for (std::size_t place = 0; place < m_itemSlotUIList.size(); ++place) {
        if (place < rewards.size())
            m_itemSlotUIList[place]->UpdateView(*rewards[place]);
        else
            m_itemSlotUIList[place]->SetOff();
    }
}

class DailyQuestDetailUI : public ScreenView<DailyQuestDetailUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(DailyQuestDetailUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &DailyQuestDetailUIModel::TryClose);
        On(m_btnDimmed->Clicked(), &DailyQuestDetailUIModel::TryClose);
        m_scrollView->InitList(ItemClicksOf(*this, m_model));
    }

    void InitOpenState() override
    {
        m_scrollView->UpdateModel(m_model->paramList);
        m_scrollView->View().ScrollTo(0);
    }

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClose;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnDimmed;
    engine::Ref<DailyQuestDetailSlotUIList> m_scrollView;
};
ENGINE_RECORD(DailyQuestDetailUI);

ENGINE_DESCRIBE(DailyQuestDetailSlotUI, "Tarnwick.UI.DailyQuestDetailSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_textDay, m_itemSlotUIList);
}

ENGINE_DESCRIBE(DailyQuestDetailSlotUIList, "Tarnwick.UI.DailyQuestDetailSlotUIList")
{
    record.Base<ListAdapter>();
}

ENGINE_DESCRIBE(DailyQuestDetailUI, "Tarnwick.UI.DailyQuestDetailUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_scrollView);
}

}
