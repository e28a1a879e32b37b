#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/CheckScreen.h"
#include "resources/items/PureItemData.h"
#include "services/store/ILocalDB.h"
#include "support/Pictures.h"
#include "support/ScreenParts.h"
#include "support/TestLog.h"
#include "support/game/SampleLobby.h"
#include "user/state/UserCache.h"

#include <gmock/gmock.h>

// A lobby in which any warning is a fault.
class LobbyTest : public testing::Test
{
protected:
    using EUIType = Tarnwick::UIManager::EUIType;
    using Model = Tarnwick::OutGameManager::Model;

    static constexpr std::int32_t Gold = 2;

    LobbyTest() { FailOnWarnings(); }

    // Every content is open from the start, but for those that need level 3.
    void UnlockAllBut(std::set<Tarnwick::EContentsType> locked = {})
    {
        for (int number = 1; number <= static_cast<int>(Tarnwick::EContentsType::Guild); ++number) {
            const auto contents = static_cast<Tarnwick::EContentsType>(number);
            lobby.content.AddRow("ContentsUnlockTable", {{"ID", std::to_string(number)},
                                                         {"contentsType", engine::EnumerationText(contents)},
                                                         {"icon", "contents_bag"},
                                                         {"conditionType", "AccountLevel"},
                                                         {"value", locked.contains(contents) ? "3" : "1"},
                                                         {"isNoticeUnlock", "True"}});
        }
    }

    static Model AnyModel() { return std::make_shared<Tarnwick::UI::IUIModelBase>(); }
    static std::shared_ptr<Tarnwick::IPureItemData> Currency(std::int32_t currencyID, std::int32_t count)
    {
        auto item = std::make_shared<Tarnwick::PureItemCurrencyData>();
        item->CurrencyID = currencyID;
        item->Count = count;
        return item;
    }

    // On the screen that the test is about: taps the first button at or below that part, and reads its text.
    void Press(std::string_view path)
    {
        lobby.RunFrames(); // what has just opened is laid out
        lobby.player.Tap(*PartOf(lobby.Screen(screen).Object(), path).GetComponentInChildren<engine::Button>());
    }
    std::string Shown(std::string_view path) const { return TextOf(lobby.Screen(screen).Object(), path); }

    // Keeps a picture of that state, in which the layout must be faultless.
    void Look(EUIType type, std::string_view state)
    {
        lobby.TakePicture(PictureOf(type, state));
        EXPECT_THAT(engine::CheckScreen(lobby.Screen(type).Object()), testing::IsEmpty()) << state;
    }

    std::vector<EUIType> OpenScreens() const
    {
        std::vector<EUIType> open;
        for (const engine::Enumerator& entry : engine::EnumerationOf<EUIType>().Enumerators()) {
            if (const auto type = static_cast<EUIType>(entry.value); type != EUIType::ToastUI && lobby.IsOpen(type))
                open.push_back(type);
        }
        return open;
    }

    SampleLobby lobby;
    EUIType screen = EUIType::NON;
};
