#pragma once

#include "engine/Ref.h"
#include "engine/ui/OpacityGroup.h"
#include "modes/ENetStateType.h"
#include "screens/core/UIView.h"
#include "screens/core/controls/OxButton.h"

#include <functional>
#include <memory>

namespace Tarnwick::Network {

struct IOrderData;

}

namespace Tarnwick::UI {

struct NetStateUIModel : IUIModelBase
{
    ENetStateType targetState = ENetStateType::None;
    std::function<void(bool)> ChangeVisibleState;   // installed by the view; ends its delay
    std::shared_ptr<Network::IOrderData> Orderdata; // what is waited for
    std::function<void()> RetryCloaseAction;        // may be empty
    std::function<void()> RetryAction;              // may be empty
};

// Takes all touches while the game master waits for an answer. It shows after half a second, so quick answers do not
// flicker.
class NetStateUI : public UIView<NetStateUIModel>
{
public:
    UIManager::EUIType UIType() const override { return m_uiType; }

    void ChangeVisibleState(bool visible);
    // The buttons for sending again and for giving up.
    void OnRetryActive(bool active) { m_retryGroup->SetActive(active); }

private:
    ENGINE_DESCRIBES_PRIVATE(NetStateUI);

    void Bind() override;
    void InitOpenState() override;
    engine::Task<> DelayOpen();
    void OnClickRetry();
    void OnClickClose();

    engine::Ref<engine::OpacityGroup> canvas;
    engine::Ref<engine::SceneObject> m_retryGroup;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnOK; // gives up
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnRetry;
    UIManager::EUIType m_uiType = UIManager::EUIType::NetStateUI;
    engine::Routine m_delay;
};
ENGINE_RECORD(NetStateUI);

}
