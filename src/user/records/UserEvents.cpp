#include "user/records/UserEvents.h"

namespace Tarnwick {

void UserRouletteInfoData::Reset()
{
    *this = {.EventID = EventID, .UpdateTime = engine::DateTime::Largest()};
}

}
