/*
 * Puts the mail list, its slot and the two mail popups into the engine's component register.
 */
#include "features/mail/MailViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/mail/MailSlotUI.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(MailDetailPopupUI);
ENGINE_COMPONENT(MailPopupUI);

void RegisterMailViews()
{
    engine::ComponentRegister::Add<MailDataListScrollView, MailDetailPopupUI, MailPopupUI, MailSlotUI>();
}

}
