/*
 * Looks shops and products up in the design tables and joins the rows to the purchase counts that
 * the caller passes in. The look-up by shop ID hands over to the one by row, which gathers the
 * shop's products and walks through them to the one that the count has reached. The counts are
 * used here as they come: GetRealCount and Convert2Real are what drops those of a past period, so
 * a stored count has to go through one of them first. The details point at the table rows and are
 * valid only as long as these.
 */
#include "user/rules/ShopProductHelper.h"

#include "engine/Log.h"
#include "engine/ui/Label.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "user/convert/StringConvert.h"
#include "user/convert/StringKey.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"

namespace Tarnwick::ShopProductHelper {
namespace {

// The text says that table {1} has nothing for ID {0}, so for a shop without products the ID is
// the shop's, though the table is that of the products.
void LogMissing(std::int32_t id, std::string_view tableName)
{
    engine::Log::Error(engine::Format("{0}에 대한 {1}을 찾을 수 없습니다.", id, tableName));
}

// Logs a miss itself, so callers just pass the null on.
const ShopProductTable* FindProduct(std::int32_t productID)
{
    const ShopProductTable* product = nullptr;
    if (!Design().TryFindShopProduct(productID, product))
        LogMissing(productID, "ShopProductTable");
    return product;
}

// Whether the present limit period is that of the time.
bool IsPresentPeriod(EBuyLimitType type, engine::DateTime time)
{
    switch (type) {
    case EBuyLimitType::Daily:
        return DateTimeHelper::CheckSameDayFromResetHour(time);
    case EBuyLimitType::Weekly:
        return DateTimeHelper::CheckSameWeekFromResetHour(time);
    case EBuyLimitType::Monthly:
        return DateTimeHelper::CheckSameMonthFromResetHour(time);
    // An account limit, like every type not listed above, has no period that could run out, so its
    // count goes on counting.
    default:
        return true;
    }
}

std::string_view LimitKeyword(EBuyLimitType type)
{
    switch (type) {
    case EBuyLimitType::Daily:
        return StringKey::UIForm::BuyLimit_Daily;
    case EBuyLimitType::Weekly:
        return StringKey::UIForm::BuyLimit_Weekly;
    case EBuyLimitType::Monthly:
        return StringKey::UIForm::BuyLimit_Monthly;
    case EBuyLimitType::AccountLimit:
        return StringKey::UIForm::BuyLimit_Account;
    // The empty keyword is the sign for "no limit" that SetTextLimit checks.
    default:
        return {};
    }
}

}

std::shared_ptr<TargetShopProductDetail> GetShopDetailInfo(std::int32_t shopID, std::int32_t totalCount,
                                                           engine::DateTime lastAdTime)
{
    const ShopTable* table = nullptr;
    if (Design().TryFindShopTable(shopID, table))
        return GetShopDetailInfo(*table, totalCount, lastAdTime);
    LogMissing(shopID, "ShopTable");
    return nullptr;
}

std::shared_ptr<TargetShopProductDetail> GetShopDetailInfo(const ShopTable& table, std::int32_t totalCount,
                                                           engine::DateTime lastAdTime)
{
    // Without a product, focused() below would index an empty list.
    if (table.groupShopProductID.empty()) {
        LogMissing(table.ID, "ShopProductTable");
        return nullptr;
    }
    auto detail = std::make_shared<TargetShopProductDetail>();
    for (const std::int32_t productID : table.groupShopProductID) {
        const ShopProductTable* product = FindProduct(productID);
        // One missing product voids the whole detail. Skipping it would charge its purchases to
        // the products after it.
        if (product == nullptr)
            return nullptr;
        detail->GroupProducts.push_back(product);
    }
    detail->ShopTable = &table;
    detail->TotalCount = totalCount;
    detail->LastAdTime = lastAdTime;
    // Starts as the total and loses the limit of each product passed. With limits 1, 3 and 5 and a
    // total of 2, the first product takes 1, and the focus is on the second with 1 of 3 bought.
    detail->NowGroupCount = totalCount;
    const auto focused = [&] { return detail->GroupProducts[detail->NowGroupIndex]; };
    // A product with limit 0 ends the walk and takes all remaining purchases. The last product
    // keeps the focus even when its limit is reached.
    while (detail->HaveNextProduct() && focused()->buyLimitCount != 0 &&
           detail->NowGroupCount >= focused()->buyLimitCount) {
        // Before the index moves, since focused() reads it anew at each call and would otherwise
        // give the next product's limit.
        detail->NowGroupCount -= focused()->buyLimitCount;
        ++detail->NowGroupIndex;
    }
    detail->FocusProduct = focused();
    return detail;
}

// Here the caller names the product and its count, so there is no walk through the group. Only the
// product is looked up, and null means that it has no row.
std::shared_ptr<TargetShopRandomProduct>
GetShopDetailInfoRandomProduct(const ShopTable& table, std::int32_t shopProductID, std::int32_t totalCount,
                               engine::DateTime lastAdTime, std::int32_t groupCount)
{
    const ShopProductTable* product = FindProduct(shopProductID);
    if (product == nullptr)
        return nullptr;
    auto detail = std::make_shared<TargetShopRandomProduct>();
    detail->ShopTable = &table;
    detail->TotalCount = totalCount;
    detail->FocusProduct = product;
    detail->LastAdTime = lastAdTime;
    detail->NowGroupCount = groupCount;
    return detail;
}

// A default setTime means that nothing was recorded and gives 0 even for an account limit. A daily
// count of 3 stays 3 until the reset hour passes and is 0 from then on.
std::int32_t GetRealCount(EBuyLimitType type, engine::DateTime setTime, std::int32_t count)
{
    return setTime != engine::DateTime() && IsPresentPeriod(type, setTime) ? count : 0;
}

// Without a row there is no limit type to judge by, so the state is returned unchanged. After the
// period, only the shop's ID and the time of the last ad are carried over.
UserShopCurrencyState Convert2Real(const ShopTable* table, const UserShopCurrencyState& state)
{
    return table == nullptr || IsPresentPeriod(table->buyLimitType, state.SetTime)
               ? state
               : UserShopCurrencyState::Real(table->ID, state.LastAdTime);
}

void SetTextLimit(engine::Label* label, EBuyLimitType type, std::int32_t count, std::int32_t limitCount)
{
    ResourceHandler* resources = ResourceHandler::Instance();
    if (label == nullptr || resources == nullptr)
        return;
    const std::string_view keyword = LimitKeyword(type);
    // Without a limit the text is cleared, not left alone, so a reused label doesn't keep the
    // limit of another shop.
    label->SetText(keyword.empty()
                       ? std::string()
                       : StringConvert::SafeStringFormat(resources->Text().GetText(keyword), count, limitCount));
}

}
