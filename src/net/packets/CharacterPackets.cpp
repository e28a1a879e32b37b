/*
 * Gives the engine a text name and a field list for the core and character packets, first the
 * requests and then the responses and notices. The structs live in the header and their field
 * lists live here, so a new field has to be added in both places to be described. A plus sign in a
 * text name joins a nested class to its enclosing one, as .NET reflection writes it, while on the
 * C++ side C2GSPacketData and GS2CPacketData are namespaces.
 */
#include "net/packets/CharacterPackets.h"

namespace Tarnwick::Packet::C2GSPacketData {

ENGINE_DESCRIBE(CCoreLevelUpRequest, "Tarnwick.Packet.C2GSPacketData+CCoreLevelUpRequest")
{
    ENGINE_MEMBERS(CoreTableID, LevelUpCount);
}

ENGINE_DESCRIBE(CCoreResetRequest, "Tarnwick.Packet.C2GSPacketData+CCoreResetRequest")
{
    ENGINE_MEMBERS(CoreTableID);
}

ENGINE_DESCRIBE(CSelectCharacterRequest, "Tarnwick.Packet.C2GSPacketData+CSelectCharacterRequest")
{
    ENGINE_MEMBERS(CharacterID);
}

ENGINE_DESCRIBE(CLevelUpCharacterRequest, "Tarnwick.Packet.C2GSPacketData+CLevelUpCharacterRequest")
{
    ENGINE_MEMBERS(CharacterID);
}

ENGINE_DESCRIBE(CCheckPurchaseCharacterRequest, "Tarnwick.Packet.C2GSPacketData+CCheckPurchaseCharacterRequest")
{
    ENGINE_MEMBERS(CharacterID);
}

ENGINE_DESCRIBE(CPurchaseCharacterRequest, "Tarnwick.Packet.C2GSPacketData+CPurchaseCharacterRequest")
{
    ENGINE_MEMBERS(CharacterID, InAppPurchaseInfo);
}

}

namespace Tarnwick::Packet::GS2CPacketData {

ENGINE_DESCRIBE(CNotifyCoreListInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyCoreListInfo")
{
    ENGINE_MEMBERS(CoreList);
}

ENGINE_DESCRIBE(CCoreLevelUpResponse, "Tarnwick.Packet.GS2CPacketData+CCoreLevelUpResponse")
{
    ENGINE_MEMBERS(ErrorCode, CoreInfo);
}

ENGINE_DESCRIBE(CCoreResetResponse, "Tarnwick.Packet.GS2CPacketData+CCoreResetResponse")
{
    // ReturnItemList is what sets a reset apart from a level-up: the first two fields are the same
    // in both responses.
    ENGINE_MEMBERS(ErrorCode, CoreInfo, ReturnItemList);
}

ENGINE_DESCRIBE(CSelectCharacterResponse, "Tarnwick.Packet.GS2CPacketData+CSelectCharacterResponse")
{
    ENGINE_MEMBERS(ErrorCode, CharacterID);
}

ENGINE_DESCRIBE(CLevelUpCharacterResponse, "Tarnwick.Packet.GS2CPacketData+CLevelUpCharacterResponse")
{
    ENGINE_MEMBERS(ErrorCode, CharacterID, Level);
}

ENGINE_DESCRIBE(CNotifyCharacterInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyCharacterInfo")
{
    ENGINE_MEMBERS(CharacterList);
}

ENGINE_DESCRIBE(CCheckPurchaseCharacterResponse, "Tarnwick.Packet.GS2CPacketData+CCheckPurchaseCharacterResponse")
{
    ENGINE_MEMBERS(ErrorCode, CharacterID);
}

ENGINE_DESCRIBE(CPurchaseCharacterResponse, "Tarnwick.Packet.GS2CPacketData+CPurchaseCharacterResponse")
{
    ENGINE_MEMBERS(ErrorCode, CharacterID);
}

}
