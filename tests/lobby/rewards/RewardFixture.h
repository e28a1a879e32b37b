#pragma once

#include "engine/ui/CheckScreen.h"
#include "engine/ui/Label.h"
#include "resources/items/ItemInfo.h"
#include "screens/core/UIBase.h"
#include "support/Pictures.h"
#include "support/ScreenParts.h"
#include "support/TestLog.h"
#include "support/game/SampleLobby.h"
#include "user/rules/Design.h"

#include <gmock/gmock.h>

// The lobby with its own reward screens. Tests start it.
class RewardFixture : public testing::Test
{
protected:
    using EUIType = Tarnwick::UIManager::EUIType;
    using Item = std::shared_ptr<Tarnwick::ItemInfo>;

    SampleLobby lobby;

    // The real ones would register cells of their own.
    RewardFixture() { lobby.standIns = {EUIType::LobbyStageUI, EUIType::LobbyBaseTopUI, EUIType::LobbyBaseBottomUI}; }

    static Item Build(Tarnwick::EItemType kind, std::int32_t id, std::int32_t count)
    {
        Item item;
        EXPECT_TRUE(Tarnwick::Design().TryBuildItemInfo(kind, id, count, 1, item)) << id;
        return item;
    }
    static Item Gold(std::int32_t count) { return Build(Tarnwick::EItemType::Currency, 2, count); }

    // The lambda copies x and y, so the cell may outlive this call.
    static Tarnwick::CellContentsData CellAt(float x, float y)
    {
        return {.GetCellExtra = [x, y] { return Tarnwick::CellExtraInfo{x, y}; }};
    }

    engine::SceneObject& Part(EUIType screen, std::string_view name) const
    {
        return PartOf(lobby.Screen(screen).Object(), name);
    }
    std::string TextOf(EUIType screen, std::string_view name) const
    {
        // The leading :: is needed, as the bare name would find this member instead.
        return ::TextOf(lobby.Screen(screen).Object(), name);
    }
    void TapBeside() { lobby.player.Tap({10, 10}); }

    // Also expects that no fault was reported, so a test must deal with the faults it provokes
    // beforehand.
    void Check(EUIType screen, std::string_view state)
    {
        lobby.TakePicture(PictureOf(screen, state));
        EXPECT_THAT(engine::CheckScreen(lobby.Screen(screen).Object()), testing::IsEmpty());
        EXPECT_NO_FAULTS();
    }
};
