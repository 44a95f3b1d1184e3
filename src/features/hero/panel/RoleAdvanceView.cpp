/*
 * Fills a pop-up with a role before and after, a table of compared values and a skill that opened,
 * then reveals it in steps. InitData writes texts and pictures; OnShowView fits the background to
 * them, hides the parts and has delayed calls bring them back. RoleAdvanceSucceedView builds on
 * the same InitData with its own ShowHead and its own reveal. OnHideView drops whatever calls are
 * still waiting and releases the UI lock.
 */
#include "hero/panel/RoleAdvanceView.h"

#include "core/SoundManager.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "hero/RoleCfgHelper.h"
#include "hero/panel/RoleAdvanceBaseInfo.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/SkillCfg.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/SpriteUtil.h"
#include "ui/UIManager.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/BeanOperationUtil.h"
#include "util/CodeText.h"
#include "util/ColorUtils.h"
#include "util/Numbers.h"

COMPONENT_TYPE(RoleAdvanceView) {}
COMPONENT_TYPE(RoleAdvanceSucceedView) {}

namespace
{

constexpr const char* RowPath = "Assets/Prefab/UI/MainCity/RoleInfo/Role/Equip/Part_UpgradeQualityItem.prefab";
/// What a career changes.
constexpr const char* GrowthFields[] = {"lifeGrowUp", "physicqueDefGrowUp", "spiritDefGrowUp"};

struct Row
{
    std::string name;
    double before;
    double after;
};

// An advance compares life; any other title compares the growth values. Fighting power closes the
// list in both cases.
std::vector<Row> Compare(const RoleAdvanceBaseInfo& before, const RoleAdvanceBaseInfo& after,
                         RoleAdvanceLogic::Ttile title)
{
    std::vector<Row> rows;
    if (title == RoleAdvanceLogic::Ttile::Advance)
    {
        rows.push_back({GameUtil::GetAttrName("life"), static_cast<double>(before.attrData.life),
                        static_cast<double>(after.attrData.life)});
    }
    else
    {
        for (const char* field : GrowthFields)
        {
            rows.push_back({GameUtil::GetAttrName(field), BeanOperationUtil::GetValueByName(before.attrData, field),
                            BeanOperationUtil::GetValueByName(after.attrData, field)});
        }
        rows.push_back({GameUtil::GetAttrName(eAttrIdDef::ATTACK_GROWUP),
                        static_cast<double>(before.attrData.AttackGrowUp()),
                        static_cast<double>(after.attrData.AttackGrowUp())});
        // Only growth values that differ stay: 1.5 to 1.5 goes, 1.5 to 1.8 remains. Fighting power
        // is added after this and is therefore listed even when it is unchanged.
        std::erase_if(rows, [](const Row& row) { return row.before == row.after; });
    }
    rows.push_back(
        {Text(TextKey::FightingPower), static_cast<double>(before.fighting), static_cast<double>(after.fighting)});
    return rows;
}

} // namespace

void RoleAdvanceView::InitViewProperty()
{
    SetTipsProperty();
    Property().colliderEvent = [this]
    {
        // Reveal keeps the close button hidden until the last step, so until then this event does
        // nothing.
        if (Find("offset/CloseButton")->IsActiveInHierarchy()) // all is to be seen
        {
            Close();
        }
    };
}

void RoleAdvanceView::OnBindViewElements()
{
    OnClick("offset/CloseButton", [this] { Close(); });
}

void RoleAdvanceView::InitData(const ViewData& data)
{
    const auto [before, after, title, skillId] = Read<Data>(data);
    if (!before || !after)
    {
        // Everything below dereferences both snapshots; if one is missing, the view is left as it
        // was.
        return;
    }
    ShowHead("offset/before/", *before);
    ShowHead("offset/after/", *after);
    UITableExtension::UpdateContainer<Widget>(
        Find<Grid>("offset/table/Attributes"), Compare(*before, *after, title),
        UIPoolManager::Instance().GetUITemplate(RowPath, Id),
        [](const Row& row, Widget& cell)
        {
            const auto write = [&cell](const char* part, const std::string& text)
            { UIUtility::Find<Label>(*cell.Owner(), part)->SetText(text); };
            write("Label", row.name + "：");
            write("BeforeAttri", ToText(row.before));
            // The colour code goes in front of the number. From 120 to 100 it is orange; equal
            // values count as no loss and get no code.
            const auto mark = row.after < row.before ? StandardColor::cOrange : std::string_view();
            write("AfterAttri", std::string(mark) + ToText(row.after)); // else green, as a gain
        },
        true);
    ShowSkill(skillId);
}

void RoleAdvanceView::ShowHead(const std::string& side, const RoleAdvanceBaseInfo& role) const
{
    GameUtil::LoadHeadIcon(Find<Picture>(side + "Icon"), RoleCfgHelper::GetByTemplateID(role.roleId)->battleIcon);
    Find<Sprite>(side + "Frame")->SetSpriteName(SpriteUtil::GetHeroQuality(role.qualityId));
    // The career icon is derived from the quality id, not from the snapshot's career.
    Find<Sprite>(side + "Career")->SetSpriteName(SpriteUtil::GetCareerIcon(role.qualityId));
    PartStar::UpdateStarShow(Find<Grid>(side + "Stars"), role.star, role.star);
}

void RoleAdvanceView::ShowSkill(const std::string& skillId) const
{
    const auto skill = SkillCfgHelper::Instance().GetCfg(skillId);
    Find("offset/table/Skill")->SetActive(skill != nullptr);
    if (skill)
    {
        Find<Label>("offset/table/Skill/Name")->SetText(skill->name);
        Find<Label>("offset/table/Skill/Description")->SetText(skill->desc);
        GameUtil::LoadHeadIcon(Find<Picture>("offset/table/Skill/Icon"), skill->icon);
    }
}

// Stretches the background down to the table's lower edge and centres the result. The background
// hangs from its own y: with that at 200 and the table ending at -280, bottom is -300 and the
// height 500. Its middle, at -50, is then brought to 0 by moving the content to y 50.
void RoleAdvanceView::ResetHeight() const
{
    constexpr float Margin = 20;
    auto* table = Find<Table>("offset/table");
    // The bounds are read right below, so the layout has to include the rows and the skill that
    // InitData has just set.
    table->LayOutNow();
    SceneObject* content = Find("offset");
    auto* ground = Find<Widget>("offset/bg");
    const float top = ground->Owner()->LocalPosition().y;
    const float bottom = Widget::BoundsOf(*table->Owner(), *content).Min().y - Margin;
    ground->SetHeight(top - bottom);
    content->SetLocalPosition({0, (top + bottom) / -2, 0});
}

void RoleAdvanceView::Reveal(float seconds, const char* part)
{
    Find(part)->SetActive(false);
    // The call holds this view, so it must not outlast the showing; OnHideView cancels it if the
    // view goes sooner.
    CallLater(seconds, [this, part] { Find(part)->SetActive(true); });
}

void RoleAdvanceView::OnShowView()
{
    // Has to come before the calls to Reveal, which hide the table that is measured here.
    ResetHeight();
    UIManager::Instance().LockUI();
    Reveal(1, "offset/after");
    Reveal(2, "offset/table");
    Reveal(2, "offset/CloseButton");
    // Timed with the last Reveal, so input returns together with the close button. Anyone who
    // lengthens the reveal has to change this too.
    CallLater(2, [] { UIManager::Instance().UnlockUI(); });
}

void RoleAdvanceSucceedView::InitData(const ViewData& data)
{
    // Comes first because it calls ShowHead for both sides, which writes the career names that are
    // read back below.
    RoleAdvanceView::InitData(data);
    const auto career = [this](const char* side) { return Find<Label>(std::string(side) + "CareerName")->Text(); };
    // Compares the names as shown, not the quality ids: if the quality changes but the name stays,
    // the career icons and names are hidden on both sides.
    const bool isNew = career("offset/before/") != career("offset/after/");
    for (const char* const part : {"before/Career", "before/CareerName", "after/Career", "after/CareerName"})
    {
        Find(std::string("offset/") + part)->SetActive(isNew);
    }
}

void RoleAdvanceSucceedView::OnShowView()
{
    // Measures the table before the loop below hides it.
    ResetHeight();
    SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_LevelUp.mp3");
    for (const char* const part :
         {"offset/bg", "offset/before", "offset/Arrow", "offset/after", "offset/table", "offset/CloseButton"})
    {
        Reveal(1.3f, part); // the title is there at once
    }
}

// Uses the head widget in place of the separate icon, frame and stars. The name written last is
// also what InitData compares.
void RoleAdvanceSucceedView::ShowHead(const std::string& side, const RoleAdvanceBaseInfo& role) const
{
    auto* const head = PartRoleHeadIcon::HeadIconIn(*Find(side + "Head"));
    head->SetData(role.roleId, role.qualityId, role.level);
    head->CareerActive(false); // it stands above, with its name
    Find<Sprite>(side + "Career")->SetSpriteName(SpriteUtil::GetCareerIcon(role.qualityId));
    Find<Label>(side + "CareerName")->SetText(SpriteUtil::GetCareerName(role.qualityId));
}

void RoleAdvanceView::OnHideView()
{
    // Comes before the unlocking below: the calls dropped here may include the one that would have
    // released the lock, which would otherwise stay on after an early close.
    CancelAllCalls();
    UIManager::Instance().UnlockUI();
    UIManager::Instance().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
}
