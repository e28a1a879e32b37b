#pragma once

#include "engine/Event.h"
#include "engine/scene/Component.h"

#include <string>

namespace engine {

// Shows a phrase on its object's label, in whatever language is the current one. Without a phrase it leaves the
// label alone.
class PhraseLabel : public Component
{
private:
    ENGINE_DESCRIBES_PRIVATE(PhraseLabel);

    void OnEnabled() override;
    void OnDisabled() override { m_languageSet.End(); }
    void Show() const;

    std::string m_phrase;
    Subscription m_languageSet;
};
ENGINE_RECORD(PhraseLabel);

}
