/*
 * Gives the engine the record's name and its six members.
 */
#include "screens/core/lists/InsertionPace.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(InsertionPace, "Tarnwick.UI.InsertionPace")
{
    ENGINE_MEMBERS(slowToFastCount, slowDelay, fastDelay, cancleDelay, useSkip, followsLast);
}

}
