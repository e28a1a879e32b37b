#include "battle/flow/director/SpeechBubbleHandler.h"

#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/presentation/world/IEntityUI.h"
#include "battle/presentation/world/SpeechBubbleDesc.h"

#include <algorithm>

void SpeechBubbleHandler::AddSpeechBubble(std::string_view key, Actor* targetActor)
{
    const SpeechBubbleConstants::SpeechBubbleInfo* info = nullptr;
    if (GameLogicHandler::Logic().SpeechBubbleConstants().TryGetSpeechBubbleInfo(std::string(key), info) &&
        std::ranges::count(m_waiting, info, &Waiting::info) == 0)
        m_waiting.push_back({info, targetActor, info->showDelay});
}

void SpeechBubbleHandler::CustomUpdate(float dt)
{
    for (Waiting& bubble : m_waiting) {
        bubble.delay -= dt;
        if (bubble.delay <= 0)
            ShowBubble(bubble);
    }
    std::erase_if(m_waiting, [](const Waiting& bubble) { return bubble.delay <= 0; });
}

void SpeechBubbleHandler::ShowBubble(const Waiting& bubble)
{
    GameLogicManager& logic = GameLogicHandler::Logic();
    Actor* target = bubble.target ? bubble.target.Get() : logic.FindPlayer();
    if (target == nullptr)
        return;
    logic.IEntityUI().ReleaseSpeechBubbleUI(*target);
    logic.IEntityUI().SetSpeechBubbleUI({.message = bubble.info->text,
                                         .target = target,
                                         .offset = bubble.info->posOffset,
                                         .padding = bubble.info->paddingOffset,
                                         .Duration = bubble.info->duration});
}
