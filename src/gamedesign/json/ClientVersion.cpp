/*
 * Describes one record per store to the engine, each with Version as its sole described member.
 */
#include "gamedesign/json/ClientVersion.h"

namespace ClientVersion {

ENGINE_DESCRIBE(CGoogle, "ClientVersion.CGoogle")
{
    ENGINE_MEMBERS(Version);
}

ENGINE_DESCRIBE(CApple, "ClientVersion.CApple")
{
    ENGINE_MEMBERS(Version);
}

ENGINE_DESCRIBE(COneStore, "ClientVersion.COneStore")
{
    ENGINE_MEMBERS(Version);
}

}
