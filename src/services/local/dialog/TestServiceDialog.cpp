#include "services/local/dialog/TestServiceDialog.h"

#include "engine/Clock.h"
#include "engine/render/Sprite.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Phrases.h"
#include "engine/text/Pieces.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "services/device/ScreenEventChecker.h"
#include "user/convert/RatioConvert.h"

#include <cmath>

namespace Tarnwick {

ENGINE_DESCRIBE(TestServiceDialog, "Tarnwick.TestServiceDialog")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_textTitle, m_textNote, m_icon, m_textMessage, m_textSubject, m_textDetail, m_input, m_gauge,
                   m_textTime, m_btnAccept, m_btnRefuse, m_btnLeave);
}

namespace {

std::string Translated(std::string_view key)
{
    return engine::Phrases::TranslateByAny(key, key);
}

void ShowText(engine::Label& label, const std::string& text)
{
    label.SetText(text);
    label.Object().SetActive(!text.empty());
}

}

void TestServiceDialog::Show(TestQuestion question)
{
    m_question = std::move(question);
    m_shownAt = engine::Time::Real();

    // Once: the dialog may be open when the game master loads the game's texts, which forgets all others.
    m_textTitle->SetText(Translated(m_question.headingKey));
    m_textNote->SetText(Translated("[TEST_SERVICE_NOTE]"));
    m_icon->SetSprite(engine::LoadSprite(m_question.icon));
    m_textMessage->SetText(Translated(m_question.messageKey));
    ShowText(*m_textSubject, m_question.subject);
    ShowText(*m_textDetail, m_question.detail);
    m_input->Object().SetActive(m_question.input.has_value());
    m_input->SetText(m_question.input.value_or(""));
    m_gauge->Object().SetActive(m_question.acceptsAfterSeconds > 0);

    Offer(*m_btnAccept, m_question.acceptKey, ETestAnswer::Accept);
    Offer(*m_btnRefuse, m_question.refuseKey, ETestAnswer::Refuse);
    Offer(*m_btnLeave, m_question.leaveKey, ETestAnswer::Leave);
    m_bindings.push_back(ScreenEventChecker::Instance().OnRefreshRatio().Subscribe([this] { FitToScreen(); }));
    FitToScreen();
    OnUpdate();
}

void TestServiceDialog::Offer(engine::Button& button, std::string_view key, ETestAnswer answer)
{
    button.GetComponentInChildren<engine::Label>(engine::ESearch::All)->SetText(Translated(key));
    button.Object().SetActive(!key.empty());
    m_bindings.push_back(button.Clicked().Subscribe([this, answer] { Answer(answer); }));
}

void TestServiceDialog::FitToScreen()
{
    RatioConvert::AdjustNormalRatio(GetComponent<engine::Canvas>());
}

void TestServiceDialog::OnUpdate()
{
    if (m_question.input)
        m_btnAccept->SetInteractable(!engine::Trim(m_input->Text()).empty());

    const double length = m_question.acceptsAfterSeconds;
    if (length <= 0)
        return;
    const double elapsed = std::min(engine::Time::Real() - m_shownAt, length);
    m_gauge->SetValue(static_cast<float>(elapsed / length));
    m_textTime->SetText(std::to_string(static_cast<int>(std::ceil(length - elapsed))));
    if (elapsed == length)
        Answer(ETestAnswer::Accept);
}

void TestServiceDialog::Answer(ETestAnswer answer)
{
    if (answer == ETestAnswer::Accept && m_question.onAccept)
        m_question.onAccept();
    else if (!m_reply)
        m_reply = {answer, std::string(engine::Trim(m_input->Text()))};
}

}
