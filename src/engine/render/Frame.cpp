/*
 * Adds one step to the drawing phase, which fills the same list anew for each frame, the world
 * before the canvases because the hindmost comes first.
 */
#include "engine/render/Frame.h"

#include "engine/Global.h"
#include "engine/Loop.h"
#include "engine/render/IRenderer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/world/Camera.h"
#include "engine/world/WorldViews.h"

namespace engine {

namespace {

class Drawing
{
public:
    Drawing()
    {
        Loop::Instance().AddPhaseStep(EPhase::Drawing, [this] {
            // Done even when the renderer is not drawing.
            Layout::Settle();
            if (IRenderer::Instance().IsDrawing())
                Draw();
        });
    }

private:
    void Draw()
    {
        m_list.Clear();
        WorldViews::BeginFrame();
        if (const Camera* camera = Camera::Main())
            m_list.Add(WorldViews::SeenBy(*camera));
        Canvas::DrawAll(m_list);
        IRenderer::Instance().Draw(m_list);
    }

    DrawList m_list;
};

Global<Drawing> s_drawing;

}

void Frame::Start()
{
    // The first access creates the object, whose constructor adds the step.
    s_drawing.Get();
}

}
