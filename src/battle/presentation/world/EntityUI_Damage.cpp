/*
 * Filters requests for numbers and words over an actor and passes those that remain to the damage
 * handler. Each SetDamageUI overload drops what has nothing to show, then CheckCanShowDamageUI
 * asks about the load, the camera and the actor's place on screen, and ShowDamage hands the
 * request on. The elements live in two lists, stepped by CustomUpdate_Damage, whose lengths feed
 * back into the load check. Buffer links the requests of one period, so that a further one for the
 * same actor is marked as nested.
 */
#include "battle/combat/hits/FunctionContext.h"
#include "battle/flow/camera/CameraController.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/numbers/DamageFontUI.h"
#include "battle/presentation/numbers/DamageImageUI.h"
#include "battle/presentation/world/EntityUI.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tuning/DamageFontInfoConstants.h"
#include "services/store/SettingData.h"

namespace Tarnwick::UI {

namespace {

constexpr std::string_view FontAddress = "DamageFontUI";
constexpr std::string_view ImageAddress = "DamageImageUI";
constexpr std::int32_t PreloadedFonts = 50;
constexpr std::int32_t PreloadedImages = 10;

// For a hit that has something to show.
std::string_view GetFontType(const FunctionContext& hit)
{
    // A dodge is asked first, so a hit that is both dodged and critical reads as "Dodge".
    if (hit.dodge)
        return "Dodge";
    return hit.critical ? "Critical" : "Normal";
}

std::int32_t CalculateComboCount(const Actor& actor)
{
    // The result is -1 unless a groggy actor meets a running combo: a count of 7 gives 7 on a
    // groggy actor and -1 on another, and a count of 0 gives -1 on both.
    const std::int32_t count = GameLogicHandler::Logic().Cache().ComboCount();
    return actor.UseGroggy() && actor.IsGroggy() && count != 0 ? count : -1;
}

}

void EntityUI::SetDamageUI(Actor& actor, const FunctionContext& hit)
{
    if (!m_isActiveDamageUI)
        return;
    // Of the hits that were not dodged, a negative value is logged and dropped. Zero ends quietly
    // at the next test.
    if (!hit.dodge && hit.showDamage() < 0)
        return engine::Log::Warning("올바른 데미지 폰트 타입이 아닙니다.");
    if (hit.showDamage() > 0 && CheckCanShowDamageUI(actor))
        ShowDamage({.Target = actor,
                    .InfoKey = GetFontType(hit),
                    .Damage = hit.showDamage(),
                    .Combo = CalculateComboCount(actor)});
}

void EntityUI::SetDamageUI(Actor& actor, const PassiveData& passiveData)
{
    if (!passiveData.textID.empty() && CheckCanShowDamageUI(actor))
        ShowDamage({.Target = actor, .InfoKey = passiveData.textID, .passive = &passiveData});
}

void EntityUI::SetDamageUI(Actor& actor, std::int32_t value, std::string_view damageFontType)
{
    if (m_isActiveDamageUI && !damageFontType.empty() && value > 0 && CheckCanShowDamageUI(actor))
        ShowDamage({.Target = actor, .InfoKey = damageFontType, .Damage = value});
}

void EntityUI::SetDamageUI(Actor& actor, std::string_view damageFontType)
{
    if (m_isActiveDamageUI && !damageFontType.empty() && CheckCanShowDamageUI(actor))
        ShowDamage({.Target = actor, .InfoKey = damageFontType});
}

bool EntityUI::IsOverCount() const
{
    // The lists are compared one by one, not summed, and the limit itself is still allowed: with a
    // ShowCount of 30, 30 fonts and 12 images pass, while 31 fonts are over.
    return std::max(DamageFontUICurCnt(), DamageImageUICurCnt()) > m_qualityData.ShowCount();
}

void EntityUI::Init_Damage()
{
    m_damageUIField.Buffer.Clear();
    m_damageUIField.FlushTimer = 0;
    ReadDamageSetting();

    const SettingData& settings = GameLogicHandler::SettingData();
    // The lookup fills a local, so that a failed one leaves the member's limits as they were. It
    // also ends the method before anything is preloaded.
    SettingConstants::QualityData limits;
    if (!GameLogicHandler::Logic().SettingConstants().TryGetDamageUIQualityData(settings.QualityType, limits))
        return engine::Log::Error(engine::Format("{0}으로 QualityData를 찾을 수 없습니다.", settings.QualityType));
    m_qualityData = limits;
    if (settings.IsActiveDamageUI) {
        ElementList<DamageFontUI>::Preload(FontAddress, PreloadedFonts, Root(ERenderOrder::DamageFont));
        ElementList<DamageImageUI>::Preload(ImageAddress, PreloadedImages, Root(ERenderOrder::DamageImage));
    }
}

// Switching them off lets those in flight finish.
void EntityUI::ReadDamageSetting()
{
    const SettingData& settings = GameLogicHandler::SettingData();
    m_isActiveDamageUI = settings.QualityType != EQualityType::Low && settings.IsActiveDamageUI;
    // With numbers on, both lists are emptied here, so later requests are counted from zero.
    if (m_isActiveDamageUI)
        CleanUp_Damage();
}

void EntityUI::CustomUpdate_Damage(float dt)
{
    DamageUIField& field = m_damageUIField;
    field.FontUIList.Step(dt);
    field.ImageUIList.Step(dt);
    field.FlushTimer -= dt;
    // The timer begins at 0, so the first step already opens a period. What it overshoots is
    // dropped: with a clearTime of 0.5, a timer at 0.02 and a step of 0.05, it goes to -0.03 and
    // then back to the full 0.5.
    if (field.FlushTimer <= 0) {
        field.FlushTimer = GameLogicHandler::Logic().DamageFontInfoConstants().clearTime;
        field.Buffer.Clear();
    }
}

void EntityUI::CleanUp_Damage()
{
    m_damageUIField.FontUIList.ReleaseAll();
    m_damageUIField.ImageUIList.ReleaseAll();
}

bool EntityUI::CheckCanShowDamageUI(const Actor& actor) const
{
    // The order of the tests matters: the camera controller is only asked for once it is known to
    // exist.
    const GameLogicManager& logic = GameLogicHandler::Logic();
    // Actors get their first passives before the battle has a camera.
    if (IsOverCount() || !logic.HasCameraController() || !logic.CameraController().IsRunning())
        return false;
    return logic.CameraController().CheckInside(actor, m_qualityData.ShowLeft(), m_qualityData.ShowRight(),
                                                m_qualityData.ShowTop(), m_qualityData.ShowBottom());
}

void EntityUI::ShowDamage(DamageUIHandler::DamageUIHandleDesc request)
{
    // Buffer has to be asked before the target is added, or the first request of a period would
    // count as nested too. Two hits on one actor within a period give false, then true.
    request.IsNested = m_damageUIField.Buffer.Contains(request.Target);
    m_damageUIField.Handler.Set(request);
    m_damageUIField.Buffer.Add(request.Target);
}

DamageFontUI* EntityUI::GetFontUI(const Actor& actor)
{
    return m_damageUIField.FontUIList.Spawn(FontAddress, RootFor(actor, ERenderOrder::DamageFont));
}

DamageImageUI* EntityUI::GetImageUI(const Actor& actor)
{
    return m_damageUIField.ImageUIList.Spawn(ImageAddress, RootFor(actor, ERenderOrder::DamageImage));
}

bool EntityUI::IsWordShown(const Actor& actor, const DamageFontInfo& style) const
{
    // An entry of the list may be empty, hence the test before each call.
    return std::ranges::any_of(m_damageUIField.FontUIList.Elements(),
                               [&](const auto& element) { return element && element->Shows(actor, style); });
}

}
