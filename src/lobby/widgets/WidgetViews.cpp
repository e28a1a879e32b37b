/*
 * Enters the lobby's widget classes into the engine's component register, with related classes
 * grouped in one call. Slots and the lists that hold them are separate classes and are entered
 * separately. The second half of the function opens two more namespaces, so the place of a call
 * decides which short names it can use.
 */
#include "lobby/widgets/WidgetViews.h"

#include "engine/scene/ComponentRegister.h"
#include "lobby/widgets/characters/CharacterDetailStatusSlotUI.h"
#include "lobby/widgets/characters/CharacterSelectSlotUI.h"
#include "lobby/widgets/characters/CharacterUnlockPopupUI.h"
#include "lobby/widgets/characters/CharacterUpgradeResultPopupUI.h"
#include "lobby/widgets/cores/CoreEffectSlotUI.h"
#include "lobby/widgets/cores/CoreLevelSlotUI.h"
#include "lobby/widgets/cores/CoreSlotUI.h"
#include "lobby/widgets/cores/CoreSpecialEffectSlotUI.h"
#include "lobby/widgets/cores/CoreUnlockModuleSlotUIList.h"
#include "lobby/widgets/equipment/EquipFilterUI.h"
#include "lobby/widgets/equipment/GradeUpCostSlotUI.h"
#include "lobby/widgets/equipment/StatusDescSlotUI.h"
#include "lobby/widgets/items/ConsumeSlotUI.h"
#include "lobby/widgets/items/GridHeaderUI.h"
#include "lobby/widgets/items/ItemExperienceGuideSlotUI.h"
#include "lobby/widgets/items/ItemSlotLists.h"
#include "lobby/widgets/items/PurchaseCurrencyUISlot.h"
#include "lobby/widgets/modules/ModuleSlotLists.h"
#include "lobby/widgets/profile/ProfilePortraitIconUI.h"
#include "lobby/widgets/profile/ProfilePortraitSelectSlotUI.h"
#include "lobby/widgets/profile/ProfileTitleIconUI.h"
#include "lobby/widgets/profile/ProfileTitleSelectSlotUI.h"
#include "lobby/widgets/ranks/BossChallengeRewardSlotUI.h"
#include "lobby/widgets/ranks/BossChallengeTopRankingSimpleSlotUI.h"
#include "lobby/widgets/ranks/EventStageRewardSlotUI.h"
#include "lobby/widgets/roulette/RoulettePointer.h"
#include "lobby/widgets/small/CutSceneObject.h"
#include "lobby/widgets/small/GuildBenefitSlotUI.h"
#include "lobby/widgets/small/RedDotUI.h"
#include "lobby/widgets/small/SkillLevelSlotUI.h"
#include "lobby/widgets/tooltip/TooltipPopupUI.h"

namespace Tarnwick::UI {

// Has to run before a template that names one of these widgets is instantiated. A new widget needs
// its header above and its name in one of the calls; one that is left out still compiles.
void RegisterWidgetViews()
{
    using engine::ComponentRegister;
    ComponentRegister::Add<ItemSlotUI, ConsumeSlotUI, GridHeaderUI, ItemExperienceGuideSlotUI,
                           PurchaseCurrencyUISlot>();
    // Two of these names end in Base or build on it, yet they are entered as components in their
    // own right.
    ComponentRegister::Add<ItemSlotUIListBase, ItemSlotUIListBaseExInfo, ItemSlotUIListWithWish, UserItemSlotUIList>();
    ComponentRegister::Add<EquipFilterUI, GradeUpCostSlotUI, StatusDescSlotUI>();
    // ModuleHolder lies directly in Script::UI. The using directives further down open only
    // namespaces inside that one, so the qualifier would be needed there too.
    ComponentRegister::Add<Script::UI::ModuleHolder, ModuleSimpleSlotUI, ModuleDetailSlotUI>();
    ComponentRegister::Add<ModuleSimpleSlotUIList, ModuleDetailSlotUIList>();
    ComponentRegister::Add<ProfilePortraitIconUI, ProfilePortraitSelectSlotUI, ProfileTitleIconUI, ProfileTitleLabelUI,
                           ProfileTitleSelectSlotUI>();
    ComponentRegister::Add<CutSceneObject, GuildBenefitSlotUI, RedDotUI, SkillLevelSlotUI>();
    ComponentRegister::Add<TooltipPopupUI, RoulettePointer>();

    using namespace Script::UI::Presenter;
    using namespace Script::UI::Slot;
    // From here on, short names are also looked up in Script::UI::Presenter and Script::UI::Slot.
    // The directives end with this function. A name that both namespaces declare would be
    // ambiguous and need its qualifier.
    ComponentRegister::Add<CharacterSelectSlotUI, CharacterSkillSlotUI, CharacterDetailStatusSlotUI,
                           CharacterDetailStatusSlotUIList>();
    ComponentRegister::Add<CharacterGradeGroupSlotUI, CharacterGradeSlotUI, CharacterGradePieceSlotUI>();
    ComponentRegister::Add<CharacterUnlockPopupUI, CharacterUpgradeResultPopupUI>();
    // The evolve and passive slots have no include under their own names; they come in through the
    // other headers.
    ComponentRegister::Add<CoreSlotUI, CoreEvolveSlotUI, CoreLevelSlotUI, CorePassiveSlotUI>();
    ComponentRegister::Add<CoreEffectSlotUI, CoreEffectSlotUIList, CoreSpecialEffectSlotUI,
                           CoreSpecialEffectSlotUIList>();
    // This include is named after the list, whereas those for the core effects above are named
    // after the slot.
    ComponentRegister::Add<CoreUnlockModuleSlotUI, CoreUnlockModuleSlotUIList>();
    ComponentRegister::Add<BossChallengeRewardSlotUI, BossChallengeRewardSlotUIList,
                           BossChallengeTopRankingSimpleSlotUI, EventStageRewardSlotUI>();
}

}
