#include "user/records/UserStages.h"

namespace Tarnwick {

ENGINE_DESCRIBE(UserTutorialData, "Tarnwick.UserTutorialData")
{
    ENGINE_MEMBERS(tutorialList);
}

}
