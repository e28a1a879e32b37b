/*
 * Builds a controller from JSON, on top of another one if "base" names it. The base is copied in a
 * first round, then "clips" and "layers" are laid over the copy, so the order of the members in
 * the file does not matter.
 */
#include "engine/animation/AnimationController.h"

#include "engine/animation/AnimationJson.h"
#include "engine/assets/Assets.h"

#include <algorithm>

namespace engine {

namespace {

// A state of the same name, as the base may have one, keeps its place.
void ReadState(AnimationController& controller, std::string_view name, const JsonValue& json)
{
    // An object is a clip written in place, named after the state; otherwise the text is the
    // address of a clip asset.
    std::shared_ptr<const AnimationClip> clip =
        json.IsObject() ? std::make_shared<AnimationClip>(AnimationClip::Read(json, std::string(name)))
                        : Assets::Load<AnimationClip>(ReadJson<std::string>(json.Text()));
    // The place matters, because an Animator starts with the first state.
    const auto found = std::ranges::find(controller.states, name, &AnimationState::name);
    if (found != controller.states.end())
        found->clip = std::move(clip);
    else
        controller.states.push_back({std::string(name), std::move(clip)});
}

std::vector<float> ReadLayers(const JsonValue& json)
{
    std::vector<float> weights;
    json.ForEachElement([&weights](JsonValue weight) { weights.push_back(ReadNumber(weight.Text())); });
    // An Animator has room for MaxLayers. The weights are not limited here; it clamps them to 0 to
    // 1.
    if (weights.empty() || weights.size() > AnimationController::MaxLayers)
        throw Error("expected a list of 1 to " + std::to_string(AnimationController::MaxLayers) + " weights");
    return weights;
}

}

ENGINE_LOAD_ASSET(AnimationController, TuningKindName)
{
    const JsonValue json(file.Text());
    AnimationController controller;
    ReadMembers(json, [&controller](std::string_view member, JsonValue value) {
        // Replaces the whole controller, so it must come before anything is added.
        if (member == "base")
            controller = *Assets::Load<AnimationController>(ReadJson<std::string>(value.Text()));
    });
    ReadMembers(json, [&controller](std::string_view member, JsonValue value) {
        if (member == "clips")
            ReadMembers(value, [&](std::string_view name, JsonValue clip) { ReadState(controller, name, clip); });
        else if (member == "layers")
            controller.layerWeights = ReadLayers(value);
        else if (member != "base")
            throw Error("a controller has no such member");
    });
    return std::make_shared<AnimationController>(std::move(controller));
}

}
