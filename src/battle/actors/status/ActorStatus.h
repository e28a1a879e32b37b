#pragma once

#include "engine/Ref.h"
#include "gamedesign/battle/actors/EActorStatusDataType.h"
#include "gamedesign/tables/EActorStatusType.h"

#include <array>
#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

class Actor;

// An actor's level, statistics, HP and shield. A statistic is the sum of layers: its rows, what the account brings, and
// the groups that passives add for a while. The actor owns and steps it.
class ActorStatus
{
public:
    using EType = Tarnwick::EActorStatusType;
    using EDataType = EActorStatusDataType;

    // Whether it is kept in thousandths.
    static bool IsFloatType(EType type) { return type > EType::GoldGrowth; }
    // EOE for one that design data cannot change.
    static EType ConvertStatusType(EDataType type);
    static std::uint32_t GenerateAttributeKey();

    // The account's layers and the sub-status counters outlast it.
    void Init(Actor& actor, std::string_view overrideStatusID);
    void ReCalcStatus(std::string_view statusID, std::int32_t level, bool initHP);
    // The base layer, from the rows alone.
    void InitStatusValue(std::string_view statusID, std::int32_t level);
    // On the actor's clock.
    void CustomUpdate(float dt);

    // GetValue and GetValueFloat are never below 0.
    std::int32_t GetValue(EType type) const;
    float GetValueFloat(EType type) const;
    std::int32_t GetBaseValue(EType type) const;
    std::int32_t GetAppendedValue(EType type) const;
    float GetBaseMaxHP() const { return RatedBase(EType::MaxHP, EType::MaxHPRate); }
    float GetBaseAtkPower() const { return RatedBase(EType::AtkPower, EType::AtkPowerRate); }
    float GetBaseDefence() const { return RatedBase(EType::Defence, EType::DefenceRate); }
    float CalcAtkPower() const;
    float CalcDefence(float penetration) const;

    // All values are truncated. Those under one key are removed together.
    void AppendAdditionalValue(std::uint32_t key, EType type, float value, bool permanent, bool invokeEvent);
    void RemoveAdditionalValue(std::uint32_t key, bool invokeEvent);
    // What is added counts from the next ReCalcStatus on; rates multiply that of character and equipment.
    void AddCharacterValue(EType type, float value);
    void AddEquipValue(EType type, float value);
    void AddCoreValue(EType type, float value);
    void AddOwnedValue(EType type, float value);

    void AppendSubStatusValue(std::string_view key, std::int32_t value);
    void RemoveSubStatusValue(std::string_view key, std::int32_t value);
    std::int32_t GetSubStatus(std::string_view key) const;
    float GetSubStatusFloat(std::string_view key) const;

    std::int32_t Level() const { return m_level; }
    bool UseBlock() const { return m_useBlock; }
    std::int32_t HP() const;
    std::int32_t MaxHP() const { return m_maxHP; }
    float HPRate() const;
    bool IsHPFull() const { return HP() >= m_maxHP; }
    std::int32_t Shield() const { return m_shield; }
    bool HasShield() const { return m_shield > 0; }

    // Whether the shield took it; what is too much is lost.
    bool DealDamageToShield(Actor* attacker, std::int32_t damage);
    // After damage and healing the caller decides on its death, and refreshes the bar.
    void DealDamage(Actor* attacker, std::int32_t damage);
    void Heal(Actor* caster, std::int32_t amount);
    void SetHP(std::int32_t value);
    void SetHPRate(float rate);
    void ResetHP() { SetHP(m_maxHP); }
    // Bosses and elites carry none.
    void SetShield(std::int32_t value);
    void ResetShield() { SetShield(GetValue(EType::MaxShield)); }
    // For the next level of a challenge's boss.
    void SaveRemainDamage(std::int32_t damage, Actor* attacker);

    // Per cent, for the stage's result.
    std::int32_t CalculateNSaveServerSendHPRate();
    std::int32_t ServerSendHPRate() const { return m_serverSendHPRate; }
    void SetServerSendHPRate(std::int32_t percent) { m_serverSendHPRate = percent; }

    std::int32_t PrevAttackDamage = 0; // of its last attack
    std::int32_t PrevHitDamage = 0;    // of the last hit that it took

private:
    using Values = std::array<std::int32_t, static_cast<std::size_t>(EType::EOE)>;

    struct AdditionalValue
    {
        std::uint32_t key;
        EType type;
        std::int32_t value;
    };

    // The boss of a challenge never dies: it goes up a level, a few steps after the blow, and takes what was too much.
    struct BossChallenge
    {
        struct RemainDamage
        {
            std::int32_t Damage;
            engine::Ref<Actor> Attacker;
        };
        struct LevelUp
        {
            std::int32_t stepsLeft;
            bool isLevelMax;
        };

        std::int32_t hp = 0;
        std::int32_t nextLevel = 0;
        std::vector<RemainDamage> remainDamageQueue; // the oldest first
        std::vector<LevelUp> levelUps;               // that are coming
    };

    float RatedBase(EType type, EType rate) const;
    // What rates do not multiply.
    float Unrated(EType type) const;
    float PerLevel(EType type) const;
    float RatePerLevel(EType rate) const;
    // Gives the part that it owes to its level.
    float CalcMaxHP();
    void FollowMaxHP(std::int32_t formerMaxHP, float formerRate);
    void RefreshCooldownFactor(bool rescaleRunning) const;
    void WriteHP(std::int32_t value);
    void RaiseCheckHP(Actor* attacker) const;
    void RefreshOwnedBar() const;
    void Regenerate(float dt);

    bool IsChallengeBoss() const;
    bool TrySetNextLevel();
    void UpdateBossLevelUps();

    Actor* m_actor = nullptr;
    std::int32_t m_level = 1;
    std::int32_t m_hp = 0;
    std::int32_t m_maxHP = 0;
    std::int32_t m_shield = 0;
    bool m_useBlock = false;
    float m_prevLevelHP = 0;
    float m_hpRegenTimer = 0; // seconds to the next tick; 0 or less: none comes
    std::int32_t m_serverSendHPRate = 0;
    Values m_calculatedValue{};
    Values m_baseValue{};
    Values m_ratedAccountValue{};                    // characters' levels and equipment
    Values m_unratedAccountValue{};                  // cores and owned characters
    std::vector<AdditionalValue> m_additionalValues; // in the order they came
    std::map<std::string, std::int32_t, std::less<>> m_subStatusDict;
    BossChallenge m_bossChallenge;
};
