#include "lobby/home/bars/LobbyBaseTopUI.h"

#include "lobby/core/OutGameManager.h"
#include "screens/core/GuideCell.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "user/convert/StringConvert.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(LobbyBaseTopUI::CostButton, "Tarnwick.UI.LobbyBaseTopUI+CostButton")
{
    ENGINE_MEMBERS(icon, btn);
}

ENGINE_DESCRIBE(LobbyBaseTopUI, "Tarnwick.UI.LobbyBaseTopUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_textUserName, m_textUserLevel, m_sliderUserExp, m_textStamina, m_textStaminaChargeTime, m_textGem,
                   m_textGold, m_buttonStamina, m_buttonGem, m_buttonGold, m_PortraitUI, m_buttonProfile,
                   m_reddotProfile);
}

void LobbyBaseTopUIModel::Read(const IUserHandler& player)
{
    UserHandler = &player;
    UserProfileState = {player.Local()->GetLoginCookie().UserID, player.User()->GetAccountExp()};
    StaminaState = player.User()->GetStamina();
    CommonCostState = player.User()->GetCommonCostState();
    IsShowRunning = Bind(&OutGameManager::CheckOpenModel, UIManager::EUIType::BlockUI);
}

void LobbyBaseTopUIModel::OnCurrenciesChanged(const IUserHandler& player)
{
    Read(player);
    CallIfSet(UpdateCallCommonState);
}

void LobbyBaseTopUIModel::OnProfileChanged(const IUserHandler&)
{
    CallIfSet(RefreshNickName);
    CallIfSet(RefreshProfilePortrait);
}

void LobbyBaseTopUIModel::OnQuestsChanged(const IUserHandler&)
{
    CallIfSet(RefreshReddot);
}

namespace {

constexpr EItemExperienceGuide FlyIns[] = {EItemExperienceGuide::AccountExp, EItemExperienceGuide::Stamina,
                                           EItemExperienceGuide::Gem, EItemExperienceGuide::Gold};

}

void LobbyBaseTopUI::Bind()
{
    On(m_buttonStamina.btn->Clicked(), [this] { m_model->TryEnterCost(ECostType::Stamina); });
    On(m_buttonGem.btn->Clicked(), [this] { m_model->TryEnterCost(ECostType::Gem); });
    On(m_buttonGold.btn->Clicked(), [this] { m_model->TryEnterCost(ECostType::Gold); });
    On(m_buttonProfile->Clicked(), &LobbyBaseTopUI::OnProfile);
}

void LobbyBaseTopUI::InitOpenState()
{
    m_model->UpdateCallStamina = [this] {
        m_refresh.Replace();
        StartRoutine([this] { return RefreshAfterShow(m_refresh.Token()); });
    };
    m_model->UpdateCallCommonState = m_model->UpdateCallAccountExp = m_model->UpdateCallStamina;
    m_model->RefreshNickName = [this] { RefreshNickName(); };
    m_model->RefreshProfilePortrait = [this] { RefreshProfilePortrait(); };
    m_model->RefreshReddot = [this] { RefreshReddot(); };

    RefreshNickName();
    RefreshProfilePortrait();
    RefreshTopUI();
    RefreshReddot();
    for (const EItemExperienceGuide kind : FlyIns)
        m_model->RegisterItemExperienceCellGuide(kind, GetCellItemExperienceData(kind));
}

void LobbyBaseTopUI::ReleaseModel()
{
    m_model->UnRegisterContentsCellGuide(EContentsType::TryOpenProfileUI);
    for (const EItemExperienceGuide kind : FlyIns)
        m_model->UnRegisterItemExperienceCellGuide(kind);
    taskStaminaCancelationToken.Cancel();
    m_refresh.Cancel();
}

CellContentsData LobbyBaseTopUI::GetCellItemExperienceData(EItemExperienceGuide kind) const
{
    switch (kind) {
    case EItemExperienceGuide::AccountExp:
        return GuideCellAt(m_sliderUserExp->Object(), {}, {-100, 0});
    case EItemExperienceGuide::Stamina:
        return GuideCellAt(m_buttonStamina.icon->Object());
    case EItemExperienceGuide::Gem:
        return GuideCellAt(m_buttonGem.icon->Object());
    case EItemExperienceGuide::Gold:
        return GuideCellAt(m_buttonGold.icon->Object());
    default:
        return {};
    }
}

void LobbyBaseTopUI::RefreshTopUI()
{
    const AccountExpState& experience = m_model->UserProfileState.AccountExp;
    m_textUserLevel->SetText(StringConvert::BuildLevelText(experience.NowLevel));
    m_sliderUserExp->SetValue(experience.ExpRatio());
    m_textGem->SetText(StringConvert::BuildUnitNum(m_model->CommonCostState.Gem));
    m_textGold->SetText(StringConvert::BuildUnitNum(m_model->CommonCostState.Gold));

    taskStaminaCancelationToken.Replace();
    StartRoutine([this] { return CountDownStamina(taskStaminaCancelationToken.Token()); });
}

// The notices of what was won come before its show, which begins in the same frame: it tells the player first.
engine::Task<> LobbyBaseTopUI::RefreshAfterShow(engine::CancellationToken token)
{
    do
        co_await engine::NextFrame(token);
    while (m_model->IsShowRunning());
    RefreshTopUI();
}

bool LobbyBaseTopUI::ShowStamina()
{
    const StaminaState& stamina = m_model->StaminaState;
    const std::int32_t now = stamina.NowStamina();
    const bool isCharging = now < stamina.MaxValue;
    m_textStamina->SetText(StringConvert::BuildAPerB(now, stamina.MaxValue));
    SetShown(m_textStaminaChargeTime, isCharging);
    return isCharging;
}

engine::Task<> LobbyBaseTopUI::CountDownStamina(engine::CancellationToken token)
{
    const auto show = [this](engine::TimeSpan left) {
        m_textStaminaChargeTime->SetText(engine::Format("{0}:{1:00}", left.Minutes(), left.Seconds()));
    };
    while (ShowStamina())
        co_await CountDown(DateTimeHelper::Now() + m_model->StaminaState.NextChargeTime(), show, token);
}

void LobbyBaseTopUI::RefreshNickName()
{
    if (!m_textUserName)
        return;
    const std::string name = m_model->UserHandler->User()->GetNickNameData().first;
    m_textUserName->SetText(name.empty() ? std::to_string(m_model->UserProfileState.UserId) : name);
}

void LobbyBaseTopUI::RefreshProfilePortrait()
{
    if (m_PortraitUI) {
        const IUserCacheReader& user = *m_model->UserHandler->User();
        m_PortraitUI->SetUIData(user.GetEquippedItemProfile(EProfileItemSlotType::Portrait),
                                user.GetEquippedItemProfile(EProfileItemSlotType::PortraitEdge),
                                [this] { OnProfile(); });
    }
    constexpr EContentsType Step = EContentsType::TryOpenProfileUI;
    if (m_model->InvitesToProfile())
        m_model->RegisterContentsCellGuide(Step, PointerCellAt(m_buttonProfile->Object()));
    else
        m_model->UnRegisterContentsCellGuide(Step);
}

void LobbyBaseTopUI::RefreshReddot()
{
    if (!m_reddotProfile)
        return;
    const bool canClaim = m_model->UserHandler->User()->CheckProfileQuestRewardable(EProfileItemSlotType::None);
    m_reddotProfile->SetRedDot(canClaim ? ERedDotType::Normal : ERedDotType::Off);
}

void LobbyBaseTopUI::OnProfile()
{
    if (const std::shared_ptr<LobbyBaseTopUIModel> model = m_model)
        model->OpenProfile();
}

}
