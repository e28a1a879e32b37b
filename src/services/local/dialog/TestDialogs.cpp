#include "services/local/dialog/TestDialogs.h"

#include "engine/Application.h"
#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/assets/Assets.h"
#include "engine/scene/SceneObject.h"
#include "services/local/dialog/TestServiceDialog.h"

namespace Tarnwick {

namespace {

// The game's time stands meanwhile, or a battle would be fought below the dialog. One that fails is left.
engine::Task<TestReply> AskPlayer(TestQuestion question)
{
    const double timeScale = engine::Time::Scale();
    engine::Time::SetScale(0);
    TestReply reply;
    engine::Ref<engine::SceneObject> object;
    try {
        object = engine::Assets::Instantiate("TestServiceDialog");
        object->SurviveSceneLoads();
        const engine::Ref<TestServiceDialog> dialog = object->GetComponent<TestServiceDialog>();
        dialog->Show(std::move(question));
        co_await engine::Until([dialog] { return dialog->Reply().has_value(); });
        reply = *dialog->Reply();
    } catch (const std::exception& exception) {
        engine::Log::Exception("The test service's dialog", exception);
    }
    if (object)
        object->Destroy();
    engine::Time::SetScale(timeScale);
    co_return reply;
}

// Not stopped with whoever asked: else the dialog would stay, and the focus with it.
engine::Task<> AskInTurn(std::shared_ptr<bool> isAsking, TestQuestion question, ETestAnswer preset,
                         engine::TaskCompletion<TestReply> completion)
{
    while (*isAsking)
        co_await engine::NextFrame();
    *isAsking = true;
    engine::Application::SetCovered(true);

    TestReply reply{preset, question.input.value_or("")};
    if (preset == ETestAnswer::Ask)
        reply = co_await AskPlayer(std::move(question));
    co_await engine::NextFrame(); // by then the dialog has left the screen

    *isAsking = false;
    engine::Application::SetCovered(false);
    completion.SetResult(std::move(reply));
}

}

engine::Task<TestReply> TestDialogs::Ask(TestQuestion question, ETestAnswer preset) const
{
    if (preset == ETestAnswer::Ask && m_attendance == EAttendance::Nobody)
        preset = ETestAnswer::Accept;
    const engine::TaskCompletion<TestReply> completion;
    AskInTurn(m_isAsking, std::move(question), preset, completion).Forget();
    return completion.GetTask();
}

}
