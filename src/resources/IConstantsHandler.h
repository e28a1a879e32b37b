#pragma once

#include "engine/Log.h"
#include "engine/Math.h"
#include "engine/Record.h"
#include "kit/util/AssetLoader.h"

#include <memory>
#include <string>
#include <string_view>

namespace Tarnwick {

// The tuning assets.
class IConstantsHandler
{
public:
    virtual ~IConstantsHandler() = default;

    // Text colours of a cost that the player can pay, and of one that he cannot.
    virtual engine::Color GetEnoughColor() = 0;
    virtual engine::Color GetNotEnoughColor() = 0;

    // Null, with a line in the log, when it is missing.
    template <class T>
    std::shared_ptr<const T> FindConstants(std::string_view assetName)
    {
        const std::string address = FindAddress(engine::RecordOf<T>(), assetName);
        std::shared_ptr<const T> asset = CorvexSDK::AssetLoader::LoadAsset<T>(address);
        if (asset == nullptr)
            engine::Log::Warning("not found prefab - " + address);
        return asset;
    }

private:
    // Each kind of tuning asset may have a folder of its own.
    virtual std::string FindAddress(const engine::RecordType& type, std::string_view assetName) = 0;
};

}
