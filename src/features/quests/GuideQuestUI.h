#pragma once

#include "features/quests/GuideQuestScrollView.h"
#include "features/quests/GuideQuestUIModel.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"

namespace Tarnwick::UI {

// The chain of guide quests. It tells of the step in the middle of its list, claims the focused one or leads to where
// that is done, and shows the next highlighted reward further on.
class GuideQuestUI : public ScreenView<GuideQuestUIModel>
{
public:
    using OxButton = CorvexSDK::Legacy::UI::OxButton;

    struct ButtonGroup
    {
        engine::Ref<engine::SceneObject> go;
        engine::Ref<OxButton> btn;
        engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> btnImage;
        engine::Ref<engine::Label> btnText;
    };

private:
    ENGINE_DESCRIBES_PRIVATE(GuideQuestUI);

    struct HighlightInfo
    {
        std::int32_t questId = 0;
        std::int32_t step = 0;
        std::shared_ptr<ItemInfo> itemInfo;
    };

    void Bind() override;
    void InitClear() override;
    void InitOpenState() override;

    void CollectHighlights();
    void Draw();
    void ShowStep(std::int32_t questID);
    void ShowActionButton(const QuestTable& row) const;
    // The first highlight that is out of sight while that step is in the middle.
    void ShowTeaser(std::int32_t step);

    void OnScrollingStarted();
    void OnScrollingEnded(std::int32_t questID);
    void OnScrolled(double position);
    void OnReward() const;
    void OnMoveToFocus();
    void OnHighlight();

    engine::Ref<engine::Label> m_textGuideQuest;
    engine::Ref<engine::Label> m_textGuideQuestInfo;
    engine::Ref<engine::Label> m_textGuideQuestCount;
    engine::Ref<engine::SceneObject> m_goTextBg; // behind the count
    engine::Ref<engine::SceneObject> m_goHighlight;
    engine::Ref<OxButton> m_btnHighlight;
    engine::Ref<ItemSlotUI> m_itemHighlight;
    ButtonGroup m_btnReward;
    engine::Ref<OxButton> m_btnMoveRight, m_btnMoveLeft; // both lead back to the focused step
    engine::Ref<OxButton> m_btnClose;
    engine::Ref<GuideQuestScrollView> m_scrollView;

    std::vector<HighlightInfo> m_highlightInfoList;
    HighlightInfo m_targetHighlight;
    bool m_scrollEnded = false; // from a snap until the next drag
};
ENGINE_RECORD(GuideQuestUI);
ENGINE_RECORD(GuideQuestUI::ButtonGroup);

}
