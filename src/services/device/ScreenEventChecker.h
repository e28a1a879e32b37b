#pragma once

#include "engine/Event.h"
#include "engine/Math.h"
#include "kit/core/AnchoredSingleton.h"

namespace Tarnwick {

// Tells of every new size of the screen: first those that scale, then those that keep clear of its edges, then the
// rest.
class ScreenEventChecker : public CorvexSDK::Legacy::AnchoredSingleton<ScreenEventChecker>
{
public:
    engine::Event<>& OnRefreshRatio() { return m_onRefreshRatio; }
    engine::Event<>& OnRefreshSafeArea() { return m_onRefreshSafeArea; }
    engine::Event<>& OnRefresh() { return m_onRefresh; }

    void Refresh();

private:
    void OnCreated() override;
    void OnUpdate() override;

    engine::Vector2 m_lastSize; // pixels
    engine::Event<> m_onRefreshRatio;
    engine::Event<> m_onRefreshSafeArea;
    engine::Event<> m_onRefresh;
};
ENGINE_RECORD(ScreenEventChecker);

}
