#pragma once

namespace engine {

// From now on SIGINT, SIGTERM and SIGHUP quit the application in order, among the next window events. One that the
// program was started to ignore, as by nohup, stays ignored. Call it before a window opens.
void QuitOnSignals();

}
