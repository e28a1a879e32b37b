/*
 * Turns a row of either status table into a run of statistic and value pairs, so that callers need
 * not know the tables' columns. Two constant lists pair a pointer to a row's member with the
 * statistic that it holds, and each ForEachValue overload walks the list for its row type and
 * hands every pair to the visitor. Nothing is stored, scaled or summed here: what becomes of a
 * value, and how values from both tables combine, is up to the visitor.
 */
#include "battle/actors/status/StatusRows.h"

#include "gamedesign/tables/DefaultStatusTable.h"
#include "gamedesign/tables/EActorStatusType.h"
#include "gamedesign/tables/StatusTable.h"

namespace StatusRows {
namespace {

using enum Tarnwick::EActorStatusType;

// One entry of a list. Because it is a template on the row type, a member of one table cannot be
// put into the list of the other by mistake; that fails to compile.
template <class Row>
struct Column
{
    // Names a column without a row; it yields a value once it is applied to one. Its type admits
    // 32-bit integer columns alone, so a float column would need another kind of entry.
    std::int32_t Row::* member;
    Tarnwick::EActorStatusType type;
};

// The pairing is written out, so neither the order of the enum nor that of the table's fields
// matters. A column that is left out here is never visited and gives no error, so a new column
// needs its entry as well as its field.
constexpr Column<DefaultStatusTable> DefaultColumns[] = {
    {&DefaultStatusTable::maxHP, MaxHP},
    {&DefaultStatusTable::atkPower, AtkPower},
    {&DefaultStatusTable::defence, Defence},
    {&DefaultStatusTable::maxShield, MaxShield},
    {&DefaultStatusTable::criticalRate, CriticalRate},
    {&DefaultStatusTable::criticalAmount, CriticalAmount},
    {&DefaultStatusTable::dodge, Dodge},
    {&DefaultStatusTable::dodgeReductionRate, DodgeReductionRate},
    {&DefaultStatusTable::moveSpeed, MoveSpeed},
    {&DefaultStatusTable::moveActionSpeed, MoveActionSpeed},
    {&DefaultStatusTable::baseAtkSpeed, BaseAtkSpeed},
    {&DefaultStatusTable::skillAtkSpeed, SkillAtkSpeed},
    {&DefaultStatusTable::attackCount, AttackCount},
    {&DefaultStatusTable::HPRegenValue, HPRegenValue},
    {&DefaultStatusTable::HPRegenTime, HPRegenTime},
    {&DefaultStatusTable::dmgMin, DmgMin},
    {&DefaultStatusTable::dmgMax, DmgMax},
    {&DefaultStatusTable::weaponAtk, WeaponAtk},
    {&DefaultStatusTable::weaponExpertise, WeaponExpertise},
    {&DefaultStatusTable::comboDmgRate, ComboDmgRate},
    {&DefaultStatusTable::addComboDmg, AddComboDmg},
    {&DefaultStatusTable::criticalDefence, CriticalDefence},
    {&DefaultStatusTable::damageIncrease, DamageIncrease},
    {&DefaultStatusTable::damageReduction, DamageReduction},
    {&DefaultStatusTable::baseAtkDmg, BaseAtkDmg},
    {&DefaultStatusTable::baseAtkValue, BaseAtkValue},
    {&DefaultStatusTable::skillDmg, SkillDmg},
    {&DefaultStatusTable::skillValue, SkillValue},
    {&DefaultStatusTable::vamp, Vamp},
    {&DefaultStatusTable::baseAtkVamp, BaseAtkVamp},
    {&DefaultStatusTable::skillVamp, SkillVamp},
    {&DefaultStatusTable::accuracy, Accuracy},
    {&DefaultStatusTable::knockOutMax, KnockOutMax},
    {&DefaultStatusTable::knockOutRegenDelay, KnockOutRegenDelay},
    {&DefaultStatusTable::endurability, Endurability},
    {&DefaultStatusTable::endurabilityRecoveryValue, EndurabilityRecoveryValue},
    {&DefaultStatusTable::endurabilityRecoveryCooltime, EndurabilityRecoveryCooltime},
    {&DefaultStatusTable::endurabilityRecoveryTerm, EndurabilityRecoveryTerm},
    {&DefaultStatusTable::groggyTime, GroggyTime},
    {&DefaultStatusTable::cooldown, Cooldown},
    {&DefaultStatusTable::wit, Wit},
    {&DefaultStatusTable::witRate, WitRate},
    {&DefaultStatusTable::maxHPRate, MaxHPRate},
    {&DefaultStatusTable::lvMaxHP, LvMaxHP},
    {&DefaultStatusTable::lvMaxHPRate, LVMaxHPRate},
    {&DefaultStatusTable::atkPowerRate, AtkPowerRate},
    {&DefaultStatusTable::lvAtkPower, LvAtkPower},
    {&DefaultStatusTable::lvAtkPowerRate, LvAtkPowerRate},
    {&DefaultStatusTable::defenceRate, DefenceRate},
    {&DefaultStatusTable::lvDefence, LvDefence},
    {&DefaultStatusTable::lvDefenceRate, LvDefenceRate},
    {&DefaultStatusTable::dmgIncreaseToNors, DmgIncreaseToNors},
    {&DefaultStatusTable::dmgReductionToNors, DmgReductionToNors},
    {&DefaultStatusTable::dmgIncreaseToBosses, DmgIncreaseToBosses},
    {&DefaultStatusTable::dmgReductionToBosses, DmgReductionToBosses},
    {&DefaultStatusTable::addGroggyPoint, AddGroggyPoint},
    {&DefaultStatusTable::penetration, Penetration},
    {&DefaultStatusTable::resurrection, Resurrection},
    {&DefaultStatusTable::reroll, Reroll},
    {&DefaultStatusTable::goldGrowth, GoldGrowth},
    {&DefaultStatusTable::stageIdleGold, StageIdleGold},
    {&DefaultStatusTable::stageIdleExp, StageIdleExp},
    {&DefaultStatusTable::recoverPower, RecoverPower},
};

// A shorter list, for the other table. Apart from LineCount, each statistic here is in
// DefaultColumns too, so a visitor that is given both rows gets MaxHP, for one, twice, and must
// itself choose between adding and replacing.
constexpr Column<StatusTable> LevelColumns[] = {
    {&StatusTable::maxHP, MaxHP},
    {&StatusTable::atkPower, AtkPower},
    {&StatusTable::defence, Defence},
    {&StatusTable::maxShield, MaxShield},
    {&StatusTable::moveSpeed, MoveSpeed},
    {&StatusTable::moveActionSpeed, MoveActionSpeed},
    {&StatusTable::baseAtkSpeed, BaseAtkSpeed},
    {&StatusTable::skillAtkSpeed, SkillAtkSpeed},
    {&StatusTable::attackCount, AttackCount},
    {&StatusTable::HPRegenValue, HPRegenValue},
    {&StatusTable::HPRegenTime, HPRegenTime},
    {&StatusTable::damageIncrease, DamageIncrease},
    {&StatusTable::damageReduction, DamageReduction},
    {&StatusTable::knockOutMax, KnockOutMax},
    {&StatusTable::knockOutRegenDelay, KnockOutRegenDelay},
    {&StatusTable::endurability, Endurability},
    {&StatusTable::endurabilityRecoveryCooltime, EndurabilityRecoveryCooltime},
    {&StatusTable::endurabilityRecoveryValue, EndurabilityRecoveryValue},
    {&StatusTable::endurabilityRecoveryTerm, EndurabilityRecoveryTerm},
    {&StatusTable::groggyTime, GroggyTime},
    {&StatusTable::lineCount, LineCount},
};

}

// The visitor is called before this returns, once for each entry and in the order of the list. It
// is not kept, so it may refer to the caller's locals.
void ForEachValue(const DefaultStatusTable& row, Visit visit)
{
    // With a row whose maxHP is 500, the first entry calls visit(MaxHP, 500). Zeros are passed on
    // too: harmless to a visitor that adds, but one that assigns overwrites what it had.
    for (const auto& column : DefaultColumns)
        visit(column.type, row.*column.member);
}

// The type of the row picks the overload, and with it the list.
void ForEachValue(const StatusTable& row, Visit visit)
{
    // Statistics that this list lacks, such as CriticalRate, are not reported as 0; the visitor
    // simply hears nothing of them.
    for (const auto& column : LevelColumns)
        visit(column.type, row.*column.member);
}

}
