#pragma once

#include "engine/animation/AnimatedValue.h"

namespace engine {

// The values below one object that its clips move. Paths are resolved once, by Bind; showing allocates nothing:
//
//     pose.Mix(walk, time, 1); pose.NextLayer(); pose.Mix(swing, time, 0.5f); pose.Show();
//
// For the three players of clips.
class Pose
{
public:
    // A clip with the values of its tracks; it holds for this pose until Clear.
    struct Bound
    {
        const AnimationClip* clip = nullptr; // null: nothing
        std::uint32_t firstTrack = 0;
    };

    // Values that are new to the pose are taken to be at rest now. A track that finds nothing to move warns once.
    Bound Bind(std::shared_ptr<const AnimationClip> clip, SceneObject& root);
    // Puts all back to rest and forgets it.
    void Clear();

    // Moves the values by the weight, from what the layers below gave towards the clip at that time.
    void Mix(Bound bound, float time, float weight);
    void NextLayer();
    // Writes what was mixed. What was mixed the last time but not now goes back to rest, once.
    void Show();
    // What was mixed the last time stays as it is instead.
    void LetGo();

private:
    static constexpr std::uint32_t NoValue = UINT32_MAX;

    struct Mixed
    {
        AnimatedValue::Numbers numbers;
        AnimatedValue::Numbers below;
        const std::shared_ptr<const Sprite>* sprite = nullptr;
        bool isMixed = false;
        bool wasMixed = false;
        AnimatedValue value;
    };
    struct KeptClip
    {
        std::shared_ptr<const AnimationClip> clip;
        std::uint32_t firstTrack;
    };

    std::uint32_t FindOrAdd(const AnimationTrack& track, SceneObject& root);
    static void MixTrack(Mixed& mixed, const AnimationTrack& track, float time, float weight);

    std::vector<Mixed> m_values;
    std::vector<std::uint32_t> m_valueOfTrack; // the tracks of one clip after the other
    std::vector<KeptClip> m_clips;
};

}
