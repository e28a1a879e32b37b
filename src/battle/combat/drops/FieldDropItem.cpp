/*
 * Takes an item on the field from popping out to being collected. Init sets the motion data and
 * the state; CustomUpdate then leads it from Drop through Wait and PickUp to Done, and Pull can
 * jump ahead to PickUp. The drop follows a DropMotion, while the flight to the player is worked
 * out here from a push and an upward speed of its own. Items share a count of visible drops: Init
 * may take a slot in it and CleanUp gives that slot back.
 */
#include "battle/combat/drops/FieldDropItem.h"

#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/pools/IObjectPool.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "engine/Log.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/world/Renderer.h"
#include "gamedesign/json/IJsonDataHandler.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "gamedesign/tuning/SettingConstants.h"
#include "resources/ResourceHandler.h"
#include "services/store/SettingData.h"

#include <algorithm>

using engine::Vector3;
using EItemType = InGameItemTable::EItemType;

namespace {

// Units per second towards the player, beyond which an item counts as collected: it would overshoot.
constexpr float FastestPickUp = 80;

}

ENGINE_DESCRIBE(FieldDropItem, "FieldDropItem")
{
    record.Base<engine::Component>();
}

void FieldDropItem::OnCreated()
{
    for (engine::Renderer* renderer : Object().GetComponentsInChildren<engine::Renderer>())
        m_renderers.emplace_back(renderer);
}

void FieldDropItem::Init(const InGameItemTable& row)
{
    GameLogicManager& logic = GameLogicHandler::Logic();
    m_itemData = &row;
    m_state = EState::Drop;
    if (!logic.ItemMoveConstants().TryGetItemMoveData(row.pushKey, m_moves))
        return engine::Log::WarningOnce(row.pushKey + "에 대한 ItemMoveDataGroup이 없습니다.");
    m_isFirstFrame = true;
    m_passiveID.Path = row.passiveID;
    m_delay = logic.RollDice(m_moves->PickUpDelayRange().x, m_moves->PickUpDelayRange().y);
    if (row.optimization)
        ApplyDisplayLimit();
    PopOut();
}

void FieldDropItem::ApplyDisplayLimit()
{
    constexpr std::int32_t NoLimit = -1;
    GameLogicManager& logic = GameLogicHandler::Logic();
    const Tarnwick::EQualityType quality = GameLogicHandler::SettingData().QualityType;
    SettingConstants::QualityData limit;
    if (!logic.SettingConstants().TryGetExpQualityData(quality, limit))
        return engine::Log::WarningOnce(engine::Format("{0}이 유효하지 않습니다.", engine::EnumerationText(quality)));
    if (!limit.UseCount() || limit.ShowCount() == NoLimit)
        return;
    // With a limit of 50, an item that finds 49 visible takes the last slot, and one that finds 50
    // is hidden. A hidden item still moves and can be collected, as just its renderers are off.
    m_holdsVisibleSlot = logic.VisibleFieldDropCount < limit.ShowCount();
    if (m_holdsVisibleSlot)
        ++logic.VisibleFieldDropCount;
    else
        Show(false);
}

void FieldDropItem::Show(bool isShown) const
{
    for (const engine::Ref<engine::Renderer>& renderer : m_renderers) {
        if (renderer)
            renderer->SetEnabled(isShown);
    }
}

void FieldDropItem::PopOut()
{
    const GameLogicManager& logic = GameLogicHandler::Logic();
    const PlayerActor* player = logic.FindPlayer();
    const Vector3 away = player != nullptr ? Position() - player->MC().Position() : Vector3();
    m_drop = DropMotion(m_moves->Drop(), away);
    // The landing is tried on a copy, so the motion kept here still has the same rolled forces for
    // the real steps. It is given up if it would not come to rest or if a wall lies before its
    // landing point.
    if (const std::optional<Vector3> landing = m_drop.Landing(Position()); landing && !IsWallOnTheWayTo(*landing))
        return;
    m_drop = DropMotion(logic.ItemMoveConstants().GetDefaultDrop(), away);
    // The default drop has to come to rest as well. If it does not, the empty motion counts as
    // over, and the item goes to Wait on its first drop step.
    if (!m_drop.Landing(Position()))
        m_drop = {};
}

bool FieldDropItem::IsWallOnTheWayTo(Vector3 landing) const
{
    std::array<engine::CastHit, 1> room;
    const Vector3 way = landing - Position();
    return !engine::Physics::CastRay(Position(), way, way.Length(), LevelDesign::WallLayerMask(), room).empty();
}

void FieldDropItem::CustomUpdate(float frameTime)
{
    PlayerActor* player = GameLogicHandler::Logic().FindPlayer();
    // The exchange stands first so that the flag is cleared even in a step without a player.
    if (std::exchange(m_isFirstFrame, false) || player == nullptr || m_moves == nullptr)
        return;
    // The level clock scales the motion and the delay alike: at a scale of 0.5, a frame of 0.02
    // seconds counts as 0.01.
    const float dt = frameTime * GameLogicHandler::Clock().LevelDesignClock()->TimeScale();
    m_delay -= dt;
    switch (m_state) {
    case EState::Drop:
        GetTransform().SetPosition(m_drop.Advance(Position(), dt));
        if (m_drop.IsOver())
            m_state = EState::Wait;
        break;
    case EState::Wait:
        if (CanBePickedUp(*player))
            Pull();
        break;
    case EState::PickUp:
        FlyTo(*player, dt);
        break;
    case EState::Done:
        break;
    }
}

bool FieldDropItem::CanBePickedUp(const PlayerActor& player) const
{
    const float reach = m_moves->PickUpDistance();
    // Squares are compared to spare the root. The delay holds back experience; other types can be
    // picked up as soon as they lie within reach.
    return SquaredDistance(player.MC().Position(), Position()) < reach * reach &&
           (ItemType() != EItemType::Exp || m_delay <= 0);
}

void FieldDropItem::Pull()
{
    // One that was collected in this step is still listed.
    if (m_moves == nullptr || IsDone())
        return;
    // This may cut the pop-out short: CustomUpdate no longer advances m_drop from here on, and the
    // flight uses the forces drawn below.
    m_state = EState::PickUp;
    CorvexSDK::Well512& dice = GameLogicHandler::Logic().Randomizer();
    m_pushForce = m_moves->PickUp().Force(dice);
    m_upwardSpeed = m_moves->PickUp().AerialForce(dice);
}

// It first hops away, then rushes back ever faster.
void FieldDropItem::FlyTo(PlayerActor& player, float dt)
{
    const Vector3 away = Position() - player.MC().Position();
    const float reach =
        player.GetColliderRadius() + GameLogicHandler::Logic().InGameConstants().FiledDropPickRangeAddRadius;
    // At a speed of 90 and a dt of 0.05 a step covers 4.5 units, which could carry the item past a
    // smaller reach without ending inside it.
    if (away.Length() < reach || m_pushForce < -FastestPickUp)
        return Collect(player);
    // The push has no lower bound, and its sign turns the flight around: from 4, with a
    // deceleration of 20, it is 2 after 0.1 seconds, still away from the player, and -4 after 0.4
    // seconds, towards the player.
    m_pushForce -= dt * m_moves->PickUp().Deceleraion();
    m_upwardSpeed -= dt * m_moves->PickUp().Gravity();
    const Vector3 next = Position() + away.Normalized() * dt * m_pushForce;
    GetTransform().SetPosition(next.WithY(std::max(Position().y + dt * m_upwardSpeed, 0.0f)));
}

void FieldDropItem::Collect(PlayerActor& player)
{
    BattleCache& cache = GameLogicHandler::Logic().Cache();
    ContinueGameService& saved = GameLogicHandler::ContinueGameService();
    cache.PlayerConsumeItemRecord.RecordConsumedItem(m_itemData->ID);
    saved.SetConsumedItem(m_itemData->ID);
    // An item without a passive, or with one that is not found, is still recorded and used up.
    const PassiveData* passive =
        m_passiveID.Path.empty() ? nullptr : GameLogicHandler::Resource().Json().FindPassiveData(m_passiveID);
    if (passive != nullptr) {
        saved.PickUpItem = true;
        player.AppendPassiveData(&player, *passive);
    }
    m_state = EState::Done;
    if (ConsumeItemRecord::IsHalloweenCandy(m_itemData->ID))
        run_state::HudModel().CandyDropModeItemCountDirty = true;
    if (ItemType() == EItemType::Exp)
        cache.EnqueueExpSound();
}

void FieldDropItem::CleanUp()
{
    // The exchange returns the slot once. A hidden item holds none and leaves the count alone, and
    // a reused one starts without an old claim.
    if (std::exchange(m_holdsVisibleSlot, false))
        --GameLogicHandler::Logic().VisibleFieldDropCount;
    // The display limit may have hidden the item, and Init does not show it again, so the
    // renderers are turned back on before it is pooled.
    Show(true);
    GameLogicHandler::ObjectPool().Despawn(*this);
}

Vector3 FieldDropItem::Position() const
{
    return GetTransform().Position();
}
