#pragma once

#include "engine/Ref.h"
#include "engine/Task.h"
#include "engine/assets/AssetKind.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class SceneObject;

// Everything the program is given to show and to compute with, by address and C++ type. An address is a text and a
// contract, whatever the file behind it is called; catalogues lead from one to the other. For the main thread.
//
// Loaded assets are shared, read-only and stay until the process ends, except texts and bytes. Failures throw Error, an
// address unknown for the type among them. No load waits for the network: a remote file that was not downloaded is a
// failure.
class Assets
{
public:
    template <class T>
    static std::shared_ptr<const T> Load(std::string_view address)
    {
        return std::static_pointer_cast<const T>(Load(address, AssetKindOf<T>()));
    }
    // Completes in a later frame.
    template <class T>
    static Task<std::shared_ptr<const T>> LoadAsync(std::string address)
    {
        co_await NextFrame();
        co_return Load<T>(address);
    }

    // From the built-in store, which needs no catalogue: by path without file ending, "Localization/FontData". None
    // when there is no such file.
    template <class T>
    static std::shared_ptr<const T> LoadBuiltIn(std::string_view path)
    {
        return std::static_pointer_cast<const T>(LoadBuiltIn(path, AssetKindOf<T>()));
    }

    // An instance of the template stored there, made within the call; it belongs to the scene like any other object.
    static SceneObject& Instantiate(std::string_view address, SceneObject* parent = nullptr);
    // In a later frame.
    static Task<Ref<SceneObject>> InstantiateAsync(std::string address);
    // Destroys an object that Instantiate made; false, and nothing happens, for any other.
    static bool ReleaseInstance(SceneObject& object);

    // Whether any catalogue has the address or label, for assets of this type or for any. Loads nothing.
    template <class T>
    static bool Knows(std::string_view key)
    {
        return Knows(key, &AssetKindOf<T>());
    }
    static bool Knows(std::string_view key) { return Knows(key, nullptr); }

    // The addresses of all assets of the type that carry the label, in catalogue order. Loads nothing.
    template <class T>
    static std::vector<std::string> FindByLabel(std::string_view label)
    {
        return FindByLabel(label, AssetKindOf<T>());
    }

private:
    static std::shared_ptr<const void> Load(std::string_view address, const AssetKind& kind);
    static std::shared_ptr<const void> LoadBuiltIn(std::string_view path, const AssetKind& kind);
    static bool Knows(std::string_view key, const AssetKind* kind);
    static std::vector<std::string> FindByLabel(std::string_view label, const AssetKind& kind);
};

}
