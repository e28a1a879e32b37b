#include "app/PlayerScreen.h"

#include "engine/scene/SceneObject.h"
#include "engine/text/Phrases.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "lobby/core/ScreenEventChecker.h"
#include "resources/ISpriteHandler.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "resources/items/ItemInfo.h"
#include "user/convert/RatioConvert.h"
#include "user/convert/StringConvert.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/UserHandler.h"

#include <algorithm>
#include <array>
#include <iterator>

namespace app {

using namespace Tarnwick;

ENGINE_DESCRIBE(PlayerScreen, "app.PlayerScreen")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_nickname, m_level, m_experience, m_progress, m_language, m_possessions, m_equipment, m_line);
}

namespace {

constexpr std::array Languages{ELaunguageType::EN, ELaunguageType::KR}; // those that the texts have

const IUserCacheReader& Player()
{
    return *UserHandler::Instance()->User();
}

const IUtilFunction& Design()
{
    return ResourceHandler::Instance()->UtilFunction();
}

std::string Translate(std::string_view key)
{
    return ResourceHandler::Instance()->Text().GetText(key);
}

std::string StaminaText()
{
    const StaminaState stamina = Player().GetStamina();
    std::string text = StringConvert::BuildAPerB(stamina.NowStamina(), stamina.MaxStamina());
    const engine::TimeSpan untilNext = stamina.NextChargeTime();
    if (stamina.NowStamina() < stamina.MaxStamina() && untilNext != engine::TimeSpan::Largest()) {
        const auto seconds = static_cast<float>(untilNext.TotalSeconds());
        text = StringConvert::ToTimeString(seconds, StringConvert::TimerFormat::MMSS) + "   " + text;
    }
    return text;
}

}

void PlayerScreen::OnCreated()
{
    std::vector<std::string> names;
    std::ranges::transform(Languages, std::back_inserter(names), [](ELaunguageType language) {
        return Translate(StringConvert::GetLaunguageKeyword(language));
    });
    m_language->SetOptions(std::move(names));
    const auto* present = std::ranges::find(Languages, ResourceHandler::Instance()->Text().GetLocale());
    m_language->SetIndexQuietly(
        static_cast<std::int32_t>(present != Languages.end() ? present - Languages.begin() : 0));
    m_language->Changed().Add(this, &PlayerScreen::OnLanguageChosen);
    m_languageSet = engine::Phrases::LanguageSet().Subscribe([this] { Show(); });

    const auto fitScreen = [this] { RatioConvert::AdjustNormalRatio(GetComponent<engine::Canvas>()); };
    m_ratioChanged = ScreenEventChecker::Instance().OnRefreshRatio().Subscribe(fitScreen);
    fitScreen();
}

void PlayerScreen::OnLanguageChosen(std::int32_t index)
{
    ResourceHandler::Instance()->Text().SetLocale(Languages.at(static_cast<std::size_t>(index)));
}

void PlayerScreen::OnEnabled()
{
    StartRoutine([this] { return KeepShowing(); });
}

engine::Task<> PlayerScreen::KeepShowing()
{
    while (true) {
        Show();
        co_await engine::RealSeconds(1);
    }
}

void PlayerScreen::Show()
{
    const AccountExpState account = Player().GetAccountExp();
    m_nickname->SetText(Player().GetNickNameData().first);
    m_level->SetText(StringConvert::BuildLevelText(account.NowLevel));
    m_experience->SetText(
        account.ToNextLevelExp == -1 ? "" : StringConvert::BuildAPerB(account.NowLevelExp, account.ToNextLevelExp));
    m_progress->SetValue(account.ExpRatio());
    ShowLines(*m_possessions, Possessions());
    ShowLines(*m_equipment, Equipment());
}

std::vector<PlayerScreen::Line> PlayerScreen::Possessions()
{
    std::vector<Line> lines;
    const CommonCostState money = Player().GetCommonCostState();
    for (const ECurrencyType type : {ECurrencyType::Stamina, ECurrencyType::Gold, ECurrencyType::Gem,
                                     ECurrencyType::Trophy, ECurrencyType::GuildCoin}) {
        if (const CurrencyTable* row = nullptr; Design().TryFindCurrency(type, row))
            lines.push_back(
                {AtlasTarget::CurrencyIcon, row->icon, Translate(row->name),
                 type == ECurrencyType::Stamina ? StaminaText() : StringConvert::BuildUnitNum(money.Get(type))});
    }
    const auto [chapter, step] = Player().GetReachedMainStage();
    if (const DungeonTable* stage = nullptr; Design().TryFindMainDungeon(chapter, step, stage))
        lines.push_back({AtlasTarget::StageIcon, stage->stageActorIconName, Translate(stage->stageName),
                         engine::Format("{0}-{1}", chapter, step)});
    return lines;
}

std::vector<PlayerScreen::Line> PlayerScreen::Equipment()
{
    std::vector<Line> lines;
    const auto owned = Player().GetItemEquipList();
    for (EquipInstalledState worn = Player().GetEquipInstalledState(); worn.MoveNext();) {
        const auto piece = owned->find(worn.Current());
        std::shared_ptr<ItemInfo> info;
        if (piece == owned->end() || !Design().TryBuildItemEquipInfo(piece->second->ItemEquipID, piece->second->Grade,
                                                                     piece->second->Level, info))
            continue;
        lines.push_back({AtlasTarget::EquipIcon, info->IconName(), Translate(info->NameKeyword()),
                         Translate(StringConvert::GetGradeKeyword(info->Grade(), false)) + "   " +
                             StringConvert::BuildLevelText(piece->second->Level)});
    }
    return lines;
}

void PlayerScreen::ShowLines(engine::SceneObject& list, const std::vector<Line>& lines)
{
    while (list.ChildCount() < lines.size())
        m_line->Clone(&list);
    for (std::size_t index = 0; index < list.ChildCount(); ++index) {
        engine::SceneObject& object = list.Child(index);
        object.SetActive(index < lines.size());
        if (!object.IsActive())
            continue;
        const Line& line = lines[index];
        ResourceHandler::Instance()->Sprite().AdjustSprite2Image(
            line.atlas, line.icon, object.FindBelow("Icon")->GetComponent<engine::Image>());
        object.FindBelow("Name")->GetComponent<engine::Label>()->SetText(line.name);
        object.FindBelow("Value")->GetComponent<engine::Label>()->SetText(line.value);
    }
}

}
