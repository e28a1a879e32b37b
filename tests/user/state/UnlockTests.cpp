/*
 * Checks when contents open and when single conditions hold for a logged-in user. Both tests fill
 * tables and notices, log in and compare the user's answers. The conditions draw on separate parts
 * of the state, such as account experience, stage records and guild data, and table rows turn raw
 * experience into levels and dungeon IDs into stages.
 */
#include "support/game/UserStateTest.h"
#include "user/rules/CommonDefine.h"

using namespace Tarnwick;
using Ostrafell::Wirestead::NetworkCommon::EServerGroupType;

namespace {

TEST_F(UserStateTest, ContentsOpenByTheConditionOfTheServerGroup)
{
    resources.WriteTable("ContentsUnlockTable", "ID,contentsType,conditionType,value,reviewConditionType,reviewValue\n"
                                                "1,Shop,Attendance,10,Attendance,1\n");
    notices.eternalState.AttendanceCnt = 1;
    Login();
    EXPECT_FALSE(user->CheckContentsUnlock(EContentsType::Shop));
    // Nothing but the server group changes here. The Review group goes by the review columns, so
    // one attendance is enough where the usual condition asks for 10.
    CommonDefine::SetServerGroup(EServerGroupType::Review);
    EXPECT_TRUE(user->CheckContentsUnlock(EContentsType::Shop));
    // Contents without a row stay closed.
    EXPECT_FALSE(user->CheckContentsUnlock(EContentsType::Guild));
}

TEST_F(UserStateTest, ConditionsLookAtTheWholeState)
{
    resources.WriteTable("AccountLevelTable", "ID,needAccountExp\n1,0\n2,100\n");
    resources.WriteTable("GuildLevelTable", "ID,needGuildEXP\n1,50\n2,100\n");
    resources.WriteTable("DungeonTable", "ID,type,groupLevel,stepLevel\n"
                                         "101,MainStage,1,1\n102,MainStage,1,2\n501,HardStage,1,1\n");
    notices.accountExp = 100;
    notices.eternalState.ResultedStageCnt = 4;
    // Stage 1-1 was played three times and cleared once, which counts as a defeat; 1-2 was cleared
    // on its one play.
    notices.mainStageData = {{{1, 1}, {.playCnt = 3, .clearCnt = 1}}, {{1, 2}, {.playCnt = 1, .clearCnt = 1}}};
    Login();
    struct Case
    {
        EConditionType condition;
        std::int32_t value;
        bool isMet;
    };
    using enum EConditionType;
    for (const Case& expected : {
             // Experience of 100 just meets row 2.
             Case{AccountLevel, 2, true},
             Case{AccountLevel, 3, false},
             Case{PlayDungeonCount, 4, true},
             Case{FirstPlayDungeonID, 101, true},
             Case{ClearDungeonID, 101, true},
             Case{DefeatDungeonID, 101, true},
             Case{DefeatDungeonID, 102, false},
             Case{ClearDungeonID, 501, true}, // by its main stage
             Case{FirstPlayDungeonID, 404, false},
             Case{HeroPlayerLevel, 999, true},
             Case{MonsterKillCount, 0, false},
             Case{GuildLevel, 0, false},
         })
        EXPECT_EQ(user->CheckSatisfyCondition(expected.condition, expected.value), expected.isMet)
            << engine::EnumerationText(expected.condition) << ' ' << expected.value;

    // Without a guild, even level 0 failed above. 99 is one short of the 100 in row 2, so the
    // guild is at level 1.
    user->UpdateGuildInfo(Shared::CGuildInfo{.Exp = 99});
    EXPECT_TRUE(user->CheckSatisfyCondition(GuildLevel, 1));
    EXPECT_FALSE(user->CheckSatisfyCondition(GuildLevel, 2));
}

}
