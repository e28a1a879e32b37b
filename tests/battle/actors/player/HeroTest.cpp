/*
 * Builds the stage on which the hero tests play, and the helpers that drive it. The constructor
 * writes actions, weapon tuning and table cells as text, so a test can still change them before
 * Start loads the battle and brings the hero to idling at the origin. Step then compares the
 * running action before and after each battle step and collects those that began; StepUntil goes
 * through Step, so its actions are noted as well. Helpers that reach the hero need its pointer set
 * first, by Start or by the test.
 */
#include "battle/actors/player/HeroTest.h"

#include "battle/combat/hits/FunctionContext.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/MeshRenderer.h"
#include "kit/util/Extension.h"

namespace {

// One action to be written. The duration is text because it is spliced into the JSON as it stands.
struct Timeline
{
    std::string key;
    std::string events = {};
    std::string duration = "0.5";
};

std::string Event(const std::string& type, const std::string& members)
{
    return R"({"__type__": "CorvexSDK.Legacy.Action.GameDesign.)" + type + R"(EventData", "__value__": {)" + members +
           "}}";
}

// Writes each timeline to two files under the same ID and duration, such as Sword01_Slash: the art
// file names its animation, the design file holds its events.
void WriteActions(const SampleStage& stage, const std::string& name, const std::vector<Timeline>& timelines)
{
    std::string art, design;
    for (const auto& [key, events, duration] : timelines) {
        const std::string start = R"(,{"ID": ")" + name + "_" + key + R"(", "duration": )" + duration;
        art += start + R"(, "animationName": ")" + key + R"("})";
        design += start + R"(, "eventDataArray": [)" + events + "]}";
    }
    // Each entry starts with a comma, and the first comma is cut off here. Without a single
    // timeline the string would be empty and substr(1) would throw.
    stage.Write("actions/Art/" + name + ".json", "[" + art.substr(1) + "]");
    stage.Write("actions/GameDesign/" + name + ".json", "[" + design.substr(1) + "]");
}

// The given members land in front of actionID, so they have to end with a comma. The key is the
// bare name, while Learn asks for the skill with the weapon's prefix, as in Sword01_Slash.
std::string Skill(const std::string& key, const std::string& kind, const std::string& members = {})
{
    return '"' + key + R"(": [{"__type__": "PlayerAI+)" + kind + R"(SkillData", "__value__": {)" + members +
           R"("actionID": ")" + key + R"(", "skillRange": 1, "attachStartDistance": 1.5, "rotateSpeed": 20,
           "targetRule": {"sightRange": 15, "autoSightRange": 15, "sightHeight": 3, "threshold": 0.5, "angle": 90}}}])";
}

void WriteSword(const SampleStage& stage)
{
    // Falls on step 12 of an action of 30 steps, and reaches 3 although the skills are used from a
    // range of 1.
    const std::string strike = Event("Attack", R"("time": 0.2, "collision": {"range": 3, "angle": 180, "height": 2},
                                                  "reactionInfo": {"dealDamage": {"IsEnabled": true}})");
    // Lasts from 0.3 s to the end of the action at 0.5 s. Attack1 alone has it.
    const std::string mayMove = Event("EnableMove", R"("time": 0.3, "duration": 0.2)");
    WriteActions(stage, "Sword01",
                 {{"Attack1", strike + "," + mayMove},
                  {"Attack2", strike},
                  {"Attack3", strike},
                  {"DashAttack", strike},
                  {"Slash", strike},
                  {"Stab", strike},
                  {"Opener", strike},
                  {"Finish", strike},
                  {"WhirlStart"},
                  {"WhirlLoop", strike},
                  {"WhirlEnd"},
                  {"Equip"}});

    const std::string skills[] = {
        Skill("Attack1", "Attack"),
        Skill("Attack2", "Attack"),
        Skill("Attack3", "Attack"),
        Skill("DashAttack", "DashAttack", R"("dashAttackRange": {"x": 3, "y": 8}, "aniStopTime": 0.1,
                                             "attachSpeed": 20, "cooltime": 30,)"),
        Skill("Slash", "Normal", R"("cooltime": 2,)"),
        Skill("Stab", "Normal", R"("cooltime": 2,)"),
        Skill("Opener", "Normal", R"("cooltime": 2, "skillComboData": {"comboSkillID": "Finish",
            "comboSkillStartOffset": 0.1, "condition": {"__type__": "AttackCondition", "__value__": {}}},)"),
        Skill("Finish", "Normal"),
        Skill("Whirl", "Moving", R"("cooltime": 9, "loopDuration": 1, "moveSpeed": 2,)")};
    std::string tuning = R"({"DefaultEquipID": 100, "MaxAttackCount": 3, "SkillDict": {)";
    for (const std::string& skill : skills)
        tuning += skill + ",";
    // Resurrect is added without a comma, as JSON allows none before the closing brace.
    stage.Write("tuning/Weapon/Sword01Constants.json", tuning + Skill("Resurrect", "Normal") + "}}");
    // IsSwordShown finds the child by the name Blade and reads its renderer.
    stage.Write("templates/Sword.json", R"({"components": [{"Weapon": {}}],
        "children": [{"name": "Blade", "components": [{"engine.MeshRenderer": {}}]}]})");
}

}

HeroTest::HeroTest()
{
    SampleStage& stage = battle.stage;
    stage.TakeShipped("world");
    WriteActions(stage, "Hero",
                 {{"Appear", "", "1"},
                  {"Victory"},
                  {"LevelUp"},
                  {"Resurrect"},
                  {"Hit1"},
                  {"CharUI"},
                  {"CharUIAction1"},
                  {"CharUIAction2"},
                  {"IdleLobby"}});
    WriteActions(stage, "PlayerCommon",
                 {{"Idle"},
                  {"Move"},
                  {"Dead"},
                  {"Stun"},
                  {"Hit1"},
                  {"KnockOut1Start", "", "0.1"},
                  {"KnockOut1Loop"},
                  {"KnockOut1End"}});
    WriteSword(stage);
    stage.SetCells("ItemTable/ItemEquipTable", 0, {{"templateNameR", "Sword"}, {"boneNameR", "Root"}});

    stage.SetCells("DefaultStatusTable", 1, {{"maxHP", "1000000"}});
    stage.SetCells("MonsterActorTable/Sample", 0, {{"baseMoveSpeed", "0"}, {"mass", "100000"}});
    stage.Write("tuning/Monster/GruntConstants.json", R"({"UseSimpleBT": true, "GraphName": "MonsterAI"})");
    // Pods have an ID and tuning of their own, so that they run PowerUpPodAI and not the graph of
    // the grunts.
    stage.AddRowLike("MonsterActorTable/Sample", 0,
                     {{"ID", std::to_string(Pod)}, {"monsterType", "Product"}, {"constantsName", "HeroPod"}});
    stage.Write("tuning/Monster/HeroPodConstants.json", R"({"GraphName": "PowerUpPodAI"})");
    stage.Replace("tuning/InGameConstants.json", "{", R"({"PowerUpPodFindDistance": 10,)");
}

void HeroTest::Start()
{
    battle.StartQuiet();
    // Has to be set before the next line, whose condition reaches the AI through it.
    hero = &battle.Player();
    battle.RunUntil([this] { return AI().CheckAITask(BaseAI::IDLE); });
    // Tests rely on exact distances from the origin, wherever the entrance left the hero.
    Hero().MC().SetPosition({});
    Hero().MC().SetRotation({});
    Step(6); // until its speed is known
    TakePlayed();
}

void HeroTest::Step(int count)
{
    for (int i = 0; i < count; ++i) {
        // Copied before the step, because Action() gives a reference to info that the step may
        // overwrite.
        const std::uint32_t formerKey = Action().key;
        const std::string formerLoop = Action().loop ? Action().ID : "";
        battle.Step();
        // A new key marks a new action even under the same ID, so a repeated attack is noted
        // again. A loop that starts over is left out; if the former action was no loop, formerLoop
        // is empty and matches no ID. An action that begins and ends within one step goes unseen.
        if (Action().key != formerKey && Action().ID != formerLoop)
            m_played.push_back(Action().ID);
    }
}

int HeroTest::StepUntil(std::string_view actionID)
{
    // An action that is already running does not count: it has to begin anew.
    const std::uint32_t former = Action().key;
    // Gives up after 600 steps, ten seconds, and the error lists what was played instead.
    for (int steps = 1; steps <= 600; ++steps) {
        Step();
        if (Action().key != former && Action().ID == actionID)
            return steps;
    }
    throw engine::Error("No " + std::string(actionID) + " among " + testing::PrintToString(m_played));
}

ESkillSlot HeroTest::Learn(std::string_view skill)
{
    const std::string id = "Sword01_" + std::string(skill);
    battle.Logic().Cache().BuildPlayerSkill(id, 1, {}, {}, ModuleTable::EModuleType::Active, false);
    // GetSkillSlot gives -1 if the skill found no free slot, and the cast passes that on.
    return static_cast<ESkillSlot>(AI().GetSkillSlot(id));
}

void HeroTest::Hurt(Actor* attacker, std::int32_t damage) const
{
    FunctionContext hit = FunctionContext::Begin(true, true);
    hit.value = damage;
    Hero().OnHit(attacker, hit, "");
}

bool HeroTest::IsSwordShown() const
{
    const engine::SceneObject* blade = Extension::SearchHierarchyForBone(Hero().Object(), "Blade");
    // An inactive object and a disabled renderer each hide the sword. The renderer is taken for
    // granted, since the template gives Blade one.
    return blade != nullptr && blade->IsActiveInHierarchy() && blade->GetComponent<engine::MeshRenderer>()->IsEnabled();
}
