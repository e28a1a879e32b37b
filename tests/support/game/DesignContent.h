#pragma once

#include "support/TemporaryDevice.h"

#include <string_view>

// Authored game-design data for a test, found under the addresses that the program uses. Make it after ResetGlobals or
// a ManualClock.
class DesignContent
{
public:
    DesignContent();

    // "ActionData/Art/Bow.json": a text below the design data. "ScriptableObject/GameConstants.json": a tuning asset.
    void Write(std::string_view name, std::string_view text) const { m_device.WriteContent(name, text); }
    // The CSV text of a design table's file, under the name by which it is stored: "ItemTable/ItemEquipTable". Later
    // texts replace earlier ones, also after Publish.
    void WriteTable(std::string_view name, std::string_view csv) const;
    // From here on files are named as in the program's own content folder, "actions/Art/Bow.json", and get their
    // addresses and labels by its rules. Nothing needs a download.
    void UseShippedRules() const;
    // Makes what was written known; call it before the first look at an asset.
    void Publish() const;

    const TemporaryDevice& Device() const { return m_device; }

private:
    TemporaryDevice m_device;
};
