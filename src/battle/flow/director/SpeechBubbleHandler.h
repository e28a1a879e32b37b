#pragma once

#include "engine/Ref.h"
#include "gamedesign/tuning/SpeechBubbleConstants.h"

#include <string_view>
#include <vector>

class Actor;

// Holds each speech bubble back for its delay and then has it shown. The stage director owns and steps it.
class SpeechBubbleHandler
{
public:
    // A key that is unknown, or waits already, is ignored. A bubble whose actor is gone shows over the player.
    void AddSpeechBubble(std::string_view key, Actor* targetActor);
    void CustomUpdate(float dt);

private:
    struct Waiting
    {
        const SpeechBubbleConstants::SpeechBubbleInfo* info = nullptr;
        engine::Ref<Actor> target;
        float delay = 0; // seconds left
    };

    static void ShowBubble(const Waiting& bubble);

    std::vector<Waiting> m_waiting;
};
