#include "engine/render/Font.h"

#include "engine/Global.h"

namespace engine {

namespace {

struct State
{
    std::shared_ptr<const Font> defaultFont;
};

Global<State> s_fonts;

}

const std::shared_ptr<const Font>& Font::Default()
{
    return s_fonts->defaultFont;
}

void Font::SetDefault(std::shared_ptr<const Font> font)
{
    s_fonts->defaultFont = std::move(font);
}

}
