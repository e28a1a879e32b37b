#pragma once

#include "battle/presentation/result/InGameResultUIModel.h"
#include "battle/presentation/result/ResultUIBase.h"
#include "engine/ui/Label.h"
#include "screens/core/UIView.h"
#include "screens/core/fitters/LayoutBuilder.h"

#include <vector>

namespace Tarnwick::UI {

// The end of a stage, won or lost: its figures and rewards, and after a defeat the ways to grow stronger. The battle
// mode opens it once the server has answered, and its buttons are the only way on.
class InGameResultUI : public UIView<InGameResultUIModel, ResultUIBase>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::InGameResultUI; }

private:
    ENGINE_DESCRIBES_PRIVATE(InGameResultUI);

    void Bind() override;
    void InitOpenState() override;
    void ReleaseModel() override;
    void ShowOutcome() const;
    void ShowFigures() const;
    void OnExit() const;

    engine::Ref<engine::SceneObject> m_goParticle;
    engine::Ref<engine::SceneObject> m_goVictory;
    engine::Ref<engine::SceneObject> m_goDefeat;
    engine::Ref<engine::SceneObject> m_goGrade;
    std::vector<engine::Ref<engine::SceneObject>> m_gradeMarks;
    engine::Ref<engine::Label> m_textStageName;
    engine::Ref<engine::Label> m_textStep;
    engine::Ref<engine::Label> m_textClearTime;
    engine::Ref<engine::Label> m_textKillCount;
    engine::Ref<engine::Label> m_textMaxCombo;
    engine::Ref<engine::SceneObject> m_goBest;
    engine::Ref<engine::SceneObject> m_goTipBox;
    engine::Ref<engine::Button> m_btnExitToEquip;
    engine::Ref<engine::Button> m_btnExitToCore;
    engine::Ref<engine::Button> m_btnExitToCharacter;
    engine::Ref<LayoutBuilder> m_layoutBuilder;
};
ENGINE_RECORD(InGameResultUI);

}
