/*
 * Turns a list entry into a slot with its marks and picture. ShowUI resets the slot, casts the
 * entry and lets the base class accept it; then SetUIData works out the player's state, sets the
 * marks and leaves the drawing to the subclass through ShowPicture. The state also flows back into
 * the entry, as IsRewardAble.
 */
#include "screens/widgets/profile/ProfileSelectSlotUI.h"

#include "engine/Log.h"
#include "screens/widgets/WidgetParts.h"
#include "user/records/UserProfile.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/UserHandler.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ProfileSelectSlotUI, "ProfileSelectSlotUI")
{
    record.Base<BaseScrollListSlotUI>();
    ENGINE_MEMBERS(m_btnSlot, m_objSelect, m_objEquipped, m_objReddot, m_objLock);
}

namespace {

// Also for a player who owns no decoration at all, of whom the state tells nothing.
UserProfileItemData StateOf(const ItemProfileTable& row)
{
    const IUserCacheReader& user = *UserHandler::Instance()->User();
    if (std::optional<UserProfileItemData> state = user.GetItemProfileList(&row))
        return *state;
    const QuestTable* quest = nullptr;
    // Evaluated from left to right, so the quest is passed on only after its row was found.
    const bool canUnlock =
        row.questID > 0 && Design().TryFindQuestTable(row.questID, 1, quest) && user.CheckProfileQuestRewardable(quest);
    return {.StateType = canUnlock ? EProfileItemStateType::UnLockAble : EProfileItemStateType::Lock};
}

}

void ProfileSelectSlotUI::OnCreated()
{
    m_btnSlot->Clicked().Add(this, &ProfileSelectSlotUI::OnClickSlotCallback);
}

void ProfileSelectSlotUI::InitUI()
{
    BaseScrollListSlotUI::InitUI();
    m_picture.Reset();
}

void ProfileSelectSlotUI::SetSelect(bool selected)
{
    BaseScrollListSlotUI::SetSelect(selected);
    SetShown(m_objSelect, selected);
}

bool ProfileSelectSlotUI::ShowUI(Entry entry, SelectCallback callback, bool selected)
{
    InitUI();
    const auto data = std::dynamic_pointer_cast<ProfileSlotData>(entry);
    // An entry of another type is null by now, and the dereference below counts on the base class
    // to return false for it.
    if (!BaseScrollListSlotUI::ShowUI(data, std::move(callback), selected))
        return false;
    SetUIData(*data);
    return true;
}

void ProfileSelectSlotUI::SetUIData(ProfileSlotData& data)
{
    if (data.RefItemProfileTable == nullptr) {
        engine::Log::Error("table...????null???????????");
        return;
    }
    const UserProfileItemData state = StateOf(*data.RefItemProfileTable);
    data.IsRewardAble = state.StateType == EProfileItemStateType::UnLockAble;
    // A worn decoration has the equipped mark alone. One in the state UnLockAble has both the red
    // dot and the lock, as it isn't owned yet.
    SetShown(m_objEquipped, state.IsEquipped);
    SetShown(m_objReddot, !state.IsEquipped && data.IsRewardAble);
    SetShown(m_objLock, !state.IsEquipped && state.StateType != EProfileItemStateType::Own);
    ShowPicture(*data.RefItemProfileTable);
}

}
