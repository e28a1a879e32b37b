#pragma once

#include "gamedesign/actions/ActionDataParsers.h"

#include <map>

namespace CorvexSDK {

// Loads the timelines of CorvexSDK::Action and finds them by ID. It only reads. Those that the game plays are the
// JsonDataManager's.
class ActionDataManager
{
public:
    enum class EActionDataFormat : std::int32_t
    {
        Json,
        AuthoredAsset,
    };
    using IActionDataParser = CorvexSDK::IActionDataParser;
    using ArtActionData = Action::Art::ArtActionData;
    using GameDesignActionData = Action::GameDesign::GameDesignActionData;

    explicit ActionDataManager(EActionDataFormat format = EActionDataFormat::Json);

    // Forgets all records.
    void Init();
    // Forgets those whose ID contains the name, from whichever file they came.
    void ReloadActionData(std::string_view fileName);

    std::string GetArtActionDataPath(std::string_view file) const;
    std::string GetGameDesignActionDataPath(std::string_view file) const;
    // Without keeping the records.
    ActionDataArray<ArtActionData> LoadArtActionData(std::string_view file) const;
    ActionDataArray<GameDesignActionData> LoadGameDesignActionData(std::string_view file) const;
    // Keeps them; of equal IDs the last counts. With clear, all others of the kind are forgotten first.
    void InitArtActionData(std::string_view file, bool clear);
    void InitGameDesignActionData(std::string_view file, bool clear);

    // Null when there is none.
    std::shared_ptr<const ArtActionData> FindArtActionData(std::string_view id) const;
    std::shared_ptr<const GameDesignActionData> FindGameDesignActionData(std::string_view id) const;
    // No file is kept whole: a warning and null.
    ActionDataArray<ArtActionData> GetAllArtActionDatas(std::string_view file) const;
    ActionDataArray<GameDesignActionData> GetAllGameDesignActionDatas(std::string_view file) const;

private:
    template <class Record>
    using ById = std::map<std::string, std::shared_ptr<const Record>, std::less<>>;

    ById<ArtActionData> m_artActionDataDic;
    ById<GameDesignActionData> m_gameDesignActionDataDic;
    std::unique_ptr<const IActionDataParser> m_dataParser;
};

}
