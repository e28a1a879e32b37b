/*
 * Holds the user's nickname, record info, owned and attached profile items, and answers questions
 * about profile quests. An item's display state combines the owned list, the attached slots and
 * the quest that unlocks it. The reward checks go from quest to table row to reward list, and can
 * be narrowed to one slot type or several. Profile quests themselves lie in the shared quest state
 * and are updated through UpdateQuestList.
 */
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "resources/items/ItemInfo.h"
#include "user/rules/Design.h"
#include "user/rules/QuestProgress.h"
#include "user/state/UserCache.h"

#include <algorithm>

namespace Tarnwick {

std::pair<std::string, bool> UserCache::GetNickNameData() const
{
    return {m_userProfileData.nickName, m_userProfileData.isFreeChange};
}

std::optional<Shared::CUserRecordInfo> UserCache::GetUserProfileRecordInfo() const
{
    return m_userProfileData.recordInfo;
}

// The item starts as Lock, becomes Own if the user has it, and otherwise UnLockAble if its quest
// can be rewarded.
std::optional<UserProfileItemData> UserCache::GetItemProfileList(const ItemProfileTable* tableData) const
{
    // No value comes back while the owned list is still empty, rather than an item marked as
    // locked.
    if (tableData == nullptr || m_itemProfileList.empty())
        return std::nullopt;
    UserProfileItemData item{
        .ItemTableID = tableData->ID, .SlotType = tableData->subType, .StateType = EProfileItemStateType::Lock};
    if (CheckItemProfile(tableData->ID)) {
        item.StateType = EProfileItemStateType::Own;
        item.IsEquipped = GetEquippedItemProfile(tableData->subType) == tableData->ID;
        return item;
    }
    const QuestTable* quest = nullptr;
    // A questID of zero or less means that no quest unlocks the item. The lookup uses step 1, and
    // the row is checked only once it has been found.
    if (tableData->questID > 0 && Design().TryFindQuestTable(tableData->questID, 1, quest) &&
        CheckProfileQuestRewardable(quest))
        item.StateType = EProfileItemStateType::UnLockAble;
    return item;
}

bool UserCache::CheckItemProfile(std::int32_t id) const
{
    return std::ranges::find(m_itemProfileList, id, &Shared::CItemProfileInfo::ItemTableID) != m_itemProfileList.end();
}

std::int32_t UserCache::GetEquippedItemProfile(EProfileItemSlotType type) const
{
    const auto attached = m_profileItemAttachDictionary.find(type);
    // Zero stands for an empty slot, so table IDs compared with this result should not be zero.
    return attached != m_profileItemAttachDictionary.end() ? attached->second : 0;
}

// With None, a quest already in the rewardable state is enough and its reward table isn't read.
// Otherwise the span overload decides, taking the one type as a span of length one.
bool UserCache::CheckProfileQuestRewardable(EProfileItemSlotType type) const
{
    const bool isAnyRewardable = type == EProfileItemSlotType::None &&
                                 std::ranges::find(m_quest.profileQuest.eachList, EQuestEachState::rewardable,
                                                   &UserEachQuestData::state) != m_quest.profileQuest.eachList.end();
    return isAnyRewardable || CheckProfileQuestRewardable(std::span(&type, 1));
}

// True as soon as one quest has a rewardable step whose rewards fit one of the types. An empty
// span therefore gives false.
bool UserCache::CheckProfileQuestRewardable(std::span<const EProfileItemSlotType> types) const
{
    return std::ranges::any_of(m_quest.profileQuest.eachList, [&](const UserEachQuestData& quest) {
        const QuestTable* row = QuestProgress::FindRewardableStep(quest);
        return row != nullptr && std::ranges::any_of(types, [&](EProfileItemSlotType type) {
                   return CheckProfileQuestReward(row, type);
               });
    });
}

bool UserCache::CheckProfileQuestRewardable(const QuestTable* table) const
{
    const UserEachQuestData* quest = nullptr;
    if (table == nullptr || !m_quest.profileQuest.TryGetQuest(table->ID, quest))
        return false;
    // A quest still marked as proceeding counts once its value reaches the goal: with a goalCount
    // of 10, a nowValue of 10 passes and 9 doesn't.
    return quest->state == EQuestEachState::rewardable ||
           (quest->state == EQuestEachState::proceeding && quest->nowValue >= table->goalCount);
}

bool UserCache::CheckProfileQuestReward(const QuestTable* table, EProfileItemSlotType type) const
{
    if (table == nullptr)
        return false;
    IUtilFunction::ItemInfoList rewards;
    // A reward ID that can't be resolved is logged and treated as no reward, so one bad row
    // doesn't stop the search through the other quests.
    if (!Design().TryBuildRewardItemInfoList(table->rewardID, rewards)) {
        engine::Log::Error(engine::Format("보상 정보가 올바르지 않습니다. ({0})", table->rewardID));
        return false;
    }
    // None asks for no particular slot, so any reward at all will do.
    if (type == EProfileItemSlotType::None)
        return !rewards.empty();
    return std::ranges::any_of(rewards, [type](const std::shared_ptr<ItemInfo>& reward) {
        // The type test must stay before the cast: static_cast checks nothing at run time, and
        // only Profile items may be read as ItemProfileInfo.
        return reward->ItemType() == EItemType::Profile &&
               static_cast<const ItemProfileInfo&>(*reward).SlotType() == type;
    });
}

std::optional<UserEachQuestData> UserCache::GetProfleQuestData(std::int32_t questID) const
{
    const UserEachQuestData* quest = nullptr;
    // The record is copied into the result, and quest is read only if the lookup succeeded.
    return m_quest.profileQuest.TryGetQuest(questID, quest) ? std::optional(*quest) : std::nullopt;
}

void UserCache::UpdateProfileQuest(const UserProfileQuestData& profileQuest)
{
    UpdateQuestList(EQuestType::ProfileQuest, profileQuest.eachList);
}

void UserCache::UpdateProfileData(const Packet::GS2CPacketData::CNotifyUserProfileInfo& info)
{
    // Replaces all three fields together, whereas the two methods below each leave some of them as
    // they were.
    m_userProfileData = {info.UserNickname, info.IsFreeChangeNickname, info.UserRecordInfo};
}

void UserCache::UpdateProfileData(const std::string& nickName, bool isFree)
{
    m_userProfileData.nickName = nickName;
    m_userProfileData.isFreeChange = isFree;
}

void UserCache::UpdateProfileRecordData(const Packet::GS2CPacketData::CNotifyUserProfileRecordInfo& record)
{
    m_userProfileData.recordInfo = record.UserRecordInfo;
}

void UserCache::UpdateProfileItemList(const Packet::GS2CPacketData::CNotifyUserItemProfileListInfo& info)
{
    for (const Shared::CItemProfileInfo& item : info.ItemProfileList) {
        // Owned items are kept as they are and only new IDs are appended. Since the check runs
        // before each push, an ID repeated within one list is added once as well.
        if (!CheckItemProfile(item.ItemTableID))
            m_itemProfileList.push_back(item);
    }
}

void UserCache::UpdateProfileAttachedItemList(const Packet::GS2CPacketData::CNotifyUserItemProfileAttached& info)
{
    // Attachments are replaced as a whole, so a slot missing from the message becomes empty,
    // unlike the item list above, which only grows.
    m_profileItemAttachDictionary = info.ProfileItemAttachDictionary;
}

}
