/*
 * Names the store of a build, by which its version is chosen.
 */
#pragma once

#include "engine/Enumeration.h"

namespace Ostrafell::Wirestead::NetworkCommon {

ENGINE_ENUM(EStoreType, std::uint8_t, "Ostrafell.Wirestead.NetworkCommon.EStoreType", None, Google, Apple, OneStore);

}
