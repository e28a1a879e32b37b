/*
 * Builds and reads the envelope around a packet: a nine-byte head with its integers in
 * little-endian order, then the body. On the way out the packet is serialized, compressed if its
 * class asks for that at this size, and written behind the head by ToArray. On the way in the
 * constructor only cuts out the body; decompressing and decoding wait for ToPacketData, so a
 * receiver can look at PacketID first and skip the rest.
 */
#include "net/client/CMessage.h"

#include "engine/Error.h"
#include "engine/formats/Lz4.h"
#include "net/client/CPacketConverter.h"

#include <optional>
#include <string>

namespace Ostrafell::Wirestead::NetworkCommon {
namespace {

using Bytes = std::vector<std::uint8_t>;

constexpr std::size_t headSize = 9;        // packet ID 4, compressed flag 1, body length 4
constexpr std::size_t wrapperHeadSize = 8; // uncompressed length 4, stored length 4
constexpr std::size_t largestBody = 64 << 20;
// An LZ4 block cannot expand by more than about this factor, so a larger claim is false without
// trying.
constexpr std::size_t bestLz4Ratio = 255;

void Append(Bytes& bytes, std::uint32_t value)
{
    // Lowest byte first, whatever the machine's own order: 300 becomes 2C 01 00 00.
    for (int shift = 0; shift < 32; shift += 8)
        bytes.push_back(static_cast<std::uint8_t>(value >> shift));
}

std::uint32_t ReadUInt32(std::span<const std::uint8_t> bytes, std::size_t offset)
{
    std::uint32_t value = 0;
    for (std::size_t i = 0; i < 4; ++i)
        value |= static_cast<std::uint32_t>(bytes[offset + i]) << (8 * i);
    return value;
}

// A compressed body: both lengths, then one LZ4 block, or the bytes themselves where that is no shorter.
Bytes Wrap(const Bytes& body)
{
    std::optional<Bytes> block;
    // An empty body stays out, because its size less one would wrap around to the largest size_t.
    if (!body.empty())
        block = engine::CompressLz4(body, body.size() - 1);
    const Bytes& stored = block ? *block : body;
    Bytes wrapped;
    wrapped.reserve(wrapperHeadSize + stored.size());
    Append(wrapped, static_cast<std::uint32_t>(body.size()));
    Append(wrapped, static_cast<std::uint32_t>(stored.size()));
    wrapped.insert(wrapped.end(), stored.begin(), stored.end());
    return wrapped;
}

Bytes Unwrap(std::span<const std::uint8_t> wrapped)
{
    if (wrapped.size() < wrapperHeadSize)
        throw engine::Error("A compressed body ends in its head");
    const std::size_t size = ReadUInt32(wrapped, 0);
    const std::size_t storedSize = ReadUInt32(wrapped, 4);
    // The subtraction cannot wrap, as the head has been checked above.
    if (storedSize > wrapped.size() - wrapperHeadSize)
        throw engine::Error("A compressed body is cut short");
    const std::span<const std::uint8_t> stored = wrapped.subspan(wrapperHeadSize, storedSize);
    // Equal lengths are how Wrap marks a body stored as it is.
    if (storedSize >= size)
        return Bytes(stored.begin(), stored.end());
    // The length comes from the message itself, so it is checked before anything is decompressed:
    // 10 stored bytes may claim at most 2,550.
    if (size > largestBody || size > storedSize * bestLz4Ratio)
        throw engine::Error("A compressed body claims an impossible length");
    return engine::DecompressLz4(stored, size);
}

}

CMessage::CMessage(const engine::RecordType& type, const void* packet)
{
    const CPacketMeta* meta = nullptr;
    if (!CPacketMethodManager::TryFindPacketMeta(type.Name(), meta))
        throw engine::Error("packetMeta is null - " + std::string(type.Name()));
    PacketID = meta->PacketID;
    m_PacketDatas = CPacketConverter::Serialize(type, packet);
    // A CompressibleSize of 0 or less turns compression off; a body of exactly that size is
    // compressed. IsCompressed must go with Wrap, since ToPacketData unwraps by this flag alone.
    if (meta->CompressibleSize > 0 && m_PacketDatas.size() >= static_cast<std::size_t>(meta->CompressibleSize)) {
        IsCompressed = true;
        m_PacketDatas = Wrap(m_PacketDatas);
    }
}

CMessage::CMessage(std::span<const std::uint8_t> datas)
{
    if (datas.empty())
        throw engine::Error("datas is null or empty");
    if (datas.size() < headSize)
        throw engine::Error("A message ends in its head");
    PacketID = static_cast<EPacketID>(ReadUInt32(datas, 0));
    IsCompressed = datas[4] != 0;
    const auto length = static_cast<std::int32_t>(ReadUInt32(datas, 5));
    // Read as signed, so a length above 2^31 - 1 counts as negative. Such a message, like one of
    // length 0, keeps an empty body and is no error here.
    if (length <= 0)
        return;
    const std::span<const std::uint8_t> body = datas.subspan(headSize);
    // What is missing would read as 0, and a refusal then as success.
    if (body.size() < static_cast<std::size_t>(length))
        throw engine::Error("The body of packet " + engine::EnumerationText(PacketID) + " is cut short");
    m_PacketDatas.assign(body.begin(), body.begin() + length);
}

std::vector<std::uint8_t> CMessage::ToArray() const
{
    Bytes bytes;
    bytes.reserve(headSize + m_PacketDatas.size());
    Append(bytes, static_cast<std::uint32_t>(PacketID));
    bytes.push_back(IsCompressed ? 1 : 0);
    Append(bytes, static_cast<std::uint32_t>(m_PacketDatas.size()));
    bytes.insert(bytes.end(), m_PacketDatas.begin(), m_PacketDatas.end());
    return bytes;
}

PacketData CMessage::ToPacketData() const
{
    const CPacketMeta* meta = nullptr;
    if (!CPacketMethodManager::TryFindPacketMeta(PacketID, meta))
        throw engine::Error("packetMeta is null - " + engine::EnumerationText(PacketID));
    if (IsCompressed)
        return {meta, CPacketConverter::Deserialize(meta->Type(), Unwrap(m_PacketDatas))};
    return {meta, CPacketConverter::Deserialize(meta->Type(), m_PacketDatas)};
}

}
