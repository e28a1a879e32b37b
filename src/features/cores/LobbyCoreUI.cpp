#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "engine/tween/Tweens.h"
#include "features/cores/CoreCost.h"
#include "features/cores/CoreLevelSlotUIList.h"
#include "features/cores/LobbyCoreUIModel.h"
#include "gamedesign/tables/CoreLevelTable.h"
#include "gamedesign/tables/CoreTable.h"
#include "kit/core/SimpleTweener.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/GuideCell.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/cores/CoreSlotUI.h"
#include "screens/widgets/items/ConsumeSlotUI.h"
#include "services/ISoundHandler.h"
#include "services/ManagerHandler.h"
#include "services/store/ILocalDB.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

void LobbyCoreUIModel::Read(const IUserHandler& player)
{
    accountLv = player.User()->GetAccountExp().NowLevel;
    coreList = player.User()->GetCoreList();
    stackItemList = player.User()->GetStackItemList();
    commonCostState = player.User()->GetCommonCostState();
    firstUnlockCores.clear();
    for (const auto& [coreID, isNew] : player.Local()->GetCoreFirstUnlock())
        firstUnlockCores.emplace(coreID, isNew);
}

// The ring of cores around a picture of the selected one, its levels, and what the next of them cost. Moving the strip
// to a later level chooses several levels at once.
class LobbyCoreUI : public ScreenView<LobbyCoreUIModel>
{
public:
    struct ButtonGroup
    {
        engine::Ref<engine::SceneObject> go;
        engine::Ref<OxButton> btn;
        engine::Ref<engine::SceneObject> experience; // the mark of what was never used
    };

private:
    ENGINE_DESCRIBES_PRIVATE(LobbyCoreUI);

    // Does something after a while. When the next one comes first, it is done at once.
    struct Delayed
    {
        void Forget()
        {
            waiting.Replace();
            action = {};
        }

        engine::CancellationSource waiting;
        std::function<void()> action;
    };

    void Bind() override
    {
        On(m_btnEvolve.btn->Clicked(), &LobbyCoreUI::OnEvolve);
        On(m_btnRecycle.btn->Clicked(), &LobbyCoreUI::OnRecycle);
        On(m_btnDetail->Clicked(), [this] { m_model->OpenCoreDetailPopup(); });
        On(m_btnHelp->Clicked(), [this] { m_model->TryHelpCenterOpen(EHelpCenter::Core); });
        On(m_levelList->OnStartScroll, [this] { m_isScrolling = true; });
        On(m_levelList->OnCompleteScroll, &LobbyCoreUI::SetAmount);
    }

    void InitOpenState() override
    {
        m_model->OnOpen();
        m_model->OnCompleteEvolve = [this](std::int32_t coreID) { OnCompleteEvolve(coreID); };
        m_model->OnCompleteRecycle = [this](std::int32_t coreID) { OnCompleteRecycle(coreID); };
        m_model->ShowUnlockModule = [this](const UserCoreData& core) { ShowUnlockModule(core); };
        m_model->HideExperienceGuide = [this] { SetShown(m_btnEvolve.experience, false); };

        m_nowCoreID = -1;
        m_isScrolling = false;
        SetShown(m_btnEvolve.experience, false);
        m_levelList->OnClickMethod = m_model->OpenTooltipPopup;
        m_levelUpAnim->Play(LevelUpClip, 0, 0);
        m_levelUpAnim->Step(0.01f);
        m_levelUpAnim->SetEnabled(false);
        SetUpCores();
        if (!m_unlocking.empty())
            StartRoutine([this] { return PlayUnlocking(OpeningToken()); });
        PlaySelectAnim(1, true);
        m_model->SwitchingLobbySideUI(ELobbySideSwitchingType::BothOn);
        m_model->RegisterContentsCellGuide(EContentsType::CoreEvolve,
                                           GuideCellAt(m_btnEvolve.btn->Object(), m_btnEvolve.experience));
    }

    void ReleaseModel() override
    {
        m_scroll.Forget();
        m_guide.Forget();
        m_model->UnRegisterContentsCellGuide(EContentsType::CoreEvolve);
        m_model->UnRegisterContentsCellGuide(EContentsType::TryCoreEvolve);
    }

    void SetUpCores()
    {
        m_unlocking.clear();
        const auto cores = CoreTable::FindAll();
        for (std::size_t place = 0; place < cores.size(); ++place) {
            if (place >= m_coreSlots.size() || place >= m_centerImages.size())
                return engine::Log::Error(
                    engine::Format("The core screen has no place for core {0}", cores[place]->ID));
            const CoreTable& core = *cores[place];
            if (const auto found = m_model->firstUnlockCores.find(core.ID); found != m_model->firstUnlockCores.end()) {
                if (found->second)
                    m_unlocking.push_back(place);
                m_model->SetCoreFirstUnlock(core.ID, false);
            }
            CoreSlotUI& slot = *m_coreSlots[place];
            SetShown(m_coreSlots[place], true);
            slot.Init(core, m_model->accountLv >= core.unlockAccountLevel);
            slot.IsSameCore = [this](std::int32_t coreID) { return coreID == m_nowCoreID; };
            slot.onSelect = [this](std::int32_t coreID, bool isImmediate) { PlaySelectAnim(coreID, isImmediate); };
            SetIcon(m_centerImages[place], AtlasTarget::Core, core.image);
        }
    }

    engine::Task<> PlayUnlocking(engine::CancellationToken token)
    {
        const auto block = m_model->OnBlock(SortingOrderOf(Object()));
        for (const std::size_t place : std::exchange(m_unlocking, {})) {
            m_coreSlots[place]->PlayUnlock();
            co_await engine::Seconds(delayUnlock, token);
        }
        co_await engine::Seconds(delayUnlockPopup, token);
        m_model->PopupToast(Translated("[UI_CORE_TOASTPOPUP_SLOT_UNLOCK_TEXT]"));
    }

    void PlaySelectAnim(std::int32_t coreID, bool isImmediate)
    {
        const CoreTable* core = nullptr;
        if (coreID == m_nowCoreID)
            return;
        if (!Design().TryFindCoreTable(coreID, core))
            return engine::Log::Error(engine::Format("There is no core {0}", coreID));
        const auto centerPos = selectCenterPos.find(coreID);
        const auto angle = selectSlotRotAngles.find(coreID);
        const float x = centerPos != selectCenterPos.end() ? centerPos->second : 0;
        const engine::Vector3 rotation{0, 0, angle != selectSlotRotAngles.end() ? angle->second : 0};
        m_centerMove.Kill();
        m_arrowTurn.Kill();
        if (isImmediate) {
            m_centerPivot->SetAnchoredPosition({x, m_centerPivot->AnchoredPosition().y});
            m_arrow->GetTransform().SetLocalEulerAngles(rotation);
        } else {
            m_centerMove =
                engine::Tweens::MoveAnchored(*m_centerPivot, {x, m_centerPivot->AnchoredPosition().y}, selectDuration)
                    .Ease(SimpleTweener::Cubic::Out)
                    .Start();
            m_arrowTurn = engine::Tweens::Rotate(m_arrow->GetTransform(), rotation, selectDuration)
                              .Ease(SimpleTweener::Back::Out)
                              .Start();
        }
        m_scroll.Forget();
        m_guide.Forget();
        UpdateView(coreID);
        m_levelList->ScrollToEx(NowLevel());
    }

    void UpdateView(std::int32_t coreID)
    {
        if (coreID == std::exchange(m_nowCoreID, coreID) && ManagerHandler::Sound() != nullptr)
            ManagerHandler::Sound()->PlayUISound(statusUpSound, 0);
        m_nowAmount = 1;
        m_isScrolling = false; // the strip that gets new levels does not tell when it comes to rest
        UpdateCost();
        m_textName->SetText(Translated(NowCore().name));
        UpdateLevels();
        UpdateBtn();
    }

    void UpdateCost()
    {
        m_cost = CoreCost::Build(m_nowCoreID, NowLevel(), m_nowAmount);
        if (m_cost)
            m_cost->Show(m_consumeSlots, m_model->commonCostState, *m_model->stackItemList);
    }

    void UpdateLevels()
    {
        std::int32_t lowest = 0;
        std::int32_t highest = 0;
        if (!Design().TryFindCoreMinLevel(m_nowCoreID, lowest) || !Design().TryFindCoreMaxLevel(m_nowCoreID, highest))
            return engine::Log::Error(engine::Format("Core {0} has no levels", m_nowCoreID));
        std::vector<CoreLevelSlotInfo> levels;
        for (std::int32_t level = 1; level <= highest; ++level) {
            CoreLevelSlotInfo info{.LockState = level > NowLevel() ? ECoreLockState::Lock : ECoreLockState::Unlock,
                                   .MyLevel = level,
                                   .UserLevel = NowLevel(),
                                   .MinLevel = lowest,
                                   .MaxLevel = highest};
            if (!Design().TryBuildCoreInfo(m_nowCoreID, level, info.CoreInfo))
                return engine::Log::Error(engine::Format("Core {0} has no level {1}", m_nowCoreID, level));
            levels.push_back(std::move(info));
        }
        m_levelList->UpdateModel(std::move(levels));
        m_levelList->SetTarget(NowLevel());
    }

    void UpdateBtn()
    {
        const bool isLocked = IsLocked();
        const bool isMax = IsMaxLevel();
        SetShown(m_consumeGroup, !isLocked && !isMax);
        SetShown(m_textUnderLevel, isLocked);
        m_textUnderLevel->SetText(UnlockText());
        SetShown(m_textMaxLevel, isMax);
        SetShown(m_btnRecycle.go, NowLevel() > 0);

        EUIDisplayState look = isLocked ? EUIDisplayState::NonCondition : EUIDisplayState::Disable;
        if (!isLocked && !isMax) {
            if (IsPayable())
                look = EUIDisplayState::Normal;
            m_model->RegisterContentsCellGuide(EContentsType::TryCoreEvolve, PointerCellAt(m_btnEvolve.btn->Object()));
        } else {
            m_model->UnRegisterContentsCellGuide(EContentsType::TryCoreEvolve);
        }
        m_btnEvolve.btn->SetMode(look);
    }

    void SetAmount(const CoreLevelSlotInfo& level)
    {
        m_nowAmount = std::max(level.MyLevel - NowLevel(), 1);
        UpdateCost();
        UpdateBtn();
        m_isScrolling = false;
    }

    void OnEvolve()
    {
        if (m_isScrolling || m_nowCoreID == -1)
            return;
        if (IsMaxLevel())
            return m_model->PopupToast(Translated("[UI_CORE_TOASTPOPUP_NOTI_MAXEVOLVE_TEXT]"));
        if (IsLocked())
            return m_model->PopupToast(UnlockText());
        m_prevLevel = NowLevel();
        if (m_nowAmount > 1)
            return m_model->PopupEvolveGuide(m_nowCoreID, m_prevLevel, m_prevLevel + m_nowAmount);
        if (!IsPayable())
            return m_model->PopupToast(Translated("[UI_CORE_TOASTPOPUP_FAIL_EVOLVE_TEXT]"));
        m_model->TryCoreLevelUp(m_nowCoreID, 1);
    }

    void OnRecycle()
    {
        m_model->TryCoreRecycle(m_nowCoreID);
        m_scroll.Forget();
        m_guide.Forget();
    }

    void OnCompleteEvolve(std::int32_t coreID)
    {
        UpdateView(coreID);
        After(m_scroll, delaySlotScroll, [this] { m_levelList->ScrollToEx(NowLevel()); });
        m_levelUpAnim->SetEnabled(true);
        m_levelUpAnim->Play(LevelUpClip, 0, 0);
        After(m_guide, delaySlotLevelUp, [this] { m_levelList->SetEvolveGuide(NowLevel()); });
    }

    void OnCompleteRecycle(std::int32_t coreID)
    {
        UpdateView(coreID);
        m_scroll.Forget();
        m_guide.Forget();
        m_levelList->ScrollToEx(0);
    }

    void ShowUnlockModule(const UserCoreData& core)
    {
        std::vector<std::int32_t> modules;
        for (std::int32_t level = m_prevLevel + 1; level <= core.coreLevel; ++level) {
            const CoreLevelTable* row = nullptr;
            if (!Design().TryFindCoreLevelTable(NowCore().coreLevelID, level, row))
                return engine::Log::Error(engine::Format("Core {0} has no level {1}", core.coreID, level));
            if (row->moduleID != 0)
                modules.push_back(row->moduleID);
        }
        if (!modules.empty())
            StartRoutine([&] { return OpenUnlockPopup(std::move(modules), OpeningToken()); });
    }

    engine::Task<> OpenUnlockPopup(std::vector<std::int32_t> modules, engine::CancellationToken token)
    {
        const auto block = m_model->OnBlock(SortingOrderOf(Object()));
        co_await engine::Seconds(openUnlockPopupDelay, token);
        m_model->OpenCoreUnlockPopup(modules);
    }

    void After(Delayed& delayed, float seconds, std::function<void()> action)
    {
        delayed.waiting.Replace();
        if (const auto overdue = std::exchange(delayed.action, std::move(action)))
            overdue();
        StartRoutine([&] { return RunLater(delayed, seconds, delayed.waiting.Token()); });
    }

    static engine::Task<> RunLater(Delayed& delayed, float seconds, engine::CancellationToken token)
    {
        co_await engine::Seconds(seconds, token);
        if (const auto action = std::exchange(delayed.action, {}))
            action();
    }

    const CoreTable& NowCore() const { return *CoreTable::Find(m_nowCoreID); }
    std::int32_t NowLevel() const
    {
        const auto core = m_model->coreList->find(m_nowCoreID);
        return core != m_model->coreList->end() ? std::max(core->second->coreLevel, 0) : 0;
    }
    bool IsLocked() const { return m_model->accountLv < NowCore().unlockAccountLevel; }
    bool IsMaxLevel() const
    {
        const CoreLevelTable* next = nullptr;
        return !Design().TryFindCoreNextLevelTable(NowCore().coreLevelID, NowLevel(), next);
    }
    bool IsPayable() const { return m_cost && m_cost->IsPayable(m_model->commonCostState, *m_model->stackItemList); }
    std::string UnlockText() const
    {
        return StringConvert::SafeStringFormat(Translated("[UI_CORE_UNLOCK_DESC_TEXT]"), NowCore().unlockAccountLevel);
    }

    static constexpr std::string_view LevelUpClip = "UI_ANIM_Core_LvUP_LevelText";

    std::vector<engine::Ref<CoreSlotUI>> m_coreSlots; // in the order of the cores' rows, like the pictures
    std::vector<engine::Ref<engine::Image>> m_centerImages;
    engine::Ref<engine::LayoutRect> m_centerPivot;
    engine::Ref<engine::SceneObject> m_arrow;
    std::map<std::int32_t, float> selectSlotRotAngles; // degrees, by core
    std::map<std::int32_t, float> selectCenterPos;     // the pivot's x, by core
    float selectDuration = 0.3f;                       // these in seconds
    float delaySlotScroll = 0.5f;
    float delaySlotLevelUp = 0.2f;
    float delayUnlock = 1;
    float delayUnlockPopup = 0.3f;
    float openUnlockPopupDelay = 0.9f;
    std::string statusUpSound;
    engine::Ref<engine::Label> m_textName;
    engine::Ref<CoreLevelSlotUIList> m_levelList;
    engine::Ref<engine::Animator> m_levelUpAnim;
    std::vector<engine::Ref<ConsumeSlotUI>> m_consumeSlots;
    engine::Ref<engine::SceneObject> m_consumeGroup;
    engine::Ref<engine::Label> m_textUnderLevel;
    engine::Ref<engine::Label> m_textMaxLevel;
    ButtonGroup m_btnEvolve;
    ButtonGroup m_btnRecycle;
    engine::Ref<OxButton> m_btnDetail;
    engine::Ref<OxButton> m_btnHelp;

    std::vector<std::size_t> m_unlocking; // the places whose lock is still to break
    std::int32_t m_nowCoreID = -1;
    std::int32_t m_nowAmount = 1; // of levels, for the next press
    std::int32_t m_prevLevel = 0; // before the last press
    std::optional<CoreCost> m_cost;
    bool m_isScrolling = false;
    Delayed m_scroll;
    Delayed m_guide;
    engine::Tween m_centerMove;
    engine::Tween m_arrowTurn;
};
ENGINE_RECORD(LobbyCoreUI);
ENGINE_RECORD(LobbyCoreUI::ButtonGroup);

ENGINE_DESCRIBE(LobbyCoreUI::ButtonGroup, "Tarnwick.UI.LobbyCoreUI+ButtonGroup")
{
    ENGINE_MEMBERS(go, btn, experience);
}

ENGINE_DESCRIBE(LobbyCoreUI, "Tarnwick.UI.LobbyCoreUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_coreSlots, m_centerImages, m_centerPivot, m_arrow, selectSlotRotAngles, selectCenterPos,
                   selectDuration, delaySlotScroll, delaySlotLevelUp, delayUnlock, delayUnlockPopup,
                   openUnlockPopupDelay, statusUpSound);
    ENGINE_MEMBERS(m_textName, m_levelList, m_levelUpAnim, m_consumeSlots, m_consumeGroup, m_textUnderLevel,
                   m_textMaxLevel, m_btnEvolve, m_btnRecycle, m_btnDetail, m_btnHelp);
}

}
