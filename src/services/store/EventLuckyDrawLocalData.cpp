#include "services/store/EventLuckyDrawLocalData.h"

namespace Tarnwick {

ENGINE_DESCRIBE(EventLuckyDrawLocalData, "Tarnwick.EventLuckyDrawLocalData")
{
    ENGINE_MEMBERS(IsCgSkip, DrawCountWhenRequest, LastGameCount, NowLocation, ReservedLocation, IsShownGuide);
}

}
