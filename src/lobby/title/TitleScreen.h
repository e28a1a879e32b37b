#pragma once

#include "engine/Ref.h"
#include "engine/Task.h"

#include <string>

namespace Tarnwick {

class ITextHandler;

namespace Network {

class IAdJustHandler;

}

namespace UI {

class TitleUI;

}

// What the title scene shows while the program starts.
class TitleScreen
{
public:
    // A new view, open and with the version on it. Throws Error when its template is missing.
    static UI::TitleUI& Show();

    // Brings the content up to date from that folder of a content server. It asks before a large download. False when
    // the game cannot go on with the content that is there.
    static engine::Task<bool> UpdateContent(engine::Ref<UI::TitleUI> title, ITextHandler& texts, std::string address,
                                            Network::IAdJustHandler* adJustHandler);

    // Shows a last message, given as texts or keys. The program ends once the player has read it.
    static engine::Task<> TellAndQuit(ITextHandler& texts, std::string title, std::string text);
};

}
