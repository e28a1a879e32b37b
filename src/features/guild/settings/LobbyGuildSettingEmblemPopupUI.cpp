/*
 * Lets the player put together a guild emblem from an icon and a background, each on its own tab.
 * A tab turns its table rows into list entries, the slots draw them, and a selected slot changes
 * one of two chosen IDs and the preview. These IDs belong to the view and outlast a change of tab,
 * while the model keeps the ones in use. Nothing reaches the opener until the change button is
 * pressed, and the guild's level is checked at that point.
 */
#include "features/guild/settings/GuildSettingPopupModels.h"
#include "gamedesign/tables/GuildEmblemTable.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/GuildEmblemUI.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/lists/BaseGridScrollViewList.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

#include <algorithm>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

// Fills in the default emblem, for a guild that has none yet; an opener with IDs of his own writes
// over them. The level is taken from the player's guild and decides which rows are locked.
void LobbyGuildSettingEmblemPopupUIModel::Read(const IUserHandler& player)
{
    CurrentEmblemID = Design().GetGlobalRuleValue(EGlobalRuleID::GUILD_EMBLEM_DEFAULT_ICON);
    CurrentEmblemBGID = Design().GetGlobalRuleValue(EGlobalRuleID::GUILD_EMBLEM_DEFAULT_BACKGROUND);
    CurrentGuildLevel = player.User()->GetGuildLevel();
}

// An emblem, or a background.
struct CGuildEmbleListData : BaseScrollListData
{
    CGuildEmbleListData(const GuildEmblemTable& row, std::int32_t level, std::int32_t usedID)
        : emblemTable(&row), guildLevel(level), defaultID(usedID)
    {
    }

    // Points at the table's own row and does not own it, so the row has to outlive the entry.
    const GuildEmblemTable* emblemTable;
    std::int32_t guildLevel; // that the guild has
    std::int32_t defaultID;  // of the one in use
};

// Draws one row as either an icon or a background, with marks for selected, in use and locked. The
// three marks are independent of each other, so a locked row can also be selected.
class LobbyGuildEmblemUISlot : public BaseScrollListSlotUI
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyGuildEmblemUISlot);

    void OnCreated() override
    {
        m_clicked = m_btnSelect->Clicked().Subscribe([this] { OnClickSlotCallback(); });
    }

    void SetSelect(bool selected) override
    {
        BaseScrollListSlotUI::SetSelect(selected);
        SetShown(m_goSelect, selected);
    }

    bool ShowUI(Entry entry, SelectCallback callback, bool selected) override
    {
        // An entry of another type is refused before the base or any widget is touched. The entry
        // is passed on as a copy, so data stays valid for the lines below.
        const auto* data = dynamic_cast<const CGuildEmbleListData*>(entry.get());
        if (data == nullptr || !BaseScrollListSlotUI::ShowUI(entry, std::move(callback), selected))
            return false;
        const GuildEmblemTable& row = *data->emblemTable;
        const bool isIcon = row.emblemType == EEmblemType::Icon;
        // Slots can show a row of the other kind later, so both images are set each time: one
        // shown, the other hidden.
        SetShown(m_imgEmblem, isIcon);
        SetShown(m_imgBackground, !isIcon);
        SetIcon(isIcon ? m_imgEmblem : m_imgBackground, AtlasTarget::OutGameLobbyGuildEmblem, row.icon);
        SetShown(m_goEquipped, row.ID == data->defaultID);
        // The row's value is the guild level it needs. With a value of 5, a guild of level 4 sees
        // the lock and one of level 5 does not.
        SetShown(m_goLock, data->guildLevel < row.value);
        m_textLock->SetText(
            StringConvert::SafeStringFormat(Translated("[UI_GUILD_SHOP_GUILD_LEVEL_NOT_ENOUGH_TEXT]"), row.value));
        return true;
    }

    engine::Ref<OxButton> m_btnSelect;
    engine::Ref<engine::Image> m_imgEmblem;
    engine::Ref<engine::Image> m_imgBackground;
    engine::Ref<engine::SceneObject> m_goLock;
    engine::Ref<engine::Label> m_textLock;
    engine::Ref<engine::SceneObject> m_goSelect;
    engine::Ref<engine::SceneObject> m_goEquipped;

    engine::Subscription m_clicked;
};
ENGINE_RECORD(LobbyGuildEmblemUISlot);

ENGINE_DESCRIBE(LobbyGuildEmblemUISlot, "Tarnwick.UI.LobbyGuildEmblemUISlot")
{
    record.Base<BaseScrollListSlotUI>();
    ENGINE_MEMBERS(m_btnSelect, m_imgEmblem, m_imgBackground, m_goLock, m_textLock, m_goSelect, m_goEquipped);
}

// An emblem and its background, chosen from a tab each.
class LobbyGuildSettingEmblemPopupUI : public ScreenView<LobbyGuildSettingEmblemPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyGuildSettingEmblemPopupUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &LobbyGuildSettingEmblemPopupUIModel::TryClose);
        On(m_btnDimmed->Clicked(), &LobbyGuildSettingEmblemPopupUIModel::TryClose);
        On(m_btnIconTab->Clicked(), [this] { OnChangeTab(EEmblemType::Icon); });
        On(m_btnBackgroundTab->Clicked(), [this] { OnChangeTab(EEmblemType::Background); });
        On(m_btnChange->Clicked(), &LobbyGuildSettingEmblemPopupUI::OnClickChange);
        m_emblemList->SetSelectCallback([this](const BaseScrollListSlotUI::Entry& entry) {
            // The list hands back its general entry type, so it is cast to reach the row; any
            // other entry is ignored.
            if (const auto* data = dynamic_cast<const CGuildEmbleListData*>(entry.get()))
                OnSelectSlot(*data->emblemTable);
        });
    }

    void InitOpenState() override
    {
        m_emblemID = m_model->CurrentEmblemID;
        m_emblemBGID = m_model->CurrentEmblemBGID;
        m_emblem->SetEmblemUI(m_emblemID, m_emblemBGID, 0);
        // The tab has to be cleared first. If the popup was last left on the icon tab, OnChangeTab
        // would otherwise take the call below for a repeat and return, and the list would keep its
        // old entries and levels.
        m_tab = EEmblemType::None;
        OnChangeTab(EEmblemType::Icon);
    }

    void OnChangeTab(EEmblemType tab)
    {
        // Stores the new tab and compares the old one in a single step. Pressing the open tab
        // again changes nothing, so the list keeps its scroll position.
        if (std::exchange(m_tab, tab) == tab)
            return;
        const bool isIcon = tab == EEmblemType::Icon;
        m_btnIconTab->SetMode(isIcon ? EUIDisplayState::Normal : EUIDisplayState::Disable);
        m_btnBackgroundTab->SetMode(isIcon ? EUIDisplayState::Disable : EUIDisplayState::Normal);

        IUtilFunction::Rows<GuildEmblemTable> emblems;
        IUtilFunction::Rows<GuildEmblemTable> backgrounds;
        Design().TryGetGuildEmblemList(emblems, backgrounds);
        const auto& rows = isIcon ? emblems : backgrounds;
        // The mark for "in use" follows the model, while the selection further down follows what
        // is chosen now. If emblem 1 is in use and 4 was picked, coming back to the tab shows the
        // mark on 1 and the selection on 4.
        const std::int32_t usedID = isIcon ? m_model->CurrentEmblemID : m_model->CurrentEmblemBGID;
        std::vector<BaseScrollListSlotUI::Entry> entries;
        for (const GuildEmblemTable* row : rows)
            entries.push_back(std::make_shared<CGuildEmbleListData>(*row, m_model->CurrentGuildLevel, usedID));
        // The items have to be in the list before it scrolls and selects, since place is an index
        // into them.
        m_emblemList->SetItems(std::move(entries));
        const auto selected = std::ranges::find(rows, isIcon ? m_emblemID : m_emblemBGID, &GuildEmblemTable::ID);
        // A chosen ID that is not among the rows falls back to the first slot.
        const std::int32_t place = selected != rows.end() ? static_cast<std::int32_t>(selected - rows.begin()) : 0;
        m_emblemList->MoveScrollTo(place, true);
        m_emblemList->SetSelectSlotUI(place, true);
    }

    // The row's own type decides which ID it replaces, and the other half of the emblem stays. The
    // level is not looked at, so a locked row can be tried in the preview.
    void OnSelectSlot(const GuildEmblemTable& row)
    {
        (row.emblemType == EEmblemType::Icon ? m_emblemID : m_emblemBGID) = row.ID;
        m_emblem->SetEmblemUI(m_emblemID, m_emblemBGID, 0);
    }

    void OnClickChange()
    {
        const GuildEmblemTable* emblem = nullptr;
        const GuildEmblemTable* background = nullptr;
        // Both rows must be found, because their values are read next. If not, the popup stays
        // open and nothing is answered.
        if (!Design().TryGetGuildEmblem(m_emblemID, m_emblemBGID, emblem, background))
            return;
        // The stricter half decides. An emblem that needs level 2 with a background that needs 5
        // gives 5, so a guild of level 3 is refused. Without a guild the level is 0, and just rows
        // that need no level pass.
        if (m_model->CurrentGuildLevel < std::max(emblem->value, background->value))
            return m_model->PopupToastLocal("[UI_GUILD_TOASTPOPUP_EMBLEM_CHANGE_UNABLE_TEXT]");
        CallIfSet(m_model->OnChageEmblem, m_emblemID, m_emblemBGID);
        m_model->TryClose();
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<GuildEmblemUI> m_emblem;
    engine::Ref<OxButton> m_btnIconTab;
    engine::Ref<OxButton> m_btnBackgroundTab;
    engine::Ref<BaseGridScrollViewList> m_emblemList;
    engine::Ref<OxButton> m_btnChange;

    // None stands for no tab shown yet, which lets the first OnChangeTab of an opening go through.
    EEmblemType m_tab = EEmblemType::None;
    std::int32_t m_emblemID = 0; // what is chosen now
    std::int32_t m_emblemBGID = 0;
};
ENGINE_RECORD(LobbyGuildSettingEmblemPopupUI);

ENGINE_DESCRIBE(LobbyGuildSettingEmblemPopupUI, "Tarnwick.UI.LobbyGuildSettingEmblemPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_emblem, m_btnIconTab, m_btnBackgroundTab, m_emblemList, m_btnChange);
}

}
