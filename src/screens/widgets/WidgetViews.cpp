/*
 * Adds the widget classes to the engine's ComponentRegister, all in one function and in groups
 * that roughly follow the folders of the includes. The classes are passed only as template
 * arguments, and nothing is returned: the whole effect lies in the register. A new widget needs
 * its header among the includes and its name in one of the calls.
 */
#include "screens/widgets/WidgetViews.h"

#include "engine/scene/ComponentRegister.h"
#include "screens/widgets/characters/CharacterDetailStatusSlotUI.h"
#include "screens/widgets/characters/CharacterSelectSlotUI.h"
#include "screens/widgets/characters/CharacterSkillSlotUI.h"
#include "screens/widgets/cores/CoreEffectSlotUI.h"
#include "screens/widgets/cores/CoreLevelSlotUI.h"
#include "screens/widgets/cores/CoreSlotUI.h"
#include "screens/widgets/cores/CoreSpecialEffectSlotUI.h"
#include "screens/widgets/cores/CoreUnlockModuleSlotUIList.h"
#include "screens/widgets/equipment/EquipFilterUI.h"
#include "screens/widgets/equipment/GradeUpCostSlotUI.h"
#include "screens/widgets/equipment/StatusDescSlotUI.h"
#include "screens/widgets/items/ConsumeSlotUI.h"
#include "screens/widgets/items/GridHeaderUI.h"
#include "screens/widgets/items/ItemExperienceGuideSlotUI.h"
#include "screens/widgets/items/ItemSlotLists.h"
#include "screens/widgets/items/PurchaseCurrencyUISlot.h"
#include "screens/widgets/modules/ModuleSlotLists.h"
#include "screens/widgets/profile/ProfilePortraitIconUI.h"
#include "screens/widgets/profile/ProfilePortraitSelectSlotUI.h"
#include "screens/widgets/profile/ProfileTitleIconUI.h"
#include "screens/widgets/profile/ProfileTitleSelectSlotUI.h"
#include "screens/widgets/ranks/BossChallengeRewardSlotUI.h"
#include "screens/widgets/ranks/BossChallengeTopRankingSimpleSlotUI.h"
#include "screens/widgets/ranks/EventStageRewardSlotUI.h"
#include "screens/widgets/roulette/RoulettePointer.h"
#include "screens/widgets/small/AdvertSign.h"
#include "screens/widgets/small/GuildBenefitSlotUI.h"
#include "screens/widgets/small/RedDotUI.h"
#include "screens/widgets/small/SkillLevelSlotUI.h"
#include "screens/widgets/tooltip/TooltipPopupUI.h"

namespace Tarnwick::UI {

void RegisterWidgetViews()
{
    using engine::ComponentRegister;
    // ItemSlotUI has no include under its own name; its declaration arrives through another header
    // above.
    ComponentRegister::Add<ItemSlotUI, ConsumeSlotUI, GridHeaderUI, ItemExperienceGuideSlotUI,
                           PurchaseCurrencyUISlot>();
    ComponentRegister::Add<ItemSlotUIListBase, ItemSlotUIListBaseExInfo, ItemSlotUIListWithWish, UserItemSlotUIList>();
    ComponentRegister::Add<EquipFilterUI, GradeUpCostSlotUI, StatusDescSlotUI>();
    // ModuleHolder is qualified because it belongs to Script::UI. The directive further down opens
    // only Script::UI::Slot, not the namespace around it.
    ComponentRegister::Add<Script::UI::ModuleHolder, ModuleSimpleSlotUI, ModuleDetailSlotUI>();
    ComponentRegister::Add<ModuleSimpleSlotUIList, ModuleDetailSlotUIList>();
    // ProfileTitleLabelUI also comes from a header with another name, so an include whose class
    // seems absent here, or already covered, may still be needed.
    ComponentRegister::Add<ProfilePortraitIconUI, ProfilePortraitSelectSlotUI, ProfileTitleIconUI, ProfileTitleLabelUI,
                           ProfileTitleSelectSlotUI>();
    ComponentRegister::Add<AdvertSign, GuildBenefitSlotUI, RedDotUI, SkillLevelSlotUI>();
    ComponentRegister::Add<TooltipPopupUI, RoulettePointer>();

    using namespace Script::UI::Slot;
    // The directive above holds from here to the end of the function. A class of Script::UI::Slot
    // that is moved up among the earlier calls would need its qualified name.
    ComponentRegister::Add<CharacterSelectSlotUI, CharacterSkillSlotUI, CharacterDetailStatusSlotUI,
                           CharacterDetailStatusSlotUIList>();
    // These three grade classes have no include of their own name either.
    ComponentRegister::Add<CharacterGradeGroupSlotUI, CharacterGradeSlotUI, CharacterGradePieceSlotUI>();
    ComponentRegister::Add<CoreSlotUI, CoreEvolveSlotUI, CoreLevelSlotUI, CorePassiveSlotUI>();
    ComponentRegister::Add<CoreEffectSlotUI, CoreEffectSlotUIList, CoreSpecialEffectSlotUI,
                           CoreSpecialEffectSlotUIList>();
    // One header, named after the list, brings both the slot and its list.
    ComponentRegister::Add<CoreUnlockModuleSlotUI, CoreUnlockModuleSlotUIList>();
    ComponentRegister::Add<BossChallengeRewardSlotUI, BossChallengeRewardSlotUIList,
                           BossChallengeTopRankingSimpleSlotUI, EventStageRewardSlotUI>();
}

}
