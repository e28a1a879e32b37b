#pragma once

#include "features/events/core/EventUserInfos.h"
#include "features/events/hub/EventPageModel.h"
#include "features/passes/PassModel.h"

namespace Tarnwick::UI {

// The pass of an event, which ends with it.
struct EventPassUIModel : EventPageModel<UIManager::EUIType::EventPassUI, EventPassUserInfo>
{
    explicit EventPassUIModel(IOutGameManager& lobby) : EventPageModel(lobby), Pass(std::make_shared<PassModel>(lobby))
    {
    }

    std::string TemplateName() const override { return Event().pass.info.PassTable->templateName; }
    ELobbySideSwitchingType Bars() const override { return ELobbySideSwitchingType::BothOff; }

    std::shared_ptr<PassModel> Pass;
};

}
