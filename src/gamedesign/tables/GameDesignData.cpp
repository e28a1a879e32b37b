/*
 * Describes the two key bases and lists column names, which MakeRow pairs with its values by
 * position.
 */
#include "gamedesign/tables/GameDesignData.h"

#include <algorithm>

namespace CorvexSDK {

ENGINE_DESCRIBE(GameDesignData, "CorvexSDK.GameDesignData")
{
    ENGINE_MEMBERS(ID);
}

ENGINE_DESCRIBE(GameDesignData_String, "CorvexSDK.GameDesignData_String")
{
    ENGINE_MEMBERS(ID);
}

std::vector<std::string_view> Fields(const engine::RecordType& record)
{
    std::vector<std::string_view> names;
    for (const engine::Member& member : record.Members())
        names.push_back(member.name);
    return names;
}

std::vector<std::string_view> SplitNames(std::string_view names)
{
    std::vector<std::string_view> pieces;
    // "ID name" gives "ID" and "name"; two spaces in a row would give an empty piece, which names
    // no column.
    while (!names.empty()) {
        const std::size_t length = std::min(names.find(' '), names.size());
        pieces.push_back(names.substr(0, length));
        // The cap keeps the last name, which has no space after it, from overrunning the view.
        names.remove_prefix(std::min(length + 1, names.size()));
    }
    return pieces;
}

}
