#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"

namespace engine {
class Label;
}

namespace Tarnwick::UI {

// Marks a label of the HUD's hidden panel for developers, whose tools find it by the class and write to it.
class EditorText : public engine::Component
{
public:
    engine::Ref<engine::Label> m_text;
};
ENGINE_RECORD(EditorText);

class EditorFPSText : public EditorText
{
};
ENGINE_RECORD(EditorFPSText);

class EditorMonsterCountText : public EditorText
{
};
ENGINE_RECORD(EditorMonsterCountText);

class EditorPlayTimeText : public EditorText
{
};
ENGINE_RECORD(EditorPlayTimeText);

class EditorWaveStepText : public EditorText
{
};
ENGINE_RECORD(EditorWaveStepText);

}
