/*
 * Fills one row of the ranking, for a player or for a place that is still free. The upper half of
 * SetData deals with the player, the lower half with the place, which is shown in both cases.
 */
#include "activity/chargerank/PartRankItem.h"

#include "activity/ActivityUtil.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "protocol/activityChargeRank/activityChargeRank.pb.h"
#include "social/friends/NetMsg_OtherRoleInfo.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"

using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(PartRankItem) {}

void PartRankItem::SetData(const activityChargeRank::RankItem* player, int32_t place) const
{
    // Each part is switched in both directions, since the same object can be filled again for
    // another place.
    Find(*Owner(), "Sprite")->SetActive(!player);
    for (const char* const part : {"Name", "icon", "icon/rechargecount", "btn_check"})
    {
        Find(*Owner(), part)->SetActive(player != nullptr);
    }
    if (player)
    {
        // Players choose their names, so label markup in them must show as plain text.
        SetText(*Owner(), "Name", engine::Label::Escape(player->username()));
        SetText(*Owner(), "icon/rechargecount", std::to_string(player->count()));
        // The id is copied, as the click can come when the player's record is gone.
        UIUtility::SetClick(*Owner(), "btn_check",
                            [id = player->userid()] { NetMsg_OtherRoleInfo::SendOtherUserInfoRequest(id); });
    }

    // An empty name means that the place has no medal; then its number is shown instead.
    const std::string medal = ActivityUtil::GetRankTopNSprite(place);
    Find(*Owner(), "bg_1st")->SetActive(!medal.empty());
    Find<engine::Sprite>(*Owner(), "bg_1st")->SetSpriteName(medal);
    Find(*Owner(), "rank")->SetActive(medal.empty());
    SetText(*Owner(), "rank", std::to_string(place));
}
