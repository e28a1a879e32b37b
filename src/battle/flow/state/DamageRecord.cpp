/*
 * Keeps two separate accounts of the player's damage. RecordDamage adds up totals per skill and
 * shows them on the HUD, while RecordDPSDamage and RecordDPSTotalDamage fill rows with critical,
 * shield and attack figures that UpdateDPS advances in time and DPSTable writes out. Both accounts
 * group skills by the short ID that ShortID derives and caches. Names are stored under the full
 * ID, icons under the short one, and both should be added before the damage that they describe.
 */
#include "battle/flow/state/DamageRecord.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/flow/state/SkillDPSRecord.h"
#include "battle/flow/state/SkillInfo.h"
#include "battle/presentation/hud/IMainUI.h"
#include "engine/Device.h"
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/BossChallengeModeTable.h"
#include "resources/ResourceHandler.h"
#include "user/records/UserBossChallenge.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/UserHandler.h"

#include <algorithm>
#include <cctype>

namespace {

constexpr std::string_view totalDPSID = "TotalDPS";
constexpr std::string_view ETC_SKILL_ID = "ETC";
constexpr std::string_view ATTACK_SKILL_ID = "Attack";
constexpr std::string_view SKILL_PREFIX = "skill";
constexpr std::string_view ETC_ATTACK_ICON_NAME = "icon_etcAttack";

// The position behind the first occurrence of the word, in any case.
std::optional<std::size_t> FindEndOf(std::string_view word, std::string_view text)
{
    // Taken as unsigned char, since tolower is undefined for negative values, which a plain char
    // may have.
    const auto lower = [](unsigned char letter) { return std::tolower(letter); };
    const auto found = std::ranges::search(text, word, {}, lower, lower);
    return found.empty() ? std::nullopt : std::optional(static_cast<std::size_t>(found.end() - text.begin()));
}

bool IsNormalAttack(const SkillInfo& skill)
{
    // The word may stand anywhere in the ID, so "Attack2" and "DashAttack" both count as normal
    // attacks.
    return FindEndOf(ATTACK_SKILL_ID, skill.ID).has_value();
}

bool IsPlayer(const Actor* actor)
{
    return dynamic_cast<const PlayerActor*>(actor) != nullptr;
}

// The damage goes to one of the two sums, by whether the hit was critical; shield damage has a sum
// of its own for both kinds.
void AddDamage(SkillDPSRecord& record, bool isCritical, std::int32_t damage, std::int32_t shieldDamage)
{
    (isCritical ? record.accCriticalDamage : record.accNoneCriticalDamage) += damage;
    record.accShieldDamage += shieldDamage;
}

std::string Escaped(std::string_view field)
{
    // Follows the usual quoting of CSV: a field with a comma, quote or line break is put in quotes
    // and its own quotes are doubled, so a"b becomes "a""b".
    if (field.find_first_of(",\"\r\n") == std::string_view::npos)
        return std::string(field);
    std::string quoted = "\"";
    for (const char letter : field)
        quoted.append(letter == '"' ? 2 : 1, letter);
    return quoted + '"';
}

}

void DamageRecord::Clear()
{
    // The record itself stays, with its name, and only starts again from zero; those of the other
    // skills are dropped. The descriptions are kept too, but the icons have to be added again.
    if (m_normalAttackSkillRecord)
        m_normalAttackSkillRecord->accDamage = 0;
    m_shortIDToSkillDamageRecords.clear();
    m_skillIDToShortID.clear();
    m_shortIDToSkillDPSRecords.clear();
    m_skillIDToIconName.clear();
    run_state::Hud().SetTotalDamageRecord(0);
    TotalDamage = HighestDamagePerHit = 0;
}

void DamageRecord::SetPrevRecord()
{
    const Tarnwick::UserHandler* handler = Tarnwick::UserHandler::Instance();
    const auto record =
        handler != nullptr && handler->User() ? handler->User()->GetBossChallengeRoundRecord() : std::nullopt;
    // Without a user or a record the previous value is left untouched.
    if (!record)
        return;
    const BossChallengeModeTable* round = nullptr;
    // A record of another season or round does not count and gives 0. The order of the tests
    // matters, as round is set only when the lookup succeeds.
    const bool isOfThisRound = GameLogicHandler::Resource().TryFindBossChallengeNowSeasonRound(round) &&
                               round->ID == record->SeasonID && round->round == record->RoundID;
    PrevTotalDamageRecord = isOfThisRound ? record->Record : 0;
}

void DamageRecord::AddSkillIcon(std::string_view fullSkillID, std::string_view iconName)
{
    if (const std::string& shortID = ShortID(fullSkillID); !shortID.empty())
        m_skillIDToIconName[shortID] = iconName;
}

void DamageRecord::AddSkillDescription(std::string_view fullSkillID, std::string_view name)
{
    m_skillIDToDescription.emplace(fullSkillID, name);
}

const std::string& DamageRecord::ShortID(std::string_view skillID)
{
    // The result points into the cache, so it is valid only until Clear. Empty results are cached
    // as well.
    if (const auto known = m_skillIDToShortID.find(skillID); known != m_skillIDToShortID.end())
        return known->second;
    std::string shortID;
    // "Sword_Skill1" and "Sword_Skill1_2" both become "Sword_1", so the parts of a combo share one
    // record. Only a single character behind the word is used. An ID without an underscore gets no
    // weapon, as in "_3" for "Skill3", and one with nothing behind the word stays empty.
    if (const auto number = FindEndOf(SKILL_PREFIX, skillID); number && *number < skillID.size()) {
        const std::size_t weaponEnd = skillID.find('_');
        shortID = skillID.substr(0, weaponEnd != std::string_view::npos ? weaponEnd : 0);
        shortID += {'_', skillID[*number]};
    }
    return m_skillIDToShortID.emplace(skillID, std::move(shortID)).first->second;
}

void DamageRecord::RecordDamage(std::int32_t damage, std::int32_t shieldDamage, const SkillInfo* skillInfo,
                                const Actor* attacker, const Actor* victim)
{
    // Added in 64 bits, as the sum of two 32-bit values may not fit into one.
    const std::int64_t total = std::int64_t{damage} + shieldDamage;
    const auto* monster = dynamic_cast<const MonsterActor*>(victim);
    // Only hits of the player on monsters from a wave count.
    if (total == 0 || monster == nullptr || !monster->CameFromWaveSpawnEvent() || !IsPlayer(attacker))
        return;
    // Hits that land after the battle is decided no longer change the result.
    if (run_state::IsWonOrLost() || run_state::Director().State() == LevelDesign::EState::StageEnd)
        return;

    // The total grows even if the skill has no record of its own, so it can exceed the sum of the
    // records.
    TotalDamage += total;
    if (SkillDamageRecord* record = RecordOfSkill(skillInfo)) {
        record->accDamage += total;
        // Damage without a skill is shown by its ID, "ETC", instead of by its name.
        run_state::Hud().SetIndividualDamageRecordUI(skillInfo != nullptr ? record->skillName : record->skillID,
                                                     record->skillID, record->accDamage);
    }
    HighestDamagePerHit = std::max(HighestDamagePerHit, total);
    run_state::Hud().SetTotalDamageRecord(TotalDamage);
}

DamageRecord::SkillDamageRecord* DamageRecord::FindRecord(std::string_view shortID)
{
    const auto found = std::ranges::find(m_shortIDToSkillDamageRecords, shortID, &SkillDamageRecord::skillID);
    return found != m_shortIDToSkillDamageRecords.end() ? &*found : nullptr;
}

DamageRecord::SkillDamageRecord* DamageRecord::RecordOfSkill(const SkillInfo* skillInfo)
{
    // Tested first, because an ID such as "Attack1" has no short ID and would otherwise be lost.
    // All normal attacks share this record.
    if (skillInfo != nullptr && IsNormalAttack(*skillInfo)) {
        if (!m_normalAttackSkillRecord)
            m_normalAttackSkillRecord = {std::string(ATTACK_SKILL_ID), "[MODULE_DUMMY_BASEATK_NAME]"};
        return &*m_normalAttackSkillRecord;
    }
    const std::string_view shortID = skillInfo != nullptr ? std::string_view(ShortID(skillInfo->ID)) : ETC_SKILL_ID;
    if (shortID.empty())
        return nullptr;
    if (SkillDamageRecord* known = FindRecord(shortID))
        return known;

    SkillDamageRecord& record = m_shortIDToSkillDamageRecords.emplace_back(std::string(shortID));
    if (skillInfo == nullptr) {
        record.skillName = "[MODULE_DUMMY_ETC_NAME]";
        // No skill brings an icon for this record, so it is set here, and again after Clear has
        // emptied the icons.
        m_skillIDToIconName.emplace(ETC_SKILL_ID, ETC_ATTACK_ICON_NAME);
    } else if (const auto name = m_skillIDToDescription.find(skillInfo->ID); name != m_skillIDToDescription.end()) {
        // The name comes from the skill that hits first; later ones with the same short ID do not
        // change it. Without a description it stays empty.
        record.skillName = name->second;
    }
    return &record;
}

void DamageRecord::GetAllRecordDamageNoneAlloc(std::vector<const SkillDamageRecord*>& outList) const
{
    // The first entry is reserved for the normal attack and is null until one has hit, so readers
    // must check it. The pointers lead to the live records and must not be used after Clear.
    outList.assign(1, m_normalAttackSkillRecord ? &*m_normalAttackSkillRecord : nullptr);
    for (const SkillDamageRecord& record : m_shortIDToSkillDamageRecords)
        outList.push_back(&record);
}

bool DamageRecord::IsRecordableDPS(std::int32_t damage, std::int32_t shieldDamage, const Actor* attacker)
{
    // Meant to be asked beforehand, as RecordDPSDamage does not check the attacker itself. Unlike
    // RecordDamage it ignores who was hit.
    return (damage != 0 || shieldDamage != 0) && IsPlayer(attacker);
}

SkillDPSRecord& DamageRecord::ShownDPSRecord(std::string_view key, std::string_view skillID, std::string_view subID,
                                             bool isAnimated)
{
    // A new key leaves a null entry, which is filled at once. The HUD is told of each row just
    // once and shares it, so later changes reach it without another call.
    std::shared_ptr<SkillDPSRecord>& record = m_shortIDToSkillDPSRecords[std::string(key)];
    if (!record) {
        record = std::make_shared<SkillDPSRecord>();
        record->skillID = skillID;
        record->subID = subID;
        if (isAnimated)
            record->StartAnimationTime();
        run_state::Hud().RegisterDPSUI(record);
    }
    return *record;
}

void DamageRecord::RecordDPSDamage(std::int32_t damage, std::int32_t shieldDamage, bool isCritical,
                                   const SkillInfo* skillInfo, std::string_view passiveID)
{
    SkillDPSRecord* record = nullptr;
    if (skillInfo == nullptr && passiveID.empty()) {
        record = &ShownDPSRecord(ETC_SKILL_ID, ETC_SKILL_ID, "", false);
    } else if (skillInfo == nullptr) {
        record = &ShownDPSRecord(passiveID, "", passiveID, false);
        // A passive's row counts its damage only.
        shieldDamage = 0;
    } else if (IsNormalAttack(*skillInfo)) {
        // Each attack ID has its own row here, "Attack1" apart from "Attack2", while RecordOfSkill
        // puts them together.
        record = &ShownDPSRecord(skillInfo->ID, ATTACK_SKILL_ID, skillInfo->ID, true);
    } else if (const std::string& shortID = ShortID(skillInfo->ID); !shortID.empty()) {
        record = &ShownDPSRecord(shortID, shortID, "", true);
    } else {
        // A skill without a short ID is left out of the rows.
        return;
    }
    AddDamage(*record, isCritical, damage, shieldDamage);
    ++record->accAttackCount;
    // The row keeps the action of its latest hit by a player skill. The cast gives null for damage
    // without a skill.
    if (const auto* playerSkill = dynamic_cast<const PlayerSkillInfo*>(skillInfo);
        playerSkill != nullptr && playerSkill->skillData != nullptr)
        record->actionID = playerSkill->skillData->actionID;
}

void DamageRecord::RecordDPSTotalDamage(bool isCritical, std::int32_t damage, std::int32_t shieldDamage)
{
    // Kept among the other rows, so UpdateDPS and DPSTable include it, but not registered with the
    // HUD. RecordDPSDamage does not feed it, so a hit must be reported to both.
    std::shared_ptr<SkillDPSRecord>& record = m_shortIDToSkillDPSRecords[std::string(totalDPSID)];
    if (!record)
        record = std::make_shared<SkillDPSRecord>();
    AddDamage(*record, isCritical, damage, shieldDamage);
}

void DamageRecord::UpdateDPS(float dt)
{
    for (const auto& [key, record] : m_shortIDToSkillDPSRecords)
        record->UpdateAccTime(dt);
}

std::string DamageRecord::DPSTable(char separator) const
{
    std::string table;
    const auto addLine = [&](const auto&... fields) {
        ((table += engine::Format("{0}", fields), table += separator), ...);
        // Every field is followed by the separator, and the last one is turned into the line
        // break: "a,b," ends as "a,b" and a new line.
        table.back() = '\n';
    };
    // The titles must keep the order and number of the fields written below.
    addLine("Key", "SkillID", "SubID", "ActionID", "AccCriticalDamage", "AccNoneCriticalDamage", "AccShieldDamage",
            "AccAttackCount", "CountBase_DPS", "TotalDamage", "TotalPlayTimeBase_DPS", "AnimationTimeBase_DPS",
            "AnimationAccTime", "CriticalRatio", "NoneCriticalRatio");
    for (const auto& [key, record] : m_shortIDToSkillDPSRecords) {
        addLine(Escaped(key), Escaped(record->skillID), Escaped(record->subID), Escaped(record->actionID),
                record->accCriticalDamage, record->accNoneCriticalDamage, record->accShieldDamage,
                record->accAttackCount, record->CountBase_DPS(), record->TotalDamage(), record->PlayTimeBase_DPS(),
                record->AnimationBase_DPS(), record->AnimationAccTime(), record->CriticalRatio(),
                record->NoneCriticalRatio());
    }
    return table;
}

void DamageRecord::SaveDPSRecordsToCSV(bool copyToClipboard) const
{
    if (copyToClipboard) {
        // Tabs let a spreadsheet split the pasted text into cells.
        engine::Device::SetClipboard(DPSTable('\t'));
        engine::Log::Information("SkillDPSRecords가 클립보드에 복사되었습니다.");
        return;
    }
    const std::filesystem::path file = engine::Device::Facts().dataFolder / "GameDesign" / "SkillDPSRecords.csv";
    try {
        // The folder may not exist yet. A failure of the engine while saving is logged and goes no
        // further.
        engine::MakeFolder(file.parent_path());
        engine::ReplaceFile(file, DPSTable(','));
        engine::Log::Information("SkillDPSRecords가 성공적으로 CSV 파일로 저장되었습니다: " + file.string());
    } catch (const engine::Error& error) {
        engine::Log::Error(std::string("SkillDPSRecords 저장 중 오류 발생: ") + error.what());
    }
}
