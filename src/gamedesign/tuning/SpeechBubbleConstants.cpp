/*
 * Finds a speech bubble by its key and hands out a pointer into the map instead of a copy.
 */
#include "gamedesign/tuning/SpeechBubbleConstants.h"

ENGINE_DESCRIBE(SpeechBubbleConstants::SpeechBubbleInfo, "SpeechBubbleConstants+SpeechBubbleInfo")
{
    ENGINE_MEMBERS(text, posOffset, paddingOffset, duration, showDelay);
}

ENGINE_DESCRIBE(SpeechBubbleConstants, "SpeechBubbleConstants")
{
    ENGINE_MEMBERS(m_speechBubbleDict);
}

bool SpeechBubbleConstants::TryGetSpeechBubbleInfo(const std::string& key, const SpeechBubbleInfo*& info) const
{
    const auto found = m_speechBubbleDict.find(key);
    // The pointer is valid while the entry stays where it is, so don't keep it across changes to
    // the map.
    info = found != m_speechBubbleDict.end() ? &found->second : nullptr;
    return info != nullptr;
}
