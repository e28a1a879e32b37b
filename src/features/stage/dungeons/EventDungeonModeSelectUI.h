/*
 * Declares the popup between the choice of an event dungeon and the stage itself. The base class
 * ScreenView supplies the model; Bind and InitOpenState override its steps, and the Show methods
 * each draw one part from the model. They are const because they change widgets, not members of
 * the view.
 */
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "features/stage/dungeons/EventDungeonModeSelectUIModel.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/items/ItemSlotLists.h"

namespace Tarnwick::UI {

// The last step before an event dungeon: its rewards, the best record, and the way in. The keys decide whether an ad
// pays for it, not the button.
class EventDungeonModeSelectUI : public ScreenView<EventDungeonModeSelectUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(EventDungeonModeSelectUI);
    using OxButton = CorvexSDK::Legacy::UI::OxButton;

    void Bind() override;
    // The end of a season leaves the plain button disabled, so it is enabled again here before the
    // view is used for another opening.
    void InitClear() override { SetEnterable(true); }
    void InitOpenState() override;

    void SetEnterable(bool isEnterable) const;
    // Empty when no key state is found for this dungeon; callers then leave the widgets alone or
    // do not enter.
    std::optional<EventDungeonRules::KeyState> Keys() const;
    void ShowKeys(const EventDungeonModeTable& season) const;
    void ShowRewards(const DungeonTable& dungeon) const;
    void ShowRecord(const DungeonTable& dungeon) const;
    std::int32_t BestRecord(const DungeonTable& dungeon) const;
    void DisableAtSeasonEnd();
    // The handler of both entry buttons. It may put a question first, whereas Enter goes straight
    // to the stage.
    void OnEnter();
    void Enter() const;

    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnEnter;
    engine::Ref<engine::SceneObject> m_goEnterRedDot;
    engine::Ref<OxButton> m_btnEnterAds;
    engine::Ref<engine::SceneObject> m_goAdsRedDot;
    engine::Ref<engine::Label> m_textTitle;
    engine::Ref<engine::Image> m_imgThumbnail;
    engine::Ref<engine::SceneObject> m_goEmptyRecord;
    engine::Ref<engine::Label> m_textRecordDesc;
    engine::Ref<engine::Label> m_textRecordValue;
    engine::Ref<engine::Image> m_imgKey;
    engine::Ref<engine::Label> m_textKey;
    engine::Ref<engine::Label> m_textAdsCount; // shows with the ad button
    // Its click handlers are set once in Bind; later only its items are replaced.
    engine::Ref<ItemSlotUIListBaseExInfo> m_rewardList;
};
ENGINE_RECORD(EventDungeonModeSelectUI);

}
