/*
 * Numbers the kinds of item and currency, the finer kinds of packages, materials, tickets and the
 * like, and the reset periods. EItemType and ECurrencyType take one byte and the others four,
 * which matters wherever they are stored raw.
 */
#pragma once

#include "engine/Enumeration.h"

namespace Tarnwick {

/* Zero is Equip, a real kind, so an unset field cannot be told from equipment. */
ENGINE_ENUM(EItemType, std::uint8_t, "Tarnwick.EItemType", Equip = 0, Material, Ticket, Package, IdleReward, Point,
            Profile, Player, Currency, PassPort, Subscription, Key, Etc);

ENGINE_ENUM(ECurrencyType, std::uint8_t, "Tarnwick.ECurrencyType", None = 0, Stamina, Gold, Gem, Ads, EventDungeonCoin,
            HalloweenCandle, HalloweenCandy, ChristmasLeaf, EventBilliardsCoin, EventBilliardsSnowball, ResetCurrency,
            Trophy, GuildCoin);

ENGINE_ENUM(EEtcSubType, std::int32_t, "Tarnwick.EEtcSubType", NormalRouletteBonus = 0, EventRouletteBonus);
/* Gold is 1 here but 2 in ECurrencyType, so neither may be cast to the other. */
ENGINE_ENUM(EIdleRewardType, std::int32_t, "Tarnwick.EIdleRewardType", None = 0, Gold, AccountExp, BothBase, Rapid);
ENGINE_ENUM(EKeyType, std::int32_t, "Tarnwick.EKeyType", None = 0, DungeonKey);
ENGINE_ENUM(EResetPeriodType, std::int32_t, "Tarnwick.EResetPeriodType", None = 0, Daily, Weekly, Monthly);
ENGINE_ENUM(EMaterialType, std::int32_t, "Tarnwick.EMaterialType", EnhanceMaterial = 0, CoreMaterial, PlayerPiece,
            PlayerUpgrade);
ENGINE_ENUM(EPackageType, std::int32_t, "Tarnwick.EPackageType", RandomPackage = 0, AllPackage, SelectPackage);
ENGINE_ENUM(EProfileItemSlotType, std::int32_t, "Tarnwick.EProfileItemSlotType", None = 0, Portrait, PortraitEdge,
            Title, TitleEdge, TitleBackground);
ENGINE_ENUM(ETicketType, std::int32_t, "Tarnwick.ETicketType", GachaTicket = 0);

}
