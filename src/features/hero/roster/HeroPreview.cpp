/*
 * Draws the hero that HeroPreviewLogic holds and passes the arrow clicks back to it. The logic
 * owns the configuration row and the list of heroes, the view its widgets, the bars' targets and
 * the 3D model. Turn lets the logic move on first and then calls RefreshView, which redraws from
 * the new row, so opening and turning share one path. The bars are animated apart from that:
 * SetStatInfo sets their targets, and OnUpdate moves them frame by frame.
 */
#include "hero/roster/HeroPreview.h"

#include "engine/time/Clock.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "engine/ui/UIEvents.h"
#include "hero/HeroRatingData.h"
#include "hero/RoleCfgHelper.h"
#include "hero/RoleMgr.h"
#include "hero/models/RoleModel.h"
#include "hero/roster/HeroStoryView.h"
#include "hero/roster/SoulStones.h"
#include "hero/widgets/PartSkillIcon.h"
#include "items/screens/ItemGainLogic.h"
#include "net/DataSynHelper.h"
#include "playerdata/HeroRecords.h"
#include "playerdata/ItemBagDataHolder.h"
#include "tables/CellParsers.h"
#include "tables/role/RoleCfg.h"
#include "ui/PartStar.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/Numbers.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>

using WhichBtnEvent = HeroPreviewLogic::WhichBtnEvent;

COMPONENT_TYPE(HeroPreview) {}

// Defined here, where RoleModel is a complete type that the unique_ptr can delete.
HeroPreview::~HeroPreview() = default;

void HeroPreview::OnBindViewElements()
{
    for (size_t i = 0; i < skillicons.size(); ++i)
    {
        skillicons[i] = PartSkillIcon::Create(*Find("offset/Skills/" + std::to_string(i)));
    }
    for (size_t i = 0; i < m_bars.size(); ++i)
    {
        m_bars[i].widget = Find<ProgressBar>("offset/Stats/" + std::to_string(i));
    }
    OnClick("BackButton", [this] { Close(); });
    OnClick("offset/LeftButton", [this] { Turn(WhichBtnEvent::Left); });
    OnClick("offset/RightButton", [this] { Turn(WhichBtnEvent::Right); });
    for (const char* const way : {"BeiJing", "offset/StoryButton"})
    {
        // The row is read at the click and not at binding, so the story belongs to whomever the
        // arrows have led to by then.
        OnClick(way, [] { HeroStoryView::Show(HeroPreviewLogic::Instance().Cfg()->modelId); });
    }
    OnClick("offset/SoulStones/GainButton",
            [] { ItemGainLogic::Show(HeroPreviewLogic::Instance().Cfg()->soulStoneId, 0); });
    engine::EventListener::Get(*Find("offset/Name")).onPress = [this](SceneObject& name, bool isPressed)
    {
        constexpr engine::Vec3 AboveFinger{0, 70, 0};
        SceneObject* const tip = Find("offset/Name/Career");
        // The last touch point is turned into the name's own space, which fits because the tip is
        // a child of the name. It is placed anew on press and release alike, but shown only while
        // the name is held.
        tip->SetLocalPosition(name.ToLocal(engine::UIEvents::LastWorldPoint()) + AboveFinger);
        tip->SetActive(isPressed);
    };
}

HeroPreview::SceneObject* HeroPreview::Init3DBackGround()
{
    // RefreshView uses the model without a check, so this has to run before the view is shown.
    roleModel = std::make_unique<RoleModel>(EModelSetting::Role, Find("offset/ModelArea"));
    return roleModel->GetModelRoot();
}

void HeroPreview::OnShowView()
{
    // Without a chosen hero the view closes here, before RefreshView would dereference the row.
    if (!HeroPreviewLogic::Instance().Cfg())
    {
        return Close();
    }
    // When the bag's data syncs, only the soul stones are drawn again; a full refresh would also
    // rebuild the model and restart the bars.
    untilHidden += DataSynHelper::WhenSynced<ItemBagDataHolder>(
        [this] { SoulStones::Show(*Find("offset/SoulStones"), *HeroPreviewLogic::Instance().Cfg()); });
    RefreshView();
}

void HeroPreview::Turn(WhichBtnEvent side)
{
    HeroPreviewLogic::Instance().WhichBtnOnClick(side);
    RefreshView();
}

void HeroPreview::RefreshView()
{
    const HeroPreviewLogic& preview = HeroPreviewLogic::Instance();
    const CONFIG_role::RoleCfg& hero = *preview.Cfg();
    Find<Label>("offset/Name")->SetText(hero.name);
    Find<Label>("offset/Name/Career/Label")->SetText(SpriteUtil::GetCareerName(hero.qualityId));
    Find<Sprite>("offset/CareerIcon")->SetSpriteName(SpriteUtil::GetCareerIcon(hero.qualityId));
    PartStar::UpdateStarShow(Find<Grid>("offset/Stars"), RoleMgr::MAX_STAR, hero.starLevel, EStarSizeType::STAR_LARGE);
    const HeroRatingData rating = HeroRatingLogic::GetHeroRatingData(hero.modelId, hero.starLevel);
    Find("offset/Rating")->SetActive(rating.IsShow());
    UITextureExtension::LoadTexture(Find<Picture>("offset/Rating"), rating.ratingTex());

    SetSkills(hero.roleId);
    ShowGrowUpDesc(hero.growUp);
    SetStatInfo(hero.statInfo);
    SoulStones::Show(*Find("offset/SoulStones"), hero);
    for (const char* arrow : {"offset/LeftButton", "offset/RightButton"})
    {
        Find(arrow)->SetActive(!preview.IsSingle());
    }
    roleModel->CreateModel(hero.modelId, true, true);
}

void HeroPreview::SetSkills(const std::string& templateId)
{
    const std::vector<std::string> skills = RoleCfgHelper::GetSkill(templateId);
    // Runs to the end of the shorter list: with four icons, a fifth skill is left out.
    for (size_t i = 0; i < std::min(skillicons.size(), skills.size()); ++i)
    {
        auto skill = std::make_shared<SkillItem>();
        skill->skillId = skills[i];
        skill->level = 1;
        skill->order = static_cast<int32_t>(i);
        skillicons[i]->SetData(skill, {.side = PartSkillIcon::TipSide::Left,
                                       .isCircular = true,
                                       .isSimpleDetail = true,
                                       .tipParent = Find("offset/Skills")});
    }
}

void HeroPreview::ShowGrowUpDesc(const std::string& growUp)
{
    std::vector<std::string> lines;
    for (const std::string_view entry : SplitCell(growUp, ';'))
    {
        // An entry is a name and a number in hundredths, joined by an underscore: for 250 the
        // value passed on is 2.5. Dividing by 100.0 instead of 100 keeps the fraction. An entry
        // without a second part is skipped, and the bracketed code colours the number alone.
        const std::vector<std::string_view> parts = SplitCell(entry, '_');
        if (parts.size() > 1)
        {
            lines.push_back(fmt::format("{}: [fe7200]{}[-]", parts[0], ToText(ParseInt(parts[1]) / 100.0)));
        }
    }
    constexpr const char* Line = "Assets/Prefab/UI/MainCity/RoleInfo/Role/Base/Part_HeroGrowUp.prefab";
    UITableExtension::UpdateContainer<Label>(
        Find<Grid>("offset/GrowUp"), lines, UIPoolManager::Instance().GetUITemplate(Line, Id),
        [](const std::string& line, Label& label) { label.SetText(line); }, true);
}

// --- what he is good at: the bars grow from nothing

void HeroPreview::SetStatInfo(const std::string& statInfo)
{
    // The first field is the kind and the next three are the targets of the bars. A text with the
    // fields "A;0.8;0.5" gives the targets 0.8, 0.5 and 0, as a missing field counts as 0.
    const std::vector<std::string_view> parts = SplitCell(statInfo, ';');
    Find<Label>("offset/Stats/Kind")->SetText(std::string(parts.empty() ? "" : parts[0]));
    for (size_t i = 0; i < m_bars.size(); ++i)
    {
        m_bars[i].target = i + 1 < parts.size() ? ParseFloat(parts[i + 1]) : 0;
        // Back to nothing, so that OnUpdate lets the bars grow again for each hero turned to.
        m_bars[i].widget->SetValue(0);
    }
}

void HeroPreview::OnUpdate()
{
    constexpr float PerSecond = 1.4f;
    for (const Bar& bar : m_bars)
    {
        if (bar.widget->Value() < bar.target)
        {
            // The step follows the frame time, so the speed is the same at any frame rate: a bar
            // reaches 0.7 in half a second. The minimum keeps the last step from overshooting,
            // after which the bar no longer passes the test above.
            bar.widget->SetValue(std::min(bar.widget->Value() + PerSecond * engine::Clock::FrameTime(), bar.target));
        }
    }
}

void HeroPreview::ViewWillDestroy()
{
    // Lets go of the model while the view is being torn down, without waiting for the destructor.
    roleModel = nullptr;
}
