/*
 * Lists the component classes that can be pooled in a mode, each with its category name and
 * option. Init runs this list before it sets up the native pools. The class given here is the key:
 * Spawn and Preload need exactly that class, while Despawn also takes classes derived from it. For
 * a class that is not listed, a request logs errors and yields nothing.
 */
#include "battle/actors/body/Weapon.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/combat/chains/ChainLink.h"
#include "battle/combat/drops/FieldDropItem.h"
#include "battle/combat/shots/ActorImpactProjectile.h"
#include "battle/combat/shots/HomingProjectile.h"
#include "battle/combat/shots/HowitzerProjectile.h"
#include "battle/combat/shots/NormalProjectile.h"
#include "battle/combat/shots/PhysicsProjectile.h"
#include "battle/combat/telegraphs/IndicatorBase.h"
#include "battle/combat/zones/AntiProjectileAreaEffect.h"
#include "battle/combat/zones/MovingAreaEffect.h"
#include "battle/combat/zones/PassiveAreaEffect.h"
#include "battle/effects/EffectBehaviour.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/pools/ObjectPool.h"
#include "battle/presentation/counters/MonsterIcon.h"
#include "battle/presentation/markers/ScreenIndicatorUI.h"
#include "battle/presentation/numbers/DamageFontUI.h"
#include "battle/presentation/numbers/DamageImageUI.h"
#include "battle/presentation/world/FeedbackIconUI.h"
#include "battle/presentation/world/HPUI.h"
#include "battle/presentation/world/SpeechBubbleUI.h"
#include "engine/world/FeedbackPlayer.h"

namespace Tarnwick {

void ObjectPool::CreateComponentPools()
{
    CreateComponentPool<PlayerActor>("Player");
    CreateComponentPool<MonsterActor>("Monster");
    CreateComponentPool<CorvexSDK::Legacy::Game::EffectBehaviour>("Effect");
    CreateComponentPool<engine::FeedbackPlayer>("Feedback");
    // The five projectile classes share a category name but get a pool each, because the lookup
    // goes by class. Asking for a common base class of theirs would find none of these pools.
    CreateComponentPool<NormalProjectile>("Projectile");
    CreateComponentPool<HomingProjectile>("Projectile");
    CreateComponentPool<HowitzerProjectile>("Projectile");
    CreateComponentPool<ActorImpactProjectile>("Projectile");
    CreateComponentPool<PhysicsProjectile>("Projectile");
    CreateComponentPool<PullingAreaEffect>("AreaEffect");
    CreateComponentPool<PassiveAreaEffect>("AreaEffect");
    CreateComponentPool<AntiProjectileAreaEffect>("AreaEffect");
    CreateComponentPool<PushingAreaEffect>("AreaEffect");
    // A class derived from IndicatorBase that has no nearer pool comes back to this one, since
    // Despawn climbs the base classes.
    CreateComponentPool<IndicatorBase>("Indicator");
    CreateComponentPool<Weapon>("Weapon");
    CreateComponentPool<ChainLink>("ChainLink");
    CreateComponentPool<FieldDropItem>("FieldDropItem");
    CreateComponentPool<LevelDesign>("LevelDesign");
    // These three pass Performance; the other entries take the default, None.
    CreateComponentPool<UI::HPUI>("HPUIPool", EOption::Performance);
    CreateComponentPool<UI::DamageFontUI>("DamageFontUI", EOption::Performance);
    CreateComponentPool<UI::DamageImageUI>("DamageImageUI", EOption::Performance);
    CreateComponentPool<UI::SpeechBubbleUI>("SpeechBubbleUI");
    CreateComponentPool<UI::MonsterIcon>("MonsterIconUI");
    CreateComponentPool<UI::FeedbackIconUI>("FeedbackIconUI");
    CreateComponentPool<UI::ScreenIndicatorUI>("ScreenIndicatorUI");
}

}
