/*
 * Checks profile decorations, the quests that unlock them, and the nickname. A decoration's state
 * combines the owned list, the equipped list and the progress of its quest. Quest checks follow
 * the reward tables from the quest to the item it gives, and from there to the profile slot.
 */
#include "support/game/UserStateTest.h"

using namespace Tarnwick;

namespace {

// Quest 31 unlocks portrait 1 for 10 of something, quest 32 a material.
class Profile : public UserStateTest
{
protected:
    Profile()
    {
        resources.WriteTable("ItemTable/ItemProfileTable",
                             "ID,questID,subType\n1,31,Portrait\n2,0,Portrait\n3,0,Title\n");
        resources.WriteTable("ItemTable/ItemMatTable", "ID,itemType\n7,Material\n");
        resources.WriteTable("QuestTable/Quests", "ID,questType,step,goalCount,rewardID\n"
                                                  "31,ProfileQuest,1,10,5\n32,ProfileQuest,1,10,6\n");
        resources.WriteTable("RewardTable/Rewards", "ID,rewardGroupID\n5,50\n6,60\n");
        resources.WriteTable("RewardGroupTable/Groups", "ID,itemType,value_1,count\n50,Profile,1,1\n60,Material,7,1\n");
    }

    void SetQuest(std::int32_t questID, std::int64_t value, EQuestEachState state)
    {
        user->UpdateProfileQuest({{{.questId = questID, .focusStep = 1, .nowValue = value, .state = state}}});
    }
    // A missing item reads as None and not equipped, so the tests cannot tell it from an item
    // whose state is None.
    std::pair<EProfileItemStateType, bool> StateOf(std::int32_t id) const
    {
        const auto item = user->GetItemProfileList(ItemProfileTable::Find(id));
        return item ? std::pair(item->StateType, item->IsEquipped) : std::pair(EProfileItemStateType::None, false);
    }
};

TEST_F(Profile, DecorationsAreOwnedLockedOrWaitingForTheirQuest)
{
    using enum EProfileItemStateType;
    Login();
    SetQuest(31, 10, EQuestEachState::proceeding);
    EXPECT_EQ(StateOf(1), std::pair(None, false)) << "the player owns none at all";

    user->UpdateProfileItemList({{{2, EProfileItemSlotType::Portrait}}});
    // Item 2 is sent a second time along with the new item 3.
    user->UpdateProfileItemList({{{2, EProfileItemSlotType::Portrait}, {3, EProfileItemSlotType::Title}}});
    user->UpdateProfileAttachedItemList({{{EProfileItemSlotType::Portrait, 2}}});
    // Reaching 10 of 10 makes it unlockable even though the state still says proceeding; at 9 it
    // is locked.
    EXPECT_EQ(StateOf(1), std::pair(UnLockAble, false));
    EXPECT_EQ(StateOf(2), std::pair(Own, true));
    EXPECT_EQ(StateOf(3), std::pair(Own, false));
    SetQuest(31, 9, EQuestEachState::proceeding);
    EXPECT_EQ(StateOf(1), std::pair(Lock, false));
}

TEST_F(Profile, QuestsCountForTheSlotsOfTheirReward)
{
    using enum EProfileItemSlotType;
    Login();
    SetQuest(32, 10, EQuestEachState::proceeding);
    // None asks for a reward of any kind. Quest 32 gives a material, so it counts here and for no
    // slot.
    EXPECT_TRUE(user->CheckProfileQuestRewardable(None));
    EXPECT_FALSE(user->CheckProfileQuestRewardable(Portrait));
    SetQuest(31, 10, EQuestEachState::rewardable);
    EXPECT_TRUE(user->CheckProfileQuestRewardable(Portrait));
    // With a list, one matching slot is enough, in whatever place it stands.
    EXPECT_FALSE(user->CheckProfileQuestRewardable(std::vector{TitleEdge, Title}));
    EXPECT_TRUE(user->CheckProfileQuestRewardable(std::vector{Title, Portrait}));

    // One that the server calls rewardable short of its goal.
    SetQuest(32, 0, EQuestEachState::complete);
    SetQuest(31, 9, EQuestEachState::rewardable);
    // The state alone is enough here, with 9 of 10 reached. A lone None means any quest, but
    // inside a list it is a slot like the others, and no reward here belongs to it.
    EXPECT_TRUE(user->CheckProfileQuestRewardable(None));
    EXPECT_FALSE(user->CheckProfileQuestRewardable(std::vector{None}));
}

TEST_F(Profile, TheFirstNicknameIsFree)
{
    Login();
    // The second value says whether the next naming is free; it starts as true without any notice.
    EXPECT_EQ(user->GetNickNameData(), std::pair(std::string(), true));
    user->UpdateProfileData("Ann", false);
    user->UpdateProfileRecordData({Shared::CUserRecordInfo{.MaxCombo = 7}});
    EXPECT_EQ(user->GetNickNameData(), std::pair(std::string("Ann"), false));
    EXPECT_EQ(user->GetUserProfileRecordInfo()->MaxCombo, 7);
}

}
