#pragma once

#include "battle/flow/state/BattleCache.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "gamedesign/battle/flow/EResurrectionType.h"
#include "screens/core/UIView.h"

#include <functional>

namespace Tarnwick::UI {

struct ResurrectionUIModel : IUIModelBase
{
    using EResurrectionType = UI::EResurrectionType;

    // With the counts and the actions of the running battle.
    static std::shared_ptr<ResurrectionUIModel> OfBattle();

    BattleCache::ResurrectionData resurrectionData;
    std::function<void()> TryResurrectStatus;
    std::function<void()> TryResurrectGem;
    std::function<void()> TryResurrectAds;
    std::function<void(bool isVictory)> OnCompleteDungeon;
};

// Offers a dead player the first way back that is left, for some seconds. It is part of the HUD, which opens and closes
// it. Closing leaves the battle's popup flag set: an ad may follow, behind which the battle must stay paused.
class ResurrectionUI : public UIView<ResurrectionUIModel>
{
public:
    struct ButtonGroup
    {
        void SetActive(bool isActive) const { m_btn->Object().SetActive(isActive); }

        engine::Ref<engine::Button> m_btn;
        engine::Ref<engine::Label> m_countText;
    };

    UIManager::EUIType UIType() const override { return UIManager::EUIType::ResurrectionUI; }

private:
    ENGINE_DESCRIBES_PRIVATE(ResurrectionUI);

    void Bind() override;
    void InitOpenState() override;
    bool TryShowOffer() const;
    engine::Task<> CountDown(engine::CancellationToken opening);
    void Fail();

    engine::Ref<engine::Label> m_countdownText;
    engine::Ref<engine::Button> m_btnClose;
    std::int32_t m_countdownTime = 0; // seconds
    ButtonGroup m_buttonGroupStatus;
    ButtonGroup m_buttonGroupGem;
    ButtonGroup m_buttonGroupAds;
};
ENGINE_RECORD(ResurrectionUI);
ENGINE_RECORD(ResurrectionUI::ButtonGroup);

}
