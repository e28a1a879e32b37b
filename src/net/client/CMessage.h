#pragma once

#include "engine/Record.h"
#include "net/packets/CPacketMethodManager.h"
#include "net/packets/EPacketID.h"

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace Ostrafell::Wirestead::NetworkCommon {

// A decoded packet of whatever class its ID says.
struct PacketData
{
    const CPacketMeta* meta = nullptr;
    std::shared_ptr<void> packet;

    // Null when the packet is of another class.
    template <class T>
    const T* As() const
    {
        return meta != nullptr && &meta->Type() == &engine::RecordOf<T>() ? static_cast<const T*>(packet.get())
                                                                          : nullptr;
    }
};

// The envelope in which every packet travels: packet ID, compressed flag, body length and body. All of its operations
// throw Error for what they cannot read or write.
class CMessage
{
public:
    template <class T>
    static CMessage Of(const T& packet)
    {
        return CMessage(engine::RecordOf<T>(), &packet);
    }
    CMessage(const engine::RecordType& type, const void* packet);
    // Bytes after the body are ignored.
    explicit CMessage(std::span<const std::uint8_t> datas);

    std::vector<std::uint8_t> ToArray() const;
    PacketData ToPacketData() const;

    EPacketID PacketID = EPacketID::None;
    bool IsCompressed = false;

private:
    std::vector<std::uint8_t> m_PacketDatas; // the body as it travels
};

}
