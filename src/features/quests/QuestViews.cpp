/*
 * Gives the engine the component types of the quest, guide and point track views in one call;
 * QuestUI alone also has its ENGINE_COMPONENT line here.
 */
#include "features/quests/QuestViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/quests/GuideQuestUI.h"
#include "features/quests/PointTrackUI.h"
#include "features/quests/QuestSlotUI.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(QuestUI);

void RegisterQuestViews()
{
    engine::ComponentRegister::Add<GuideQuestScrollView, GuideQuestSlotUI, GuideQuestUI, PointTrackUI,
                                   QuestRewardSlotUI, QuestRewardSlotUIList, QuestSlotUI, QuestSlotUIList, QuestUI,
                                   SpeechBubbleItemSlotUI>();
}

}
