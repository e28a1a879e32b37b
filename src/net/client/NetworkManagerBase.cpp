/*
 * Takes the client from start-up to a game server. Initialize stores the front end's address, the
 * store and the build version; TryCheckFrontEnd then asks the front end whether the client may
 * play, and on success InitNetClient passes the server's address to the net client. A stand-alone
 * client skips the request and gets a ready-made answer for a local server. Standard exceptions on
 * the way are reported through the net client's OnException and come back as false.
 */
#include "net/client/NetworkManagerBase.h"

#include "engine/Error.h"
#include "engine/formats/Json.h"
#include "engine/net/HttpAddress.h"
#include "engine/net/HttpConnection.h"
#include "net/client/CNetClient.h"
#include "net/client/ClientVersion.h"
#include "net/client/HttpStatusCodeException.h"

namespace Ostrafell::Wirestead::NetworkCommon {
namespace {

constexpr const char* StandAloneServerURL = "http://127.0.0.1:5000/Message";

}

NetworkManagerBase::NetworkManagerBase(bool letsDevelopersChoose)
    : m_letsDevelopersChoose(letsDevelopersChoose), m_NetClient(std::make_unique<CNetClient>())
{
}

bool NetworkManagerBase::Initialize(const std::string& frontEndURL, EStoreType storeType, bool isStandAlone,
                                    const std::string& buildVersionString)
{
    try {
        // Parsed only as a check: a malformed address throws before any member has changed.
        engine::HttpAddress::Parse(frontEndURL);
        m_FrontEndURL = frontEndURL;
        StoreType = storeType;
        IsStandAlone = isStandAlone;
        // A version given by the caller goes before the store's. With an empty one, Google yields
        // 1.8.0, while None yields nothing and ends in the error below.
        const std::string_view version =
            buildVersionString.empty() ? ClientVersion::Of(storeType) : std::string_view(buildVersionString);
        if (version.empty())
            throw engine::Error("versionType is null");
        BuildVersion = CBuildVersion::Parse(version);
        return true;
    } catch (const std::exception& failure) {
        m_NetClient->OnException(failure);
        return false;
    }
}

bool NetworkManagerBase::InitNetClient(EServerGroupType serverGroupType, const std::string& serverConnectionURL)
{
    ServerGroupType = serverGroupType;
    if (m_NetClient->Initialize(this, serverConnectionURL))
        return true;
    m_NetClient->OnException(engine::Error("Failed m_NetClient.Initialize()"));
    return false;
}

bool NetworkManagerBase::TryCheckFrontEnd(std::optional<CFrontEndResponseInfo>& responseInfo,
                                          EServerGroupType forcedServerGroupType)
{
    responseInfo.reset();
    try {
        CFrontEndResponseInfo answer = AskFrontEnd(forcedServerGroupType);
        // Another code is no failure of the check: MAINTENANCE_TIME, for example, returns true
        // with the answer in responseInfo, and the net client is left without a server. Callers
        // must therefore look at ErrorCode as well.
        if (answer.ErrorCode == EFrontEndErrorCode::SUCCESS) {
            CountryCode = answer.CountryCode;
            // For a developer who may choose, InitNetClient is left until a server has been
            // picked.
            const bool isChosenLater = answer.IsDeveloper && m_letsDevelopersChoose;
            if (!isChosenLater && !InitNetClient(answer.ServerGroupType, answer.ServerConnectionURL))
                throw engine::Error("Failed InitNetClient()");
        }
        // Filled only after the net client has accepted the server, so a failed check leaves it
        // empty.
        responseInfo = std::move(answer);
        return true;
    } catch (const std::exception& failure) {
        m_NetClient->OnException(failure);
        return false;
    }
}

CFrontEndResponseInfo NetworkManagerBase::AskFrontEnd(EServerGroupType forcedServerGroupType) const
{
    // Members not named here keep their defaults; IsDeveloper is thus false, and the local server
    // is used without a choice.
    if (IsStandAlone)
        return {.ErrorCode = EFrontEndErrorCode::SUCCESS,
                .ServerGroupType = EServerGroupType::Dev,
                .CountryCode = "Local",
                .ServerConnectionURL = StandAloneServerURL};
    const CFrontEndRequestInfo request{StoreType, BuildVersion ? BuildVersion->ToString() : "", forcedServerGroupType};
    // Blocks the calling thread until the exchange is over.
    const engine::HttpAnswer answer =
        engine::HttpConnection().SendAndWait({.method = engine::EHttpMethod::Post,
                                              .address = m_FrontEndURL,
                                              .body = engine::WriteJson(request),
                                              .contentType = "application/json; charset=utf-8"});
    CExtensionMethod::EnsureSuccessStatusCodeEx(answer, m_FrontEndURL);
    return engine::ReadJson<CFrontEndResponseInfo>(answer.body);
}

}
