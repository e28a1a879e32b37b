/*
 * Puts the notice popup, its two lists and their slots into the engine's component register.
 */
#include "features/notices/NoticeViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/notices/EventBannerSlotUI.h"
#include "features/notices/NoticeSlotUI.h"

namespace Tarnwick::UI {

// Named here because its class stands in a source file, not in a header.
ENGINE_COMPONENT(NoticePopupUI);

void RegisterNoticeViews()
{
    engine::ComponentRegister::Add<EventBannerSlotUI, EventBannerSlotUIList, NoticePopupUI, NoticeSlotUI,
                                   NoticeSlotUIList>();
}

}
