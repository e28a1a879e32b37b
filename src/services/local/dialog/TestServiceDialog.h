#pragma once

#include "engine/Event.h"
#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "services/local/dialog/TestQuestion.h"

#include <optional>
#include <vector>

namespace engine {

class Button;
class Image;
class InputField;
class Label;
class Slider;

}

namespace Tarnwick {

// The one dialog of the stand-ins, above every screen of the game. It brings its own texts, for it may open before the
// game's are there. TestDialogs makes one for each question.
class TestServiceDialog final : public engine::Component
{
public:
    void Show(TestQuestion question);
    // None until it is answered.
    const std::optional<TestReply>& Reply() const { return m_reply; }

private:
    ENGINE_DESCRIBES_PRIVATE(TestServiceDialog);

    void OnUpdate() override;
    void Offer(engine::Button& button, std::string_view key, ETestAnswer answer);
    void Answer(ETestAnswer answer);
    void FitToScreen();

    engine::Ref<engine::Label> m_textTitle;
    engine::Ref<engine::Label> m_textNote;
    engine::Ref<engine::Image> m_icon;
    engine::Ref<engine::Label> m_textMessage;
    engine::Ref<engine::Label> m_textSubject;
    engine::Ref<engine::Label> m_textDetail;
    engine::Ref<engine::InputField> m_input;
    engine::Ref<engine::Slider> m_gauge;
    engine::Ref<engine::Label> m_textTime;
    engine::Ref<engine::Button> m_btnAccept;
    engine::Ref<engine::Button> m_btnRefuse;
    engine::Ref<engine::Button> m_btnLeave;

    TestQuestion m_question;
    std::optional<TestReply> m_reply;
    double m_shownAt = 0; // real time
    std::vector<engine::Subscription> m_bindings;
};
ENGINE_RECORD(TestServiceDialog);

}
