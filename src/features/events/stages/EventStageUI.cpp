#include "engine/scene/ComponentRegister.h"
#include "features/events/stages/EventStageSlotUI.h"
#include "gamedesign/tables/DungeonTable.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

// The first stage is open, and each that follows a cleared one, also before they have a record.
void EventStageUIModel::Read(const IUserHandler& player)
{
    checkItemEnough = player.User()->GetCheckerItemEnough();
    const auto records = player.User()->GetEventStageDungeonStates();
    const auto recordOf = [&records](DungeonKey stage) {
        const auto found = records->find(stage);
        return found != records->end() ? found->second : nullptr;
    };
    const DungeonScheduleData schedule = DungeonScheduleData::New(*EventTable::Find(Event().EventID()));
    Stages.clear();
    for (const DungeonTable* row : Event().dungeonTables) {
        const std::int32_t group = row->groupLevel;
        const std::int32_t step = row->stepLevel;
        std::shared_ptr<const UserDungeonData> record = recordOf({group, step});
        const auto former = recordOf({group, step - 1});
        if (record == nullptr && (step == 1 || (former != nullptr && former->isClear())))
            record = std::make_shared<UserDungeonData>(UserDungeonData::Open(group, step));
        Stages.push_back(UserDungeonInfo::Opened(std::move(record), row, schedule));
    }
}

class EventStageUI : public EventPageView<EventStageUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(EventStageUI);

    void InitOpenState() override
    {
        m_slotList->UpdateModel(m_model);
        if (m_model->RefreshType == EEventType::None)
            m_slotList->View().ScrollTo(0);
    }

    engine::Ref<EventStageSlotUIList> m_slotList;
};
ENGINE_RECORD(EventStageUI);

ENGINE_DESCRIBE(EventStageUI, "Tarnwick.UI.EventStageUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_slotList);
}

}
