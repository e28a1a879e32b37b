#include "support/game/RecordingMaster.h"

#include "battle/flow/mode/InGameManager.h"

void RecordingMaster::RequestTutorialData()
{
    mode->ResultTutorialData(tutorials);
}
