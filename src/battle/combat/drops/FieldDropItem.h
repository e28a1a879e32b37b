#pragma once

#include "battle/combat/drops/DropMotion.h"
#include "engine/scene/Component.h"
#include "gamedesign/json/PassiveID.h"
#include "gamedesign/tables/InGameItemTable.h"

class PlayerActor;
namespace engine {
class Renderer;
}

// What a monster leaves on the field. It pops out, lies until the player comes near, flies to the player and gives its
// passive. The hub makes and steps it, and cleans it up once it is collected.
class FieldDropItem final : public engine::Component
{
public:
    enum class EState : std::uint8_t
    {
        Drop,
        Wait,
        PickUp,
        Done,
    };

    // Without motion data for the row's push key it stays where it is, and cannot be collected.
    void Init(const InGameItemTable& row);
    // The first step after Init is skipped.
    void CustomUpdate(float frameTime);
    // Sends it to the player from wherever it is.
    void Pull();
    // Back to its pool.
    void CleanUp();

    EState State() const { return m_state; }
    bool IsDone() const { return m_state == EState::Done; }
    InGameItemTable::EItemType ItemType() const { return m_itemData->itemType; }
    engine::Vector3 Position() const;

private:
    void OnCreated() override;
    void ApplyDisplayLimit();
    void Show(bool isShown) const;
    void PopOut();
    bool IsWallOnTheWayTo(engine::Vector3 landing) const;
    bool CanBePickedUp(const PlayerActor& player) const;
    void FlyTo(PlayerActor& player, float dt);
    void Collect(PlayerActor& player);

    EState m_state = EState::Done;
    const InGameItemTable* m_itemData = nullptr;
    const Script::TuningAsset::ItemMoveConstants::ItemMoveDataGroup* m_moves = nullptr;
    PassiveID m_passiveID;
    bool m_isFirstFrame = false;
    float m_delay = 0; // seconds until experience can be picked up
    DropMotion m_drop;
    float m_pushForce = 0; // of the pick-up, away from the player; it falls below 0
    float m_upwardSpeed = 0;
    std::vector<engine::Ref<engine::Renderer>> m_renderers;
    bool m_holdsVisibleSlot = false;
};
ENGINE_RECORD(FieldDropItem);
