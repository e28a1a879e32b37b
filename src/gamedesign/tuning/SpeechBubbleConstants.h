#pragma once

#include "engine/Math.h"
#include "engine/OrderedMap.h"

#include <string>

// What actors say in battle.
struct SpeechBubbleConstants
{
    struct SpeechBubbleInfo
    {
        std::string text; // key
        engine::Vector2 posOffset;
        engine::Vector2 paddingOffset;
        float duration = 0;  // seconds
        float showDelay = 0; // seconds
    };

    engine::OrderedMap<std::string, SpeechBubbleInfo> m_speechBubbleDict;

    // Null, and false, when there is none.
    bool TryGetSpeechBubbleInfo(const std::string& key, const SpeechBubbleInfo*& info) const;
};
ENGINE_RECORD(SpeechBubbleConstants::SpeechBubbleInfo);
ENGINE_RECORD(SpeechBubbleConstants);
