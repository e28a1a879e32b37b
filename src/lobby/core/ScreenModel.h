#pragma once

#include "lobby/core/IOutGameManager.h"
#include "screens/core/IUIModelBase.h"

#include <functional>
#include <utility>

namespace Tarnwick {

class IUserHandler;

namespace UI {

// What the models of the lobby's screens have in common; they derive from ScreenModel.
struct ScreenModelBase : IUIModelBase
{
    explicit ScreenModelBase(IOutGameManager& lobby) : OnClose(lobby.Bind(&IOutGameManager::OnClose)), m_lobby(lobby) {}

    virtual UIManager::EUIType UIType() const = 0;
    // All that the screen shows: at the opening and at each refresh.
    virtual void Read([[maybe_unused]] const IUserHandler& player) {}
    // What the close button does, and the back key.
    virtual void TryClose() { OnClose(UIType()); }

    std::function<void(UIManager::EUIType)> OnClose;
    // Installed by a view that has menus or bubbles, which the back key closes first. Whether one was open.
    std::function<bool()> ClosePanels;

protected:
    // An operation of the lobby or of a feature, with its first arguments if wanted, as the initial value of an action:
    //     std::function<void()> TryEnter = Bind(&GuildLobby::TryEnter);
    // The action does nothing once a new login has ended the lobby.
    template <class Operation, class... First>
    auto Bind(Operation operation, First... first)
    {
        return m_lobby.Bind(operation, std::move(first)...);
    }

private:
    IOutGameManager& m_lobby;
};

// The model of one screen. Base is ScreenModelBase, or what the models of several screens share on top of it.
template <UIManager::EUIType Type, class Base = ScreenModelBase>
struct ScreenModel : Base
{
    static constexpr UIManager::EUIType Screen = Type;

    using Base::Base;

    UIManager::EUIType UIType() const override { return Type; }
};

}

}
