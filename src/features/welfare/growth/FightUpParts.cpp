/*
 * Fills the parts of the fight-up lists and ties their buttons to actions. The buttons are bound
 * to the parts' function members and not to the actions themselves, so a list may set or change an
 * action after InitCallbacks has run. ClearCallbacks empties the members, after which a click does
 * nothing. Rewards and costs share ShowItemOn for their pictures.
 */
#include "welfare/growth/FightUpParts.h"

#include "engine/ui/Button.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "items/ItemUtils.h"
#include "playerdata/GameData.h"
#include "protocol/FightGrowth/FightGrowth.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/CellParsers.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/CommonTipsLogic.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"

#include <fmt/format.h>

using CONFIG_GotoWay::GotoWayCfg;
using engine::SceneObject;

COMPONENT_TYPE(FightUpPart) {}
COMPONENT_TYPE(FightUpAdvancePart) {}
COMPONENT_TYPE(FightUpPrivilgePart) {}
COMPONENT_TYPE(FightUpChannelPart) {}
COMPONENT_TYPE(TitleCostItem) {}

namespace
{

/// Picture, frame and tip of an item in a part with the children "Icon" and "Frame".
void ShowItemOn(SceneObject& part, int32_t item, bool withTips)
{
    // The picture is loaded even for an item without a row; the frame then keeps the sprite it
    // had.
    GameUtil::LoadHeadIcon(UIUtility::Find<engine::Picture>(part, "Icon"), ItemUtilExt::PictureOf(item));
    if (const auto row = ItemCfgHelper::GetConfig(item))
    {
        UIUtility::Find<engine::Sprite>(part, "Frame")->SetSpriteName(SpriteUtil::GetGoodsQuality(row->quality));
    }
    if (withTips)
    {
        UIItemTipsMgr::AddItemTip(&part, std::to_string(item));
    }
}

/// Whoever fills the part says later what its button does.
void BindCallback(SceneObject& part, std::string_view button, const std::function<void()>& callback)
{
    // The function is captured by reference, so that a click finds what was assigned last; a copy
    // would stay as empty as it was when bound. It must therefore be a member of the part or
    // something else that outlives the click handler, never a temporary.
    UIUtility::SetClick(part, button,
                        [&callback]
                        {
                            if (callback)
                            {
                                callback();
                            }
                        });
}

} // namespace

void FightUpPart::InitCallbacks()
{
    BindCallback(*Owner(), "GetBtn", getMethodClickCallback);
    BindCallback(*Owner(), "UpgradeBtn", upgradeClickCallback);
}

void FightUpPart::ClearCallbacks()
{
    // Emptying the members is enough: the bound clicks look at them each time and find nothing to
    // call.
    getMethodClickCallback = nullptr;
    upgradeClickCallback = nullptr;
}

void FightUpPart::UpdateDataAndUI(const FightGrowth::UserFightingGrowthWaySynData& way, int32_t)
{
    UIUtility::SetText(*Owner(), "Label", way.name());
    UIUtility::SetText(*Owner(), "Progressbar/Label", fmt::format("{}/{}", way.currentfighting(), way.maxfighting()));
    // Without a maximum the bar stands at 0 and nothing is divided by zero. Otherwise 30 of 120
    // gives 0.25; the casts keep the fraction that whole numbers would lose.
    const bool hasEnd = way.maxfighting() > 0;
    UIUtility::Find<engine::ProgressBar>(*Owner(), "Progressbar")
        ->SetValue(hasEnd ? static_cast<float>(way.currentfighting()) / static_cast<float>(way.maxfighting()) : 0);
    // A way whose target has no row leaves the button's name as it was.
    if (const auto row = GotoWayCfg::GetByKey(static_cast<GoToType>(way.gototype())))
    {
        UIUtility::SetText(*Owner(), "UpgradeBtn/BtnName", row->getName);
    }
}

void FightUpAdvancePart::UpdateDataAndUI(const TagItemInfo& reward, int32_t)
{
    ShowItemOn(*Owner(), reward.itemID, true);
    UIUtility::SetText(*Owner(), "Num", std::to_string(reward.itemNum));
}

std::vector<std::string> FightUpPrivilgePart::LinesOf(const std::string& privileges, std::string_view colour)
{
    std::vector<std::string> lines;
    for (const std::string_view line : SplitCell(privileges, ';'))
    {
        // The colour is put around each line separately, since each becomes a label of its own:
        // "a;b" with "00CD00" gives "[00CD00]a[-]" and "[00CD00]b[-]".
        lines.push_back(fmt::format("[{}]{}[-]", colour, line));
    }
    return lines;
}

void FightUpPrivilgePart::UpdateDataAndUI(const std::string& line, int32_t)
{
    UIUtility::SetText(*Owner(), "Label", line);
}

void FightUpChannelPart::InitCallbacks()
{
    BindCallback(*Owner(), "", ChannelItemCallback);
}

void FightUpChannelPart::ClearCallbacks()
{
    ChannelItemCallback = nullptr;
}

void FightUpChannelPart::UpdateDataAndUI(const GotoWayCfg::Pointer& channel, int32_t)
{
    if (channel)
    {
        UIUtility::SetText(*Owner(), "Label1", channel->showName);
        Owner()->Get<engine::Button>()->SetSprite(engine::ButtonState::Normal, channel->icon);
    }
}

void TitleCostItem::SetData(int32_t modelId, int32_t count, bool withTips)
{
    // An unknown item changes nothing, so the part goes on showing what it had before.
    if (!ItemCfgHelper::GetConfig(modelId))
    {
        return;
    }
    ShowItemOn(*Owner(), modelId, withTips);
    // A currency cost of 500 reads "X500"; an item of which 5 are needed and 3 are held reads
    // "3/5".
    const bool isCurrency = ItemCfgHelper::GetItemTypeById(modelId) == ItemBag::SpecialItem;
    UIUtility::SetText(*Owner(), "Num",
                       isCurrency ? fmt::format("X{}", count)
                                  : fmt::format("{}/{}", GameData::Instance().GetItemCountByModelId(modelId), count));
}
