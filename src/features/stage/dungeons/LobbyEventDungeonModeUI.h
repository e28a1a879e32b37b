/*
 * Declares the view that shows the event dungeon list and the state it keeps between redraws. The
 * opening runs the checks and starts the routines, which write to the labels and the bubble for as
 * long as their token allows. The widgets are references that the record description in the source
 * file lists by name, so a new one must be added there too.
 */
#pragma once

#include "engine/ui/Slider.h"
#include "features/stage/dungeons/EventDungeonSlotUI.h"
#include "features/stage/dungeons/LobbyEventDungeonModeUIModel.h"
#include "lobby/core/ScreenView.h"

namespace Tarnwick::UI {

// The sub-screen of the event dungeons: a card for each that runs, the coins of the day, and the door to their shop.
class LobbyEventDungeonModeUI : public ScreenView<LobbyEventDungeonModeUIModel>
{
public:
    // Over the shop's button, during the last hours of its month.
    struct WarningBubble
    {
        void SetActive(bool on) const { go->SetActive(on); }
        void SetText(std::string remain) const { text->SetText(std::move(remain)); }

        engine::Ref<engine::SceneObject> go;
        engine::Ref<engine::Label> text;
    };

private:
    ENGINE_DESCRIBES_PRIVATE(LobbyEventDungeonModeUI);
    using OxButton = CorvexSDK::Legacy::UI::OxButton;

    void Bind() override;
    // Hides the bubble before the countdown to the monthly reset has given its first value, so
    // that no text from an earlier opening shows.
    void InitClear() override { m_warningBubble.SetActive(false); }
    void InitOpenState() override;
    // Counterpart of RegisterExperience. It runs even if the content was locked and nothing was
    // registered.
    void ReleaseModel() override { m_model->UnRegisterItemExperienceCellGuide(EItemExperienceGuide::EventCoin); }

    void CheckAfterResetTime() const;
    void CheckEventDungeonShop() const;
    void RegisterUnlockDungeon() const;
    void RegisterExperience() const;
    // Redraws the coins and the cards but not the shop's red dot, which is set once at the
    // opening.
    void RefereshView();
    void UpdateCoin() const;
    void UpdateConsume() const;
    void UpdateEventDungeonSlotList();
    // Each card calls this with its own index through the callback in its slot model.
    engine::Task<> SmoothScrollToCenter(std::int32_t index, engine::CancellationToken token);
    engine::Task<> UpdateResetTimeAsync(engine::CancellationToken token);
    engine::Task<> UpdateWarningBalloonAsync(engine::CancellationToken token);

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnShop;
    engine::Ref<OxButton> m_btnSubscription;
    engine::Ref<OxButton> m_btnHelp;
    engine::Ref<engine::SceneObject> m_goShopRedDot;
    engine::Ref<engine::SceneObject> m_goCoinBuff;
    engine::Ref<engine::Slider> m_sliderCoin;
    engine::Ref<engine::Label> m_textCoin; // of today
    engine::Ref<engine::Label> m_textResetTime;
    engine::Ref<engine::Label> m_textConsume; // all that the player has
    WarningBubble m_warningBubble;
    engine::Ref<EventDungeonSlotUIList> m_slotList;
};
ENGINE_RECORD(LobbyEventDungeonModeUI);
ENGINE_RECORD(LobbyEventDungeonModeUI::WarningBubble);

}
