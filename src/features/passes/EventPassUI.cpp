#include "features/passes/EventPassUIModel.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"

#include <tuple>

namespace Tarnwick::UI {

// The hub shows title, banner and time.
class EventPassUI : public EventPageView<EventPassUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(EventPassUI);

    void InitOpenState() override
    {
        m_model->UpdateEventUserInfo = [this] { Update(); };
        Draw();
        const engine::DateTime close = m_model->Event().pass.info.CloseTime;
        if (DateTimeHelper::Now() <= close)
            StartRoutine([this, close] { return CallWhenPast(close, [this] { Draw(); }, OpeningToken()); });
    }

    void ReleaseModel() override { m_pass->Close(); }

    void Draw()
    {
        m_model->Pass->pass = m_model->Event().pass;
        m_pass->Open(m_model->Pass);
    }

    // What else happens in the hub does not interrupt the list.
    void Update()
    {
        const auto facts = [](const UserBattlePassData& user) {
            return std::tie(user.nowValue, user.rewardedStep, user.rewardedGoldStep, user.rewardedPrismStep,
                            user.bonusRewardedCount, user.activateGoldPass, user.activatePrismPass,
                            user.lastAdViewTime);
        };
        // The notice of a quest can come between that of the pass and the answer to the claim.
        const bool isClaimed = m_model->Pass->cacheBeforeRewardUserData.has_value();
        if (isClaimed || facts(m_model->Event().pass.user) != facts(m_model->Pass->pass.user))
            Draw();
    }

    engine::Ref<EmbeddedViewBase> m_pass;
};
ENGINE_RECORD(EventPassUI);

ENGINE_DESCRIBE(EventPassUI, "Tarnwick.UI.EventPassUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_pass);
}

}
