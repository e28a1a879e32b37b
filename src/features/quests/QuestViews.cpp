#include "features/quests/QuestViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/quests/GuideQuestUI.h"
#include "features/quests/QuestSlotUI.h"

namespace Tarnwick::UI {

void RegisterQuestViews()
{
    engine::ComponentRegister::Add<GuideQuestScrollView, GuideQuestSlotUI, GuideQuestUI, QuestSlotUI,
                                   QuestSlotUIList>();
}

}
