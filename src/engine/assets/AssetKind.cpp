/*
 * Defines how text, raw bytes and tuning JSON are read from an asset's file. The two plain kinds
 * have no record and are not kept, so each load makes a new object.
 */
#include "engine/assets/AssetKind.h"

#include "engine/formats/Json.h"

namespace engine {

std::string_view AssetFile::Text() const
{
    // A view into bytes, valid only as long as they stay in place.
    std::string_view text(reinterpret_cast<const char*>(bytes.data()), bytes.size());
    if (text.starts_with("\xEF\xBB\xBF"))
        text.remove_prefix(3);
    return text;
}

const AssetKind& DescribeAsset(TypeTag<std::string>)
{
    static const AssetKind kind{
        "text", typeid(std::string),
        [](AssetFile& file) -> std::shared_ptr<const void> { return std::make_shared<std::string>(file.Text()); },
        nullptr, false};
    return kind;
}

const AssetKind& DescribeAsset(TypeTag<Bytes>)
{
    // The buffer is moved out instead of copied, which leaves the AssetFile empty.
    static const AssetKind kind{
        "bytes", typeid(Bytes),
        [](AssetFile& file) -> std::shared_ptr<const void> { return std::make_shared<Bytes>(std::move(file.bytes)); },
        nullptr, false};
    return kind;
}

namespace detail {

void ReadTuningAsset(AssetFile& file, const ValueType& type, void* pointer)
{
    ReadJson(file.Text(), type, pointer, ETypeHints::On);
}

}

}
