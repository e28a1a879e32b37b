#pragma once

#include "lobby/core/IOutGameManager.h"
#include "lobby/core/IUIModelBase.h"
#include "resources/ELaunguageType.h"

#include <functional>

namespace Tarnwick::UI {

// The language in use when the popup opened, and the way to another.
struct LanguageUIModel : IUIModelBase
{
    explicit LanguageUIModel(IOutGameManager& manager)
        : SetLaunguage(manager.Bind(&IOutGameManager::SetLanguage)),
          OnClose(manager.Bind(&IOutGameManager::OnCloseImmediately))
    {
    }

    void TryClose() const { OnClose(UIManager::EUIType::LanguageUI); }

    ELaunguageType CurrentLaunguage = ELaunguageType::None;
    std::function<void(ELaunguageType)> SetLaunguage;
    std::function<void(UIManager::EUIType)> OnClose;
};

}
