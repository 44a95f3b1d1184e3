/*
 * Remembers which piece the compose dialog is about and, when its button is pressed, checks the
 * player's level and stock before sending the request. The piece is stored before the view is
 * shown, so the view can read it from Piece().
 */
#include "items/screens/ItemComposeLogic.h"

#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "items/NetMsg_ItemBag.h"
#include "items/screens/UIItemComposeView.h"
#include "playerdata/GameData.h"
#include "playerdata/ItemEvents.h"
#include "playerdata/tagPlayerData.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

namespace
{

// For outcomes after which the dialog has no more use: too few pieces, or an item made.
void CloseWith(const char* message)
{
    UIMsgTips::Show(ChineseCfgHelper::Instance().GetString(message));
    UIManager::Instance().CloseView<UIItemComposeView>();
}

} // namespace

void ItemComposeLogic::ShowComposeView(int32_t pieceId)
{
    SCRIPT_OVERRIDE("ItemComposeLogic", "ShowComposeView");
    Instance().m_piece = pieceId;
    UIManager::Instance().ShowView<UIItemComposeView>();
}

void ItemComposeLogic::ComposeBtnHandler() const
{
    // Without a recipe nothing happens; the checks below read its fields.
    const auto recipe = ItemCfgHelper::GetItemComposeCfg(m_piece);
    if (!recipe || GameUtil::checkEnoughByType(eSpecialItemId::Coin, recipe->cost))
    {
        return;
    }
    if (GameData::MainRole()->Level() < recipe->composeLevel)
    {
        // The dialog stays open here, unlike in the next case.
        UIMsgTips::Show(ChineseCfgHelper::Instance().GetString("LevelNotEnoughCompose"));
    }
    else if (GameData::Instance().GetItemCountByModelId(m_piece) < recipe->mate1Count)
    {
        CloseWith("LESS_ITEM_NUM_CANNOT_COMPOSE");
    }
    else
    {
        // The callback captures nothing, so it depends on no object that may be gone by then. It
        // closes the dialog first and then raises the event on which the bag view refreshes.
        NetMsg_ItemBag::ComposeRequest(m_piece,
                                       []
                                       {
                                           CloseWith("COMPOSE_ITEM_SUCCESS");
                                           UIEventMgr::Raise(ComposeEvent::Compose);
                                       });
    }
}
