/*
 * Describes the authored data of a TimelineClip, which is its start time.
 */
#include "engine/animation/TimelineClip.h"

namespace engine {

ENGINE_DESCRIBE(TimelineClip, "engine.TimelineClip")
{
    record.Base<Component>();
    ENGINE_MEMBER_AS(m_start, "start");
}

}
