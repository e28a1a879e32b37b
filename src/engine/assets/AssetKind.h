#pragma once

#include "engine/Record.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

// How a C++ class becomes a kind of asset. In the class's header, in its namespace:
//
//     ENGINE_ASSET(Sprite);
//
// and in its .cpp, with `file` to read from:
//
//     ENGINE_LOAD_ASSET(Sprite, "sprite")
//     {
//         return std::make_shared<Sprite>(DecodeImage(file.bytes));
//     }
//
// Records without such a loader are tuning assets: JSON, in which type hints name concrete classes.

namespace engine {

// One asset's file, for its loader to read and take. Other assets it needs are loaded with Assets::Load.
struct AssetFile
{
    std::string_view address; // for error texts
    std::vector<std::uint8_t> bytes;

    // Without a byte order mark.
    std::string_view Text() const;
};

struct AssetKind
{
    std::string_view name; // as catalogues write it
    std::type_index type;
    std::shared_ptr<const void> (*load)(AssetFile& file); // throws Error
    const RecordType* record = nullptr;                   // tuning assets: the class asked for
    bool isKept = true;                                   // shared and never loaded twice
};

inline constexpr std::string_view TuningKindName = "tuning";

template <class T>
const AssetKind& AssetKindOf();

}

#define ENGINE_ASSET(Type) const ::engine::AssetKind& DescribeAsset(::engine::TypeTag<Type>)
#define ENGINE_LOAD_ASSET(Type, kindName)                                                                              \
    static std::shared_ptr<const Type> LoadAssetFile(::engine::TypeTag<Type>, ::engine::AssetFile& file);              \
    const ::engine::AssetKind& DescribeAsset(::engine::TypeTag<Type>)                                                  \
    {                                                                                                                  \
        static const ::engine::AssetKind kind{kindName, typeid(Type),                                                  \
                                              [](::engine::AssetFile& file) -> std::shared_ptr<const void> {           \
                                                  return LoadAssetFile(::engine::TypeTag<Type>{}, file);               \
                                              }};                                                                      \
        return kind;                                                                                                   \
    }                                                                                                                  \
    static std::shared_ptr<const Type> LoadAssetFile(::engine::TypeTag<Type>, ::engine::AssetFile& file)

namespace engine {

// Text files ("text") and raw bytes ("bytes") are loaded anew at every call.
using Bytes = std::vector<std::uint8_t>;
ENGINE_ASSET(std::string);
ENGINE_ASSET(Bytes);

namespace detail {

void ReadTuningAsset(AssetFile& file, const ValueType& type, void* pointer);

}

template <class T>
const AssetKind& AssetKindOf()
{
    if constexpr (requires { DescribeAsset(TypeTag<T>{}); }) {
        return DescribeAsset(TypeTag<T>{});
    } else {
        static const AssetKind kind{TuningKindName, typeid(T),
                                    [](AssetFile& file) -> std::shared_ptr<const void> {
                                        std::shared_ptr<T> asset;
                                        detail::ReadTuningAsset(file, ValueTypeOf<std::shared_ptr<T>>(), &asset);
                                        return asset;
                                    },
                                    &RecordOf<T>()};
        return kind;
    }
}

}
