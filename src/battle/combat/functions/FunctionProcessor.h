#pragma once

#include <cstdint>
#include <memory>
#include <span>

class Actor;
struct SkillInfo;
namespace FunctionData {
struct Base;
}

// Runs the functions that hits, timelines and passives carry: each acts at once on one actor or on the battle.
class FunctionProcessor
{
public:
    struct Desc
    {
        Actor* passiveCaster = nullptr; // null outside passives
        Actor* functionGiver = nullptr; // needed
        Actor* functionTaker = nullptr; // needed
        std::span<const std::shared_ptr<const FunctionData::Base>> functionDataArray;
        bool IsPassive = false;
        const SkillInfo* skillInfo = nullptr;
        std::uint32_t skillActionUID = 0;
    };

    static void Do(const Desc& desc);
    static void DoFunction(const Desc& desc, const FunctionData::Base& function);
};
