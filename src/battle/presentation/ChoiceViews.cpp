#include "battle/presentation/ChoiceViews.h"

#include "battle/presentation/revive/ResurrectionUI.h"
#include "battle/presentation/tutorial/CellExtraInfoRegistration.h"
#include "engine/scene/ComponentRegister.h"

namespace Tarnwick::UI {

void RegisterChoiceViews()
{
    engine::ComponentRegister::Add<ResurrectionUI, CellExtraInfoRegistration>();
}

}
