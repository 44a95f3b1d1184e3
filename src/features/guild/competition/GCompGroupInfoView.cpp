/*
 * Fills a guild's card and places it next to the object that was pressed. The place is worked out
 * from the card's background size and the screen size, in the local coordinates of the card's
 * parent. The card takes no input from what lies behind it.
 */
#include "guild/competition/GCompGroupInfoView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "guild/GroupUtil.h"
#include "guild/competition/GCompRecords.h"
#include "platform/DeviceInfo.h"
#include "util/Format.h"

#include <algorithm>
#include <cmath>

COMPONENT_TYPE(GCompGroupInfoView) {}

void GCompGroupInfoView::InitViewProperty()
{
    SetTipsProperty();
    Property().colliderMode = UIViewColliderMode::None; // the finger is still down on what lies behind it
}

void GCompGroupInfoView::UpdateView(const SceneObject& target, const GCompGroupInfo& guild) const
{
    MovePosition(target);
    SetGroupInfo(guild);
}

void GCompGroupInfoView::MovePosition(const SceneObject& target) const
{
    constexpr float logicMiddleX = 10; // what is further right has its card on the left
    constexpr float Distance = 50;

    SceneObject& card = *Find("offset");
    const auto& ground = *Find<Sprite>("offset/Bg");
    const float halfWidth = std::trunc(ground.Width() / 2);
    const float halfHeight = std::trunc(ground.Height() / 2);
    // Half the screen less half the card is how far the centre may go before an edge leaves the
    // screen. The floor of 0 keeps the range valid for a card larger than the screen, since
    // std::clamp needs a lower bound that isn't above the upper one.
    const float mostX = std::max(0.0f, static_cast<float>(DeviceInfo::DisplayScreenWidth / 2) - halfWidth);
    const float mostY = std::max(0.0f, static_cast<float>(DeviceInfo::DesignScreenHeight / 2) - halfHeight);

    // Putting the card on the target first converts the target's place into the card's local
    // coordinates, which the next steps work in.
    card.SetPosition(target.Position());
    engine::Vec3 place = card.LocalPosition();
    // With a card 300 wide, a target at x 200 puts the centre at 200 - 150 - 50 = 0, and one at
    // -400 puts it at -200.
    place.x += place.x > logicMiddleX ? -halfWidth - Distance : halfWidth + Distance;
    place.x = std::clamp(place.x, -mostX, mostX);
    place.y = std::clamp(place.y, -mostY, mostY);
    card.SetLocalPosition(place);
}

void GCompGroupInfoView::SetGroupInfo(const GCompGroupInfo& guild) const
{
    Find<Picture>("offset/Icon")->SetMainTexture(GroupUtil::LoadGroupIcon(guild.groupIcon));
    Find<Label>("offset/Name")->SetText(Label::Escape(guild.groupName));
    Find<Label>("offset/Level/Value")->SetText(std::to_string(guild.groupLv));
    Find<Label>("offset/BossName/BossName")->SetText(Label::Escape(guild.leaderName));
    Find<Label>("offset/Members/Value")->SetText(FormatText("{0}/{1}", {guild.memberNum, guild.maxMemberNum}));
    Find<Label>("offset/Fighting/Fighting")->SetText(std::to_string(guild.gCompPower));
}
