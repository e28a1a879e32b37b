/*
 * Shows the hero as a figure in the lobby, where no battle runs, and checks its idling, its
 * flourishes and the showing of new equipment. The constructor adds a second character, starts the
 * lobby and spawns the first; each test then picks a lobby state through the battle logic and
 * steps.
 */
#include "battle/actors/player/HeroTest.h"
#include "engine/scene/SceneObject.h"

using testing::StartsWith;

namespace {

class LobbyFigure : public HeroTest
{
protected:
    LobbyFigure()
    {
        battle.stage.Write(HeroTuning, R"({"GraphName": "PlayerAI", "LobbyProfilePosition": {"z": 3}})");
        battle.stage.Replace("tuning/GameConstants.json", "{", R"({"LobbyIdleCooltime": 1,)");
        battle.stage.AddRowLike("PlayerActorTable/Sample", 0, {{"ID", "2"}, {"actionName", "Twin"}});
        battle.stage.Write("actions/GameDesign/Twin.json", "[]");
        battle.stage.Write("actions/Art/Twin.json", R"([{"ID": "Twin_CharUI", "duration": 1},
            {"ID": "Twin_CharUIAction1", "duration": 1}, {"ID": "Twin_CharUIAction2", "duration": 1}])");
        battle.StartLobby();
        Show(1);
    }

    void Show(std::int32_t actorID)
    {
        battle.Logic().DeleteProfilePlayer(1);
        // Not the fixture's Step, which reads the hero's action: on the first call there is no
        // hero, and later it is being deleted.
        battle.Step(2);
        hero = battle.Logic().SpawnProfilePlayer({.uid = 1, .actorID = actorID, .initLogicDesc = true});
    }
};

TEST_F(LobbyFigure, OnTheStageItIdlesWithFlourishesBeforeItsCamera)
{
    engine::Transform& camera = engine::SceneObject::Create("Anchor").GetTransform();
    camera.SetPosition({1, 2, 0});
    battle.Logic().PlaceToCaptureCamera(Hero(), &camera);
    battle.Logic().SetPlayerLobbyAppearState(Hero(), false);
    Step(91);
    EXPECT_THAT(TakePlayed(), ElementsAre("Hero_CharUI"));
    // The anchor's place with the profile position's 3 along z added.
    EXPECT_EQ(Hero().MC().Position(), (Vector3{1, 2, 3}));
    EXPECT_FALSE(IsSwordShown());
    // 31 steps of flourish, 61 of idling for the cool time of 1 s, and one in which the next
    // flourish begins. Which of the two flourishes comes is left open.
    Step(31 + 61 + 1);
    EXPECT_THAT(TakePlayed(), ElementsAre(StartsWith("Hero_CharUIAction"), "Hero_CharUI", StartsWith("Hero_CharUIA")));

    // Another character has the same model, and so the same object.
    const PlayerActor* former = hero;
    Show(2);
    EXPECT_EQ(hero, former);
    battle.Logic().SetPlayerLobbyAppearState(Hero(), false);
    Step();
    // The reused object now plays the actions of the character with ID 2.
    EXPECT_THAT(Action().ID, StartsWith("Twin_CharUIAction"));
}

TEST_F(LobbyFigure, ItShowsOffEachNewItemAndGoesBackToItsScreen)
{
    battle.Logic().SetPlayerLobbyPlayerIdleState(Hero());
    Step(5);
    EXPECT_FALSE(IsSwordShown());
    battle.Logic().SetPlayerLobbyIdleState(Hero());
    Step(5);
    EXPECT_TRUE(IsSwordShown());
    EXPECT_THAT(TakePlayed(), ElementsAre("Hero_CharUI", "Hero_IdleLobby"));

    battle.Logic().SetPlayerEquipWeaponState(Hero(), {}, true);
    Step(20);
    battle.Logic().SetPlayerEquipWeaponState(Hero(), {}, true);
    // Counts from the second call, which starts the Equip action over. Had the first run on, 20 of
    // its steps would already be gone.
    EXPECT_EQ(StepUntil("Hero_IdleLobby"), 32);
    EXPECT_THAT(TakePlayed(), ElementsAre("Sword01_Equip", "Sword01_Equip", "Hero_IdleLobby"));
    EXPECT_FALSE(AI().CheckAIState(EAIState::EquipWeapon));
}

}
