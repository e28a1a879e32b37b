/*
 * Registers the components of these screens with the engine in a single Add call. The types are
 * its template arguments, so another screen joins by its header above and its name in that list.
 */
#include "battle/presentation/ChoiceViews.h"

#include "battle/presentation/pick/ModuleRequestSlotUI.h"
#include "battle/presentation/pick/ModuleRequestUI.h"
#include "battle/presentation/result/InGameEndResultUI.h"
#include "battle/presentation/result/InGameResultUI.h"
#include "battle/presentation/revive/ResurrectionUI.h"
#include "battle/presentation/tutorial/CellExtraInfoRegistration.h"
#include "battle/presentation/tutorial/TutorialUI.h"
#include "engine/scene/ComponentRegister.h"

namespace Tarnwick::UI {

void RegisterChoiceViews()
{
    engine::ComponentRegister::Add<ModuleRequestSlotUI, ModuleRequestUI, InGameEndResultUI, InGameResultUI,
                                   ResurrectionUI, CellExtraInfoRegistration, TutorialUI>();
}

}
