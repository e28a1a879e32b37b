#include "engine/Global.h"
#include "engine/animation/Animator.h"
#include "engine/formats/Json.h"
#include "engine/scene/SceneObject.h"

#include <benchmark/benchmark.h>

namespace {

using namespace engine;

constexpr std::string_view Walk = R"({"length": 0.625, "loop": true, "tracks": {
    "Root/Body": {"position.y": [0, 0.07, 0, 0.07, 0], "rotation.z": [-4, 4, -4]},
    "Root/Body/Head": {"rotation.x": [-14, -10, -14, -10, -14]},
    "Root/Body/Hand": {"position.z": [-0.1, 0.1, -0.1], "rotation.x": [-20, 20, -20]},
    "Root/Left": {"position.z": [0.25, -0.25, 0.25], "position.y": [0, 0, 0, 0.1, 0]},
    "Root/Right": {"position.z": [-0.25, 0.25, -0.25], "position.y": [0, 0.1, 0, 0, 0]}}})";

Animator& CreateMonster(const std::shared_ptr<const AnimationController>& controller)
{
    SceneObject& model = SceneObject::Create("Imp");
    SceneObject& root = SceneObject::Create("Root", &model);
    SceneObject& body = SceneObject::Create("Body", &root);
    SceneObject::Create("Head", &body);
    SceneObject::Create("Hand", &body);
    SceneObject::Create("Left", &root);
    SceneObject::Create("Right", &root);
    Animator& animator = model.AddComponent<Animator>();
    animator.SetEnabled(false);
    animator.SetController(controller);
    return animator;
}

// One battle step of 300 monsters with five bones; with argument 1 all are in a cross-fade.
void CrowdStep(benchmark::State& state)
{
    const auto clip = std::make_shared<AnimationClip>(AnimationClip::Read(JsonValue(Walk), "Walk"));
    const auto controller = std::make_shared<AnimationController>(AnimationController{{{"Walk", clip}}});
    std::vector<Animator*> crowd;
    for (int index = 0; index < 300; ++index) {
        crowd.push_back(&CreateMonster(controller));
        crowd.back()->CrossFade("Walk", state.range(0) != 0 ? 1e5f : 0, 0, static_cast<float>(index * 37 % 100) / 100);
    }
    for ([[maybe_unused]] auto round : state) {
        for (Animator* animator : crowd)
            animator->Step(0.0166f);
    }
    ResetGlobals();
}
BENCHMARK(CrowdStep)->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

}
