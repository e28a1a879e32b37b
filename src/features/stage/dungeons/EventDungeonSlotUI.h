#pragma once

#include "engine/Task.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "features/stage/dungeons/EventDungeonSlotUIModel.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/lists/SlotList.h"

namespace Tarnwick::UI {

// The card of one running event dungeon: its picture, its lock, the keys, and the way in by key or by ad.
class EventDungeonSlotUI : public engine::Component
{
public:
    using EventDungeonSlotUIModel = UI::EventDungeonSlotUIModel;

    // What marks a new season, the first time that it is shown.
    struct FocusGroup
    {
        void SetActive(bool on) const;

        engine::Ref<engine::SceneObject> goBorder;
        engine::Ref<engine::SceneObject> goNew;
    };

    // Hides it when the mode does not run.
    void UpdateViews(const EventDungeonSlotUIModel& model);
    void SetOff() { Object().SetActive(false); }

private:
    ENGINE_DESCRIBES_PRIVATE(EventDungeonSlotUI);
    using OxButton = CorvexSDK::Legacy::UI::OxButton;

    void OnCreated() override;
    void OnHelp();
    void OnEnter();
    void OnEnterAds();

    // Null, with the card hidden, when none runs.
    const EventDungeonModeTable* SeasonOrHide();
    bool IsUnlocked(const EventDungeonModeTable& season) const;
    UserEventDungeonAdsData Ads() const;
    bool CanTryAds(const EventDungeonModeTable& season) const;
    std::optional<EventDungeonRules::KeyState> Keys() const;
    // When the cool-down ends; none, with a line in the log, for a season without one.
    std::optional<engine::DateTime> AdReadyTime(const EventDungeonModeTable& season) const;

    void ShowLock(const EventDungeonModeTable& season) const;
    void ShowKeys(const EventDungeonModeTable& season, const EventDungeonRules::KeyState& keys) const;
    void ShowHighlight(const EventDungeonModeTable& season) const;
    void ShowButtons(const EventDungeonModeTable& season, const EventDungeonRules::KeyState& keys);
    engine::Task<> CountDownAds(engine::DateTime readyTime, bool canTryAds, engine::CancellationToken token);
    void ProcessEnableOnlyEnter() const { ShowEnterButton(true); }
    void ProcessAllDisableEnter() const { ShowEnterButton(false); }
    void ProcessEanbleOnlyAds(engine::DateTime readyTime) const;
    void ShowEnterButton(bool isEnabled) const;

    engine::Ref<OxButton> m_btnHelp;
    engine::Ref<engine::Label> m_textName;
    engine::Ref<engine::Image> m_imgThumbnail;
    engine::Ref<engine::SceneObject> m_goLock;
    engine::Ref<engine::SceneObject> m_goDimmed;
    engine::Ref<engine::Label> m_textCondition;
    FocusGroup m_focusGroup;
    engine::Ref<engine::Image> m_imgKey;
    engine::Ref<engine::Label> m_textKey;
    engine::Ref<engine::Label> m_textAdsCount; // shows with the ad button
    engine::Ref<OxButton> m_btnEnter;
    engine::Ref<engine::SceneObject> m_goEnterRedDot;
    engine::Ref<OxButton> m_btnEnterAds;
    engine::Ref<engine::Label> m_textEnterAds;
    engine::Ref<engine::SceneObject> m_goAdsRedDot;

    EventDungeonSlotUIModel m_model;
    engine::CancellationSource m_adsToken;
    std::vector<engine::Subscription> m_clicks;
};
ENGINE_RECORD(EventDungeonSlotUI);
ENGINE_RECORD(EventDungeonSlotUI::FocusGroup);

class EventDungeonSlotUIList : public SlotList<EventDungeonSlotUIModel, EventDungeonSlotUI>
{
private:
    void Show(Widget& slot, const Entry& model, std::int32_t) override { slot.UpdateViews(model); }
};
ENGINE_RECORD(EventDungeonSlotUIList);

}
