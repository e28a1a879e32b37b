#pragma once

namespace Tarnwick::UI {

// The marks that an item slot shows on top of its item.
struct ItemSlotState
{
    bool canMorePower = false;
    bool installed = false;
    bool canLevelUp = false;
    bool canUpgrade = false;
    bool canMerge = false;
    bool completed = false;
    bool selectedTarget = false;
    bool selectedMat = false;
    bool redDot = false;
    bool selectedPure = false;
    bool pickUp = false;
    bool highlight = false;
    bool buffCount = false; // the count is in the colour of a buff
    bool hideValue = false; // neither level nor count
    bool rewardable = false;
    bool lockState = false;
};

}
