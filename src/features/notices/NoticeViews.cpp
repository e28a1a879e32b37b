#include "features/notices/NoticeViews.h"

#include "engine/scene/ComponentRegister.h"

namespace Tarnwick::UI {

void RegisterNoticeViews()
{
    engine::ComponentRegister::Add<>();
}

}
