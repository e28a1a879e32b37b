#pragma once

#include "engine/ui/InputActions.h"
#include "features/stage/select/StageListScrollView.h"
#include "features/stage/select/StageSelectUIModel.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/controls/TextHolder.h"
#include "screens/widgets/items/ItemSlotLists.h"

#include <map>

namespace Tarnwick::UI {

// A pager of all main stages in place of the home screen. Above and below it stands what belongs to the stage in its
// middle; both areas are out of sight while it moves. The arrow keys turn its pages, and so does the wheel wherever the
// mouse is.
class StageSelectUI : public ScreenView<StageSelectUIModel>, public engine::IWheelHandler
{
public:
    bool TakesWheel(engine::Vector2 steps) const override { return m_scrollList->View().TakesWheel(steps); }
    void OnWheel(engine::Vector2 steps) override { m_scrollList->View().OnWheel(steps); }

private:
    ENGINE_DESCRIBES_PRIVATE(StageSelectUI);

    void Bind() override;
    void InitClear() override;
    void InitOpenState() override;
    void ReleaseModel() override { m_scrollList->Release(); }

    void OnScrollingStarted();
    void OnScrollingEnded(std::int32_t groupLv, std::int32_t stepLv);
    void OnSelect() const { m_model->ExitSelectStage(focusDungeonKey.first, focusDungeonKey.second); }
    void OnHero() const { m_model->EnterWithChosenHero(focusDungeonKey.first, focusDungeonKey.second); }
    void OnStarCondition() const;
    void ScaleTopArea(float scale);
    void ShowFocus();
    void ShowTopArea(const UserDungeonInfo& stage);
    void ShowBottomArea(const UserDungeonInfo& stage);

    engine::Ref<engine::InputActions> m_keys;
    engine::Ref<engine::SceneObject> m_topArea;
    std::vector<engine::Ref<engine::SceneObject>> m_goStars;
    std::vector<engine::Ref<CorvexSDK::Legacy::UI::OxButton>> m_btnStars;
    engine::Ref<engine::Label> m_textTitle;
    engine::Ref<engine::Label> m_textStep;
    engine::Ref<engine::Label> m_textBestRecord;
    engine::Ref<ItemSlotUIListBaseExInfo> m_firstClearRewards;
    engine::Ref<engine::SceneObject> m_bottomArea;
    engine::Ref<engine::Label> m_textRequirement;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnSelect;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imageSelect;
    engine::Ref<CorvexSDK::Legacy::UI::TextHolder> m_textSelect;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnHero; // starts the stage with a hero chosen for it
    engine::Ref<StageListScrollView> m_scrollList;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnExit;

    std::map<DungeonKey, UserDungeonInfo> dungeonInfos;
    DungeonKey focusDungeonKey;
    engine::Tween m_topScaling;
};
ENGINE_RECORD(StageSelectUI);

}
