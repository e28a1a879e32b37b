#pragma once

#include "engine/FunctionRef.h"
#include "gamedesign/actions/ArtActionData.h"
#include "gamedesign/actions/GameDesignActionData.h"
#include "gamedesign/battle/combat/PassiveData.h"

#include <concepts>
#include <string_view>
#include <vector>

namespace Tarnwick {

// What authoring tools may reach besides.
class IJsonDataHandlerEditor
{
public:
    virtual ~IJsonDataHandlerEditor() = default;
};

// The timelines of actions and the definitions of passives, by ID. Records stay as long as the process.
class IJsonDataHandler
{
public:
    using ArtActionData = CorvexSDK::Legacy::Action::Art::ArtActionData;
    using ArtEventData = CorvexSDK::Legacy::Action::Art::ArtEventData;
    using GameDesignActionData = CorvexSDK::Legacy::Action::GameDesign::GameDesignActionData;
    using GameDesignEventData = CorvexSDK::Legacy::Action::GameDesign::GameDesignEventData;

    virtual ~IJsonDataHandler() = default;

    // Forgets all timelines and reads all passives anew.
    virtual void Init() = 0;

    // Timelines are found once their file was loaded: once per action name, and cheap after that. A missing or damaged
    // file is a log line, and tried again by the next call.
    virtual void LoadArtActionData(std::string_view fileName) = 0;
    // Null when there is none.
    virtual const ArtActionData* FindArtActionData(std::string_view id) const = 0;
    virtual void LoadGameDesignActionData(std::string_view fileName) = 0;
    virtual const GameDesignActionData* FindGameDesignActionData(std::string_view id) const = 0;

    // All events of the class in all loaded timelines.
    template <std::derived_from<ArtEventData> T>
    std::vector<const T*> FindAllArtEventData() const
    {
        std::vector<const T*> found;
        ForEachArtAction([&found](const ArtActionData& action) { AppendEvents(action, found); });
        return found;
    }
    template <std::derived_from<GameDesignEventData> T>
    std::vector<const T*> FindAllGameDesignEventDatas() const
    {
        std::vector<const T*> found;
        ForEachGameDesignAction([&found](const GameDesignActionData& action) { AppendEvents(action, found); });
        return found;
    }
    // The action's first event of the class; null when there is none.
    template <std::derived_from<GameDesignEventData> T>
    const T* FindGameDesignEventData(std::string_view actionID) const
    {
        const GameDesignActionData* action = FindGameDesignActionData(actionID);
        if (action == nullptr)
            return nullptr;
        for (const auto& event : action->eventDataArray) {
            if (const T* found = dynamic_cast<const T*>(event.get()))
                return found;
        }
        LogMissingEvent();
        return nullptr;
    }

    // The path is the file's address, or the type and subtype of its passives, "Buff/StatusUp".
    virtual void LoadPassiveData(std::string_view path, bool isFullPath) = 0;
    // Reads the passive's file when it is not known yet. Null when there is none.
    virtual const PassiveData* FindPassiveData(const PassiveID& passiveID) = 0;

    virtual IJsonDataHandlerEditor& EditorInterface() = 0;

private:
    virtual void ForEachArtAction(engine::FunctionRef<void(const ArtActionData&)> visit) const = 0;
    virtual void ForEachGameDesignAction(engine::FunctionRef<void(const GameDesignActionData&)> visit) const = 0;

    static void LogMissingEvent();

    template <class Action, class T>
    static void AppendEvents(const Action& action, std::vector<const T*>& found)
    {
        for (const auto& event : action.eventDataArray) {
            if (const T* typed = dynamic_cast<const T*>(event.get()))
                found.push_back(typed);
        }
    }
};

}
