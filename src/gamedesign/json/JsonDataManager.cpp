/*
 * Fills six stores of design records from JSON files and answers look-ups by key. Timelines must
 * be loaded by file name before they can be found, while a passive that is not known yet has its
 * file read during the look-up. Init empties all stores but refills only the passives; projectiles
 * and area effects come back with the next LoadAllProjectileData. Each store remembers which files
 * it has read, so repeated loads cost little.
 */
#include "gamedesign/json/JsonDataManager.h"

#include "engine/assets/Assets.h"

#include <typeinfo>

namespace {

constexpr std::string_view PassiveLabel = "GameDesignData";
constexpr std::string_view ProjectileFolder = "Assets/AddressableResources/GameDesign/ProjectileData/";

// Puts the slash between and the extension behind: "A/B" and "Hero" give "A/B/Hero.json".
std::string AddressOf(std::string_view folder, std::string_view fileName)
{
    std::string address(folder);
    return address.append("/").append(fileName).append(".json");
}

// The store keeps this view as its map key, so it has to point into the record itself and not into
// a temporary string.
template <class T>
std::string_view IdOf(const T& record)
{
    return record.ID;
}

template <class T>
std::string_view KeyOf(const T& record)
{
    return record.key;
}

// A null entry gets the empty key instead of being dereferenced; TryGetAreaEffectData later treats
// it as not found.
std::string_view KeyOfAreaEffect(const std::shared_ptr<const AreaEffectData>& record)
{
    return record != nullptr ? std::string_view(record->key) : std::string_view();
}

// An event without a type hint is of the plain base class, whose number is that of another class.
template <class Action>
void DropPlainEvents(Action& action, const std::string& address)
{
    using Event = typename decltype(action.eventDataArray)::value_type::element_type;
    // typeid compares the exact class, so events of derived classes stay; a dynamic_cast to Event
    // would match those too. Null is tested first because typeid on a dereferenced null pointer
    // throws.
    const auto isPlain = [](const auto& event) { return event == nullptr || typeid(*event) == typeid(Event); };
    if (const auto count = std::erase_if(action.eventDataArray, isPlain); count > 0)
        engine::Log::Error(address + ": " + std::to_string(count) + " events of \"" + action.ID +
                           "\" do not name their class");
}

}

// Only the timelines get a check, which runs on each record before it is indexed; the other stores
// take records as they were read.
JsonDataManager::JsonDataManager()
    : m_artActions(&IdOf, &DropPlainEvents),
      m_gameDesignActions(&IdOf, &DropPlainEvents),
      m_passives(&IdOf),
      m_projectiles(&KeyOf),
      m_groupProjectiles(&KeyOf),
      m_areaEffects(&KeyOfAreaEffect)
{
}

// Forgetting also clears the list of files read, without which the loads that follow would return
// at once. The old records stay in memory: pointers handed out earlier remain valid but show the
// old data, and each further call adds to what is kept.
void JsonDataManager::Init()
{
    m_artActions.Forget();
    m_gameDesignActions.Forget();
    m_passives.Forget();
    LoadAllPassiveData();
    m_projectiles.Forget();
    m_groupProjectiles.Forget();
    m_areaEffects.Forget();
    engine::Log::Information("[JsonDataManager] Reload Finish");
}

void JsonDataManager::LoadAllPassiveData()
{
    for (const std::string& address : engine::Assets::FindByLabel<std::string>(PassiveLabel)) {
        // The label may cover other data as well, so the folder decides. The full address is also
        // the name under which the file counts as read, which spares FindPassiveData a second
        // reading.
        if (address.find(PASSIVE_DATA_PATH) != std::string::npos)
            LoadPassiveData(address, true);
    }
}

void JsonDataManager::LoadArtActionData(std::string_view fileName)
{
    // The address is built only when the file was not read yet. False means missing; a damaged
    // file is logged by the store and yields true, so it brings no warning here.
    if (!m_artActions.Load(fileName, [fileName] { return AddressOf(ART_ACTION_DATA_PATH, fileName); }))
        engine::Log::Warning("not found art action data - " + std::string(fileName));
}

const JsonDataManager::ArtActionData* JsonDataManager::FindArtActionData(std::string_view id) const
{
    return m_artActions.Find(id);
}

void JsonDataManager::LoadGameDesignActionData(std::string_view fileName)
{
    if (!m_gameDesignActions.Load(fileName, [fileName] { return AddressOf(GAMEDESIGN_ACTION_DATA_PATH, fileName); }))
        engine::Log::Warning("not found gamedesign action data - " + std::string(fileName));
}

const JsonDataManager::GameDesignActionData* JsonDataManager::FindGameDesignActionData(std::string_view id) const
{
    return m_gameDesignActions.Find(id);
}

void JsonDataManager::LoadPassiveData(std::string_view path, bool isFullPath)
{
    std::string address(path);
    if (!isFullPath) {
        // Only the first two parts count: "Buff/StatusUp" and "Buff/StatusUp/12" both lead to
        // "Buff/StatusUp.json" below the passive folder.
        const PassiveID file(path);
        address = AddressOf(PASSIVE_DATA_PATH, std::string(file.Type()).append("/").append(file.SubType()));
    }
    if (!m_passives.Load(address))
        engine::Log::Warning("not found passive file - " + std::string(path));
}

const PassiveData* JsonDataManager::FindPassiveData(const PassiveID& passiveID)
{
    const std::string_view id = passiveID.ID();
    // The ID alone is looked up, so it has to be unique across all passive files; a known ID is
    // found even if the type or subtype in the reference differs.
    if (const PassiveData* known = m_passives.Find(id))
        return known;
    LoadPassiveData(std::string(passiveID.Type()).append("/").append(passiveID.SubType()), false);
    // The second look-up is needed because a file that loads well may still lack this ID.
    const PassiveData* found = m_passives.Find(id);
    if (found == nullptr)
        engine::Log::Warning("not found passive data - " + std::string(id));
    return found;
}

void JsonDataManager::LoadAllProjectileData()
{
    const auto load = [](auto& records, std::string_view name) {
        const std::string address = std::string(ProjectileFolder).append(name);
        const bool isThere = records.Load(address);
        if (!isThere)
            engine::Log::Warning("not found projectile file - " + address);
        return isThere;
    };
    // The chain ends at the first missing file and leaves the later ones unread; a damaged one
    // does not stop it. Player and monster projectiles share a store, so for a key in both, the
    // player's record stays.
    load(m_projectiles, "PlayerProjectile.json") && load(m_projectiles, "MonsterProjectile.json") &&
        load(m_groupProjectiles, "GroupProjectile.json") && load(m_areaEffects, "areaEffect.json");
}

bool JsonDataManager::TryGetProjectileData(std::string_view key, const ProjectileDataGroup*& data) const
{
    data = m_projectiles.Find(key);
    return data != nullptr;
}

bool JsonDataManager::TryGetGroupProjectileData(std::string_view key, const GroupProjectileDataGroup*& data) const
{
    data = m_groupProjectiles.Find(key);
    return data != nullptr;
}

bool JsonDataManager::TryGetAreaEffectData(std::string_view key, const AreaEffectData*& data) const
{
    // The store holds shared pointers, so there are two ways to fail: no entry, or an entry that
    // is null. Both give null and false.
    const std::shared_ptr<const AreaEffectData>* found = m_areaEffects.Find(key);
    data = found != nullptr ? found->get() : nullptr;
    return data != nullptr;
}

void JsonDataManager::ForEachArtAction(engine::FunctionRef<void(const ArtActionData&)> visit) const
{
    // Follows the order of loading and skips duplicates that were turned away. The visitor must
    // not load timelines, since that would grow the list being walked.
    for (const ArtActionData* action : m_artActions.All())
        visit(*action);
}

void JsonDataManager::ForEachGameDesignAction(engine::FunctionRef<void(const GameDesignActionData&)> visit) const
{
    for (const GameDesignActionData* action : m_gameDesignActions.All())
        visit(*action);
}
