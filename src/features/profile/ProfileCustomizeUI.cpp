/*
 * Lets the player try on profile decorations and wear them. A tab stands for one place of the
 * profile and remembers the item tried on beside the one worn, while the list shows the items for
 * the tab in front. Touching an item changes that tab's choice and the preview, and may claim the
 * quest that earns it. The change button sends the differing tabs in one request; the result comes
 * back through the model's RefreshUI, which reads the worn items again. The subclasses supply the
 * preview and rely on the order of the tabs.
 */
#include "features/profile/ProfileCustomizeModels.h"
#include "screens/core/UIView.h"
#include "screens/core/controls/TextHolder.h"
#include "screens/core/lists/BaseGridScrollViewList.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/profile/ProfilePortraitIconUI.h"
#include "screens/widgets/profile/ProfileSlotData.h"
#include "screens/widgets/profile/ProfileTitleIconUI.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

#include <algorithm>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;
using CorvexSDK::Legacy::UI::TextHolder;

// One place of the profile, with the decorations that fit there.
struct ProfileTab
{
    // Going back to the worn item undoes the change: with 5 worn, trying 7 is a change and trying
    // 5 again is none.
    bool IsChanged() const { return selected != attached; }

    engine::Ref<OxButton> btn;
    engine::Ref<engine::SceneObject> redDot;
    EProfileItemSlotType slot{};
    std::int32_t selected = 0; // an item's ID; 0: none
    std::int32_t attached = 0; // when it was last looked at
};
ENGINE_RECORD(ProfileTab);

ENGINE_DESCRIBE(ProfileTab, "Tarnwick.UI.ProfileTab")
{
    ENGINE_MEMBERS(btn, redDot, slot);
}

// The player tries decorations on, place by place, and wears all that he has chosen with one press. Touching one whose
// quest is done unlocks it.
class ProfileCustomizeUI : public UIView<ProfileCustomizeModelBase>
{
protected:
    void Bind() override
    {
        On(m_btnClose->Clicked(), &ProfileCustomizeModelBase::TryClose);
        On(m_btnDimmed->Clicked(), &ProfileCustomizeModelBase::TryClose);
        On(m_btnChange->Clicked(), &ProfileCustomizeUI::OnClickChangeItem);
        for (std::size_t tab = 0; tab < m_tabs.size(); ++tab) {
            On(m_tabs[tab].btn->Clicked(), [this, tab] {
                // Pressing the tab in front would only rebuild the list and scroll it back, so it
                // is ignored.
                if (tab != m_nowTab)
                    SetTab(tab, false);
            });
        }
        m_list->SetSelectCallback([this](const BaseScrollListSlotUI::Entry& entry) {
            // The local copy keeps the model alive while the selection is handled, and without a
            // model the touch does nothing. The cast holds because SetScrollViewData fills the
            // list with ProfileSlotData only.
            if (const std::shared_ptr<ProfileCustomizeModelBase> model = m_model)
                OnSelectSlot(static_cast<const ProfileSlotData&>(*entry));
        });
    }

    void InitOpenState() override
    {
        m_model->RefreshUI = [this] { RefreshUI(); };
        // Has to run before SetTab, which looks up the selected item in the list. Both values
        // start equal, so nothing counts as changed on opening.
        for (ProfileTab& tab : m_tabs)
            tab.selected = tab.attached = User().GetEquippedItemProfile(tab.slot);
        SetTab(0, true);
        RefreshReddot();
    }

    // Of the place with that number.
    std::int32_t Selected(std::size_t tab) const { return m_tabs[tab].selected; }
    // A forced title runs from the start.
    virtual void ShowPreview(bool isForced) = 0;

private:
    ENGINE_DESCRIBES_PRIVATE(ProfileCustomizeUI);

    const IUserCacheReader& User() const { return *m_model->UserHandler->User(); }
    bool IsOwned(const ProfileTab& tab) const { return User().CheckItemProfile(tab.selected); }

    void SetTab(std::size_t now, bool isForced)
    {
        // Set first, because the list and the description below find their tab through this
        // number.
        m_nowTab = now;
        for (std::size_t tab = 0; tab < m_tabs.size(); ++tab)
            m_tabs[tab].btn->SetMode(tab == now ? EUIDisplayState::Normal : EUIDisplayState::Disable);
        SetScrollViewData();
        ShowSelection(isForced);
    }

    // What the player owns comes first.
    void SetScrollViewData()
    {
        const ProfileTab& tab = m_tabs[m_nowTab];
        std::vector<const ItemProfileTable*> rows;
        std::ranges::copy_if(ItemProfileTable::FindAll(), std::back_inserter(rows),
                             [&tab](const ItemProfileTable* row) { return row->subType == tab.slot; });
        // False sorts before true, so the negated ownership puts owned items in front, and order
        // decides within each group: an owned item of order 5 stands before a missing one of order
        // 1. Items that tie keep the table's order.
        std::ranges::stable_sort(rows, {}, [this](const ItemProfileTable* row) {
            return std::pair(!User().CheckItemProfile(row->ID), row->order);
        });
        SetShown(m_list, !rows.empty());
        std::vector<BaseScrollListSlotUI::Entry> entries;
        // Turns the chosen item's ID into its place in the sorted list. A choice that is not among
        // the rows leaves this at 0, so the first entry is scrolled to and marked.
        std::int32_t selected = 0;
        for (const ItemProfileTable* row : rows) {
            if (row->ID == tab.selected)
                selected = static_cast<std::int32_t>(entries.size());
            entries.push_back(std::make_shared<ProfileSlotData>(row->ID));
        }
        // The items go in before the scroll and the mark, which are both given as places in this
        // list.
        m_list->SetItems(std::move(entries));
        m_list->MoveScrollTo(selected, true);
        m_list->SetSelectSlotUI(selected, true);
    }

    void ShowSelection(bool isForced)
    {
        ShowPreview(isForced);
        ShowDescription(ItemProfileTable::Find(m_tabs[m_nowTab].selected));
        // All tabs count, not just the one in front: an unchanged one passes even if its item is
        // not owned, a changed one only if it is. With no change at all the button stays Normal,
        // and OnClickChangeItem answers the press with a toast.
        const bool canChange =
            std::ranges::all_of(m_tabs, [this](const ProfileTab& tab) { return !tab.IsChanged() || IsOwned(tab); });
        m_btnChange->SetMode(canChange ? EUIDisplayState::Normal : EUIDisplayState::NonCondition);
    }

    // How it is earned, and how far the player has come.
    void ShowDescription(const ItemProfileTable* row) const
    {
        // Stays null when the text is a hint or the item's own description, and the count is then
        // hidden. The description wins over the quest, so an item that has both shows no count.
        const QuestTable* quest = nullptr;
        std::string text;
        if (row == nullptr)
            text = Translated("[UI_PROFILE_DESIGN_HINT_TEXT]");
        else if (!row->description.empty())
            text = Translated(row->description);
        else if (row->questID > 0)
            text = Design().TryFindQuestTable(row->questID, 1, quest)
                       ? StringConvert::BuildProfileQuestDescString(quest)
                       : "Quest No Info!!";
        m_textDesc->SetText(text);
        SetShown(m_textGoalCount, quest != nullptr);
        if (quest == nullptr)
            return;
        const bool isOwned = User().CheckItemProfile(row->ID);
        const std::optional<UserEachQuestData> progress = User().GetProfleQuestData(quest->ID);
        // An owned item counts as complete whatever its quest data says, and a missing one without
        // data starts at 0. With a goal of 30 the text is 30 / 30 or 0 / 30.
        const std::int64_t value = isOwned ? quest->goalCount : progress ? progress->nowValue : 0;
        m_textGoalCount->SetText(engine::Format("{0} / {1}", value, quest->goalCount));
        m_textGoalCount->SetMode(isOwned ? EUIDisplayState::Disable : EUIDisplayState::Normal);
    }

    void RefreshReddot() const
    {
        // Goes through all tabs, so a reward that waits behind another tab is seen too.
        for (const ProfileTab& tab : m_tabs)
            SetShown(tab.redDot, User().CheckProfileQuestRewardable(tab.slot));
    }

    void RefreshUI()
    {
        // A claim may have changed what is owned, and with it the order of the list, so the list
        // is built anew.
        SetScrollViewData();
        RefreshReddot();
        bool isChanged = false;
        for (ProfileTab& tab : m_tabs) {
            const std::int32_t attached = User().GetEquippedItemProfile(tab.slot);
            // The exchange stores the item worn now and gives back the earlier one: 3 before and 7
            // now is a change. The |= does not stop at the first difference, so every tab is
            // brought up to date. The choice in selected is left alone, and what the player is
            // trying on survives the refresh.
            isChanged |= std::exchange(tab.attached, attached) != attached;
        }
        // Follows the loop because the button's state depends on the new attached values.
        ShowSelection(false);
        // Quest news and other profile news come through here too, so the toast waits for a worn
        // item that really differs.
        if (isChanged)
            m_model->PopupToastLocal("[UI_PROFILE_ITEM_SUCCESE_TEXT]");
    }

    void OnSelectSlot(const ProfileSlotData& entry)
    {
        // The item is tried on whether or not it is owned; the claim below is an addition for one
        // whose quest is ready. The unlocked item then shows up through RefreshUI.
        m_tabs[m_nowTab].selected = entry.ID();
        ShowSelection(false);
        const QuestTable* quest = nullptr;
        if (entry.IsRewardAble && Design().TryFindQuestTable(entry.RefItemProfileTable->questID, 1, quest))
            m_model->SendRewardQuest(quest->questType, quest->ID);
    }

    void OnClickChangeItem() const
    {
        engine::OrderedMap<EProfileItemSlotType, std::int32_t> changes;
        for (const ProfileTab& tab : m_tabs) {
            if (!tab.IsChanged())
                continue;
            // One missing item stops the whole request, even if the other tabs could be changed,
            // so that the choice is never worn in part.
            if (!IsOwned(tab))
                return m_model->PopupToastLocal("[UI_PROFILE_ITEM_NONE_TEXT]");
            changes[tab.slot] = tab.selected;
        }
        // Reached with nothing to send only if each tab still has its worn item.
        if (changes.empty())
            m_model->PopupToastLocal("[UI_PROFILE_ITEM_POSSESSION_TEXT]");
        else
            m_model->SendAttachUserItemProfile(changes);
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<OxButton> m_btnChange;
    engine::Ref<engine::Label> m_textDesc;
    engine::Ref<TextHolder> m_textGoalCount;
    // The subclasses ask for their choices by number, so the order set up here has to match their
    // ShowPreview.
    std::vector<ProfileTab> m_tabs;
    engine::Ref<BaseGridScrollViewList> m_list;

    std::size_t m_nowTab = 0;
};
ENGINE_RECORD(ProfileCustomizeUI);

ENGINE_DESCRIBE(ProfileCustomizeUI, "Tarnwick.UI.ProfileCustomizeUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_btnChange, m_textDesc, m_textGoalCount, m_tabs, m_list);
}

// A portrait and its edge.
class ProfileUICustomizePortrait : public ProfileCustomizeUI
{
public:
    UIManager::EUIType UIType() const override { return ProfileUICustomizePortraitModel::Screen; }

private:
    ENGINE_DESCRIBES_PRIVATE(ProfileUICustomizePortrait);

    // Tab 0 has to be the portrait and tab 1 its edge. No touch callback is given, and the flag is
    // ignored because it concerns titles only.
    void ShowPreview(bool) override { m_portrait->SetUIData(Selected(0), Selected(1), nullptr); }

    engine::Ref<ProfilePortraitIconUI> m_portrait;
};
ENGINE_RECORD(ProfileUICustomizePortrait);

ENGINE_DESCRIBE(ProfileUICustomizePortrait, "Tarnwick.UI.ProfileUICustomizePortrait")
{
    record.Base<ProfileCustomizeUI>();
    ENGINE_MEMBERS(m_portrait);
}

// A title, its edge and its background.
class ProfileUICustomizeTitle : public ProfileCustomizeUI
{
public:
    UIManager::EUIType UIType() const override { return ProfileUICustomizeTitleModel::Screen; }

private:
    ENGINE_DESCRIBES_PRIVATE(ProfileUICustomizeTitle);

    void ShowPreview(bool isForced) override
    {
        // The icon takes title, background and edge, while the tabs stand as title, edge and
        // background; hence 0, 2, 1.
        m_title->SetUIData(Selected(0), Selected(2), Selected(1), nullptr, isForced);
    }

    engine::Ref<ProfileTitleIconUI> m_title;
};
ENGINE_RECORD(ProfileUICustomizeTitle);

ENGINE_DESCRIBE(ProfileUICustomizeTitle, "Tarnwick.UI.ProfileUICustomizeTitle")
{
    record.Base<ProfileCustomizeUI>();
    ENGINE_MEMBERS(m_title);
}

}
