/*
 * Builds the handler's shared helpers on its virtual calls, so that every implementation gets the
 * same toasts and order checks. Toasts look up the lobby anew each time, as the focus may have
 * moved.
 */
#include "modes/IGameMasterHandler.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "modes/IGameMasterSlaveOutGame.h"
#include "modes/SystemScreens.h"
#include "net/orders/EOrderID.h"
#include "net/orders/EOrderResponse.h"
#include "net/packets/EErrorCode.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringKey.h"

namespace Tarnwick {

void IGameMasterHandler::ToastLocal(std::string_view key) const
{
    if (IGameMasterSlaveOutGame* lobby = MaybeOutGameFocus())
        lobby->PopupToastLocal(key);
}

void IGameMasterHandler::ToastRefusal(EOrderResponse code) const
{
    // The two enumerations are matched by the enumerator's name, not by its number; a name without
    // a counterpart gets the general text below.
    const std::string name = engine::EnumerationText(code);
    engine::Log::Information("An order was refused: " + name);
    // Where the server's own code is passed on under its name, that has a text.
    if (Shared::EErrorCode serverCode{}; engine::TryParseEnumeration(name, serverCode))
        return ToastRefusal(serverCode);
    ToastLocal("[CODE_ORDER_REFUSED_TEXT]");
}

void IGameMasterHandler::ToastRefusal(Shared::EErrorCode code) const
{
    // Without the lobby the code's number is put into the text key, and the result is translated.
    if (IGameMasterSlaveOutGame* lobby = MaybeOutGameFocus())
        lobby->PopupToastError(code);
    else
        SystemScreens::Toast(
            UI::Translated(engine::Format(StringKey::Error::ServerError, static_cast<std::int32_t>(code))));
}

bool IGameMasterHandler::IsEnteringStage() const
{
    return HasOrder(Network::EOrderID::EnterStageRequest);
}

void IGameMasterHandler::ShotByPlayer(std::shared_ptr<const Network::IOrderData> record)
{
    // A press while busy is dropped, not queued as ShotOrder would do.
    if (!IsBusy())
        ShotOrder(std::move(record));
}

}
