#pragma once

#include "engine/Record.h"

#include <cstdint>
#include <string>
#include <vector>

// Timelines as one authored asset holds them, without skills and kinds of events. The program plays the others, of
// CorvexSDK::Legacy::Action.
namespace CorvexSDK::Action {

template <class SortIndex>
struct TimedEventData
{
    float time = 0; // seconds into the action
    bool disable = false;
    SortIndex sortIndex = -1; // the author's
};

template <class Action>
struct ActionDataGroup
{
    std::vector<Action> dataGroup;
};

namespace Art {

// There are no kinds yet.
enum class EArtEvent : std::int32_t
{
};

struct ArtEventData : TimedEventData<std::int32_t>
{
    EArtEvent ArtEventType() const { return {}; }
};

struct ArtActionData
{
    using EArtEvent = Art::EArtEvent;

    std::string ID;
    std::string animationName;
    float duration = 0; // seconds
    float timeScale = 1;
    std::vector<ArtEventData> eventDataArray;
};
ENGINE_RECORD(ArtActionData);

using ArtActionDataGroup = ActionDataGroup<ArtActionData>;

}

namespace GameDesign {

enum class EGameDesignEvent : std::int32_t
{
};

struct GameDesignEventData : TimedEventData<std::int8_t>
{
    EGameDesignEvent GameDesignEventType() const { return {}; }
};

struct GameDesignActionData
{
    using EGameDesignEvent = GameDesign::EGameDesignEvent;

    std::string ID;
    std::vector<GameDesignEventData> eventDataArray;
};
ENGINE_RECORD(GameDesignActionData);

using GameDesignActionDataGroup = ActionDataGroup<GameDesignActionData>;

}

ENGINE_RECORD(Art::ArtEventData);
ENGINE_RECORD(Art::ArtActionDataGroup);
ENGINE_RECORD(GameDesign::GameDesignEventData);
ENGINE_RECORD(GameDesign::GameDesignActionDataGroup);

}
