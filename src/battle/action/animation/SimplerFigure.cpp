/*
 * Gives the body its plainer mesh and takes the details' meshes away whenever the component is
 * enabled and the settings ask for it. Nothing here puts the former meshes back if the setting
 * changes later.
 */
#include "battle/action/animation/SimplerFigure.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "engine/world/Renderer.h"
#include "services/store/SettingData.h"

namespace CorvexSDK {

ENGINE_DESCRIBE(SimplerFigure, "CorvexSDK.SimplerFigure")
{
    record.Base<engine::Component>();
    ENGINE_MEMBER_AS(m_body, "body");
    ENGINE_MEMBER_AS(m_details, "details");
    ENGINE_MEMBER_AS(m_mesh, "mesh");
}

void SimplerFigure::OnEnabled()
{
    if (!GameLogicHandler::SettingData().WantsSimplerMonsters())
        return;
    m_body->SetMesh(m_mesh.Get());
    for (const auto& detail : m_details)
        detail->SetMesh(nullptr);
}

}
