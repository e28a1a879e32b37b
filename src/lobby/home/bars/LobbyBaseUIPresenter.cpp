/*
 * Describes the presenter to the engine as a UIBase, without members.
 */
#include "lobby/home/bars/LobbyBaseUIPresenter.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(LobbyBaseUIPresenter, "Tarnwick.UI.LobbyBaseUIPresenter")
{
    record.Base<UIBase>();
}

}
