/*
 * Carries out three profile requests: a new nickname, the decorations a player wears, and a look
 * at another player's profile. Each handler works on the player in the Turn, fills the answer and
 * returns a code; on anything but SUCCESS, CarryOut in Requests.cpp drops the changed copy, so a
 * handler may return halfway. The two that change something call People::ShowOneself last, when
 * the new state is in place.
 */
#include "engine/text/Letters.h"
#include "engine/text/Utf16.h"
#include "server/Lists.h"
#include "server/Operation.h"
#include "server/People.h"

namespace LocalServer {

using namespace Tarnwick;
using namespace Tarnwick::Packet;

namespace {

// The first change is free.
EErrorCode ChangeNickname(Turn& turn, const Request::CChangeUserNicknameRequest& request,
                          Answer::CChangeUserNicknameResponse& answer)
{
    auto& profile = turn.player.profile;
    const std::string& name = request.ChangeNickname;
    // The old state goes in first, so a refused answer still carries the present name and whether
    // a change is free.
    answer.afterUserNickname = profile.UserNickname;
    answer.IsAbleFreechange = profile.IsFreeChangeNickname;
    const auto longest = static_cast<std::size_t>(turn.rows.Rule("NICKNAME_TEXT_RANGE", 12));
    if (name.empty() || name == profile.UserNickname || engine::Utf16Length(name) > longest ||
        name.find(' ') != std::string::npos || engine::KeepLettersAndNumbers(name) != name)
        return EErrorCode::PROFILE_WRONG_NICKNAME_DATA;
    // The price comes after the checks of the name, so a bad name costs nothing. A free change
    // skips the payment.
    if (!profile.IsFreeChangeNickname &&
        turn.PayCurrency(turn.rows.Rule("NICKNAME_CHANGE_COST_TYPE"), turn.rows.Rule("NICKNAME_CHANGE_COST_VALUE")) !=
            EErrorCode::SUCCESS)
        return EErrorCode::PROFILE_NO_COST_TO_NICKNAME_CHANGE;
    profile.UserNickname = answer.afterUserNickname = name;
    profile.IsFreeChangeNickname = answer.IsAbleFreechange = false;
    People::ShowOneself(turn);
    return EErrorCode::SUCCESS;
}

// Slots that are not named keep their item; 0 empties one.
EErrorCode AttachDecorations(Turn& turn, const Request::CAttachUserItemProfileRequest& request,
                             Answer::CAttachUserItemProfileResponse&)
{
    auto& attached = turn.player.decorations.ProfileItemAttachDictionary;
    for (const auto& [slot, itemID] : request.AttachProfileItemDictionary) {
        const auto* owned =
            FindIn(turn.player.profileItems.ItemProfileList, &Shared::CItemProfileInfo::ItemTableID, itemID);
        // A refusal here can follow slots that are already changed; they are changed in the copy
        // only, which CarryOut discards.
        if (itemID == 0)
            attached.erase(slot);
        else if (owned == nullptr || owned->SlotType != slot)
            return EErrorCode::ITEM_PROFILE_TRY_TO_EQUIP_WRONG_TYPE;
        else
            attached[slot] = itemID;
    }
    People::ShowOneself(turn);
    return EErrorCode::SUCCESS;
}

EErrorCode GetOtherProfile(Turn& turn, const Request::CAnotherUserProfileInfoRequest& request,
                           Answer::CAnotherUserProfileInfoResponse& answer)
{
    answer.UserID = request.UserID;
    const std::optional<Person> person = People::Find(turn, request.UserID);
    if (!person)
        return EErrorCode::PROFILE_NOTFOUND_USERDATA;
    answer.UserNickname = person->profile.UserNickname;
    answer.UserRecordInfo = person->profile.UserRecordInfo;
    return EErrorCode::SUCCESS;
}

}

std::span<const Operation> ProfileOperations()
{
    // Static, because the returned span only points to the array.
    static constexpr Operation operations[] = {
        On<&ChangeNickname>({GS2CPacket::NotifyMoneyInfo}),
        On<&AttachDecorations>({GS2CPacket::NotifyUserItemProfileAttached}),
        On<&GetOtherProfile>(),
    };
    return operations;
}

}
