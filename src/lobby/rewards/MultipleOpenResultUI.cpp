/*
 * Lists the results of many draws as they arrive, then their merged sum, and only then lets the
 * popup be closed. InitOpenState installs two callbacks in the model, through which AddList can
 * append batches to the open view, and ReleaseModel removes them. When the draw list reports back,
 * OnDrawsShown waits for more if RemainCount is above 0; otherwise it fills the total list, whose
 * callback starts AllowClose.
 */
#include "lobby/core/ScreenView.h"
#include "lobby/rewards/MultipleOpenResultUIModel.h"
#include "lobby/rewards/OpenResultSlotUI.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemClicks.h"
#include "screens/widgets/items/ItemSlotUIPopupList.h"
#include "user/convert/ItemConvert.h"

namespace Tarnwick::UI {

// Draw by draw, and then the sum. While the server still draws, its overlay stays hidden as long as entries appear.
class MultipleOpenResultUI : public ScreenView<MultipleOpenResultUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(MultipleOpenResultUI);

    void Bind() override { On(m_btnClosePanel->Clicked(), &ResultPopupModel::CloseByPlayer); }

    void InitClear() override
    {
        // The delay is ignored here because the end of the draws leads on to the sum, not to
        // closing.
        m_openResultScrollView->InitList(ItemClicksOf(*this, m_model), [this](float) { OnDrawsShown(); });
        m_totalResultScrollView->InitList(ItemClicksOf(*this, m_model),
                                          [this](float delay) { StartRoutine([&] { return AllowClose(delay); }); });
        SetShown(m_notiCloseText, false);
        SetShown(m_notiSkipText, UsesSkip());
        SetShown(m_totalRewardRectPopup, false);
        m_btnClosePanel->SetInteractable(false);
        m_openResultScrollView->View().SetDrags(false);
        m_totalResultScrollView->View().SetDrags(false);
    }

    void InitOpenState() override
    {
        // The model's lock and the button's are set in different methods but lifted together in
        // AllowClose.
        m_model->IsCloseLocked = true;
        m_model->NetStateUICondition = [this] { return IsOverlayAllowed(); };
        // AddList has already put these entries into openList, so only they are appended; passing
        // the whole list would repeat the earlier draws.
        m_model->ShowAdded = [this](const std::vector<OpenResultInfo>& entries) {
            m_openResultScrollView->AddModelAtLast(entries);
            ShowOverlay();
        };
        m_textTitle->SetText(Translated("[UI_POPUP_REWARD_TITLE_TEXT]"));
        m_openResultScrollView->UpdateModel(m_model->openList);
        ShowOverlay();
    }

    void ReleaseModel() override
    {
        // Both callbacks capture this view, so they must not stay behind in a model that is held
        // elsewhere too.
        m_model->NetStateUICondition = nullptr;
        m_model->ShowAdded = nullptr;
    }

    bool UsesSkip() const { return m_openResultScrollView->Pace().useSkip; }
    // The overlay may show once no entry is being inserted, or at any time while the list is
    // skipping.
    bool IsOverlayAllowed() const { return m_openResultScrollView->IsSkip() || !m_openResultScrollView->IsInsert(); }
    void ShowOverlay() const
    {
        // With no draws to come, the overlay's state is left as it is.
        if (m_model->RemainCount > 0)
            m_model->ChangeNetStateUIVisible(IsOverlayAllowed());
    }

    void OnDrawsShown()
    {
        // A list whose pace has no skipping counts as skipped, so its sum appears without
        // animation.
        const bool isSkipped = !UsesSkip() || m_openResultScrollView->IsSkip();
        SetShown(m_notiSkipText, !isSkipped);
        // The sum waits until RemainCount is 0, which is why the count has to be up to date before
        // a batch is added.
        if (m_model->RemainCount > 0)
            return m_model->ChangeNetStateUIVisible(true);
        SetShown(m_totalRewardRectPopup, true);
        ItemConvert::Sort(m_model->totalList);
        if (isSkipped)
            m_totalResultScrollView->UpdateModelWithoutAnimation(m_model->totalList);
        else
            m_totalResultScrollView->UpdateModel(m_model->totalList);
    }

    engine::Task<> AllowClose(float delay)
    {
        constexpr std::size_t ItemsInView = 5;
        co_await engine::Seconds(delay, OpeningToken());
        SetShown(m_notiCloseText, true);
        SetShown(m_notiSkipText, false);
        m_model->IsCloseLocked = false;
        m_btnClosePanel->SetInteractable(true);
        const engine::ListView& draws = m_openResultScrollView->View();
        // Each list can be dragged only if it overflows: the draws are measured by length, the sum
        // by count, so six items can be dragged and five cannot.
        m_openResultScrollView->View().SetDrags(draws.ViewportLength() < draws.ContentLength());
        m_totalResultScrollView->View().SetDrags(m_model->totalList.size() > ItemsInView);
    }

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClosePanel; // the whole screen
    engine::Ref<engine::Label> m_textTitle;
    engine::Ref<MultipleOpenResultListUI> m_openResultScrollView;
    engine::Ref<ItemSlotUIPopupList> m_totalResultScrollView;
    engine::Ref<engine::SceneObject> m_notiCloseText;
    engine::Ref<engine::SceneObject> m_notiSkipText;
    engine::Ref<engine::SceneObject> m_totalRewardRectPopup;
};
ENGINE_RECORD(MultipleOpenResultUI);

ENGINE_DESCRIBE(MultipleOpenResultUI, "Tarnwick.UI.MultipleOpenResultUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClosePanel, m_textTitle, m_openResultScrollView, m_totalResultScrollView, m_notiCloseText,
                   m_notiSkipText, m_totalRewardRectPopup);
}

}
