/*
 * Talks to ibus over a private D-Bus connection and turns its signals into calls on Keyboard.
 * SetCaret opens and closes the conversation: the first place seeks the bus and makes an input
 * context, later ones move the caret, and null resets the context. Take sends a key and waits for
 * the verdict, then runs Poll, as the texts and handed-back keys that belong to it come as
 * signals. All of this shares s_ibus, where an empty context path makes Take and Poll do nothing
 * until BeginWriting gets a new one.
 */
#include "engine/ibus/Ibus.h"

#include "engine/Global.h"
#include "engine/Owned.h"
#include "engine/render/Keyboard.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <X11/Xutil.h>
#include <dbus/dbus.h>

#include <cstdlib>
#include <string>
#include <string_view>
#include <utility>

namespace engine {

namespace {

constexpr const char* Service = "org.freedesktop.portal.IBus";
constexpr const char* Context = "org.freedesktop.IBus.InputContext";
constexpr const char* HidingVariable = "IBUS_ADDRESS";

// Suits private connections alone: libdbus wants those closed before the last reference goes,
// while a shared one must not be closed by its users.
void Close(DBusConnection* connection)
{
    dbus_connection_close(connection);
    dbus_connection_unref(connection);
}

using Message = Owned<DBusMessage, dbus_message_unref>;

struct State
{
    // Set at the first attempt, even one that fails, so the bus is looked for once in a run.
    bool isSought = false; // the session's bus, once
    Owned<DBusConnection, Close> connection;
    std::string context; // the path of ours; empty while ibus does not answer
    // Whether the last SetCaret had a place; BeginWriting runs when this turns true, not at each
    // move of the caret.
    bool isWriting = false;
    bool isHidden = false;
    // Cleared before a key is sent and set by Poll when ForwardKeyEvent arrives.
    bool isHandedBack = false; // the last key
};

Global<State> s_ibus;

// The overloads choose the D-Bus type from the C++ type, so a signed number where ibus expects an
// unsigned one would change the call's signature. libdbus takes the address of the value, for a
// text the address of its pointer.
void Append(DBusMessage& message, const char* text)
{
    dbus_message_append_args(&message, DBUS_TYPE_STRING, &text, DBUS_TYPE_INVALID);
}

void Append(DBusMessage& message, std::int32_t number)
{
    dbus_message_append_args(&message, DBUS_TYPE_INT32, &number, DBUS_TYPE_INVALID);
}

void Append(DBusMessage& message, std::uint32_t number)
{
    dbus_message_append_args(&message, DBUS_TYPE_UINT32, &number, DBUS_TYPE_INVALID);
}

Message CallOf(const char* path, const char* interface, const char* method)
{
    Message call(dbus_message_new_method_call(Service, path, interface, method));
    // Without this the bus would launch a service that is not running, instead of answering with
    // an error.
    dbus_message_set_auto_start(call.get(), FALSE);
    return call;
}

// Null without an answer: ibus hangs then or has ended, and our context is no more.
template <class... Arguments>
Message Ask(const char* path, const char* interface, const char* method, Arguments... arguments)
{
    constexpr int LongestWait = 500; // in milliseconds, as the frames wait for it too
    const Message call = CallOf(path, interface, method);
    (Append(*call, arguments), ...);
    // An error reply gives null just as a timeout does. Signals that arrive during the wait stay
    // queued for Poll.
    Message answer(
        dbus_connection_send_with_reply_and_block(s_ibus->connection.get(), call.get(), LongestWait, nullptr));
    if (!answer)
        s_ibus->context.clear();
    return answer;
}

// For calls whose outcome does not matter: it returns without waiting for an answer. The context
// must not be empty, as it is the path that is called.
template <class... Arguments>
void Tell(const char* method, Arguments... arguments)
{
    const Message call = CallOf(s_ibus->context.c_str(), Context, method);
    (Append(*call, arguments), ...);
    dbus_message_set_no_reply(call.get(), TRUE);
    dbus_connection_send(s_ibus->connection.get(), call.get(), nullptr);
    // Sending only queues the message; the flush writes it out now rather than when the connection
    // is next used.
    dbus_connection_flush(s_ibus->connection.get());
}

// Another input method, to which the window's library speaks well enough. GNOME starts ibus all the same.
bool IsFcitxChosen()
{
    // SDL_IM_MODULE outweighs XMODIFIERS: when it says "ibus", an "@im=fcitx" in the other is not
    // looked at.
    const char* module = std::getenv("SDL_IM_MODULE");
    const char* modifiers = std::getenv("XMODIFIERS");
    if (module != nullptr)
        return std::string_view(module) == "fcitx";
    return modifiers != nullptr && std::string_view(modifiers).find("@im=fcitx") != std::string_view::npos;
}

void SeekBus()
{
    const char* driver = SDL_GetCurrentVideoDriver();
    if (std::exchange(s_ibus->isSought, true) || driver == nullptr || std::string_view(driver) != "x11" ||
        IsFcitxChosen())
        return;
    s_ibus->connection.reset(dbus_bus_get_private(DBUS_BUS_SESSION, nullptr));
    // Connections to a bus end the process by default when the bus goes away, which would take the
    // whole program with it.
    if (s_ibus->connection)
        dbus_connection_set_exit_on_disconnect(s_ibus->connection.get(), FALSE);
}

void MakeContext()
{
    const Message answer = Ask("/org/freedesktop/IBus", "org.freedesktop.IBus.Portal", "CreateInputContext", "client");
    const char* path = nullptr;
    // The path points into the answer's memory, so it is copied into the context while the answer
    // still lives.
    if (!answer || !dbus_message_get_args(answer.get(), nullptr, DBUS_TYPE_OBJECT_PATH, &path, DBUS_TYPE_INVALID))
        return;
    s_ibus->context = path;
    constexpr std::uint32_t ShowsCompositions = 1;
    constexpr std::uint32_t TellsOfFocus = 8;
    // The two bits go out as one number, 1 | 8 = 9.
    Tell("SetCapabilities", ShowsCompositions | TellsOfFocus);
}

// Runs when writing starts and again from Take after a lost answer. A context from an earlier
// field is used again; an empty one is asked for anew.
void BeginWriting()
{
    SeekBus();
    if (s_ibus->connection && s_ibus->context.empty())
        MakeContext();
    if (s_ibus->context.empty())
        return;
    // SDL leaves these events off by default, and they carry the raw X11 keys that Take needs.
    SDL_EventState(SDL_SYSWMEVENT, SDL_ENABLE);
    Tell("FocusIn");
}

void EndWriting()
{
    // Comes before the check, as the context may have been lost since BeginWriting switched the
    // events on.
    SDL_EventState(SDL_SYSWMEVENT, SDL_DISABLE);
    if (s_ibus->context.empty())
        return;
    Tell("Reset");
    Tell("FocusOut");
}

// ibus sends its objects as structures that begin with their type's name and with what is attached to them. False for
// one whose members after those are others.
bool Open(DBusMessageIter object, std::string_view members, DBusMessageIter& first)
{
    // The object is a copy of the caller's iterator, so the caller's own place does not move.
    if (dbus_message_iter_get_arg_type(&object) != DBUS_TYPE_VARIANT)
        return false;
    DBusMessageIter structure;
    dbus_message_iter_recurse(&object, &structure);
    const Owned<char, dbus_free> signature(dbus_message_iter_get_signature(&structure));
    // Only the beginning is compared, so further members may follow. For a text, "sv" makes the
    // signature begin with "(sa{sv}sv".
    if (!std::string_view(signature.get()).starts_with("(sa{sv}" + std::string(members)))
        return false;
    dbus_message_iter_recurse(&structure, &first);
    // Two steps pass the type's name and the attachments, which leaves the first of the asked
    // members.
    dbus_message_iter_next(&first);
    dbus_message_iter_next(&first);
    return true;
}

// The member must be of the basic type that T stands for; callers make sure through Open or the
// signature check in Poll. A text points into the message and lives no longer than it.
template <class T>
T Read(DBusMessageIter& member)
{
    T value{};
    dbus_message_iter_get_basic(&member, &value);
    dbus_message_iter_next(&member);
    return value;
}

// Leaves the place behind it at its attributes.
std::string ReadText(const DBusMessageIter& object, DBusMessageIter& member)
{
    return Open(object, "sv", member) ? Read<const char*>(member) : std::string();
}

void TakeComposition(DBusMessageIter arguments)
{
    DBusMessageIter attributes;
    // When the text cannot be opened the attributes stay unset; the return for an empty text below
    // keeps them from being used.
    const std::string text = ReadText(arguments, attributes);
    dbus_message_iter_next(&arguments);
    auto begin = static_cast<int>(Read<std::uint32_t>(arguments)); // the caret's place
    const bool isVisible = Read<dbus_bool_t>(arguments) != FALSE;
    if (text.empty() || !isVisible)
        return Keyboard::TakeComposition({}, 0, 0);
    int length = 0;

    // The part that is being chosen has a ground of its own.
    constexpr std::uint32_t Ground = 3;
    DBusMessageIter list;
    DBusMessageIter each;
    if (Open(attributes, "av", list)) {
        for (dbus_message_iter_recurse(&list, &each); dbus_message_iter_get_arg_type(&each) == DBUS_TYPE_VARIANT;
             dbus_message_iter_next(&each)) {
            DBusMessageIter attribute;
            if (!Open(each, "uuuu", attribute) || Read<std::uint32_t>(attribute) != Ground)
                continue;
            Read<std::uint32_t>(attribute); // its colour
            const auto chosen = Read<std::uint32_t>(attribute);
            begin = static_cast<int>(chosen);
            // The attribute holds a start and an end, not a length: 2 and 5 give begin 2 and
            // length 3. The start replaces the caret's place, and with several such parts the last
            // one counts.
            length = static_cast<int>(Read<std::uint32_t>(attribute) - chosen);
        }
    }
    Keyboard::TakeComposition(text, begin, length);
}

}

void Ibus::Hide()
{
    // A value that was there before stays, and isHidden stays false, so Unhide removes only what
    // was set here.
    if (std::getenv(HidingVariable) == nullptr)
        s_ibus->isHidden = setenv(HidingVariable, "hidden", 0) == 0;
}

void Ibus::Unhide()
{
    if (std::exchange(s_ibus->isHidden, false))
        unsetenv(HidingVariable);
}

void Ibus::SetCaret(const SDL_Rect* place)
{
    const bool wasWriting = std::exchange(s_ibus->isWriting, place != nullptr);
    if (place == nullptr)
        return EndWriting();
    if (!wasWriting)
        BeginWriting();
    if (s_ibus->context.empty())
        return;
    int x = 0;
    int y = 0;
    SDL_GetWindowPosition(SDL_GetKeyboardFocus(), &x, &y);
    // ibus wants places on the screen: a caret at (20, 30) in a window at (100, 50) is sent as
    // (120, 80).
    Tell("SetCursorLocation", x + place->x, y + place->y, place->w, place->h);
}

bool Ibus::Take(const SDL_SysWMmsg& message)
{
    XEvent event = message.msg.x11.event;
    if (message.subsystem != SDL_SYSWM_X11 || (event.type != KeyPress && event.type != KeyRelease) ||
        s_ibus->context.empty())
        return false;
    constexpr std::uint32_t Release = 1U << 30;
    constexpr std::uint32_t FirstKey = 8; // X11 counts the keys from there, the kernel and ibus from 0
    KeySym symbol = 0;
    XLookupString(&event.xkey, nullptr, 0, &symbol, nullptr);
    // Must come before the question, or a key handed back earlier would speak for this one.
    s_ibus->isHandedBack = false;
    // The key goes out as its symbol, its number and its modifiers; the number 38 becomes 30.
    const Message answer =
        Ask(s_ibus->context.c_str(), Context, "ProcessKeyEvent", static_cast<std::uint32_t>(symbol),
            event.xkey.keycode - FirstKey, event.xkey.state | (event.type == KeyRelease ? Release : 0));
    dbus_bool_t isUsed = FALSE;
    if (answer)
        dbus_message_get_args(answer.get(), nullptr, DBUS_TYPE_BOOLEAN, &isUsed, DBUS_TYPE_INVALID);
    else
        BeginWriting(); // it may have begun anew; if not, it is left alone until the player selects a field again
    // Signals sent before the answer are queued by now. Reading them here brings texts to the
    // keyboard before this key is judged, and shows whether the key was handed back.
    Poll();
    return isUsed != FALSE && !s_ibus->isHandedBack;
}

void Ibus::Poll()
{
    if (s_ibus->context.empty())
        return;
    DBusConnection* connection = s_ibus->connection.get();
    // A timeout of 0 takes what has arrived and does not wait, so this can run every frame.
    dbus_connection_read_write(connection, 0);
    while (const Message message{dbus_connection_pop_message(connection)}) {
        if (dbus_message_has_path(message.get(), s_ibus->context.c_str()) == FALSE)
            continue; // of a context that has been given up
        // The signature is compared along with the name, since the readers below take the
        // arguments' types for granted.
        const auto is = [&message](const char* signal, const char* arguments) {
            return dbus_message_is_signal(message.get(), Context, signal) != FALSE &&
                   dbus_message_has_signature(message.get(), arguments) != FALSE;
        };
        DBusMessageIter arguments;
        DBusMessageIter rest;
        dbus_message_iter_init(message.get(), &arguments);
        if (is("CommitText", "v"))
            Keyboard::TakeText(ReadText(arguments, rest));
        else if (is("UpdatePreeditText", "vub"))
            TakeComposition(arguments);
        else if (is("HidePreeditText", ""))
            Keyboard::TakeComposition({}, 0, 0);
        else if (is("ForwardKeyEvent", "uuu"))
            s_ibus->isHandedBack = true;
    }
}

}
