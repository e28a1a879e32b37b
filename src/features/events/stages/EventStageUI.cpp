/*
 * Builds the stages of an event from design rows and the player's records, and shows them as a
 * page with a countdown. Read fills the stages and the item checker of the model; InitOpenState
 * hands that model to the list and starts the countdown, which ReleaseModel cancels.
 */
#include "engine/scene/ComponentRegister.h"
#include "features/events/stages/EventStageSlotUI.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/EventStageTable.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/convert/StringKey.h"
#include "user/rules/ClockWait.h"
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
    // Cleared first, so that reading again replaces the stages instead of adding to them.
    Stages.clear();
    for (const DungeonTable* row : Event().dungeonTables) {
        const std::int32_t group = row->groupLevel;
        const std::int32_t step = row->stepLevel;
        std::shared_ptr<const UserDungeonData> record = recordOf({group, step});
        const auto former = recordOf({group, step - 1});
        // A missing record is made up as open for step 1 or after a cleared step. With step 1
        // cleared and nothing else recorded, step 2 opens while step 3 keeps a null record, as the
        // made-up ones are not put into records.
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
        m_textTitle->SetText(Translated(m_model->Event().eventStageTable.title));
        // Comes before the routine, which takes its token from m_resetTime.
        m_resetTime.Replace();
        StartRoutine([this] {
            const auto show = [this](engine::TimeSpan left) {
                m_textResetTime->SetText(StringConvert::BuildRemainTimeText(left, StringKey::Time::RemainTimeTextForm));
            };
            return CountDown(m_model->Event().UserEventData().endTime, show, m_resetTime.Token());
        });
        m_slotList->UpdateModel(m_model);
        // A refresh that names an event type leaves the list where the player had scrolled it.
        if (m_model->RefreshType == EEventType::None)
            m_slotList->View().ScrollTo(0);
    }

    void ReleaseModel() override { m_resetTime.Cancel(); }

    engine::Ref<engine::Label> m_textTitle;
    engine::Ref<engine::Label> m_textResetTime;
    engine::Ref<EventStageSlotUIList> m_slotList;
    engine::CancellationSource m_resetTime;
};
ENGINE_RECORD(EventStageUI);

ENGINE_DESCRIBE(EventStageUI, "Tarnwick.UI.EventStageUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_textTitle, m_textResetTime, m_slotList);
}

}
