/*
 * Makes the components of the heroes' screens known to the engine, all in one call. The types
 * named with ENGINE_COMPONENT have no include of their own name here, while the other four in the
 * list have one.
 */
#include "features/heroes/HeroViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/heroes/CharacterSelectSlotUIList.h"
#include "features/heroes/CharacterUnlockPopupUI.h"
#include "features/heroes/CharacterUpgradeResultPopupUI.h"
#include "features/heroes/arrival/CutSceneObject.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(CharacterDetailSkillUI);
ENGINE_COMPONENT(CharacterDetailStatusUI);
ENGINE_COMPONENT(CharacterDuplicationUI);
ENGINE_COMPONENT(CharacterIntroduceDetailUI);
ENGINE_COMPONENT(CharacterIntroduceUI);
ENGINE_COMPONENT(CharacterRewardPopupUI);
ENGINE_COMPONENT(CharacterSelectUI);
ENGINE_COMPONENT(LobbyCharacterSelectUI);
ENGINE_COMPONENT(LobbyCharacterUpgradeUI);

void RegisterHeroViews()
{
    // One list for screens, popups, the slot list and the cut scene alike, so a single call of
    // RegisterHeroViews covers them.
    engine::ComponentRegister::Add<
        CharacterDetailSkillUI, CharacterDetailStatusUI, CharacterDuplicationUI, CharacterIntroduceDetailUI,
        CharacterIntroduceUI, CharacterRewardPopupUI, CharacterSelectUI, LobbyCharacterSelectUI,
        LobbyCharacterUpgradeUI, CharacterSelectSlotUIList, CutSceneObject,
        Script::UI::Presenter::CharacterUnlockPopupUI, Script::UI::Presenter::CharacterUpgradeResultPopupUI>();
}

}
