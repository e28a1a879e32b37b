#pragma once

#include "engine/Device.h"

#include <string>

namespace Tarnwick {

// The device as the login names it.
class DeviceInfoHelper
{
public:
    static const std::string& GetDeviceModel() { return engine::Device::Facts().model; }
    static const std::string& GetiOSDeviceModel() { return GetDeviceModel(); }
};

}
