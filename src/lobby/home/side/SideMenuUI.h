#pragma once

#include "engine/DateTime.h"
#include "engine/Ref.h"
#include "engine/ui/Button.h"
#include "gamedesign/tables/EConditionType.h"
#include "lobby/home/side/ENoticeSubUI.h"
#include "screens/core/CellContentsData.h"
#include "screens/core/EmbeddedViewBase.h"
#include "screens/core/UIView.h"

namespace Tarnwick::UI {

struct SideMenuUIModel : IUIModelBase
{
    bool CheckCanOpenNotice() const { return !CheckAllOpenedNotice(); }

    std::function<void()> OpenSetting;
    std::function<void()> OpenMailPopup;
    std::function<void(ENoticeSubUI, std::int32_t noticeID)> OpenNoticePopup;
    std::function<bool()> CheckAnyRewardMail;
    std::function<bool()> CheckAllOpenedNotice;
    std::function<engine::DateTime()> GetRecentTimeOpenNotice; // the device's local time
    std::function<void(EContentJoinType, const CellContentsData&)> RegisterContentsJoin;
    std::function<void(EContentJoinType)> UnRegisterContentsJoin;
};

// The small panel behind the home screen's menu button: mail, notices and settings. It closes itself.
class SideMenuUI : public UIView<SideMenuUIModel, EmbeddedViewBase>
{
private:
    ENGINE_DESCRIBES_PRIVATE(SideMenuUI);

    void Bind() override;
    void InitClear() override;
    void InitOpenState() override;

    void OnSetting();
    void OnEmail();
    void OnNotice();
    // Whether the notice button has cooled down.
    bool CheckCanOpenNotice() const;
    void SwitchNoticeGuideEffect(bool on);

    engine::Ref<engine::Button> m_btnDimmed;
    engine::Ref<engine::Button> m_btnSetting;
    engine::Ref<engine::Button> m_btnMail;
    engine::Ref<engine::Button> m_btnNotice;
    engine::Ref<engine::SceneObject> m_goSettingRedDot;
    engine::Ref<engine::SceneObject> m_goMailRedDot;
    engine::Ref<engine::SceneObject> m_goNoticeRedDot;
    engine::Ref<engine::SceneObject> m_goNoticeGuideEffect;
    std::int32_t m_delaySecNoticePopup = 0; // between two openings of the notice popup

    bool noticeNormalAtEnterNotice = false; // the first visit goes to the normal notices, later ones to the events
};
ENGINE_RECORD(SideMenuUI);

}
