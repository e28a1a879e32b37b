#include "support/TestLog.h"
#include "support/game/SampleLobby.h"

#include <gmock/gmock.h>

TEST(Lobby, Starts)
{
    FailOnWarnings();
    SampleLobby lobby;
    lobby.Start();
    lobby.PressBackKey();
    lobby.RunSeconds(0.5);
    lobby.TakePicture("exit");
}
