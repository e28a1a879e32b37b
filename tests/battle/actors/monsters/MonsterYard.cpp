/*
 * Builds the data that a wolf needs in a sample battle and drives that battle step by step. The
 * constructor writes actions, table rows and reaction tuning into the stage, and these files refer
 * to each other by name. A test may then change the tuning, and must do so before Start. After
 * that it brings monsters in with Enter and watches their current action through the waiting
 * methods, which run the shared battle on.
 */
#include "battle/actors/monsters/MonsterYard.h"

#include "engine/text/Format.h"

namespace {

// Events at 0.1 s.
constexpr std::string_view Attack = R"({"__type__": "CorvexSDK.Legacy.Action.GameDesign.AttackEventData", "__value__": {
    "time": 0.1, "collision": {"range": 2, "angle": 360, "height": 2}, "reactionInfo": {"dealDamage": {"IsEnabled": true}}}})";
constexpr std::string_view AttackAhead = R"({"__type__": "CorvexSDK.Legacy.Action.GameDesign.AttackEventData",
    "__value__": {"time": 0.1, "collision": {"range": 1, "angle": 90, "offset": {"z": 2}}}})";
constexpr std::string_view Shot = R"({"__type__": "CorvexSDK.Legacy.Action.GameDesign.NormalProjectileEventData",
    "__value__": {"time": 0.1, "disable": true, "projectile": {"shape": "Box", "size": {"x": 1, "y": 4},
        "positionOffset": {"y": 0.5, "z": 2}, "rotationYAngle": 90}}})";

struct WolfAction
{
    std::string key;
    float duration = 0.3f;
    std::string_view event = {};
};

// An entry without an event gets an empty event array. Those with one last longer than the event's
// 0.1 s; RamCharge is the tightest at 0.15 s.
const WolfAction WolfActions[] = {
    {"Appear"},
    {"Idle", 1},
    {"Move", 1},
    {"Dead"},
    {"Hit1"},
    {"Stun"},
    {"KnockOut1Start", 0.1f},
    {"KnockOut1Loop"},
    {"KnockOut1End"},
    {"GroggyStart", 1},
    {"GroggyLoop"},
    {"GroggyHit"},
    {"GroggyEnd"},
    {"Bite", 0.3f, Attack},
    {"Claw", 0.3f, Attack},
    {"Sweep", 0.3f, AttackAhead},
    {"Dart", 0.3f, Shot},
    {"SpitCastStart"},
    {"SpitCastLoop"},
    {"SpitShot", 0.3f, Attack},
    {"RamReady"},
    {"RamCharge", 0.15f, Attack},
    {"RamFinish"},
    {"LeapReady", 1.2f},
    {"LeapJump"},
    {"LeapFinish", 0.3f, Attack},
    {"LobbyAppear"},
    {"LobbyIdle"},
};

void WriteWolfActions(const SampleStage& stage)
{
    std::string art;
    std::string design;
    for (const WolfAction& action : WolfActions) {
        // Both arrays grow together, so the test on art sets the bracket or comma for both. The
        // inner parentheses make a std::string first, since two plain literals cannot be added.
        // The first head reads [{"ID": "Wolf_Appear", "duration": 0.300000.
        const std::string head = (art.empty() ? "[" : ",") + (R"({"ID": "Wolf_)" + action.key) + R"(", "duration": )" +
                                 std::to_string(action.duration);
        art += head + R"(, "animationName": ")" + action.key + "\"}";
        design += head + R"(, "eventDataArray": [)" + std::string(action.event) + "]}";
    }
    stage.Write("actions/Art/Wolf.json", art + "]");
    stage.Write("actions/GameDesign/Wolf.json", design + "]");
}

}

MonsterYard::MonsterYard()
{
    SampleStage& stage = battle.stage;
    stage.TakeShipped("world");
    WriteWolfActions(stage);
    // The ID has to equal the constant Wolf, and the two names have to match the files that Tune
    // and WriteWolfActions write.
    stage.AddRowLike("MonsterActorTable/Sample", 0,
                     {{"ID", "110"}, {"constantsName", "Wolf"}, {"actionName", "Wolf"}, {"pushRotateSpeed", "0"}});
    stage.SetCells("DefaultStatusTable", 0, {{"maxHP", "1000000"}});
    stage.Replace("tuning/Weapon/Sword01Constants.json", R"("sightRange": 20)", R"("sightRange": 0)");
    stage.Replace("tuning/Weapon/Sword01Constants.json", R"("autoSightRange": 20)", R"("autoSightRange": 0)");
    // The keys form a chain: the group names Fall, and Fall names Fly. KnockOut1 is the common
    // beginning of the wolf's Start, Loop and End actions.
    stage.Write("tuning/ReactionConstants.json", R"({
        "m_pushList": [{"key": "Fly", "pushForce": 6, "pushDeceleration": 10,
                        "aerialForce": 6, "gravity": 20, "fallAcceleration": 25}],
        "m_knockOutList": [{"key": "Fall", "actionID": "KnockOut1", "pushKey": "Fly"}],
        "m_knockOutGroupList": [{"key": "G_Dead_Default01", "groupList": ["Fall"]}]})");
    stage.Write("tuning/WallConstants.json", R"({"WallDataDict": {"Default": {
        "type": "KnockOut", "baseValue": 0.5, "knockOutInfo": {"actionID": "KnockOut1", "pushKey": "Fly"}}}})");
    Tune(R"("enemyDeadType": "Dead")");
}

void MonsterYard::Tune(std::string_view members, std::string_view drive, const std::string& name)
{
    // Writes the whole file, so members from an earlier call, the constructor's too, have to be
    // given again. Empty members would leave a dangling comma.
    battle.stage.Write("tuning/Monster/" + name + "Constants.json",
                       "{" + std::string(drive) + ", " + std::string(members) + "}");
}

void MonsterYard::TuneBattle(std::string_view members)
{
    battle.stage.Replace("tuning/InGameConstants.json", "{", "{" + std::string(members) + ",");
}

std::string MonsterYard::Skill(std::string_view kind, std::string_view key, std::string_view members)
{
    // The outer braces stay out of the format string, where a brace begins a placeholder. The key
    // serves as both skill and action name.
    return R"({"__type__": "MonsterAI+)" + std::string(kind) + R"(SkillData", "__value__": {)" +
           engine::Format(R"("skillKey": "{0}", "actionID": "{0}", "rotateSpeed": 10, {1})", key, members) + "}}";
}

std::string MonsterYard::Using(std::string_view key, std::string_view skills)
{
    return R"("SkillDataArray": [)" + std::string(skills) +
           R"(], "SkillSchedule": [{"skillGroupID": "Only", "skillGroupCooltime": 100, "skillUseInfos": [{"skillKey": ")" +
           std::string(key) + "\"}]}]";
}

void MonsterYard::Start()
{
    battle.StartQuiet();
    battle.Player().MC().SetPosition({});
}

MonsterActor& MonsterYard::Enter(engine::Vector3 position, std::int32_t id)
{
    MonsterActor& monster = battle.Spawn(id, position);
    // Needs Start first, for the hero's place. From {0, 0, 3} the wolf looks along {0, 0, -3}.
    monster.MC().SetRotation(engine::Quaternion::LookRotation(battle.Player().MC().Position() - position));
    battle.RunUntil([&] { return monster.IsInitialized(); });
    return monster;
}

std::string MonsterYard::ActionOf(const Actor& actor)
{
    const std::string& id = actor.ActionPlayer().CurrentActionInfo().ID;
    // "Wolf_Bite" gives "Bite". Without an underscore, npos + 1 wraps to 0 and the whole ID is
    // returned.
    return id.substr(id.find('_') + 1);
}

std::string MonsterYard::ActionsUntil(const Actor& actor, engine::FunctionRef<bool()> condition)
{
    std::string keys;
    std::string last;
    battle.RunUntil(
        [&] {
            // Adds a key only when it differs from the last, so the action already playing is
            // listed first, and one repeated without a break appears once. The condition comes
            // afterwards, so the action that fulfils it is included.
            if (const std::string key = ActionOf(actor); std::exchange(last, key) != key)
                keys += (keys.empty() ? "" : " ") + key;
            return condition();
        },
        20);
    return keys;
}

void MonsterYard::RunUntilAction(const Actor& actor, std::string_view key)
{
    battle.RunUntil([&] { return ActionOf(actor) == key; }, 20);
}

float MonsterYard::SecondsUntil(engine::FunctionRef<bool()> condition)
{
    // Counts checks less one: a condition that holds at the first check gives 0, at the fourth 3 *
    // 0.0166 = 0.0498 s.
    int steps = -1;
    battle.RunUntil([&] { return ++steps, condition(); }, 20);
    return static_cast<float>(steps) * StepTime;
}
