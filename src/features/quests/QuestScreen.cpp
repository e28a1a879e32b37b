#include "features/quests/QuestScreen.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/EnumConvert.h"
#include "user/convert/StringConvert.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserHandler.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(QuestScreen, "Tarnwick.UI.QuestScreen")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_questSlotUIList, m_pointTrack, m_textRemainTime);
}

void QuestScreenModelBase::Read(const IUserHandler& player)
{
    userQeustState = player.User()->GetUserQuestState();
    userPointState = player.User()->GetUserPointState();
}

void QuestScreenModelBase::OnQuestsChanged(const IUserHandler& player)
{
    Read(player);
    CallIfSet(OnUpdateQuest);
}

std::vector<UserEachQuestData> QuestScreen::QuestsOf(EQuestType type, const std::vector<UserEachQuestData>& held,
                                                     bool isOfNow)
{
    std::vector<UserEachQuestData> quests;
    for (const UserEachQuestData& quest : held)
        quests.push_back(isOfNow ? quest : UserEachQuestData::VirtualInit(quest.questId));
    IUtilFunction::Rows<QuestTable> rows;
    Design().TryFindQuestStep1Table(type, rows);
    for (const QuestTable* row : rows) {
        if (std::ranges::count(quests, row->ID, &UserEachQuestData::questId) == 0)
            quests.push_back(UserEachQuestData::VirtualInit(row->ID));
    }
    return quests;
}

void QuestScreen::OnClickSlot(const QuestScreenModelBase& model, const UserEachQuestData& quest) const
{
    const QuestTable* row = nullptr;
    if (!Design().TryFindQuestTable(quest.questId, quest.focusStep, row)) {
        return engine::Log::Error(
            engine::Format("퀘스트 테이블을 찾을 수 없습니다. ({0} {1})", quest.questId, quest.focusStep));
    }
    if (quest.state == EQuestEachState::complete)
        return;
    if (quest.nowValue >= row->goalCount)
        model.OnRewardQuest(row->questType, quest.questId);
    else
        model.OnShortcut(EnumConvert::Condition2Shortcut(row->conditionType), UIType());
}

engine::Task<> QuestScreen::UpdateRemainTime(bool isWeekly, std::function<void()> draw, engine::CancellationToken token)
{
    const std::int32_t resetHour = Design().GetGlobalRuleValue(EGlobalRuleID::DAILY_RESET_TIME);
    const auto show = [this](engine::TimeSpan left) {
        m_textRemainTime->SetText(StringConvert::SafeStringFormat(Translated("[UI_QUEST_RESET_TIME_TEXT]"),
                                                                  StringConvert::BuildTimeText(left)));
    };
    for (;;) {
        const engine::TimeSpan left = isWeekly ? DateTimeHelper::GetResetRemainTimeWeekly(resetHour)
                                               : DateTimeHelper::GetResetRemainTimeDaily(resetHour);
        co_await CountDown(DateTimeHelper::Now() + left, show, token);
        draw();
    }
}

}
