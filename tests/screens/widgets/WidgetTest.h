#pragma once

#include "engine/scene/SceneObject.h"
#include "gamedesign/tables/EItemType.h"
#include "support/TestLog.h"
#include "support/TestPlayer.h"
#include "support/game/DesignContent.h"

#include <gmock/gmock.h>

#include <memory>
#include <string>

namespace Tarnwick {

class ItemInfo;

}

// An empty screen on which a test puts widgets, with the program's own tables, texts and pictures. Warnings fail it.
class WidgetTest : public testing::Test
{
protected:
    // The lines of a CSV file in place of the program's decorations, if any.
    explicit WidgetTest(std::string_view decorations = {});

    // A template, or a tree of parts in JSON, at the end of the screen's column or in that parent.
    engine::SceneObject& Add(const std::string& part, engine::SceneObject* parent = nullptr);
    template <class Widget>
    Widget& Add(const std::string& part, engine::SceneObject* parent = nullptr)
    {
        return *Add(part, parent).GetComponent<Widget>();
    }
    // Checks that screen or the test's own, and keeps the picture "widgets/NAME".
    void TakePicture(const std::string& name, const engine::SceneObject* screen = nullptr);

    static std::shared_ptr<Tarnwick::ItemInfo> Item(Tarnwick::EItemType type, std::int32_t id, std::int32_t count = 1,
                                                    std::int32_t grade = 1);
    // These go by the names of objects in the widget.
    static engine::SceneObject& Part(const engine::Component& widget, std::string_view name);
    static std::string Text(const engine::Component& widget, std::string_view name);
    static std::string Sprite(const engine::Component& widget, std::string_view name);
    static bool Shows(const engine::Component& widget, std::string_view name);
    static int CountShown(const engine::Component& widget, std::string_view name);

    ManualClock clock;
    TestPlayer player{clock};
    DesignContent content;

private:
    engine::SceneObject* m_screen = nullptr;
};
