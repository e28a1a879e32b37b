#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "features/events/core/EventUserInfo.h"
#include "features/gacha/roulette/Copies.h"
#include "features/gacha/roulette/Roulette.h"
#include "features/gacha/roulette/RouletteBonusSlot.h"
#include "features/gacha/roulette/RoulettePopupUIModel.h"
#include "features/gacha/roulette/RouletteSpinCountReward.h"
#include "gamedesign/tables/ItemETCTable.h"
#include "gamedesign/tables/RouletteSlotTable.h"
#include "gamedesign/tables/RouletteTable.h"
#include "net/orders/EventResults.h"
#include "resources/IConstantsHandler.h"
#include "resources/items/ItemInfo.h"
#include "screens/core/UIView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/controls/OxToggle.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ConsumeSlotUI.h"
#include "screens/widgets/items/ItemExperienceGuideSlotUI.h"
#include "services/ISoundHandler.h"
#include "services/ManagerHandler.h"
#include "user/convert/StringConvert.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/ICheckItemEnough.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;
using CorvexSDK::Legacy::UI::OxToggle;
using Shared::ERouletteSpinType;

void RoulettePopupUIModel::Read(const IUserHandler& player)
{
    if (const auto running = FindEvent(EventType()))
        EventUserInfo = running; // one that ends while its wheel turns stays
    if (EventUserInfo == nullptr)
        return;
    Roulette = RouletteTable::Find(EventUserInfo->EventValue());
    State = RouletteStateOf(*EventUserInfo, *player.User());
    Pieces = player.User()->GetItemETCInfo();
    CheckerItemEnough = player.User()->GetCheckerItemEnough();
    if (Roulette != nullptr && Roulette->pointID > 0)
        TotalSpinCount = player.User()->GetPointStep(Roulette->pointID).NowValue;
}

namespace {

using SpinResult = Network::OrderListen::CSpinRouletteResponse;

std::int32_t CountOf(const engine::OrderedMap<std::int32_t, std::int32_t>& pieces, std::int32_t itemID)
{
    const auto piece = pieces.find(itemID);
    return piece != pieces.end() ? piece->second : 0;
}

// Null for all but the pieces of a jackpot.
const PureItemEtcData* AsPiece(const std::shared_ptr<IPureItemData>& item)
{
    const auto* piece = dynamic_cast<const PureItemEtcData*>(item.get());
    return piece != nullptr && piece->SubType <= EEtcSubType::EventRouletteBonus ? piece : nullptr;
}

}

// A spin: the wheel turns to what the server has drawn. A piece of the jackpot flies to its place and lights it, the
// rest is shown as a reward; the last piece sets off the jackpot.
class RoulettePopupUI : public UIView<RoulettePopupUIModel>
{
public:
    UIManager::EUIType UIType() const override
    {
        return m_model != nullptr ? m_model->UIType() : UIManager::EUIType::NormalRoulettePopupUI;
    }

    struct RouletteBtn
    {
        engine::Ref<engine::SceneObject> go;
        engine::Ref<OxButton> m_btn;
        engine::Ref<engine::Label> m_TextStart;
        engine::Ref<engine::Label> m_TextCoolTime;
        engine::Ref<engine::Label> m_TextCount;
        engine::Ref<engine::SceneObject> m_RedDot;
    };

private:
    ENGINE_DESCRIBES_PRIVATE(RoulettePopupUI);

    // What the lights do.
    enum class ELights : std::uint8_t
    {
        Rest = 1,
        Spin,
        Result
    };
    enum class EPieceLights : std::uint8_t
    {
        Rest = 1,
        Collected,
        Jackpot
    };

    void Bind() override
    {
        On(m_btnClose->Clicked(), &RoulettePopupUIModel::TryClose);
        On(m_btnHelpCenter->Clicked(), [this] { m_model->TryHelpCenterOpen(EHelpCenter::NormalRoulette); });
        On(m_btnBonusProbInfo->Clicked(),
           [this] { m_model->TryViewProbability(m_model->EventUserInfo->EventValue()); });
        On(btnStart.m_btn->Clicked(), &RoulettePopupUI::OnSpin);
        On(btnStartAds.m_btn->Clicked(), &RoulettePopupUI::OnSpin);
        On(btnStartTicket->Clicked(), [this] { Request(ERouletteSpinType::Consume); });
    }

    void InitClear() override
    {
        m_eventTime.Cancel();
        m_coolTime.Cancel();
        EndEffects();
        m_BonusGuideSlot->Rest();
    }

    void InitOpenState() override
    {
        if (m_model->EventUserInfo == nullptr)
            return m_model->Leave();
        m_model->OnRunExperienceContents(EContentsType::NormalRoulette);
        m_model->TrySwitchingLobbySide(ELobbySideSwitchingType::TopOn);
        m_model->IsShowingResult = [this] { return m_show.IsRunning(); };
        m_model->SpinRouletteResponse = [this](std::shared_ptr<const SpinResult> result) {
            if (result->ResponseCode == EOrderResponse::Success)
                m_show = StartRoutine([&] { return Show(std::move(result), OpeningToken()); });
            else
                ShowState(); // an answer that was lost may have changed it
        };
        ShowKind();
        ShowWheel();
        ShowState();
        PlayRouletteEffect(ELights::Rest);
        PlayBonusItemEffect(EPieceLights::Rest);
        m_model->RegisterContentsCellGuide(EContentsType::TryToSpin, PointerCellAt(btnStart.m_btn->Object()));
    }

    void ReleaseModel() override
    {
        m_model->IsShowingResult = nullptr;
        m_model->SpinRouletteResponse = nullptr;
        m_model->UnRegisterContentsCellGuide(EContentsType::TryToSpin);
    }

    void ShowState()
    {
        m_OldItemETCInfo = m_model->Pieces;
        ShowPieces();
        UpdateStartBtn();
    }

    bool IsEventRoulette() const { return m_model->EventType() != EEventType::NormalRoulette; }

    void ShowKind()
    {
        SetShown(m_goEvent, IsEventRoulette());
        SetShown(btnStartTicket, IsEventRoulette());
        if (!IsEventRoulette())
            return;
        if (m_model->Roulette != nullptr)
            m_RouletteSpinCountReward->SetInfo(m_model->Roulette->pointID, ItemClicksOf(*this, m_model));
        ShowSpent();
        m_eventTime.Replace();
        StartRoutine([this] { return CloseAtEnd(m_eventTime.Token()); });
    }

    engine::Task<> CloseAtEnd(engine::CancellationToken token)
    {
        const auto show = [this](engine::TimeSpan left) {
            m_RouletteEventTime->SetText(StringConvert::BuildTimeText(left));
        };
        co_await CountDown(m_model->EventUserInfo->UserEventData().endTime, show, token);
        show({});
        co_await engine::Until([this] { return !m_show.IsRunning(); }, token);
        m_model->TryClose();
    }

    // The tickets that are left, and the spins of the event.
    void ShowSpent() const
    {
        std::shared_ptr<ItemInfo> price;
        if (m_model->Roulette != nullptr && m_model->Roulette->consumeID > 0 &&
            Design().TryBuildConsumeFirstItemInfo(m_model->Roulette->consumeID, price))
            m_ticketCount->UpdateView(price->ItemType(), price->IconName(),
                                      m_model->CheckerItemEnough->CheckHaveItemInfo(*price).owned, price->Count());
        else
            m_ticketCount->SetOff();
        m_RouletteSpinCountReward->SetTotalSpinCount(m_model->TotalSpinCount);
    }

    // The wheel

    void ShowWheel()
    {
        IUtilFunction::RowList<RouletteSlotTable> rows;
        std::vector<const RouletteSlotTable*> slots;
        const RouletteSlotTable* centre = nullptr;
        if (m_model->Roulette != nullptr && Design().TryFindRouletteSlotTable(m_model->Roulette->ID, rows)) {
            for (const RouletteSlotTable* row : rows)
                row->slotNumber == 0 ? void(centre = row) : slots.push_back(row);
        }
        m_Roulette->Init(ResourceHandler::Instance()->Constants().FindConstants<RouletteConfig>("RouletteConfig"),
                         std::move(slots), ItemClicksOf(*this, m_model));
        ShowLimits();
        SetShown(m_CenterItemSlotUI, centre != nullptr);
        m_CenterDesc->SetText(m_model->Roulette != nullptr ? Translated(m_model->Roulette->bonusJackpotDesc) : "");
        if (centre == nullptr)
            return;
        std::shared_ptr<ItemInfo> item;
        if (!Design().TryBuildRewardFirstItemInfo(centre->rewardID, item))
            return engine::Log::Error("보상 정보가 존재하지 않습니다.");
        m_CenterItemSlotUI->SetMethod(ItemClicksOf(*this, m_model));
        m_CenterItemSlotUI->UpdateView(*item);
    }

    void ShowLimits() const
    {
        const UserRouletteInfoData state = m_model->State.value_or(UserRouletteInfoData());
        IUtilFunction::RowList<RouletteSlotTable> rows;
        if (m_model->Roulette == nullptr || !Design().TryFindRouletteSlotTable(m_model->Roulette->ID, rows))
            return;
        for (const RouletteSlotTable* row : rows) {
            RouletteSlot* slot = m_Roulette->FindSlot(row->slotNumber);
            if (slot != nullptr && IsEventRoulette() && row->rewardLimit > 0)
                slot->SetLimitReward(CountOf(state.LimitSpinCount, row->slotNumber), row->rewardLimit);
            else if (slot != nullptr)
                slot->HideLimitReward();
        }
    }

    // The pieces of the jackpot, as the player has last seen them

    void ShowPieces()
    {
        std::vector<const ItemETCTable*> pieces;
        std::vector<bool> isLit;
        if (m_model->Roulette != nullptr) {
            for (const auto& [itemID, count] : m_model->Roulette->bonusJackpot) {
                const ItemETCTable* item = nullptr;
                if (!Design().TryFindItemETCTable(itemID, item)) {
                    engine::Log::Error("보상 정보가 존재하지 않습니다.");
                    continue;
                }
                for (std::int32_t piece = 1; piece <= count; ++piece) {
                    pieces.push_back(item);
                    isLit.push_back(CountOf(m_OldItemETCInfo, itemID) >= piece);
                }
            }
        }
        m_TableSlotCount = pieces.size();
        ShowCopies(tfOrgBonusSlot, m_TableSlotCount, m_ListRouletteBonusSlot);
        for (std::size_t place = 0; place < pieces.size(); ++place)
            m_ListRouletteBonusSlot[place]->SetInfo(*pieces[place], isLit[place], ItemClicksOf(*this, m_model));
    }

    // Null when there is none.
    RouletteBonusSlot* FindPlace(std::int32_t itemID, std::int32_t piece) const
    {
        for (std::size_t place = 0; place < m_TableSlotCount; ++place) {
            RouletteBonusSlot& slot = *m_ListRouletteBonusSlot[place];
            if (slot.ItemID() == itemID && --piece == 0)
                return &slot;
        }
        return nullptr;
    }

    // Where the spin's piece belongs; null when it gave none. The jackpot has already taken all pieces, so that one of
    // those was missing.
    RouletteBonusSlot* FindPlaceOf(const SpinResult& result) const
    {
        if (!result.BonusRewardList.empty()) {
            for (const auto& [itemID, count] : m_model->Roulette->bonusJackpot) {
                if (CountOf(m_OldItemETCInfo, itemID) < count)
                    return FindPlace(itemID, count);
            }
            return nullptr;
        }
        const auto piece = std::ranges::find_if(result.SpinRewardList, AsPiece);
        if (piece == result.SpinRewardList.end())
            return nullptr;
        const std::int32_t itemID = AsPiece(*piece)->ID;
        return FindPlace(itemID, CountOf(m_model->Pieces, itemID));
    }

    // The spins

    NextSpin Next() const { return NextSpin::Of(m_model->Roulette, m_model->State); }

    void UpdateStartBtn()
    {
        const NextSpin next = Next();
        for (const auto& [type, button] :
             {std::pair(ERouletteSpinType::Free, &btnStart), {ERouletteSpinType::Ad, &btnStartAds}}) {
            SetShown(button->go, type == next.Type);
            SetShown(button->m_TextStart, !next.IsCooling());
            SetShown(button->m_TextCoolTime, next.IsCooling());
            SetShown(button->m_RedDot, next.IsReady());
            button->m_btn->SetMode(next.IsReady() ? EUIDisplayState::Normal : EUIDisplayState::Disable);
            button->m_TextCount->SetText(engine::Format("{0}/{1}", next.Left, next.Count));
        }
        m_coolTime.Replace();
        if (next.IsCooling())
            StartRoutine([&] { return CoolDown(next.ReadyTime, m_coolTime.Token()); });
        if (m_model->State && m_model->State->UpdateTime > DateTimeHelper::Now())
            StartRoutine([&] { return BeginAnew(m_model->State->UpdateTime, m_coolTime.Token()); });
    }

    // With the next day or week, while the player looks on.
    engine::Task<> BeginAnew(engine::DateTime time, engine::CancellationToken token)
    {
        co_await UntilPast(time, std::move(token));
        m_model->State->Reset();
        UpdateStartBtn();
    }

    engine::Task<> CoolDown(engine::DateTime end, engine::CancellationToken token)
    {
        const auto show = [this](engine::TimeSpan left) {
            for (const RouletteBtn* button : {&btnStart, &btnStartAds})
                button->m_TextCoolTime->SetText(StringConvert::BuildTimeText(left));
        };
        co_await CountDown(end, show, std::move(token));
        UpdateStartBtn();
    }

    void OnSpin()
    {
        const NextSpin next = Next();
        if (next.IsReady())
            return Request(next.Type);
        if (m_model->Roulette == nullptr || next.Left > 0)
            return;
        if (m_model->Roulette->resetType == ERouletteResetType::Weekly)
            m_model->PopupToastLocal("[UI_TOASTPOPUP_WEEKLYCOUNT_NOTI_TEXT]");
        else if (m_model->Roulette->resetType == ERouletteResetType::Daily)
            m_model->PopupToastLocal("[UI_TOASTPOPUP_COUNT_NOTI_TEXT]");
    }

    void Request(ERouletteSpinType type)
    {
        if (!m_show.IsRunning())
            m_model->SpinRouletteRequest(m_model->EventUserInfo->EventID(), type);
    }

    // The result

    engine::Task<> Show(std::shared_ptr<const SpinResult> result, engine::CancellationToken token)
    {
        IOutGameManager::TouchBlock block = m_model->BlockTouches(SortingOrderOf(Object()));
        const bool isSkipping = m_btnSkip->IsOn();
        if (!isSkipping)
            PlayRouletteEffect(ELights::Spin);
        co_await m_Roulette->Spin(result->RewardSlot, isSkipping, token);
        ShowLimits();
        ShowSpent();
        UpdateStartBtn();
        PlayRouletteEffect(ELights::Result);

        const bool isJackpot = !result->BonusRewardList.empty();
        PureItemList rewards = result->SpinRewardList;
        if (RouletteBonusSlot* place = FindPlaceOf(*result)) {
            std::erase_if(rewards, AsPiece);
            co_await Collect(*place, result->RewardSlot, token);
        }
        m_OldItemETCInfo = m_model->Pieces;
        if (isJackpot)
            co_await ProecessJackpot(token);
        block = nullptr;
        co_await ShowRewards(std::move(rewards));
        co_await ShowRewards(result->BonusRewardList);
        if (isJackpot)
            ShowPieces();
        PlayRouletteEffect(ELights::Rest);
        PlayBonusItemEffect(EPieceLights::Rest);
    }

    engine::Task<> Collect(RouletteBonusSlot& place, std::int32_t slotNumber, engine::CancellationToken token)
    {
        constexpr float FlightSeconds = 0.7f;
        const RouletteSlot* slot = m_Roulette->FindSlot(slotNumber);
        m_BonusGuideSlot->SetImage(place.Icon());
        m_BonusGuideSlot->Init(slot != nullptr ? slot->ItemIconPos() : m_Roulette->GetTransform().Position(),
                               place.IconPos(), -1);
        for (float elapsed = 0; elapsed <= FlightSeconds; elapsed += static_cast<float>(engine::Time::Delta())) {
            m_BonusGuideSlot->Progress(elapsed / FlightSeconds);
            co_await engine::NextFrame(token);
        }
        m_BonusGuideSlot->Rest();
        place.SetActiveSlot(true, false);
        SetShown(goBonusTopEffect, true);
        PlayBonusItemEffect(EPieceLights::Collected);
        co_await engine::Seconds(0.3, token);
        SetShown(goBonusTopEffect, false);
    }

    // Until the player has closed them.
    engine::Task<> ShowRewards(PureItemList rewards)
    {
        if (rewards.empty())
            co_return;
        engine::Task<> closed;
        {
            engine::TaskCompletion<> completion;
            closed = completion.GetTask();
            m_model->ResultRouletteReward(rewards, [completion]() mutable { completion.SetResult(); });
        }
        co_await closed;
    }

    // The lights run round the wheel until all of it is lit and dances, while another runs along the pieces.
    engine::Task<> ProecessJackpot(engine::CancellationToken token)
    {
        PlayBonusItemEffect(EPieceLights::Jackpot);
        if (Tarnwick::ISoundHandler* sound = ManagerHandler::Sound())
            sound->PlayUISound(strSoundRouletteJackpot, 0);
        engine::Task<> running = ProecessSubJackpot(token);
        for (const engine::Ref<RouletteSlot>& slot : m_Roulette->ListSlot()) {
            slot->SetActiveJackpotSlotEffect(true);
            co_await engine::RealSeconds(m_JackpotSlotDelay / 1000.0, token);
        }
        for (const engine::Ref<RouletteSlot>& slot : m_Roulette->ListSlot())
            slot->PlayAniJackpotEffect();
        SetShown(goJackpotEffect, true);
        co_await engine::Until(
            [this] {
                return std::ranges::none_of(m_Roulette->ListSlot(),
                                            [](const auto& slot) { return slot->IsPlayingJackpotEffect(); });
            },
            token);
        SetShown(AniJackpotEffect, true);
        AniJackpotEffect->Play();
        co_await engine::Until([this] { return !AniJackpotEffect->IsPlaying(); }, token);
        running.Stop();
        EndEffects();
    }

    engine::Task<> ProecessSubJackpot(engine::CancellationToken token)
    {
        SetShown(goJackpotTopEffect, true);
        for (std::size_t place = 0; m_TableSlotCount > 0; ++place) {
            RouletteBonusSlot& slot = *m_ListRouletteBonusSlot[place % m_TableSlotCount];
            slot.SetActiveJackpotEffect(true);
            co_await engine::RealSeconds(m_TopBonusDelay / 1000.0, token);
            slot.SetActiveJackpotEffect(false);
        }
    }

    // Also what a show that was cut short has left behind.
    void EndEffects() const
    {
        for (const auto& effect : {goBonusTopEffect, goJackpotEffect, goJackpotTopEffect})
            SetShown(effect, false);
        SetShown(AniJackpotEffect, false);
        for (const engine::Ref<RouletteBonusSlot>& slot : m_ListRouletteBonusSlot)
            slot->SetActiveJackpotEffect(false);
        for (const engine::Ref<RouletteSlot>& slot : m_Roulette->ListSlot()) {
            slot->SetActiveJackpotSlotEffect(false);
            slot->StopAniJackpotEffect();
        }
    }

    void PlayRouletteEffect(ELights lights) const
    {
        const auto step = static_cast<std::int32_t>(lights);
        m_centreLights->Play(engine::Format("UI_ANIM_RulletCenterFrameLight{0}", step));
        m_frameLights->Play(engine::Format("UI_ANIM_RulletFrameLight_{0}", step));
    }

    void PlayBonusItemEffect(EPieceLights lights) const
    {
        m_AniBonusItemEffect->Play(engine::Format("UI_AINIM_RulletBonusOutline{0}", static_cast<std::int32_t>(lights)),
                                   0, 0.0f);
    }

    engine::Ref<engine::Animator> m_centreLights;
    engine::Ref<engine::Animator> m_frameLights;
    RouletteBtn btnStart;
    RouletteBtn btnStartAds;
    // Of events only
    engine::Ref<OxButton> btnStartTicket;
    engine::Ref<engine::SceneObject> m_goEvent;
    engine::Ref<ConsumeSlotUI> m_ticketCount;
    engine::Ref<RouletteSpinCountReward> m_RouletteSpinCountReward;
    engine::Ref<engine::Label> m_RouletteEventTime;

    engine::Ref<Roulette> m_Roulette;
    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxToggle> m_btnSkip;
    engine::Ref<OxButton> m_btnHelpCenter;
    engine::Ref<OxButton> m_btnBonusProbInfo;
    engine::Ref<RouletteBonusSlot> tfOrgBonusSlot;
    engine::Ref<ItemSlotUI> m_CenterItemSlotUI;
    engine::Ref<engine::Label> m_CenterDesc;
    engine::Ref<engine::Animator> m_AniBonusItemEffect;
    engine::Ref<engine::SceneObject> goBonusTopEffect;
    engine::Ref<engine::SceneObject> goJackpotEffect;
    engine::Ref<engine::SceneObject> goJackpotTopEffect;
    engine::Ref<engine::ClipPlayer> AniJackpotEffect;
    engine::Ref<ItemExperienceGuideSlotUI> m_BonusGuideSlot;
    std::int32_t m_TopBonusDelay = 400;    // milliseconds for each piece, on and off
    std::int32_t m_JackpotSlotDelay = 200; // milliseconds from slot to slot
    std::string strSoundRouletteJackpot = "se_ui_roulette_jackpot";

    std::vector<engine::Ref<RouletteBonusSlot>> m_ListRouletteBonusSlot; // kept, also those that are hidden
    std::size_t m_TableSlotCount = 0;                                    // of them, that are shown
    engine::OrderedMap<std::int32_t, std::int32_t> m_OldItemETCInfo;     // the pieces before the spin
    engine::Routine m_show;
    engine::CancellationSource m_eventTime;
    engine::CancellationSource m_coolTime;
};
ENGINE_RECORD(RoulettePopupUI::RouletteBtn);
ENGINE_RECORD(RoulettePopupUI);

ENGINE_DESCRIBE(RoulettePopupUI::RouletteBtn, "Tarnwick.UI.RoulettePopupUI+RouletteBtn")
{
    ENGINE_MEMBERS(go, m_btn, m_TextStart, m_TextCoolTime, m_TextCount, m_RedDot);
}

ENGINE_DESCRIBE(RoulettePopupUI, "Tarnwick.UI.RoulettePopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_centreLights, m_frameLights, btnStart, btnStartAds, btnStartTicket, m_goEvent, m_ticketCount,
                   m_RouletteSpinCountReward, m_RouletteEventTime, m_Roulette, m_btnClose, m_btnSkip, m_btnHelpCenter,
                   m_btnBonusProbInfo);
    ENGINE_MEMBERS(tfOrgBonusSlot, m_CenterItemSlotUI, m_CenterDesc, m_AniBonusItemEffect, goBonusTopEffect,
                   goJackpotEffect, goJackpotTopEffect, AniJackpotEffect, m_BonusGuideSlot, m_TopBonusDelay,
                   m_JackpotSlotDelay, strSoundRouletteJackpot);
}

}
