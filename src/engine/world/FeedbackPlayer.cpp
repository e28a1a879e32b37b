/*
 * Describes a component's record, with its duration as the one member.
 */
#include "engine/world/FeedbackPlayer.h"

namespace engine {

ENGINE_DESCRIBE(FeedbackPlayer, "engine.FeedbackPlayer")
{
    record.Base<Component>();
    ENGINE_MEMBER_AS(m_duration, "duration");
}

}
