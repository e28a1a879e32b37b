#include "battle/flow/sound/SoundManager.h"
#include "lobby/system/TempAdPopupUI.h"
#include "master/GameMaster.h"
#include "modes/SystemScreens.h"
#include "net/orders/INetOrder.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using EUIType = UIManager::EUIType;

void GameMaster::ProcessRunAd(Action success, Action cancelOrFail)
{
    if (m_isAdRunning)
        return;
    if (User().CheckAdSkipAccess())
        return success();
    const AdResultCall end = [success = std::move(success),
                              cancelOrFail = std::move(cancelOrFail)](EAdTryResult result) {
        if (result == EAdTryResult::Success)
            return success();
        ToastPopup(UI::Translated(result == EAdTryResult::NotLoadedAD ? "[CODE_ADVIEW_LOADING_FAIL_TEXT]"
                                                                      : "[CODE_ADVIEW_REWARD_FAIL_TEXT]"));
        if (cancelOrFail)
            cancelOrFail();
    };
    if (MayDropOrders()) // also what it pays for
        return end(EAdTryResult::NotLoadedAD);
    RunAds(end);
}

void GameMaster::RunAds(AdResultCall result)
{
    m_isAdRunning = true;
    m_afterAd = std::move(result);
    OpenNetLoadingUI();
    SystemScreens::Show(EUIType::FullScreenBackUI, nullptr);
    OnRunAds(); // first: the ad may end within the next call
    m_netOrder.RunAds([this](EAdTryResult outcome) {
        const AdResultCall afterAd = std::exchange(m_afterAd, nullptr);
        EndAds();
        if (afterAd)
            afterAd(outcome);
    });
}

void GameMaster::EndAds()
{
    m_isAdRunning = false;
    ResetVolume();
    CloseNetLoadingUI();
    SystemScreens::Hide(EUIType::FullScreenBackUI);
}

void GameMaster::OnRunAds() const
{
    m_sound->SetMasterVolume(ESoundType::BGM, 0);
}

void GameMaster::ResetVolume() const
{
    m_sound->SetMasterVolume(ESoundType::BGM, Local().GetSettingData().VolumeBGM);
}

void GameMaster::TempRunAds(AdResultCall result)
{
    auto model = std::make_shared<UI::TempAdPopupUIModel>(std::bind_front(&GameMaster::EndTempAds, this));
    model->resultCall = std::move(result);
    SystemScreens::Show(EUIType::TempAdPopupUI, std::move(model));
}

void GameMaster::EndTempAds(const AdResultCall& result)
{
    SystemScreens::Hide(EUIType::TempAdPopupUI);
    result(EAdTryResult::Success);
    ResetVolume();
}

}
