/*
 * Leads through two pages of one window, first the resource and then the time, and hands on to the
 * choice of a team. Both choices go into GroupSecretResLogic and not into the window, so each has
 * to be stored before the step that reads it. The yields on the time buttons are looked up for the
 * stored resource whenever UpdateView runs.
 */
#include "guild/secretrealm/GroupSecretResView.h"

#include "engine/base/Log.h"
#include "engine/ui/Pictures.h"
#include "guild/secretrealm/GroupSecretEmBattle.h"
#include "guild/secretrealm/GroupSecretResLogic.h"
#include "guild/secretrealm/GroupSecretUtil.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"

#include <utility>

using UIUtility::SetText;

COMPONENT_TYPE(GroupSecretResView) {}

namespace
{

constexpr std::pair<const char*, GroupSecretResType> Resources[] = {
    {"offset/TagRes/btn_jinkuang", GroupSecretResType::Coin},
    {"offset/TagRes/btn_liandan", GroupSecretResType::Exp},
    {"offset/TagRes/btn_zhaoyu", GroupSecretResType::Stone},
};
// Serves both the clicks and the labels, so a button entered here gets its handler and its yields
// together.
constexpr std::pair<const char*, GroupSecretResGrid> Times[] = {
    {"offset/TagTime/btn_one", GroupSecretResGrid::One},
    {"offset/TagTime/btn_two", GroupSecretResGrid::Two},
    {"offset/TagTime/btn_three", GroupSecretResGrid::Three},
};

} // namespace

/// A screen and no pop-up: whoever leaves the lineup comes back to the times.
void GroupSecretResView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().showMode = UIViewShowMode::NeedBackgroundView;
    Property().colliderMode = UIViewColliderMode::WithBg;
}

void GroupSecretResView::OnBindViewElements()
{
    OnClick("offset/TagRes/Btn_Close", [this] { Close(); });
    OnClick("offset/TagTime/Btn_Close", [this] { Close(); });
    // Going back only switches the page; the stored resource stays until another is picked.
    OnClick("offset/TagTime/Btn_Back", [this] { ShowPage(false); });
    for (const auto& [button, resource] : Resources)
    {
        OnClick(button, [this, resource] { ChooseTimeView(resource); });
    }
    for (const auto& [button, time] : Times)
    {
        OnClick(button,
                [time]
                {
                    // Stored first, since the realm is created from it once the team is chosen.
                    GroupSecretResLogic::Instance().grid = time;
                    GroupSecretEmBattleHelper::ShowChooseTeamView();
                });
    }
}

void GroupSecretResView::ShowPage(bool isTime) const
{
    Find("offset/TagRes")->SetActive(!isTime);
    Find("offset/TagTime")->SetActive(isTime);
}

void GroupSecretResView::ChooseTimeView(GroupSecretResType resource) const
{
    // UpdateView reads this, so it has to be set before the redraw.
    GroupSecretResLogic::Instance().resType = resource;
    ShowPage(true);
    UpdateView();
}

void GroupSecretResView::UpdateView() const
{
    // Nothing is chosen yet on the first opening, but OnShowView asks for a redraw all the same.
    if (GroupSecretResLogic::Instance().resType == GroupSecretResType::None)
    {
        return;
    }
    for (const auto& [button, time] : Times)
    {
        ShowProduct(*Find(button), time);
    }
}

void GroupSecretResView::ShowProduct(SceneObject& button, GroupSecretResGrid grid)
{
    const auto resource = GroupSecretUtil::GetCfgByResTypeAndGrid(GroupSecretResLogic::Instance().resType, grid);
    // Without a row the button keeps whatever it showed before.
    if (!resource)
    {
        return engine::Log::Error("找不到配置");
    }
    const auto yield = GroupSecretUtil::GetLevelGetResCfg(*resource);
    if (!yield)
    {
        return engine::Log::Error("找不到LevelGetResCfg");
    }
    SetText(button, "goods/num", std::to_string(yield->totalGroupSupply));
    SetText(button, "exp/num", std::to_string(yield->totalGroupExp));
    SetText(button, "gold/num", std::to_string(yield->totalProduct));
    // A missing item costs only the name: the picture is still asked for by the id, and the sprite
    // comes from the resource's row.
    if (const auto item = ItemCfgHelper::GetConfig(resource->reward))
    {
        SetText(button, "gold", item->name);
    }
    else
    {
        engine::Log::Error("itemCfg中不存在id为{}的配置", resource->reward);
    }
    GameUtil::LoadItemIcon(UIUtility::Find<Picture>(button, "gold/pic"), std::to_string(resource->reward));
    GameUtil::SetSpriteName(UIUtility::Find<Sprite>(button, "ResSprite"), resource->resIcon, true);
}
