#pragma once

#include "engine/scene/Component.h"
#include "master/startup/LoginSteps.h"
#include "modes/IGameMasterSlaveVoidGame.h"
#include "modes/records/GameManagerSlaveParam.h"

#include <memory>
#include <optional>

struct ContinueGameData;

namespace Tarnwick {

// The game master's re-login mode: a plain background before which the player signs in anew, or is asked whether to
// resume an interrupted battle. On an object of its own that is active while it is awake.
class VoidGameManager final : public engine::Component, public IGameMasterSlaveVoidGame, private LoginSteps::IOwner
{
public:
    // What the game master does when this mode has come to an end.
    struct Outcomes
    {
        Action FirstActivate;
        std::function<void(const std::shared_ptr<UserCache>&)> ReplaceUserInitData;
        Action FirstActivateFromVoidWhenContinueFail;
        Action ContinueGame;
    };

    // Once, on an object that is then made inactive.
    void Init(const GameManagerSlaveParam& param, Network::INetOrder& netOrder, Outcomes outcomes);
    engine::Task<> Activate(const VoidGameDesc& desc) override;
    engine::Task<> Sleep() override;

    void UserLoginResponse(const Network::OrderListen::CUserLoginResponse& result) override;
    void GetUserInfoResponse(const Network::OrderListen::CGetUserInfoResponse& result) override;
    void ResponseCheckStageContinuable(EOrderResponse answer) override;

    void CheckCoreFirstUnlock() override {} // nothing of the player is shown here
    void OpenCommonPopup(std::string_view title, std::string_view text, std::string_view okName,
                         std::string_view noName, Action okAction, Action cancelAction,
                         std::int32_t sortOrder) override;
    void OnRejectUser(const Shared::CBanInfo& banInfo) override;

private:
    void OnCreated() override;
    void Wake();
    static void ClosePopups();

    engine::Task<> LogIn(ELoginAuth reserved);
    engine::Task<> LaunchGame();
    void OpenAuthChoice(std::function<void(ELoginAuth)> onChosen) override;
    void OpenLoginFailure(const std::string& text) override;
    void TakeUser(const std::shared_ptr<UserCache>& user) override { m_outcomes.ReplaceUserInitData(user); }

    engine::Task<> RequestCheckStageContinuable();
    // Null unless it is of this version and its dungeon is still open.
    std::shared_ptr<const ContinueGameData> FindResumableRecord() const;
    void OfferAnotherCheck();
    void SuccessContinue() const { m_outcomes.ContinueGame(); }
    void CancelContinue();
    void DiscardRecord();

    GameManagerSlaveParam m_masterParam;
    Network::INetOrder* m_netOrder = nullptr;
    Outcomes m_outcomes;
    std::optional<LoginSteps> m_login; // of the present activation, if it signs in
};
ENGINE_RECORD(VoidGameManager);

}
