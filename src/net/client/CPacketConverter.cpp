/*
 * Turns packet records into message bodies and back by means of their run-time type description,
 * so no packet class has to be known here. Reading first makes a fresh record of the type and then
 * fills it from the bytes. A standard exception on either way is replaced by an Error that puts
 * the operation and a type name before the cause's text.
 */
#include "net/client/CPacketConverter.h"

#include "engine/Error.h"
#include "engine/formats/ProtocolBuffers.h"

#include <new>
#include <string>

namespace Ostrafell::Wirestead::NetworkCommon {
namespace {

engine::Error Failure(std::string_view operation, std::string_view typeName, const std::exception& cause)
{
    return engine::Error("Failed " + std::string(operation) + " : " + std::string(typeName) +
                         " Exception : " + cause.what() + " StackTrace : ");
}

// Until Construct has returned, a guard owns the memory and merely frees it, so a constructor that
// throws neither leaks the memory nor has an unbuilt record destroyed. The shared pointer's
// deleter then does both steps. It refers to the type, which must therefore outlive the packet.
std::shared_ptr<void> Create(const engine::RecordType& type)
{
    std::unique_ptr<void, void (*)(void*)> memory(::operator new(type.Size()),
                                                  [](void* raw) { ::operator delete(raw); });
    type.Construct(memory.get());
    return std::shared_ptr<void>(memory.release(), [&type](void* packet) {
        type.Destroy(packet);
        ::operator delete(packet);
    });
}

}

std::vector<std::uint8_t> CPacketConverter::Serialize(const engine::RecordType& type, const void* packet)
{
    try {
        return engine::WriteMessage(type, packet);
    } catch (const std::exception& cause) {
        throw Failure("Serialize", "Ostrafell.Wirestead.NetworkCommon.IPacketData", cause);
    }
}

std::shared_ptr<void> CPacketConverter::Deserialize(const engine::RecordType& type, std::span<const std::uint8_t> datas)
{
    try {
        std::shared_ptr<void> packet = Create(type);
        engine::ReadMessage(datas, type, packet.get());
        return packet;
    } catch (const std::exception& cause) {
        throw Failure("Deserialize", type.Name(), cause);
    }
}

}
