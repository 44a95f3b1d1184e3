/*
 * Fills the hero screen with one role and plays the motion in which his equipment flies into the
 * model. Taps go out to RoleLogic, which pushes data back through the Refresh methods. Binding
 * creates the cells once; partEquipList and partSkillList are then shared by the refreshes and the
 * motion. Showing the view updates the role before it registers for events. Hiding it clears what
 * a half-finished advance leaves behind: the mask, the waiting flights and the moved icons. Raised
 * skills wait in a buffer and are sent when the view hides, the game pauses or the player leaves.
 */
#include "hero/panel/RoleView.h"

#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/Tween.h"
#include "engine/ui/UIEvents.h"
#include "equipment/PartEquipItem.h"
#include "growth/souls/CommonSoulLogic.h"
#include "hero/HeroRatingData.h"
#include "hero/NetMsg_Skill.h"
#include "hero/RoleCfgHelper.h"
#include "hero/RoleMgr.h"
#include "hero/UpgradeSkillBufferData.h"
#include "hero/bonds/HeroFetterLogic.h"
#include "hero/bonds/HeroFetterPanel.h"
#include "hero/models/RoleModel.h"
#include "hero/panel/RoleLogic.h"
#include "hero/widgets/PartRoleEquipPre.h"
#include "hero/widgets/PartSkillCell.h"
#include "net/DataSynHelper.h"
#include "playerdata/EquipDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/HeroHolders.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/QVUserHeroGlobalDataHolder.h"
#include "playerdata/UserHolders.h"
#include "playerdata/tagRoleData.h"
#include "tables/role/LevelCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/SpriteUtil.h"
#include "ui/UIGambleMask.h"
#include "ui/UIPoolManager.h"
#include "util/CodeText.h"

#include <algorithm>
#include <fmt/format.h>

using CONFIG_role::RoleCfg;
using engine::EventListener;
using engine::Vec3;

COMPONENT_TYPE(RoleView) {}

namespace
{

// The number of skill cells made; a skill whose order is 5 or more has no cell to appear in.
constexpr int32_t Skills = 5;
constexpr float EquipScale = 1.4f;
constexpr float SecondsBetweenPieces = 0.15f;
constexpr float SecondsOfFlight = 1;
// Names the delayed starts of the pieces, so that OnHideView can cancel them as a group.
constexpr const char* Flight = "flight";

constexpr const char* CareerTipPath = "Assets/Prefab/UI/MainCity/UI_Tips.prefab";
// Added in the local space of the name label, which is the parent of the tip.
constexpr Vec3 AboveFinger{0, 40, 0};

std::string ShareText(int64_t amount, int64_t of)
{
    return fmt::format("{}/{}", amount, of);
}

// The filled part of a bar, from 30 of 80 as 0.375 up to 1 for anything beyond the full amount. A
// total of 0 gives a full bar, which is what ShowExperience relies on when there is no level row.
float Share(int64_t amount, int64_t of)
{
    return of > 0 ? std::min(static_cast<float>(amount) / static_cast<float>(of), 1.0f) : 1;
}

// Asks the buffer first, so the several events that lead here send no empty message when nothing
// was raised.
void SendRaisedSkills()
{
    if (UpgradeSkillBufferData::Instance().HasUpgradeSkillListToSend())
    {
        NetMsg_Skill::SendUpgradeSkill();
    }
}

} // namespace

// Both are defined here because the header only forward-declares RoleModel, and the unique_ptr
// that holds it needs the complete type to delete it.
RoleView::RoleView() = default;
RoleView::~RoleView() = default;

void RoleView::InitViewProperty()
{
    SetNormalViewProperty();
}

// The order matters: equipPre() can find its component only after GetOrAdd has put it there, and
// Init at the end needs both that component and the cells from AddCells.
void RoleView::OnBindViewElements()
{
    m_model = std::make_unique<RoleModel>(EModelSetting::Role, modelEvent());
    Find("offset/EquipPre")->GetOrAdd<PartRoleEquipPre>();
    AddCells();
    HeroFetterLogic::InitView(*Find("offset/tabXianYuan")->GetOrAdd<HeroFetterPanel>());
    BindButtons();
    BindTabs();
    EventListener::Get(*Find("offset/name/MercName")).onPress = [this](SceneObject&, bool isPressed)
    { ShowCareerTip(isPressed); };
    Init();
}

void RoleView::InitUIView()
{
    Add3DModelToBackGround(m_model->GetModelRoot());
}

// A place whose cell could not be created is left out of partEquipList, so a position in that list
// need not equal the slot number. Code that looks for a certain slot has to compare nIndex(), as
// RefreshEquipList and ItemEffect do. For skills the position in partSkillList itself stands for
// the skill's order.
void RoleView::AddCells()
{
    auto* places = Find<Grid>("offset/tabEquip/Equip");
    for (int32_t slot = 0; slot < RoleLogic::EquipPlaces; ++slot)
    {
        if (PartEquipItem* cell = PartEquipItem::Create(places->Owner(), slot))
        {
            cell->Owner()->SetLocalScale(Vec3(EquipScale));
            cell->ItemClick = [](PartEquipItem& item) { RoleLogic::Instance().EquipItemOnClick(item.nIndex()); };
            partEquipList.push_back(cell);
        }
    }
    places->LayOutNow();
    for (int32_t order = 0; order < Skills; ++order)
    {
        if (PartSkillCell* cell = PartSkillCell::Create(*Find("offset/tabSkill/ScrollView/SkillList")))
        {
            partSkillList.push_back(cell);
        }
    }
}

void RoleView::BindButtons()
{
    // The handler is a member pointer and the instance is fetched at the tap, so nothing of
    // RoleLogic is held by the buttons.
    const auto bind = [this](std::string_view path, void (RoleLogic::*handler)())
    { OnClick(path, [handler] { (RoleLogic::Instance().*handler)(); }); };
    bind("offset/player/career", &RoleLogic::careerBtnOnClick);
    bind("offset/preEquip/preEquip", &RoleLogic::preEquipBtnOnClick);
    bind("offset/attr/attr", &RoleLogic::AttrBtnOnClick);
    bind("offset/name/exp/Button", &RoleLogic::addExpOnClick);
    bind("offset/BeiJing", &RoleLogic::bgBtnOnClick);
    bind("offset/Evaluation/evaluation", &RoleLogic::evaluationBtnOnClick);
    bind("offset/tabEquip/Progress Bar/AddStoneBtn", &RoleLogic::evolutionBtnOnClick);
    bind("offset/tabEquip/SmeltingBtn", &RoleLogic::advanceBtnOnClick);
    bind("offset/tabEquip/ForgingBtn", &RoleLogic::attachBtnOnClick);
    bind("offset/tabEquip/EquipAttach", &RoleLogic::equipAttachBtnOnClick);
    bind("offset/tabEquip/BaoShi", &RoleLogic::gemBtnOnClick);
    bind("offset/tabEquip/Fixeuip", &RoleLogic::fixEquipBtnOnClick);
    bind("offset/tabSkill/buySkillBtn", &RoleLogic::buyBtnOnClick);
    OnClick("offset/PreBtn", [] { RoleLogic::Instance().WhichBtnOnClick(RoleLogic::WhichBtnEvent::Left); });
    OnClick("offset/NextBtn", [] { RoleLogic::Instance().WhichBtnOnClick(RoleLogic::WhichBtnEvent::Right); });
    OnClick("offset/CloseBtn", [this] { Close(); });
}

// --- tabs

RoleView::Toggle* RoleView::TabOf(ToggleType tab) const
{
    // Attr has no button of its own and falls to the equipment button with Equip; SetToggle
    // therefore filters Attr out before it asks.
    switch (tab)
    {
    case ToggleType::Skill:
        return Find<Toggle>("offset/skillBtn");
    case ToggleType::Fetter:
        return Find<Toggle>("offset/fetterBtn");
    default:
        return Find<Toggle>("offset/equipBtn");
    }
}

// The callback reads the toggle's value when it runs, so one show function serves both for opening
// and for closing its tab. The glow of the skill button is refreshed after show, since it depends
// on which tab is open.
void RoleView::BindTab(ToggleType tab, std::function<void(bool isShown)> show)
{
    Toggle* toggle = TabOf(tab);
    toggle->onChanged.Set(
        [toggle, show = std::move(show)]
        {
            show(toggle->Value());
            RoleLogic::RefreshSkillBtnEffect();
        });
}

void RoleView::BindTabs()
{
    BindTab(ToggleType::Equip, [this](bool isShown) { Find("offset/tabEquip")->SetActive(isShown); });
    BindTab(ToggleType::Skill, [this](bool isShown) { ShowSkillTab(isShown); });
    BindTab(ToggleType::Fetter,
            [this](bool isShown)
            {
                Find("offset/tabXianYuan")->SetActive(isShown);
                if (isShown)
                {
                    HeroFetterLogic::FireData();
                }
            });
}

void RoleView::SetToggle(ToggleType tab)
{
    if (tab != ToggleType::Attr)
    {
        TabOf(tab)->SetValue(true);
    }
}

// Equip is the answer when neither of the two others is on, so Attr is never returned.
RoleView::ToggleType RoleView::GetToggleType() const
{
    for (const ToggleType tab : {ToggleType::Skill, ToggleType::Fetter})
    {
        if (TabOf(tab)->Value())
        {
            return tab;
        }
    }
    return ToggleType::Equip;
}

// --- coming and going

void RoleView::Init()
{
    equipPre()->Owner()->SetActive(false);
    SetToggle(ToggleType::Equip);
    ResetEquipIcons();
}

// Without a current role the view closes before it has registered for anything. The registrations
// are collected in untilHidden and made anew at each showing.
void RoleView::OnShowView()
{
    RoleLogic::UpdateRole();
    if (!RoleLogic::GetCurRoleData())
    {
        return Close();
    }
    untilHidden += UIEventMgr::Register(CommonSoulEvents::ExchangeSucc, RoleLogic::RefreshStrong);
    // Replies come before the records that they have changed.
    untilHidden += DataSynHelper::WhenSynced<RoleBaseDataHolder, RoleAttrDataHolder, EquipDataHolder, SkillItemHolder>(
        [] { RoleLogic::UpdateRole(); });
    // These two records touch only the state of the skill cells, so the role itself is not loaded
    // again.
    untilHidden += DataSynHelper::WhenSynced<MajorDataHolder, UserGameDataHolder>([this] { RefreshSkillItemStatus(); });
    untilHidden += UIEventMgr::Register(GameMainEvent::OnLogout, SendRaisedSkills);
    untilHidden += UIEventMgr::Register(GameMainEvent::OnQuit, SendRaisedSkills);
}

void RoleView::OnActive()
{
    RoleLogic::RefreshSkillBtnEffect();
    NetMsg_Skill::SendQuerySkillInfo();
}

// Also cleans up an advance that is cut off midway. The mask goes first, then the pieces that have
// not started, then the tweens of those in the air. The tip is taken away too, as the finger may
// still be down.
void RoleView::OnHideView()
{
    SendRaisedSkills(); // the next screen may change his career, and with it his skills
    m_endMask();
    CancelCalls(Flight);
    ResetEquipIcons();
    ShowCareerTip(false);
}

void RoleView::OnApplicationPaused(bool paused)
{
    if (paused)
    {
        SendRaisedSkills(); // the phone may end the game without a word
    }
}

// From here on model() returns null, although the view object itself still exists.
void RoleView::ViewWillDestroy()
{
    m_model = nullptr;
}

// --- the role

RoleModel* RoleView::model() const
{
    return m_model.get();
}

// Serves as the parent handed to RoleModel and as the point the pieces fly to. It is a plain
// lookup, so it works before m_model is set.
engine::SceneObject* RoleView::modelEvent() const
{
    return Find("offset/RoleModel");
}

// Splits the screen by whether the role is the player himself. Heroes get the experience button,
// the BeiJing button and, if the global data is there and allows it, the evaluation; the player
// gets the career part. The preview of equipment is open for heroes at once, for the player only
// after the level check passes.
void RoleView::RefreshView(const tagRoleData& role, const RoleCfg& cfg)
{
    const bool isPlayer = GameData::IsMainRole(role.UUID());
    const auto heroes = QVUserHeroGlobalDataHolder::Instance().Get();
    Find("offset/player")->SetActive(isPlayer);
    Find("offset/name/exp/Button")->SetActive(!isPlayer);
    Find("offset/BeiJing")->SetActive(!isPlayer);
    Find("offset/Evaluation/evaluation")->SetActive(!isPlayer && heroes && heroes->openCardEvaluation);
    Find("offset/preEquip/preEquip")
        ->SetActive(!isPlayer || OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::PLAYER_WEAR_EQUIP, false));

    const std::string quality = role.QualityId();
    Find<Label>("offset/name/MercName/Label")->SetText(RoleCfgHelper::GetNameAddQuality(role.Name(), quality));
    Find<Sprite>("offset/name/MercName/ProfessionIcon")->SetSpriteName(SpriteUtil::GetCareerIcon(quality));
    PartStar::UpdateStarShow(Find<Grid>("offset/name/Stars"), RoleMgr::MAX_STAR, role.StarLevel(),
                             EStarSizeType::STAR_LARGE);
    Find<Label>("offset/name/level")->SetText(std::to_string(role.Level()));
    ShowExperience(role);
    RefreshFighting(role.Attributes()->fighting);

    const HeroRatingData rating = HeroRatingLogic::GetHeroRatingData(role.ModelID(), role.StarLevel());
    Find("offset/HeroRating")->SetActive(rating.IsShow());
    if (rating.IsShow())
    {
        GameUtil::LoadHeadIcon(Find<Picture>("offset/HeroRating"), rating.ratingTex());
    }
    // Lights up when the stones suffice and there is a next role to rise to. With risingNumber 20,
    // 20 stones light it and 19 do not; a row without nextRoleId stays dark however many there
    // are.
    const int32_t soulStones = GameData::Instance().GetItemCountByModelId(cfg.soulStoneId);
    Find("offset/tabEquip/Progress Bar/AddStoneBtn/fx_ui_anniu_lan")
        ->SetActive(soulStones >= cfg.risingNumber && !cfg.nextRoleId.empty());
    ShowAdvanceButton(role.GetEquipNum() >= RoleLogic::EquipPlaces);
}

// With 150 of 600 the text is "150/600" and the bar stands at 0.25. If no level row is found,
// needed stays 0, the text says that the level is the highest and Share fills the bar.
void RoleView::ShowExperience(const tagRoleData& role)
{
    const auto row = LevelCfgHelper::Instance().GetLevelCfg(role.Level(), true);
    const int64_t needed = row ? row->getUpgradeExp(GameData::IsMainRole(role.UUID())) : 0;
    Find<Label>("offset/name/exp")->SetText(row ? ShareText(role.Exp(), needed) : Text(TextKey::LevelIsHighest));
    Find<ProgressBar>("offset/name/ExpProgress")->SetValue(Share(role.Exp(), needed));
}

void RoleView::RefreshFighting(int32_t power)
{
    Find<Label>("offset/name/power")->SetText(std::to_string(power));
}

void RoleView::ShowCareerTip(bool isPressed)
{
    // The old tip goes before anything else is decided, so a second press cannot leave two of
    // them, and a release needs nothing more than this step.
    if (m_careerTip)
    {
        m_careerTip->Destroy();
        m_careerTip = nullptr;
    }
    const auto role = RoleLogic::GetCurRoleData();
    if (!isPressed || !role)
    {
        return;
    }
    SceneObject* name = Find("offset/name/MercName");
    m_careerTip = UIUtility::AddChildToTarget(name, UIPoolManager::Instance().GetUITemplate(CareerTipPath, Id), Id);
    if (m_careerTip)
    {
        UIUtility::Find<Label>(*m_careerTip, "text")->SetText(SpriteUtil::GetCareerName(role->QualityId()));
        // The touch is in world space while the tip is placed in the space of its parent, hence
        // the conversion before the offset is added.
        m_careerTip->SetLocalPosition(name->ToLocal(engine::UIEvents::LastWorldPoint()) + AboveFinger);
    }
}

// --- equipment and what it leads to

PartRoleEquipPre* RoleView::equipPre() const
{
    return Find<PartRoleEquipPre>("offset/EquipPre");
}

void RoleView::RefreshEquipList(const std::vector<std::shared_ptr<EquipIconData>>& slots)
{
    for (const auto& slot : slots)
    {
        // Searched by slot number, because the list may have gaps; data for a slot without a cell
        // is passed over.
        const auto cell =
            std::ranges::find_if(partEquipList, [&](const auto& each) { return each->nIndex() == slot->equipIndex; });
        if (cell != partEquipList.end())
        {
            (*cell)->SetData(slot->id, slot->attachLevel);
            (*cell)->SetItemState(slot->state);
            (*cell)->IconGray(slot->state != EquipItemState::On);
        }
    }
    // Glows when every slot is in state On, whether or not it has a cell; an empty list counts as
    // complete too.
    Find("offset/tabEquip/SmeltingBtn/fx_ui_anniu_huang")
        ->SetActive(std::ranges::all_of(slots, [](const auto& slot) { return slot->state == EquipItemState::On; }));
}

void RoleView::ItemEffect(int32_t slot)
{
    for (const auto& cell : partEquipList)
    {
        if (cell->nIndex() == slot)
        {
            cell->ShowEffect1();
        }
    }
}

void RoleView::ShowAdvanceButton(bool isReady)
{
    Find<Label>("offset/tabEquip/SmeltingBtn/Label")->SetText(Text(isReady ? TextKey::Advance : TextKey::EquipAll));
    Find<Sprite>("offset/tabEquip/SmeltingBtn/Back")->SetSpriteName(isReady ? "bg_YingXiong_04" : "btn_JiaHao_02");
}

// Starts the pieces 0.15 seconds apart, the first after 0.15. With six cells the last one starts
// at 0.9 and lands at 1.9, as each flight takes one second. The mask stays until that landing or
// until the view hides. It is ended before whenDone runs, so whatever follows begins without it.
void RoleView::AdvancePlayMotion(std::function<void()> whenDone)
{
    m_endMask = RemovalAction(UIGambleMask::Show(0));
    const auto whenLast = [this, whenDone = std::move(whenDone)]
    {
        m_endMask();
        whenDone();
    };
    for (size_t slot = 0; slot < partEquipList.size(); ++slot)
    {
        CallLater(
            SecondsBetweenPieces * static_cast<float>(slot + 1), [this, slot, whenLast] { FlyToModel(slot, whenLast); },
            Flight);
    }
}

// Leaves the icon back in its place but at scale 0, which is the state AfterUpdateMotion grows it
// from. Called with a position in partEquipList, not with a slot number.
void RoleView::FlyToModel(size_t slot, const std::function<void()>& whenLast)
{
    const Ref<PartEquipItem> place = partEquipList[slot];
    place->ShowAdvanceEffect();
    place->IconGray(false); // the place already asks for the next piece
    SceneObject* icon = place->Icon();
    // The tween moves the local position, so the model's world position has to be brought into the
    // space of the icon's parent.
    const Vec3 target = icon->Parent()->ToLocal(modelEvent()->Position());
    const bool isLast = slot + 1 == partEquipList.size();
    TweenPosition::Begin(*icon, SecondsOfFlight, target)
        ->onFinished.Set(
            [place, icon, isLast, whenLast]
            {
                place->IconGray(true);
                icon->SetLocalPosition(Vec3(0));
                icon->SetLocalScale(Vec3(0)); // it is used up; the next one grows in its place
                if (isLast)
                {
                    whenLast();
                }
            });
}

// Grows the icons from their present scale to 1, all at the same time. Only the last cell carries
// whenDone, so it runs once although every icon has its own tween.
void RoleView::AfterUpdateMotion(std::function<void()> whenDone)
{
    for (const auto& cell : partEquipList)
    {
        auto* growth = TweenScale::Begin(*cell->Icon(), SecondsOfFlight, Vec3(1));
        if (whenDone && cell == partEquipList.back())
        {
            growth->onFinished.Set(std::move(whenDone));
        }
    }
}

// Tweens are removed before the values are set, or one still running would move the icon away
// again. The scale needs restoring because a landed piece is left at 0. Greyness is not touched
// here; that is up to RefreshEquipList.
void RoleView::ResetEquipIcons()
{
    for (const auto& cell : partEquipList)
    {
        SceneObject* icon = cell->Icon();
        for (engine::Tween* tween : icon->GetAll<engine::Tween>())
        {
            tween->RemoveAtOnce();
        }
        icon->SetLocalPosition(Vec3(0));
        icon->SetLocalScale(Vec3(1));
    }
}

// With 12 stones of 30 the bar stands at 0.4, the text is "12/30" and the button offers to get
// more; from 30 on it offers to raise the star. At the highest star the text says so and the
// button offers more stones, whatever is owned.
void RoleView::RefreshEvolution(const RoleCfg& cfg, int32_t need, int32_t star)
{
    const int32_t owned = GameData::Instance().GetItemCountByModelId(cfg.soulStoneId);
    const bool isTop = star >= RoleMgr::MAX_STAR;
    Find<ProgressBar>("offset/tabEquip/Progress Bar")->SetValue(Share(owned, need));
    Find<Label>("offset/tabEquip/Progress Bar/text")
        ->SetText(isTop ? Text(TextKey::AllStarsReached) : ShareText(owned, need));
    Find<Label>("offset/tabEquip/Progress Bar/AddStoneBtn/Label")
        ->SetText(Text(!isTop && owned >= need ? TextKey::RaiseStar : TextKey::GetMore));
}

void RoleView::SetEvolutionHot(bool isShown)
{
    Find("offset/tabEquip/Progress Bar/AddStoneBtn/HongDian")->SetActive(isShown);
}

void RoleView::SetAdvanceHot(bool isShown)
{
    Find("offset/tabEquip/SmeltingBtn/HongDian")->SetActive(isShown);
}

void RoleView::SetFixequipHot(bool isShown)
{
    Find("offset/tabEquip/Fixeuip/HotPoint")->SetActive(isShown);
}
