#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/assets/Assets.h"
#include "engine/assets/TemplateAssets.h"
#include "engine/ui/CameraImage.h"
#include "engine/world/Camera.h"
#include "lobby/core/controller/LobbyTest.h"
#include "lobby/home/figure/ActorProfileUI.h"
#include "support/ScreenParts.h"

using namespace Tarnwick;
using engine::Vector2;

namespace {

// The panel of the home screen.
class ActorProfileTests : public LobbyTest
{
protected:
    ActorProfileTests()
    {
        lobby.Start();
        lobby.RunSeconds(0.5);
        panel =
            PartOf(lobby.Screen(EUIType::LobbyStageUI).Object(), "m_actorProfileUI").GetComponent<UI::ActorProfileUI>();
    }

    void Show(UI::ActorProfileUI& view, std::int32_t actorID)
    {
        const auto model = std::make_shared<UI::ActorProfileUIModel>(*lobby);
        model->actorID = actorID;
        model->OnShortTouch = [this] { ++taps; };
        view.Open(model);
        view.SetPlayerLobbyAppearState(false);
        view.SetMonsterBossChallengeIdleState();
        lobby.RunFrames(3);
    }
    float Yaw() const { return panel->ShownActor()->GetTransform().Rotation().ToEuler().y; }
    auto Image() const { return panel->Object().GetComponentInChildren<engine::CameraImage>()->GetImage(); }
    // Heroes and monsters.
    static std::pair<int, int> Figures()
    {
        const GameLogicManager& logic = GameLogicHandler::Logic();
        return {logic.ActivePlayerList.size(), logic.ActiveMonsterList.size()};
    }

    UI::ActorProfileUI* panel = nullptr;
    int taps = 0;
};

TEST_F(ActorProfileTests, TheHeroStandsInViewTurnsWithADragAndSwingsBack)
{
    Show(*panel, 1);
    const engine::Vector3 feet =
        engine::Camera::WithTarget(Image().get())->WorldToViewport(panel->ShownActor()->GetTransform().Position());
    EXPECT_NEAR(feet.x, 0.5f, 0.01f);
    EXPECT_NEAR(feet.y, 0.2f, 0.1f);

    const float rest = Yaw();
    const Vector2 middle = TestPlayer::MiddleOf(panel->Object());
    lobby.player.Press(middle);
    lobby.player.MoveTo(middle + Vector2{100, 0});
    lobby.RunSeconds(0.3);
    EXPECT_NEAR(Yaw(), rest - 70, 1);
    lobby.player.Release();
    lobby.RunFrames(4);
    lobby.player.Press(middle); // holds it where it is
    const float held = Yaw();
    lobby.RunSeconds(1);
    EXPECT_EQ(Yaw(), held);
    EXPECT_THAT(held, testing::AllOf(testing::Gt(rest - 69), testing::Lt(rest - 1)));
    lobby.player.Release();
    lobby.RunSeconds(1);
    EXPECT_NEAR(Yaw(), rest, 0.01f);

    EXPECT_EQ(taps, 0);
    lobby.player.Tap(middle);
    EXPECT_EQ(taps, 1);
}

TEST_F(ActorProfileTests, APanelHasOneFigureAndOneImageAndLeavesNeitherBehind)
{
    const auto first = Image();
    Show(*panel, 2);
    EXPECT_TRUE(first->IsReleased());
    EXPECT_EQ(Figures(), std::pair(1, 0));
    Show(*panel, 201);
    panel->SetPlayerEquipState({}, true);
    EXPECT_EQ(Figures(), std::pair(0, 1));

    UI::ActorProfileUI& other = *engine::Assets::Load<engine::Template>("ActorProfileUI")
                                     ->Instantiate(panel->Object().Parent())
                                     .GetComponent<UI::ActorProfileUI>();
    other.Close();
    Show(other, 201);
    EXPECT_EQ(Figures(), std::pair(0, 2));
    const auto last = Image();
    panel->Close();
    lobby.RunFrames(3);
    EXPECT_TRUE(last->IsReleased());
    EXPECT_EQ(Figures(), std::pair(0, 1));
    EXPECT_NE(other.ShownActor(), nullptr);
    other.Close();

    Show(*panel, 77);
    EXPECT_FAULTS("ID 77");
    lobby.player.Tap(panel->Object());
    EXPECT_EQ(Figures(), std::pair(0, 0));
}

}
