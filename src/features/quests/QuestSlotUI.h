#pragma once

#include "engine/ui/Slider.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/controls/TextHolder.h"
#include "screens/core/lists/QuestOrder.h"
#include "screens/core/lists/SlotList.h"
#include "screens/widgets/items/ItemSlotUI.h"
#include "user/records/UserQuests.h"

#include <functional>
#include <vector>

namespace Tarnwick::UI {

// One quest: what it asks, how far the player has got, and what it pays. Its button claims that, or leads to where the
// quest is done.
class QuestSlotUI : public engine::Component
{
public:
    struct RewardButton
    {
        engine::Ref<CorvexSDK::Legacy::UI::OxButton> btn;
        engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> imgBg;
        engine::Ref<engine::SceneObject> goCheck;
        engine::Ref<CorvexSDK::Legacy::UI::TextHolder> text;
    };

    std::function<void(const UserEachQuestData&)> OnClick; // of the button; may be empty

    void SetMethod(const ItemSlotUI::ClickMethod& clickItem);
    void UpdateView(const UserEachQuestData& quest);
    void SetOff() { Object().SetActive(false); }
    // For quests that cannot be done now. They last until another quest is shown.
    void AddUpdateLocking(bool isLocked);
    void AddUpdateDimmed(bool isDimmed);

private:
    ENGINE_DESCRIBES_PRIVATE(QuestSlotUI);

    void OnCreated() override;
    void ShowProgress(const QuestTable& row) const;
    void ShowButton(const QuestTable& row) const;

    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_view; // shines while the reward can be claimed
    engine::Ref<engine::Label> m_textDesc;
    engine::Ref<engine::Label> m_textProgress;
    engine::Ref<engine::Slider> m_sliderProgress;
    std::vector<engine::Ref<ItemSlotUI>> m_rewardSlotUI;
    RewardButton m_rewardButton;
    engine::Ref<engine::SceneObject> m_imgDimmed;
    bool m_useShortCut = true; // else the button is there only to claim

    UserEachQuestData m_data;
    engine::Subscription m_clicked;
};
ENGINE_RECORD(QuestSlotUI);
ENGINE_RECORD(QuestSlotUI::RewardButton);

// The quests of one kind. Those that can be claimed come first.
class QuestSlotUIList : public SlotList<UserEachQuestData, QuestSlotUI>
{
public:
    void InitList(std::function<void(const UserEachQuestData&)> click, ItemSlotUI::ClickMethod clickItem)
    {
        m_onClick = std::move(click);
        m_onClickItem = std::move(clickItem);
    }
    // From the first one on.
    void UpdateModel(std::vector<UserEachQuestData> quests)
    {
        SortQuests(quests);
        SlotList::UpdateModel(std::move(quests));
        View().ScrollTo(0);
    }

private:
    void SetUp(QuestSlotUI& slot) override
    {
        slot.OnClick = Relay(m_onClick);
        slot.SetMethod(Relay(m_onClickItem));
    }
    void Show(QuestSlotUI& slot, const UserEachQuestData& quest, std::int32_t) override { slot.UpdateView(quest); }

    std::function<void(const UserEachQuestData&)> m_onClick;
    ItemSlotUI::ClickMethod m_onClickItem;
};
ENGINE_RECORD(QuestSlotUIList);

}
