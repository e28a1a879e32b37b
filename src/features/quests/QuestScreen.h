#pragma once

#include "features/quests/PointTrackUI.h"
#include "features/quests/QuestScreenModel.h"
#include "features/quests/QuestSlotUI.h"
#include "lobby/core/ScreenView.h"
#include "screens/widgets/items/ItemClicks.h"

#include <vector>

namespace Tarnwick::UI {

// A list of quests that begin anew with the game day or week, and the track of the points that they earn.
class QuestScreen : public UIBase
{
protected:
    // The quests of a type, in the order in which the server and then the tables have them. Those of a former day or
    // week, and those that the server has not sent, are untouched ones.
    static std::vector<UserEachQuestData> QuestsOf(EQuestType type, const std::vector<UserEachQuestData>& held,
                                                   bool isOfNow);
    // Claims what has reached its goal, or leads to where the quest is done.
    void OnClickSlot(const QuestScreenModelBase& model, const UserEachQuestData& quest) const;
    // Shows how long the day or week still lasts. At its end the screen draws the new one, until the server sends it.
    engine::Task<> UpdateRemainTime(bool isWeekly, std::function<void()> draw, engine::CancellationToken token);

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClose;
    engine::Ref<QuestSlotUIList> m_questSlotUIList;
    engine::Ref<PointTrackUI> m_pointTrack;
    engine::Ref<engine::Label> m_textRemainTime;

private:
    ENGINE_DESCRIBES_PRIVATE(QuestScreen);
};
ENGINE_RECORD(QuestScreen);

template <class Model>
class QuestScreenView : public ScreenView<Model, QuestScreen>
{
protected:
    using View = ScreenView<Model, QuestScreen>;
    using View::m_btnClose;
    using View::m_model;
    using View::m_pointTrack;
    using View::m_questSlotUIList;

    // Whose boxes the player claims.
    virtual EQuestType Track() const = 0;
    virtual void UpdateView() = 0;

    void Bind() override
    {
        this->On(m_btnClose->Clicked(), &Model::TryClose);
        m_questSlotUIList->InitList(
            [this](const UserEachQuestData& quest) {
                if (const std::shared_ptr<Model> model = m_model)
                    this->OnClickSlot(*model, quest);
            },
            ItemClicksOf(*this, m_model));
        m_pointTrack->Init(
            [this] {
                if (const std::shared_ptr<Model> model = m_model)
                    model->OnRewardPoint(Track());
            },
            ItemClicksOf(*this, m_model));
    }
    void InitClear() override { m_pointTrack->Clear(); }
    void InitOpenState() override
    {
        m_model->OnUpdateQuest = [this] { UpdateView(); };
        m_model->ClosePanels = [this] { return m_pointTrack->HideBubble(); };
    }
    void ReleaseModel() override { m_model->UnRegisterItemExperienceCellGuide(EItemExperienceGuide::QuestProgress); }

    // Points that the player receives fly there.
    void RegisterPointIcon()
    {
        m_model->RegisterItemExperienceCellGuide(EItemExperienceGuide::QuestProgress,
                                                 GuideCellAt(m_pointTrack->PointIcon()));
    }
};

}
