/*
 * Carries the question of a popup and the call that closes it: the manager's OnClose is bound at
 * construction, and Close passes it the screen type this model belongs to.
 */
#pragma once

#include "features/events/luckydraw/UseMultipleItemParam.h"
#include "lobby/core/IOutGameManager.h"
#include "screens/core/IUIModelBase.h"

namespace Tarnwick::UI {

struct UseMultipleItemPopupUIModel : IUIModelBase
{
    static constexpr UIManager::EUIType Screen = UIManager::EUIType::UseMultipleItemPopupUI;

    using Param = UseMultipleItemParam;

    UseMultipleItemPopupUIModel(IOutGameManager& manager, Param question)
        : OnClose(manager.Bind(&IOutGameManager::OnClose)), param(std::move(question))
    {
    }

    std::function<void(UIManager::EUIType)> OnClose;
    Param param;

    void Close() const { OnClose(Screen); }
};

}
