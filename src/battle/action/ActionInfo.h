#pragma once

#include <cstdint>
#include <string>

class Actor;
struct SkillInfo;

namespace CorvexSDK::Legacy::Action {

namespace Art {
struct ArtActionData;
}
namespace GameDesign {
struct GameDesignActionData;
}

// Where a playing action stands. Times are seconds of the action's own time.
struct ActionInfoBase
{
    std::string ID;        // stays when the action has ended
    std::uint32_t key = 0; // of this run of it; its effects and sounds are known by it
    bool loop = false;
    bool finished = false;
    float duration = 0;
    float elapsed = 0;
    float transition = 0; // of its clip; below 0: the usual one
    const Art::ArtActionData* artData = nullptr;
    const GameDesign::GameDesignActionData* gameDesignData = nullptr;
    std::size_t artEventIndex = 0; // of the first event that is not yet due
    std::size_t gameDesignEventIndex = 0;
    float speedMultiplier = 1; // given at the start
    float additionalSpeed = 1; // set while it plays
    bool isFirstFrame = true;

    float Speed() const { return speedMultiplier * additionalSpeed; }
};

// The action that an actor plays; its ActionPlayer owns it.
struct ActionInfo : ActionInfoBase
{
    Actor* actor = nullptr;
    const SkillInfo* skillInfo = nullptr; // null: played for no skill
};

}

namespace CorvexSDK::Action {

using Legacy::Action::ActionInfoBase;

}
