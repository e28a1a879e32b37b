#pragma once

namespace engine {

class Control;

// Brings the player's input to the controls.
class InputRouter
{
public:
    // The control that was pressed last, until something else is; it gets the keys. Null when there is none.
    static Control* Selected();
    static void Select(Control* control);

    // By the UI's frame, once the input has taken its events.
    static void Route();
};

}
