/*
 * Draws the two popups that follow when a hero is received: one for a new hero, one for a hero the
 * player already had. Both read CharacterID from their model in InitOpenState, look the hero up
 * and fill their labels and pictures from his row. Bind ties the buttons to the model's TryClose,
 * so closing goes through the model. The describe blocks at the end of each class list the members
 * and operations that are known by name.
 */
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "features/heroes/HeroScreenModel.h"
#include "features/heroes/arrival/ArrivalModels.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "lobby/core/ScreenView.h"
#include "resources/items/ItemInfo.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "services/ISoundHandler.h"
#include "services/ManagerHandler.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

class CharacterRewardPopupUI : public ScreenView<CharacterRewardPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(CharacterRewardPopupUI);

    void Bind() override { On(m_btnDimmed->Clicked(), &CharacterRewardPopupUIModel::TryClose); }

    void InitOpenState() override
    {
        const PlayerActorTable* hero = FindHero(m_model->CharacterID);
        // Without a row the name and pictures stay as they were. The popup remains open, and the
        // dimmed button still closes it.
        if (hero == nullptr)
            return;
        m_textName->SetText(Translated(hero->name));
        SetIcon(m_imgBG, AtlasTarget::OutGameInven, hero->BGName);
        SetIcon(m_imgThumbnail, AtlasTarget::OutGameInven, hero->imageName);
    }

    // With his name.
    void PlayFanfare() { ManagerHandler::Sound()->PlayUISound(m_fanfare, 0); }

    // Nothing in the class assigns it. Like the references below, it is listed in ENGINE_MEMBERS,
    // and it must stay there to get its value.
    std::string m_fanfare;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<engine::Label> m_textName;
    engine::Ref<engine::Image> m_imgBG;
    engine::Ref<engine::Image> m_imgThumbnail;
};
ENGINE_RECORD(CharacterRewardPopupUI);

ENGINE_DESCRIBE(CharacterRewardPopupUI, "Tarnwick.UI.CharacterRewardPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_fanfare, m_btnDimmed, m_textName, m_imgBG, m_imgThumbnail);
    // No code in the class calls PlayFanfare. It is registered under this string, so the string
    // has to stay the same even if the method is renamed.
    record.AddOperation<&CharacterRewardPopupUI::PlayFanfare>("PlayFanfare");
}

class CharacterDuplicationUI : public ScreenView<CharacterDuplicationUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(CharacterDuplicationUI);

    void Bind() override
    {
        On(m_btnConfirm->Clicked(), &CharacterDuplicationUIModel::TryClose);
        On(m_btnClose->Clicked(), &CharacterDuplicationUIModel::TryClose);
    }

    void InitOpenState() override
    {
        // The pictures and the count do not depend on each other: with no row for the hero, the
        // pictures are skipped and the count is still worked out.
        if (const PlayerActorTable* hero = FindHero(m_model->CharacterID)) {
            SetIcon(m_imgBG, AtlasTarget::OutGameInven, hero->BGName);
            SetIcon(m_imgThumbnail, AtlasTarget::OutGameInven, hero->imageName);
        }
        std::vector<std::shared_ptr<ItemInfo>> replacement;
        // On failure the count label is left untouched, because the method returns before the sum.
        if (!Design().TryBuildPlayerReplaceRewardList(m_model->CharacterID, replacement))
            return engine::Log::Error(engine::Format("Nothing replaces the hero {0}", m_model->CharacterID));
        // Adds the counts of all replacement items without regard to their kind: one item of 30
        // and another of 20 show as X50. The sum has 64 bits.
        std::int64_t count = 0;
        for (const std::shared_ptr<ItemInfo>& item : replacement)
            count += item->Count();
        m_textCount->SetText(engine::Format("X{0}", count));
    }

    engine::Ref<OxButton> m_btnConfirm;
    engine::Ref<OxButton> m_btnClose;
    engine::Ref<engine::Image> m_imgBG;
    engine::Ref<engine::Image> m_imgThumbnail;
    engine::Ref<engine::Label> m_textCount;
};
ENGINE_RECORD(CharacterDuplicationUI);

ENGINE_DESCRIBE(CharacterDuplicationUI, "Tarnwick.UI.CharacterDuplicationUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnConfirm, m_btnClose, m_imgBG, m_imgThumbnail, m_textCount);
}

}
