/*
 * Lists the steps of a hero's ownership bonus, one row to a step, marks the row for the step
 * reached at the hero's current level and scrolls it to the middle of the view. The rows are built
 * anew from the design data when the popup opens, and nothing is written back. The three buttons
 * do the same thing: close.
 */
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "features/heroes/CharacterDetailModels.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/characters/CharacterDetailStatusSlotUI.h"
#include "user/rules/Design.h"

#include <algorithm>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

// Each step of the bonus for owning a hero, with the stars that it takes.
class CharacterDetailStatusUI : public ScreenView<CharacterDetailStatusUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(CharacterDetailStatusUI);

    void Bind() override
    {
        for (const auto& button : {m_btnClose, m_btnDimmed, m_btnConfirm})
            On(button->Clicked(), &CharacterDetailStatusUIModel::TryClose);
    }

    void InitOpenState() override
    {
        const std::string& statusID = m_model->CharacterID;
        std::vector<CharacterOwnStatus> steps;
        // A failed lookup is logged but does not stop the opening; the list then gets whatever
        // steps holds, which may be no rows.
        if (!Design().TryGetCharacterOwnStatusCumulativeAll(statusID, steps))
            engine::Log::Error(statusID + " has no bonus, or bonuses of several kinds");
        CharacterOwnStatus reached;
        // The result is kept apart from reached, because a hero below the first step has none;
        // without the flag a default level in reached could match a row by chance.
        const bool hasReached = Design().TryGetCharacterOwnStatusBottom(statusID, m_model->CharacterUserLevel, reached);
        std::vector<CharacterDetailStatusSlotUI::CharacterDetailStatusSlotModel> rows;
        for (const CharacterOwnStatus& step : steps)
            rows.push_back({.StatusType = step.type,
                            .StatusValue = step.value,
                            .PlayerLevel = step.level,
                            .PlayerUserLevel = m_model->CharacterUserLevel,
                            .IsEmphasis = hasReached && step.level == reached.level});
        m_list->UpdateModel(std::move(rows));
        // Searched after UpdateModel, since the index must be one of the rows just handed over.
        const std::int32_t current = m_list->IndexOf([](const auto& row) { return row.IsEmphasis; });
        // A negative index becomes 0, so with no marked row the list starts at its first one.
        m_list->View().ScrollTo(std::max(0, current), {.viewport = 0.5F, .point = 0.5F});
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<OxButton> m_btnConfirm;
    engine::Ref<CharacterDetailStatusSlotUIList> m_list;
};
ENGINE_RECORD(CharacterDetailStatusUI);

ENGINE_DESCRIBE(CharacterDetailStatusUI, "Tarnwick.UI.CharacterDetailStatusUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_btnConfirm, m_list);
}

}
