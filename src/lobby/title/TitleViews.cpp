/*
 * Enters the four view classes of the title scene into the component register, which has to happen
 * before a template that names one is instantiated.
 */
#include "lobby/title/TitleViews.h"

#include "engine/scene/ComponentRegister.h"
#include "lobby/title/CDNSelectPopupUI.h"
#include "lobby/title/ServerSelectPopupUI.h"
#include "lobby/title/TitleUI.h"
#include "lobby/title/VersionUpdatePopupUI.h"

namespace Tarnwick::UI {

void RegisterTitleViews()
{
    engine::ComponentRegister::Add<CDNSelectPopupUI>();
    engine::ComponentRegister::Add<ServerSelectPopupUI>();
    engine::ComponentRegister::Add<TitleUI>();
    engine::ComponentRegister::Add<VersionUpdatePopupUI>();
}

}
