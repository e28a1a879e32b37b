#include "server/Player.h"

namespace LocalServer {

ENGINE_DESCRIBE(Player, "LocalServer.Player")
{
    ENGINE_MEMBERS(linkID, userID, deviceSyncID);
    ENGINE_MEMBERS(eternal, firstPurchase, experience, stamina, money, currencies, dungeonCoins, dungeonAdverts);
    ENGINE_MEMBERS(equipment, worn, materials, tickets, packages, keys, miscellaneous, cores, stages, idle);
    ENGINE_MEMBERS(quests, points, attendance, characters, products, packageProducts, market, boxes, subscriptions);
    ENGINE_MEMBERS(passes, mail, profile, profileItems, push);
    ENGINE_MEMBERS(lastEquipmentUid, stageToken, lastFinish, lastFinishToken, resurrections, productOfToken);
}

}
