#pragma once

namespace Tarnwick {

// What the program asks of the device at run time.
class DynamicApplicationSetting
{
public:
    // A picture 720 pixels wide, in the shape of the screen.
    static void ResetResolution();
};

}
