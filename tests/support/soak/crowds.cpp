// crowds [STAGE …]: finds the largest crowd around the hero in one battle of each stage, or of those, and leaves 20
// pictures of it, a tenth of a second apart. In each of them a stranger must find the hero at once.
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "engine/text/Format.h"
#include "support/game/battle/ShippedBattle.h"

#include <algorithm>
#include <cstdio>

namespace {

using EUIType = Tarnwick::UIManager::EUIType;

constexpr std::int32_t Pictures = 20;
constexpr int StepsBetween = 6;
constexpr int LongestBattle = 60 * 150; // steps
constexpr float CrowdRadius = 5;

// The hero is healed when little is left, so that he meets the last waves too. With the real HUD, nobody else sets auto
// play.
void PlayStep(ShippedBattle& battle)
{
    battle.PlayStep();
    PlayerActor* hero = battle.Logic().FindPlayer();
    if (hero != nullptr)
        hero->PlayerAI().SetAuto(true);
    if (hero != nullptr && !hero->IsDead() && hero->Status().HP() < hero->Status().MaxHP() / 3)
        hero->Status().ResetHP();
}

std::int64_t CrowdAround(const ShippedBattle& battle)
{
    const PlayerActor* hero = battle.Logic().FindPlayer();
    if (hero == nullptr || hero->IsDead() || battle.Logic().IsPause())
        return 0;
    return std::ranges::count_if(battle.Logic().ActiveMonsterList, [hero](const MonsterActor* monster) {
        return !monster->IsDead() && engine::Distance(monster->MC().Position(), hero->MC().Position()) < CrowdRadius;
    });
}

// The step in which the crowd of the next two seconds is the largest.
int FindCrowd(ShippedBattle& battle, const ShippedBattle::Match& match)
{
    std::vector<std::int64_t> crowds;
    battle.Begin(match);
    while (std::ssize(crowds) < LongestBattle && battle.master.reports.empty()) {
        PlayStep(battle);
        crowds.push_back(CrowdAround(battle));
    }
    battle.Leave();
    battle.master.reports.clear();
    constexpr int Window = Pictures * StepsBetween;
    std::int64_t sum = 0;
    std::int64_t largest = 0;
    int found = 0;
    for (int step = 0; step < std::ssize(crowds); ++step) {
        sum += crowds[static_cast<std::size_t>(step)];
        sum -= step >= Window ? crowds[static_cast<std::size_t>(step - Window)] : 0;
        if (sum > largest) {
            largest = sum;
            found = step;
        }
    }
    std::printf("stage %d: %lld monsters around the hero, from step %d on\n", match.stageID,
                static_cast<long long>(largest / Window), std::max(found - Window, 0));
    std::fflush(stdout);
    return std::max(found - Window, 0);
}

}

int main(int count, char** arguments)
{
    ShippedBattle battle;
    battle.UseRealScreens({EUIType::MainUI, EUIType::EntityUI});
    std::vector<std::int32_t> stages;
    for (int index = 1; index < count; ++index)
        stages.push_back(std::stoi(arguments[index]));
    for (const std::int32_t stage : stages.empty() ? battle.StageIDs() : stages) {
        const ShippedBattle::Match match{.stageID = stage, .heroID = stage % 2 + 1, .usesPad = false};
        const int begin = FindCrowd(battle, match);
        battle.Begin(match);
        for (int step = 0; step < begin; ++step)
            PlayStep(battle);
        for (std::int32_t number = 1; number <= Pictures; ++number) {
            for (int step = 0; step < StepsBetween; ++step)
                PlayStep(battle);
            battle.TakePicture(engine::Format("crowds/{0}-{1:D2}", stage, number));
        }
        battle.Leave();
        battle.master.reports.clear();
    }
}
