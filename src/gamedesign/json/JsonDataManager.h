/*
 * Declares the JSON-backed handler, which serves both the game's interface and the one for
 * authoring tools from a single object. Callers get plain pointers into its stores and never own
 * them; the records live as long as the manager, even after Init has forgotten them. Timelines and
 * projectiles are loaded by separate calls before they are looked up.
 */
#pragma once

#include "gamedesign/battle/combat/AreaEffectData.h"
#include "gamedesign/json/IJsonDataHandler.h"
#include "gamedesign/json/JsonRecords.h"
#include "gamedesign/tuning/ProjectileDataGroup.h"

#include <memory>
#include <string_view>

// Reads the design data that is authored as JSON. The start-up makes one and initialises it once.
class JsonDataManager final : public Tarnwick::IJsonDataHandler, public Tarnwick::IJsonDataHandlerEditor
{
public:
    // The folders carry no slash at the end, since one is added when the address is put together.
    static constexpr std::string_view ART_ACTION_DATA_PATH = "Assets/AddressableResources/GameDesign/ActionData/Art";
    static constexpr std::string_view GAMEDESIGN_ACTION_DATA_PATH =
        "Assets/AddressableResources/GameDesign/ActionData/GameDesign";
    // Serves as the base of addresses and also as the filter that picks passive files from a
    // label's addresses.
    static constexpr std::string_view PASSIVE_DATA_PATH = "Assets/AddressableResources/GameDesign/PassiveData";

    JsonDataManager();

    void Init() override;

    void LoadArtActionData(std::string_view fileName) override;
    const ArtActionData* FindArtActionData(std::string_view id) const override;
    void LoadGameDesignActionData(std::string_view fileName) override;
    const GameDesignActionData* FindGameDesignActionData(std::string_view id) const override;

    void LoadPassiveData(std::string_view path, bool isFullPath) override;
    // Not const, unlike the other look-ups, because it may read a file.
    const PassiveData* FindPassiveData(const PassiveID& passiveID) override;

    // Returns the manager itself, so the reference is valid only while the manager lives.
    Tarnwick::IJsonDataHandlerEditor& EditorInterface() override { return *this; }

    // Projectiles and area effects as authoring tools export them. The battle takes its own from tuning assets.
    void LoadAllProjectileData();
    // Sets data in either case, to null on failure, so an earlier value does not survive a miss.
    bool TryGetProjectileData(std::string_view key, const ProjectileDataGroup*& data) const;
    bool TryGetGroupProjectileData(std::string_view key, const GroupProjectileDataGroup*& data) const;
    bool TryGetAreaEffectData(std::string_view key, const AreaEffectData*& data) const;

private:
    JsonRecords<ArtActionData> m_artActions;
    JsonRecords<GameDesignActionData> m_gameDesignActions;
    // Indexed by ID without type or subtype.
    JsonRecords<PassiveData> m_passives;
    JsonRecords<ProjectileDataGroup> m_projectiles;
    JsonRecords<GroupProjectileDataGroup> m_groupProjectiles;
    // Holds shared pointers, so a look-up has one more level to unwrap than in the other stores.
    JsonRecords<std::shared_ptr<const AreaEffectData>> m_areaEffects;

    void LoadAllPassiveData();

    void ForEachArtAction(engine::FunctionRef<void(const ArtActionData&)> visit) const override;
    void ForEachGameDesignAction(engine::FunctionRef<void(const GameDesignActionData&)> visit) const override;
};
