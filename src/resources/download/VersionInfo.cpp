/*
 * Describes the version record to the engine under its full type name, with both members.
 */
#include "resources/download/VersionInfo.h"

namespace CorvexSDK {

ENGINE_DESCRIBE(VersionInfo, "CorvexSDK.VersionInfo")
{
    ENGINE_MEMBERS(Version, Hash);
}

}
