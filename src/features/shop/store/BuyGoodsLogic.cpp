/*
 * Holds the one purchase being prepared: item, count and kind. Show must set these before the view
 * opens, because the view reads them as it appears. The view then changes the count and calls Buy,
 * which sends the request but leaves the window open.
 */
#include "shop/store/BuyGoodsLogic.h"

#include "core/ScriptOverride.h"
#include "items/NetMsg_ItemBag.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "shop/store/BuyGoodsView.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

#include <algorithm>

void BuyGoodsLogic::Show(int32_t id, int32_t type)
{
    SCRIPT_OVERRIDE("BuyGoodsLogic", "Show", id, type);
    Instance().m_itemId = id;
    Instance().m_itemCount = 1;
    Instance().m_buyType = type;
    UIManager::Instance().ShowView<BuyGoodsView>();
}

void BuyGoodsLogic::Hide()
{
    SCRIPT_OVERRIDE("BuyGoodsLogic", "Hide");
    UIManager::Instance().CloseView<BuyGoodsView>();
}

std::shared_ptr<const ConsumeCfg> BuyGoodsLogic::Row() const
{
    return ItemCfgHelper::getConsumeCfg(m_itemId);
}

// Widened before multiplying so that a high price times the count cannot overflow; an item without
// a row costs 0.
int64_t BuyGoodsLogic::Cost() const
{
    const auto row = Row();
    return row ? int64_t{row->cost} * m_itemCount : 0;
}

// Keeps the count from 1 to 99. A step past either end stops there: 1 + 99 gives 99, and 1 - 1
// gives 1.
void BuyGoodsLogic::ChangeNum(int32_t change)
{
    m_itemCount = std::clamp(m_itemCount + change, 1, MostAtOnce);
}

bool BuyGoodsLogic::CanPay() const
{
    const auto currency = static_cast<eSpecialItemId>(Row()->moneyType);
    if (currency != eSpecialItemId::Coin)
    {
        return !GameUtil::checkEnoughByType(currency, Cost());
    }
    if (GameData::MainRole()->Coin() < Cost())
    {
        UIMsgTips::ShowText(TextKey::NotEnoughCoins);
        return false;
    }
    return true;
}

void BuyGoodsLogic::Buy() const
{
    // The row is tested first because CanPay dereferences it.
    if (!Row() || !CanPay())
    {
        return;
    }
    m_buyType == ForgeMaterial ? NetMsg_ItemBag::BuyMagic(m_itemId, m_itemCount)
                               : NetMsg_ItemBag::BuyItemRequset(m_itemId, m_itemCount);
}
