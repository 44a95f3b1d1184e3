/*
 * Fills a tip with what a thing is, its attributes and its texts, then fits and places it.
 * UpdateView runs the steps in a fixed order: contents first, then the table's layout, then the
 * background's size from that layout, then the position from the background's size. All parts lie
 * below "offset", so moving that one object moves the whole tip.
 */
#include "ui/UICommonTipsView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/UIRoot.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/UITableExtension.h"

#include <algorithm>

using engine::Bounds;
using engine::UIRoot;
using engine::Vec2;
using engine::Vec3;

COMPONENT_TYPE(UICommonTipsView) {}

void UICommonTipsView::InitViewProperty()
{
    // As SetTipsProperty has it, except for the collider mode, which is Normal here.
    Property().viewType = UIViewType::PopUp;
    Property().showMode = UIViewShowMode::ExtenalStandalone;
    Property().colliderMode = UIViewColliderMode::Normal;
}

void UICommonTipsView::OnBindViewElements()
{
    rootView = Find("offset");
    bgSprite = Find<Sprite>("offset/Bg");
    infoTable = Find<Table>("offset/InfoTable");
    itemBase = Find("offset/InfoTable/ItemBase");
    attrTable = Find<Table>("offset/InfoTable/AttrTable");
    // The template lies outside InfoTable, so it doesn't count when FitBackground measures that
    // table.
    attrItem = Find("offset/AttrEg");
}

void UICommonTipsView::UpdateView(const TipsContent& content, const std::string& extraDesc, const SceneObject* target)
{
    // Without a base the block keeps its old contents but is hidden; FillBase goes through every
    // part again before it is next shown with new ones.
    itemBase->SetActive(content.base.has_value());
    if (content.base)
    {
        FillBase(*content.base);
    }
    FillAttributes(content.attributes);
    for (const auto& [path, text] : {std::pair("Describe", content.description), std::pair("ExtraDesc", extraDesc)})
    {
        auto* label = UIUtility::Find<Label>(*infoTable->Owner(), path);
        label->SetText(text);
        label->Owner()->SetActive(!text.empty());
    }
    // Must follow all changes of text and visibility and come before FitBackground, which measures
    // the result.
    infoTable->LayOutNow();
    FitBackground();
    ResetPosition(target);
    // A touch that shows it goes on below it, and may still become a click.
    if (SceneObject* cover = UIUtility::GetViewBgClickObject(*this))
    {
        cover->SetActive(!target);
    }
}

void UICommonTipsView::FillBase(const ItemBaseInfo& base)
{
    const auto showText = [this](const char* path, const std::string& text)
    {
        auto* label = UIUtility::Find<Label>(*itemBase, path);
        label->SetText(text);
        label->Owner()->SetActive(!text.empty());
    };
    // An empty name goes to the sprite as it is; unlike the texts and pictures, its object isn't
    // switched off.
    const auto showSprite = [this](const char* path, const std::string& name)
    { UIUtility::Find<Sprite>(*itemBase, path)->SetSpriteName(name); };
    const auto showPicture = [this](const char* path, const std::string& name)
    {
        auto* picture = UIUtility::Find<Picture>(*itemBase, path);
        picture->Owner()->SetActive(!name.empty());
        if (!name.empty())
        {
            GameUtil::LoadHeadIcon(picture, name);
        }
    };
    showPicture("Base/Icon", base.icon);
    showSprite("Base/Quality", base.quality);
    showSprite("Base/MagicType", base.magicType);
    showSprite("Base/Flag", base.mark);
    showText("Name", base.name);
    showText("Level", base.level);
    showText("Count", base.count);
    showSprite("MonsterMark", base.monsterMark);
    showText("SellInfo", base.price);
    // The currency's sprite lies below SellInfo, so an empty price hides it too.
    showSprite("SellInfo/MoneyType", base.moneyIcon);
    showText("Power/Label", base.fight ? std::to_string(base.fight) : "");
    // Hides the whole block at 0, not just the number in it.
    UIUtility::Find(*itemBase, "Power")->SetActive(base.fight != 0);
    showPicture("HeroRating", base.ratingIcon);
    PartStar::UpdateStarShow(UIUtility::Find<Grid>(*itemBase, "Base/Grid"), base.star, base.star);
}

void UICommonTipsView::FillAttributes(const std::vector<std::string>& attributes)
{
    constexpr size_t MostInOneColumn = 4;
    const bool isWide = attributes.size() <= MostInOneColumn;
    attrTable->Owner()->SetActive(!attributes.empty());
    attrTable->columns = isWide ? 1 : 2;
    UITableExtension::UpdateContainer<Label>(attrTable.Get(), attributes, attrItem.Get(),
                                             [isWide](const std::string& text, Label& line)
                                             {
                                                 line.SetWidth(isWide ? 390 : 200);
                                                 line.SetText(text);
                                             });
}

void UICommonTipsView::FitBackground()
{
    const Vec2 margin(20, 18);
    const Bounds content = engine::Widget::BoundsOf(*infoTable->Owner(), *rootView);
    // The margin counts on both sides: contents of 400 by 300 get a background of 440 by 336.
    bgSprite->SetSize(content.size.x + 2 * margin.x, content.size.y + 2 * margin.y);
    bgSprite->Owner()->SetLocalPosition({content.center.x, content.center.y, 0});
}

void UICommonTipsView::ResetPosition(const SceneObject* target)
{
    // The background's centre within rootView, which FitBackground has just set; it needn't be at
    // zero, as it follows the contents.
    const Vec3 middle = bgSprite->Owner()->LocalPosition();
    Vec2 place(0);
    if (target)
    {
        const Bounds bounds = engine::Widget::BoundsOf(*target, *Owner());
        // How far the tip's centre may lie from the screen's middle. The lower limit of 0 keeps
        // std::clamp valid: a background wider than the screen would otherwise give a low bound
        // above the high one.
        const Vec2 room(std::max((UIRoot::DesignWidth - bgSprite->Width()) / 2, 0.0f),
                        (UIRoot::DesignHeight - bgSprite->Height()) / 2);
        // With a room of 300, a target centred at 450 gets its tip at 300, so the tip's side edge
        // stays on the screen.
        place.x = std::clamp(bounds.center.x, -room.x, room.x);
        // Puts the tip's lower edge on the target's top: a top at 100 and a height of 336 give a
        // centre at 268. Near the screen's top, room.y wins and the tip slides down over the
        // target.
        place.y = std::min(bounds.Max().y + bgSprite->Height() / 2, room.y);
    }
    // Taking off the middle brings the background's centre, not rootView's origin, to the place:
    // for a middle of (0, -150) and a place of (0, 0), rootView goes to (0, 150).
    rootView->SetLocalPosition({place.x - middle.x, place.y - middle.y, 0});
}
