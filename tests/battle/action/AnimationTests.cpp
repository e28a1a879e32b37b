/*
 * Checks the animators against small handwritten figures, then compares the triangle counts of the
 * shipped monsters. The files have to be written to the stage and the settings made before
 * StartLobby; only then are objects instantiated from them. Two of the animators set clips of an
 * engine animator, while the third exchanges baked meshes.
 */
#include "battle/action/animation/AnimatedMeshAnimator.h"
#include "battle/action/animation/EngineAnimatorOverride.h"
#include "engine/animation/Animator.h"
#include "engine/assets/Assets.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/world/MeshRenderer.h"
#include "gamedesign/tables/MonsterActorTable.h"
#include "support/TestLog.h"
#include "support/game/battle/ShippedBattle.h"

namespace {

using namespace CorvexSDK::Legacy::Action::GameDesign;
using CorvexSDK::Legacy::Action::EAnimationLayer;
using engine::Animator;

class Animation : public testing::Test
{
protected:
    Animation()
    {
        // The second layer starts with weight 0, which gives the first test something to fade in.
        battle.stage.Write("animations/Figure.json",
                           R"({"layers": [1, 0], "clips": {"Idle": {"length": 1}, "Cut": {"length": 2}}})");
        battle.stage.Write("templates/Figure.json",
                           R"({"components": [{"engine.Animator": {"controller": "Animations/Figure"}}]})");
    }
    static Animator& NewFigure() { return *engine::Assets::Instantiate("Figure").GetComponent<Animator>(); }

    SampleBattle battle;
};

TEST_F(Animation, TheWeaponPlaysAlongAndLayersFade)
{
    battle.StartLobby();
    Animator& figure = NewFigure();
    Animator& weapon = NewFigure();
    EngineAnimator animation;
    animation.Init(figure.Object());
    animation.SetSubAnimator(&weapon);

    // The result is the clip's length. The last argument is a share of it: starting at 0.25, an
    // update of 0.5 adds 0.5 / 2 = 0.25, which makes the 0.5 expected below.
    EXPECT_EQ(animation.Play("Cut", EAnimationLayer::Character, 0, 0.25f), 2);
    // Fades from 0 to 1 over a time of 1, so the update of 0.5 ends halfway.
    animation.SetLayerWeight(EAnimationLayer::Weapon, 1, 1);
    animation.Update(0.5f);
    battle.Step(5); // frames move neither
    EXPECT_EQ(figure.NormalizedTime(), 0.5f);
    EXPECT_EQ(weapon.NormalizedTime(), 0.5f);
    EXPECT_EQ(figure.LayerWeight(1), 0.5f);

    // Neither figure has this clip. The length is then 0, the character stays in its state and the
    // weapon falls back to Idle.
    EXPECT_EQ(animation.Play("PlayerCommon_Move", EAnimationLayer::Character, 0, 0), 0);
    EXPECT_EQ(figure.StateName(), "Cut");
    EXPECT_EQ(weapon.StateName(), "Idle");
}

TEST_F(Animation, ClipsBeyondTheLastSlotShareIt)
{
    // Each clip is as long as its number, so the length that Play returns tells which clip was
    // played.
    for (int number = 1; number <= 41; ++number)
        battle.stage.Write(engine::Format("animations/{0}.json", number),
                           engine::Format(R"({{"length": {0}}})", number));
    battle.StartLobby();
    Animator& figure = NewFigure();
    EngineAnimatorOverride animation(nullptr);
    animation.Init(figure.Object());
    const auto play = [&](int number) {
        return animation.Play(engine::Format("Animations/{0}", number), EAnimationLayer::Character, 0, 0);
    };
    for (int number = 1; number <= 40; ++number)
        EXPECT_EQ(play(number), number);
    // A clip played before is found in its own slot again, without taking another.
    EXPECT_EQ(play(2), 2);
    EXPECT_EQ(figure.StateName(), "Player_Animation2_0");
    EXPECT_NO_FAULTS();

    // Forty clips fill the slots. Clip 41 has to take the last one from clip 40, which must then
    // take it back, and each of the two reports a fault.
    EXPECT_EQ(play(41), 41);
    EXPECT_EQ(play(40), 40);
    EXPECT_FAULTS("애니메이션 인덱스가", "애니메이션 인덱스가");
}

TEST_F(Animation, BakedFramesAdvanceOneAtATimeAndStayOnTheLast)
{
    battle.stage.TakeShipped("world");
    battle.stage.Write("animations/Baked.json", R"({"animationFPS": 4,
        "meshListDict": {"Run": ["Effects:Spark", "Effects:Slash"], "MobIDLE": ["Effects:Spark"]},
        "lowQualityMeshListDict": {"MobIDLE": ["Effects:Slash"]}})");
    battle.stage.Write("templates/Mob.json", R"({"components": [{"engine.MeshRenderer": {}},
        {"CorvexSDK.AnimatedMesh": {"animatedMeshData": "Animations/Baked"}}]})");
    battle.desc.settingData.IsOptimizeNormalMonster = true;
    battle.StartLobby();
    engine::SceneObject& mob = engine::Assets::Instantiate("Mob");
    const auto shown = [&mob] { return mob.GetComponent<engine::Renderer>()->GetMesh()->Name(); };
    // MobIDLE has Slash only in its list for low quality, so the setting has already chosen that
    // list when the object appears.
    EXPECT_THAT(shown(), testing::EndsWith("Slash"));

    AnimatedMeshAnimator animation;
    animation.Init(mob);
    animation.Play("Run", EAnimationLayer::Character, 0, 0);
    // At 4 frames a second an update of 1 would cover four frames, yet each update shows just the
    // next one. Run has no list for low quality and uses its ordinary one.
    for (const char* frame : {"Spark", "Slash", "Slash"}) {
        animation.Update(1);
        EXPECT_THAT(shown(), testing::EndsWith(frame));
    }
    animation.Play("Fly", EAnimationLayer::Character, 0, 0);
    EXPECT_FAULTS("does not have an animation baked for Fly!");
}

// Of all monsters that come in crowds, as the player's settings have it.
std::map<std::string, std::size_t> CrowdTriangles(bool isSimpler)
{
    ShippedBattle battle;
    // Set before StartLobby, and each call has a battle of its own, so the two counts do not share
    // loaded monsters.
    battle.desc.settingData.IsOptimizeNormalMonster = isSimpler;
    battle.StartLobby();
    std::map<std::string, std::size_t> triangles;
    for (const MonsterActorTable* row : MonsterActorTable::FindAll()) {
        // Several rows may use the same template, which is counted once.
        if (row->monsterType != MonsterActorTable::EMonsterType::Normal || triangles.contains(row->templateName))
            continue;
        std::size_t& sum = triangles[row->templateName];
        // A renderer without a mesh adds nothing. The unit of the size does not matter, since only
        // two such sums are compared.
        for (auto* renderer :
             engine::Assets::Instantiate(row->templateName).GetComponentsInChildren<engine::MeshRenderer>())
            sum += renderer->GetMesh() != nullptr ? renderer->GetMesh()->Triangles().size() : 0;
    }
    return triangles;
}

TEST(Crowds, SimplerMonstersHaveHalfTheTrianglesAtMost)
{
    const auto whole = CrowdTriangles(false);
    // With no monsters found, the loop below would pass without checking anything.
    EXPECT_GT(whole.size(), 5);
    // at() throws if a template turns up only among the simpler monsters, so both runs must know
    // the same names.
    for (const auto& [name, triangles] : CrowdTriangles(true))
        EXPECT_LE(triangles * 2, whole.at(name)) << name;
}

}
