/*
 * Puts a phrase's translation on the object's label on enabling and whenever the language is set,
 * until disabling ends the subscription.
 */
#include "engine/ui/PhraseLabel.h"

#include "engine/scene/SceneObject.h"
#include "engine/text/Phrases.h"
#include "engine/ui/Label.h"

namespace engine {

ENGINE_DESCRIBE(PhraseLabel, "engine.PhraseLabel")
{
    record.Base<Component>();
    ENGINE_MEMBER_AS(m_phrase, "phrase");
}

void PhraseLabel::OnEnabled()
{
    // Show does not check for an empty phrase; without the subscription it is not called.
    if (m_phrase.empty())
        return;
    m_languageSet = Phrases::LanguageSet().Subscribe([this] { Show(); });
    Show();
}

void PhraseLabel::Show() const
{
    if (Label* label = GetComponent<Label>())
        label->SetText(Phrases::TranslateByAny(m_phrase, m_phrase));
}

}
