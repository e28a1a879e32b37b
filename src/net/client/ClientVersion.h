/*
 * Gives the version string of the build for a store, which NetworkManagerBase falls back on when
 * it is started without a version.
 */
#pragma once

#include "net/client/EStoreType.h"

#include <string_view>

// The build's version in each store.
namespace ClientVersion {

struct CGoogle
{
    static constexpr std::string_view Version = "1.8.0";
};

struct CApple
{
    static constexpr std::string_view Version = "1.8.0";
};

struct COneStore
{
    static constexpr std::string_view Version = "1.8.0";
};

// Empty for a store without a version.
constexpr std::string_view Of(Ostrafell::Wirestead::NetworkCommon::EStoreType storeType)
{
    using Ostrafell::Wirestead::NetworkCommon::EStoreType;
    switch (storeType) {
    case EStoreType::Google:
        return CGoogle::Version;
    case EStoreType::Apple:
        return CApple::Version;
    case EStoreType::OneStore:
        return COneStore::Version;
    // None ends here, as does a number outside the enumeration; NetworkManagerBase::Initialize
    // treats the empty text as a failure.
    default:
        return {};
    }
}

}
