/*
 * Leads from the title scene to the player's screen in a fixed order: network, front end, content,
 * tables and texts, login, player state. ReachPlayer takes these steps and ends at the first
 * obstacle, which Start reports and then tells the player. Once he plays, a task that nobody waits
 * for watches the session's obstacle, so that a failure in the midst of play ends in the same
 * popup. The text table is shared by all of this and changes its mode on the way.
 */
#include "app/Start.h"

#include "app/Components.h"
#include "app/Session.h"
#include "engine/Clock.h"
#include "engine/Device.h"
#include "engine/Log.h"
#include "engine/assets/Assets.h"
#include "engine/assets/TemplateAssets.h"
#include "engine/physics/Physics.h"
#include "engine/render/Font.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/scene/SceneManager.h"
#include "engine/text/Format.h"
#include "engine/text/Phrases.h"
#include "gamedesign/json/JsonDataManager.h"
#include "gamedesign/manager/GDDMLoadInfoRegister.h"
#include "gamedesign/manager/GameDesignDataManager.h"
#include "lobby/title/TitleScreen.h"
#include "lobby/title/TitleUI.h"
#include "net/client/CNetworkManager.h"
#include "resources/ConstantsManager.h"
#include "resources/ResourceHandler.h"
#include "resources/StringTableManager.h"
#include "resources/TemplateManager.h"
#include "resources/TextureAssetManager.h"
#include "resources/UIAssetManager.h"
#include "resources/download/DownloadManager.h"
#include "user/convert/EnumConvert.h"
#include "user/convert/StringConvert.h"
#include "user/rules/DateTimeHelper.h"

#include <memory>
#include <optional>
#include <utility>

namespace app {

using namespace Tarnwick;
using Ostrafell::Wirestead::NetworkCommon::CFrontEndResponseInfo;
using Ostrafell::Wirestead::NetworkCommon::EFrontEndErrorCode;
using Ostrafell::Wirestead::NetworkCommon::EServerGroupType;

namespace {

using Title = engine::Ref<UI::TitleUI>;
using Texts = std::shared_ptr<ITextHandler>;

void ShowStep(UI::TitleUI& title, int percent)
{
    // 20 percent fills the gauge to 0.2 and reads "20%".
    title.SetRatio(static_cast<float>(percent) / 100);
    title.SetText(engine::Format("{0}%", percent));
}

engine::Task<std::optional<CFrontEndResponseInfo>> AskFrontEnd(Title title)
{
    constexpr int MostTries = 3;
    constexpr double Delay = 0.2; // seconds
    std::optional<CFrontEndResponseInfo> answer;
    // Three tries at most, with a pause after each that fails. The first failure is not shown; the
    // second writes "1/3" and the third "2/3", after which the loop ends without a fourth try.
    for (int failures = 0; failures < MostTries && !CNetworkManager::Instance().TryCheckFrontEnd(answer); ++failures) {
        co_await engine::Seconds(Delay);
        if (failures > 0)
            title->SetText(engine::Format("{0}/{1}", failures, MostTries));
    }
    co_return answer;
}

std::string LocalTimeText(engine::DateTime time)
{
    return StringConvert::BuildDateTime(engine::Clock::ToLocal(time));
}

// What the front end's answer puts in the player's way.
std::optional<Obstacle> FindObstacle(const std::optional<CFrontEndResponseInfo>& answer, ITextHandler& texts)
{
    // Also the outcome when all tries have failed and left the answer empty.
    if (!answer)
        return Obstacle{"[CODE_FRONTEND_DISCONNECT_TEXT]"};
    switch (answer->ErrorCode) {
    case EFrontEndErrorCode::SUCCESS:
        return std::nullopt;
    case EFrontEndErrorCode::APP_UPDATE_REQUIRED:
        return Obstacle{"[CODE_FRONTEND_VERSION_NOT_SAME_TEXT]"};
    case EFrontEndErrorCode::MAINTENANCE_TIME: {
        // Without details the time runs from the smallest to the largest date, so that the text
        // below still gets both of its values.
        const auto maintenance = answer->MaintenanceInfo.value_or(Ostrafell::Wirestead::NetworkCommon::CMaintenanceInfo{
            engine::DateTime::Smallest(), engine::DateTime::Largest(), {}});
        return Obstacle{StringConvert::SafeStringFormat(texts.GetText("[UI_POPUP_SERVER_CLOSE_TIME_TEXT]"),
                                                        LocalTimeText(maintenance.StartTime),
                                                        LocalTimeText(maintenance.EndTime))};
    }
    // Codes without a text of their own end here, so a new one stops the player until it gets a
    // case above.
    default:
        return Obstacle{"[CODE_FRONTEND_SERVER_MACHING_FAIL_TEXT]"};
    }
}

// Installations that differ in the minor version only share the released content.
std::string ContentPath(EServerGroupType servers)
{
    const std::string path = "/Assets/" + engine::EnumerationText(servers);
    const auto& version = *CNetworkManager::Instance().BuildVersion;
    // With PremiumVersion 1 and MajorVersion 4 the released path ends in "/1/4"; the other groups
    // have one path for all versions.
    return servers == EServerGroupType::Release
               ? engine::Format("{0}/{1}/{2}", path, version.PremiumVersion, version.MajorVersion)
               : path;
}

// False when the tables or texts that every player needs cannot be read.
bool AssembleResources(const Texts& texts)
{
    ResourceHandlerSource source;
    source.gameDesign = std::make_shared<CorvexSDK::GameDesignDataManager>();
    CorvexSDK::GDDMLoadInfoRegister tables;
    source.gameDesign->Init(tables);
    source.json = std::make_shared<JsonDataManager>();
    source.json->Init();
    // The same table that the title reads from, not a copy: its change of mode below holds for the
    // caller too.
    source.text = texts;
    source.UIAsset = std::make_shared<UIAssetManager>();
    source.constants = std::make_shared<ConstantsManager>();
    source.sprite = std::make_shared<TextureAssetManager>();
    source.templates = std::make_shared<TemplateManager>();
    const IUtilFunction& design = ResourceHandler::Assembly(std::move(source))->UtilFunction();

    // A value below 0 counts as unreadable tables in the check at the end.
    const std::int32_t resetHour = design.GetGlobalRuleValue(EGlobalRuleID::DAILY_RESET_TIME);
    DateTimeHelper::RegisterNet(&CNetworkManager::Instance(), engine::TimeSpan::FromHours(resetHour));
    // From here on the texts are the game's, no longer those of the time before it.
    texts->Init(AppMode::OnGame);
    const AccountLevelTable* firstLevel = nullptr;
    // Three samples stand for the whole: the reset hour, the row of account level 1 and at least
    // one language.
    return resetHour >= 0 && design.TryFindAccountLevelTable(1, firstLevel) && !engine::Phrases::Languages().empty();
}

// The road itself. Answers what stops the player on it.
engine::Task<std::optional<Obstacle>> ReachPlayer(Title title, Texts texts, StartSettings settings)
{
    CNetworkManager& network = CNetworkManager::Instance();
    Session& session = Session::Instance();
    ShowStep(*title, 10);
    // Comes before all else that uses the network manager, whose BuildVersion goes into the
    // content path and the login.
    if (!network.Initialize(settings.frontEnd, EnumConvert::GetStoreType(), false))
        co_return Obstacle{"[CODE_FRONTEND_INIT_FAIL_TEXT]"};

    ShowStep(*title, 20);
    co_await engine::NextFrame(); // lets the title be drawn, since asking the front end blocks
    const std::optional<CFrontEndResponseInfo> frontEnd = co_await AskFrontEnd(title);
    // An empty answer does not get past this line, which is why frontEnd can be dereferenced from
    // here on.
    if (std::optional<Obstacle> obstacle = FindObstacle(frontEnd, *texts))
        co_return obstacle;
    // Developers' devices are not connected yet; they play where all others do.
    if (frontEnd->IsDeveloper && !network.InitNetClient(frontEnd->ServerGroupType, frontEnd->ServerConnectionURL))
        co_return Obstacle{"[CODE_FRONTEND_DISCONNECT_TEXT]"};

    const std::string content = settings.contentServer + ContentPath(frontEnd->ServerGroupType);
    // Has to be over before AssembleResources reads the tables.
    if (!co_await TitleScreen::UpdateContent(title, *texts, content, nullptr))
        co_return Obstacle{"[CODE_ASSET_RESOURCE_VERSION_NOT_SAME_TEXT]"};

    ShowStep(*title, 60);
    if (!AssembleResources(texts)) {
        CorvexSDK::DownloadManager::ClearAllCaches(); // the next start fetches everything anew
        // Back to the mode that the title began with: the obstacle is told with these texts, and
        // the game's own may be what could not be read.
        texts->Init(AppMode::PreGame);
        co_return Obstacle{"[CODE_RESOURCE_NOT_INIT_TEXT]"};
    }

    ShowStep(*title, 80);
    co_await session.LogIn(settings.account);
    // FetchPlayer needs the user ID of a successful login, so it is left out when there was none.
    if (!session.GetObstacle()) {
        ShowStep(*title, 90);
        co_await session.FetchPlayer();
    }
    // A copy; the session keeps its own.
    co_return session.GetObstacle();
}

engine::Task<> TellWhenPlayEnds(Texts texts)
{
    // A reference into the session, which lasts until the process ends, so it holds across the
    // waits and shows an obstacle that is set later. The texts are held by value, because Start
    // has returned by then.
    const std::optional<Obstacle>& obstacle = Session::Instance().GetObstacle();
    co_await engine::Until([&obstacle] { return obstacle.has_value(); });
    co_await TitleScreen::TellAndQuit(*texts, obstacle->title, obstacle->text);
}

}

engine::Task<bool> Start(StartSettings settings)
{
    PrepareScenes();
    // The list has this one scene, hence the index 0 below.
    engine::SceneManager::SetScenes({"Scenes/Title"});
    co_await engine::SceneManager::Load(0);

    const auto texts = std::make_shared<StringTableManager>();
    // Filled before ReachPlayer, whose first obstacles already need texts.
    texts->Init(AppMode::PreGame);
    const Title title = TitleScreen::Show();
    // The settings go in as a copy, since onFailure is still needed afterwards.
    if (const std::optional<Obstacle> obstacle = co_await ReachPlayer(title, texts, settings)) {
        // Told before the popup, because the program is about to end once the player has closed
        // that.
        settings.onFailure(texts->GetText(obstacle->text));
        co_await TitleScreen::TellAndQuit(*texts, obstacle->title, obstacle->text);
        co_return false;
    }
    // The player's screen is made before the title goes, with no wait in between.
    engine::Assets::Instantiate("PlayerScreen");
    title->Object().Destroy();
    // Not awaited: it would hold Start back until play is over.
    TellWhenPlayEnds(texts).Forget();
    co_return true;
}

}
