/*
 * Describes to the engine the core, character and module records that packets embed, each under
 * its Tarnwick.Shared name.
 */
#include "net/packets/CharacterRecords.h"

namespace Tarnwick::Shared {

ENGINE_DESCRIBE(CCoreInfo, "Tarnwick.Shared.CCoreInfo")
{
    ENGINE_MEMBERS(CoreTableID, CoreLevel, IsLock);
}

ENGINE_DESCRIBE(CCharacterInfo, "Tarnwick.Shared.CCharacterInfo")
{
    ENGINE_MEMBERS(CharacterID, Level, IsAttach);
}

ENGINE_DESCRIBE(CModuleInfo, "Tarnwick.Shared.CModuleInfo")
{
    ENGINE_MEMBERS(ModuleID, Level);
}

}
