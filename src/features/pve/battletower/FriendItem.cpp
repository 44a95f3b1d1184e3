/*
 * Fills one cell with the icon, name, level and lead of the player ahead, or hides the cell when
 * there is none.
 */
#include "pve/battletower/FriendItem.h"

#include "engine/ui/Label.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"

COMPONENT_TYPE(FriendItem) {}

void FriendItem::UpdateItem(BattleTowerServer::IOverFriendInfoMsg* ahead)
{
    engine::SceneObject& cell = *Owner();
    // Set on both paths, so a cell hidden earlier shows again.
    cell.SetActive(ahead != nullptr);
    if (!ahead)
    {
        return;
    }
    GameUtil::LoadHeadIconByTempID(UIUtility::Find(cell, "Icon"), ahead->headicon());
    // The name is a player's text; escaped, it can't be read as label markup.
    UIUtility::SetText(cell, "Label2",
                       engine::Label::Escape(ahead->name()) + Text(TextKey::Level) + std::to_string(ahead->level()));
    UIUtility::SetText(cell, "Label3", FormatText(Text(TextKey::FloorsAhead), ahead->floorgap()));
}
