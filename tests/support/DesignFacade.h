#pragma once

#include "engine/Log.h"
#include "resources/IUtilFunction.h"
#include "support/ManualClock.h"
#include "support/TableContent.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

// The real resource facade over design tables that a test writes as CSV. Make it first in a test: it begins with a
// fresh process.
class DesignFacade
{
public:
    DesignFacade();

    ManualClock clock;

    // Under the name by which the table file is stored: "CoreTable", "ItemTable/ItemMatTable", "ConsumeTable/Prices".
    void Write(std::string_view name, std::string_view csv);
    // The look-ups. Call it once all tables are written.
    const Tarnwick::IUtilFunction& Open();

    // The warnings and errors since the last call.
    std::vector<std::string> TakeFaults();

private:
    TableContent m_tables;
    std::string m_fileList;
    std::vector<std::string> m_faults;
    engine::Subscription m_listening;
};
