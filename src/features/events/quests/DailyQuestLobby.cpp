/*
 * Opens the reward list of one event: it finds the event among the processed ones, checks that it
 * is a daily quest event, and hands the pairs from GetFirstPosQuestID to a new model. An unknown
 * ID or another kind of event is logged and opens nothing.
 */
#include "features/events/quests/DailyQuestLobby.h"

#include "engine/Log.h"
#include "features/events/core/EventLobby.h"
#include "features/events/core/EventUserInfos.h"
#include "features/events/quests/DailyQuestDetailUIModel.h"
#include "lobby/core/OutGameManager.h"

namespace Tarnwick {

void DailyQuestLobby::OpenDailyQuestDetailUI(std::int32_t eventID)
{
    const EventInfoList events = Lobby().Get<EventLobby>().GetProcessedEventInfo();
    const auto event = events.find(eventID);
    if (event == events.end())
        return engine::Log::Error("이벤트 정보가 존재하지 않습니다.");
    const auto* quests = dynamic_cast<const EventDailyQuestUserInfo*>(event->second.get());
    if (quests == nullptr)
        return engine::Log::Error("퀘스트 이벤트 정보가 존재하지 않습니다.");
    const auto model = Lobby().NewModel<UI::DailyQuestDetailUIModel>();
    model->paramList = quests->GetFirstPosQuestID();
    Lobby().OpenUI(model->UIType(), model);
}

}
