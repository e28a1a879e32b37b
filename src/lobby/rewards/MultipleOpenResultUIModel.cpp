/*
 * Adds a batch of draws to the model, merges its items into the sum and tells an open view.
 */
#include "lobby/rewards/MultipleOpenResultUIModel.h"

#include "user/convert/ItemConvert.h"

namespace Tarnwick::UI {

void MultipleOpenResultUIModel::AddList(const std::vector<OpenResultInfo>& entries, const Items& items)
{
    openList.insert(openList.end(), entries.begin(), entries.end());
    totalList.insert(totalList.end(), items.begin(), items.end());
    totalList = ItemConvert::Merge(totalList);
    // Called last, so that the view finds both lists complete. Without a view, the entries wait in
    // openList until one opens.
    if (ShowAdded)
        ShowAdded(entries);
}

}
