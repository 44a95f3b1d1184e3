/*
 * Builds the cell for one member of a bond and fills the parts that the kinds have in common.
 * Create picks the subclass and its template; the subclass's Show then calls the setters, which
 * ask it back for the wording of the level and the size of the stars.
 */
#include "hero/bonds/PartFettersCell.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "hero/bonds/FettersHelper.h"
#include "hero/bonds/PartFettersFixEquipItem.h"
#include "hero/bonds/PartFettersHeroItem.h"
#include "hero/bonds/PartFettersMagicItem.h"
#include "ui/GameUtil.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

using engine::Label;
using engine::Picture;
using engine::SceneObject;
using engine::Sprite;
using UIUtility::Find;

COMPONENT_TYPE(PartFettersCell) {}

namespace
{

template <class Cell>
PartFettersCell* Add(SceneObject* parent, ViewID view)
{
    // The template is found by the class's own Path, so a new kind of cell needs that constant.
    return UIUtility::AddPartToTarget<Cell>(parent, UIPoolManager::Instance().GetUITemplate(Cell::Path, view));
}

} // namespace

PartFettersCell* PartFettersCell::Create(FetterMember::Kind kind, SceneObject* parent, ViewID view)
{
    switch (kind)
    {
    case FetterMember::Kind::MagicWeapon:
        return Add<PartFettersMagicItem>(parent, view);
    case FetterMember::Kind::FixEquip:
        return Add<PartFettersFixEquipItem>(parent, view);
    // Heroes, and any kind without a case of its own.
    default:
        return Add<PartFettersHeroItem>(parent, view);
    }
}

void PartFettersCell::SetIcon(const std::string& icon)
{
    GameUtil::LoadHeadIcon(Find<Picture>(*Owner(), "Texture"), icon);
}

void PartFettersCell::SetQuality(const std::string& frame)
{
    Find<Sprite>(*Owner(), "bg")->SetSpriteName(frame);
}

void PartFettersCell::SetName(const std::string& name)
{
    Find<Label>(*Owner(), "Label")->SetText(name);
}

void PartFettersCell::SetStar(int32_t count)
{
    PartStar::UpdateStarShow(Find<engine::Grid>(*Owner(), "Stars"), count, count, StarSize());
}

void PartFettersCell::SetLevel(int32_t level)
{
    auto* label = Find<Label>(*Owner(), "Level");
    label->SetText(LevelText(level));
    label->Owner()->SetActive(level > 0);
}

void PartFettersCell::GrayAll(bool isGray)
{
    GameUtil::GraySprite(Find<Sprite>(*Owner(), "bg"), isGray);
    GameUtil::GrayTexture(Find<Picture>(*Owner(), "Texture"), isGray);
    // The name is read back from the label and painted, so SetName has to come before GrayAll;
    // called after it, SetName would write the name without this colour.
    const std::string name = Find<Label>(*Owner(), "Label")->Text();
    SetName(FettersHelper::Paint(name, isGray ? FettersHelper::GrayColor : FettersHelper::ActiveColor));
}
