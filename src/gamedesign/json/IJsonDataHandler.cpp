/*
 * Writes the log line for an action that was found but lacks the wanted event.
 */
#include "gamedesign/json/IJsonDataHandler.h"

#include "engine/Log.h"

namespace Tarnwick {

void IJsonDataHandler::LogMissingEvent()
{
    // The name is the action record's, not that of the event class sought.
    std::string text(engine::RecordOf<GameDesignActionData>().Name());
    engine::Log::Information(text.append("에서 T 타입의 이벤트를 찾지 못했습니다."));
}

}
