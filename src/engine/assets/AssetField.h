#pragma once

#include "engine/Log.h"
#include "engine/assets/Assets.h"

#include <exception>
#include <memory>
#include <utility>

namespace engine {

// One error line for each failure, however many references meet it: a crowd has a thousand to one file.
void TellBrokenReference(const std::exception& failure);

// An authored reference to an asset, loaded when it is first asked for; code may put another in its place.
template <class T, std::shared_ptr<const T> (*Load)(std::string_view) = &Assets::Load<T>>
class AssetField : public AssetReference
{
public:
    // Null when there is none. One that cannot be loaded is one error line and then none.
    std::shared_ptr<const T> Get()
    {
        if (!asset && !address.empty()) {
            try {
                asset = Load(address);
            } catch (const std::exception& exception) {
                TellBrokenReference(exception);
                address.clear();
            }
        }
        return std::static_pointer_cast<const T>(asset);
    }
    void Set(std::shared_ptr<const T> value)
    {
        address.clear();
        asset = std::move(value);
    }
};

}
