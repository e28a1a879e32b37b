#pragma once

#include "features/passes/PassRules.h"
#include "lobby/core/LobbyFeature.h"
#include "resources/items/PureItemData.h"

#include <vector>

namespace Tarnwick {

namespace UI {
struct PassModel;
}

// The season's passes and those of events: their rewards, points and paid lanes.
class PassLobby final : public LobbyFeature
{
public:
    explicit PassLobby(OutGameManager& lobby);

    // With that pass in front; with the first one if it is not there.
    void OpenSeasonPass(std::int32_t passID);

    // Asked by the models

    // Those of the season that have not ended, in the order of their tabs.
    std::vector<BattlePassState> GetSeasonPasses() const;
    // The popup that sells the paid lanes.
    void OpenBattlePassExtension(std::int32_t passID);
    void TryOpenBattlePassDetail(std::int32_t passID);
    void TryShopBattlePass(std::int32_t passID, EBattlePassExtensionType lane);
    void TryBattlePassReward(std::int32_t passID, bool isBonusCase);
    // Asks whether to buy the points up to the next step.
    void TryBattlePassJumpStep(std::int32_t passID);
    void JumpStep(std::int32_t passID);
    void TryBattlePassAdPointUp(std::int32_t passID);

    // Told by PassMaster

    void OnPassesChanged();
    void ResultBattlePassPointUp();
    // The rewards come when the list has shown half of what has paid them.
    void ResultBattlePassReward(std::int32_t passID, const PureItemList& rewards);

private:
    // Null while no screen shows any.
    std::shared_ptr<UI::PassModel> ShownPass() const;
    void RefreshPasses();

    UserBattlePassData m_claimed; // as it was when the player claimed: its notice comes before the answer
};

}
