#include "app/Components.h"

#include "battle/BattleComponents.h"
#include "battle/presentation/ChoiceViews.h"
#include "engine/animation/AnimationComponents.h"
#include "engine/assets/Assets.h"
#include "engine/assets/TemplateAssets.h"
#include "engine/audio/AudioComponents.h"
#include "engine/graph/GraphOwner.h"
#include "engine/navigation/Navigation.h"
#include "engine/physics/Physics.h"
#include "engine/render/Font.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Phrases.h"
#include "engine/ui/UiComponents.h"
#include "engine/world/WorldComponents.h"
#include "features/account/AccountViews.h"
#include "features/attendance/AttendanceViews.h"
#include "features/cores/LobbyCoreViews.h"
#include "features/equipment/EquipmentViews.h"
#include "features/events/EventViews.h"
#include "features/gacha/boxes/BoxViews.h"
#include "features/gacha/probability/ProbabilityViews.h"
#include "features/gacha/roulette/RouletteViews.h"
#include "features/guild/GuildViews.h"
#include "features/heroes/HeroViews.h"
#include "features/inventory/InventoryViews.h"
#include "features/league/LeagueViews.h"
#include "features/mail/MailViews.h"
#include "features/notices/NoticeViews.h"
#include "features/packages/PackageViews.h"
#include "features/packages/deals/DealViews.h"
#include "features/passes/PassViews.h"
#include "features/profile/ProfileViews.h"
#include "features/quests/QuestViews.h"
#include "features/shop/ShopViews.h"
#include "features/stage/StageViews.h"
#include "features/subscriptions/SubscriptionViews.h"
#include "lobby/home/HomeViews.h"
#include "lobby/rewards/RewardViews.h"
#include "lobby/system/SystemViews.h"
#include "lobby/title/TitleViews.h"
#include "master/startup/EnterGameTrigger.h"
#include "master/startup/EnterPointByEditor.h"
#include "resources/FontUpdater.h"
#include "screens/core/CoreViews.h"
#include "screens/widgets/WidgetViews.h"
#include "services/ServiceComponents.h"

namespace app {

void RegisterComponents()
{
    engine::RegisterUiComponents();
    engine::RegisterWorldComponents();
    engine::RegisterAnimationComponents();
    engine::RegisterAudioComponents();
    engine::RegisterPhysicsComponents();
    engine::RegisterNavigationComponents();
    engine::ComponentRegister::Add<engine::GraphOwner, engine::Phrases, Tarnwick::FontUpdater>();

    Tarnwick::RegisterServiceComponents();
    RegisterBattleComponents();
    Tarnwick::UI::RegisterAccountViews();
    Tarnwick::UI::RegisterBoxViews();
    Tarnwick::UI::RegisterAttendanceViews();
    Tarnwick::UI::RegisterChoiceViews();
    Tarnwick::UI::RegisterCoreViews();
    Tarnwick::UI::RegisterDealViews();
    Tarnwick::UI::RegisterEquipmentViews();
    Tarnwick::UI::RegisterEventViews();
    Tarnwick::UI::RegisterGuildViews();
    Tarnwick::UI::RegisterHeroViews();
    Tarnwick::UI::RegisterHomeViews();
    Tarnwick::UI::RegisterInventoryViews();
    Tarnwick::UI::RegisterLeagueViews();
    Tarnwick::UI::RegisterLobbyCoreViews();
    Tarnwick::UI::RegisterNoticeViews();
    Tarnwick::UI::RegisterProbabilityViews();
    Tarnwick::UI::RegisterProfileViews();
    Tarnwick::UI::RegisterPackageViews();
    Tarnwick::UI::RegisterPassViews();
    Tarnwick::UI::RegisterMailViews();
    Tarnwick::UI::RegisterQuestViews();
    Tarnwick::UI::RegisterRewardViews();
    Tarnwick::UI::RegisterRouletteViews();
    Tarnwick::UI::RegisterShopViews();
    Tarnwick::UI::RegisterStageViews();
    Tarnwick::UI::RegisterSubscriptionViews();
    Tarnwick::UI::RegisterSystemViews();
    Tarnwick::UI::RegisterTitleViews();
    Tarnwick::UI::RegisterWidgetViews();
    engine::ComponentRegister::Add<Tarnwick::EnterGameTrigger, Tarnwick::EnterPointByEditor>();
}

void PrepareScenes()
{
    RegisterComponents();
    engine::Font::SetDefault(engine::Assets::Load<engine::Font>("Fonts/Round"));
    engine::LoadScenesFromAssets();
}

}
