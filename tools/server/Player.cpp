/*
 * Names the members of both records that are written to the players' file and read back. A member
 * that is added to Player but not here would be gone after a restart.
 */
#include "server/Player.h"

namespace LocalServer {

ENGINE_DESCRIBE(LastOrder, "LocalServer.LastOrder")
{
    ENGINE_MEMBERS(number, answer, newestSend);
}

ENGINE_DESCRIBE(Player, "LocalServer.Player")
{
    ENGINE_MEMBERS(linkID, userID, deviceSyncID, lastHeartBeat);
    ENGINE_MEMBER_AS(lastOrder, "order"); // in older files, "lastOrder" is a number
    // Members are stored under their own names, so renaming one loses its value from existing
    // files unless ENGINE_MEMBER_AS keeps the old name.
    ENGINE_MEMBERS(eternal, firstPurchase, experience, stamina, money, currencies, profile, profileItems, decorations,
                   links, push);

    ENGINE_MEMBERS(equipment, worn, materials, tickets, packages, keys, miscellaneous, lastEquipmentUid);

    ENGINE_MEMBERS(characters, cores);

    ENGINE_MEMBERS(stages, idle, dungeonCoins, dungeonAdverts);
    ENGINE_MEMBERS(stageToken, lastFinish, lastFinishToken, resurrections, formerStages);

    ENGINE_MEMBERS(quests, points, attendance);

    ENGINE_MEMBERS(products, packageProducts, market, boxes, wishes, subscriptions, productOfToken);

    ENGINE_MEMBERS(events, relayQuests, roulettes, luckyDraws);

    ENGINE_MEMBERS(passes);

    ENGINE_MEMBERS(mail, lastMailID);

    ENGINE_MEMBERS(guildLeft);

    ENGINE_MEMBERS(league, nextTier, paidSeason, leagueRecord);
}

}
