#include "features/quests/QuestViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/quests/GuideQuestUI.h"

namespace Tarnwick::UI {

void RegisterQuestViews()
{
    engine::ComponentRegister::Add<GuideQuestScrollView>();
    engine::ComponentRegister::Add<GuideQuestSlotUI>();
    engine::ComponentRegister::Add<GuideQuestUI>();
}

}
