#pragma once

#include "engine/OrderedMap.h"

#include <cstdint>
#include <deque>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class Actor;
struct SkillDPSRecord;
struct SkillInfo;

// The damage that the player has dealt in this battle, in all and by skill, for the HUD, the damage meter and the
// result. Skills are grouped by their short ID: "Sword_Skill3" and its follow-ups are "Sword_3".
class DamageRecord
{
public:
    using TextByID = std::map<std::string, std::string, std::less<>>;

    struct SkillDamageRecord
    {
        std::string skillID;   // the short ID, "Attack" or "ETC"
        std::string skillName; // a text key
        std::int64_t accDamage = 0;
    };

    std::int64_t HighestDamagePerHit = 0;
    std::int64_t TotalDamage = 0;
    std::int64_t PrevTotalDamageRecord = 0; // the player's best in the boss challenge's present round

    void Clear();
    void SetPrevRecord();
    void AddSkillIcon(std::string_view fullSkillID, std::string_view iconName);
    void AddSkillDescription(std::string_view fullSkillID, std::string_view name);

    // For every hit that an actor takes; it picks those that count.
    void RecordDamage(std::int32_t damage, std::int32_t shieldDamage, const SkillInfo* skillInfo, const Actor* attacker,
                      const Actor* victim);
    // The normal attack's record comes first, and is null before the first such hit.
    void GetAllRecordDamageNoneAlloc(std::vector<const SkillDamageRecord*>& outList) const;
    bool IsEmpty() const { return !m_normalAttackSkillRecord && m_shortIDToSkillDamageRecords.empty(); }
    const TextByID& SkillIDToIconName() const { return m_skillIDToIconName; } // by short ID

    // The developers' panel of damage per second.
    static bool IsRecordableDPS(std::int32_t damage, std::int32_t shieldDamage, const Actor* attacker);
    void RecordDPSDamage(std::int32_t damage, std::int32_t shieldDamage, bool isCritical, const SkillInfo* skillInfo,
                         std::string_view passiveID);
    void RecordDPSTotalDamage(bool isCritical, std::int32_t damage, std::int32_t shieldDamage);
    void UpdateDPS(float dt);
    // To the clipboard with tabs, else to a file in the data folder.
    void SaveDPSRecordsToCSV(bool copyToClipboard) const;

private:
    // Empty when it has none.
    const std::string& ShortID(std::string_view skillID);
    SkillDamageRecord* RecordOfSkill(const SkillInfo* skillInfo);
    SkillDamageRecord* FindRecord(std::string_view shortID);
    SkillDPSRecord& ShownDPSRecord(std::string_view key, std::string_view skillID, std::string_view subID,
                                   bool isAnimated);
    std::string DPSTable(char separator) const;

    std::optional<SkillDamageRecord> m_normalAttackSkillRecord;
    std::deque<SkillDamageRecord> m_shortIDToSkillDamageRecords; // in the order of their first hits
    engine::OrderedMap<std::string, std::shared_ptr<SkillDPSRecord>> m_shortIDToSkillDPSRecords;
    TextByID m_skillIDToShortID;
    TextByID m_skillIDToIconName;
    TextByID m_skillIDToDescription;
};
