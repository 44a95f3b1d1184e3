/*
 * Draws the fix-equip screen and turns taps into calls of FixEquipMainLogic. InitData and
 * OnShowView settle hero, slot and page; UpdateView then fills the cells and makes sure one is
 * selected, UpdatePage shows the page of the open tab, and RefreshRedPoints ends the chain. The
 * choice is kept in FixEquipMainData, while m_CurrentSelectItem points to the cell that stands for
 * it. A successful request comes back through the listener that viewInitFunc registers and runs
 * UpdateView again.
 */
#include "equipment/fix/FixEquipMainView.h"

#include "core/AssetManager.h"
#include "engine/base/Log.h"
#include "engine/scene/Camera.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Toggle.h"
#include "equipment/fix/FixEquipGrowupViews.h"
#include "equipment/fix/FixEquipItem.h"
#include "equipment/fix/FixEquipMainLogic.h"
#include "fashion/FashionHelperExt.h"
#include "fashion/FashionMgr.h"
#include "hero/RoleCfgHelper.h"
#include "hero/models/RoleModelView.h"
#include "navigation/RedPointManager.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/FashionService/FashionUsed.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/SceneObjectExtension.h"
#include "ui/SpriteUtil.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CameraEffects.h"
#include "util/Format.h"

#include <algorithm>

using engine::Vec3;

COMPONENT_TYPE(FixEquipMainView) {}

namespace
{

constexpr const char* RigPath = "Assets/Prefab/UI/MainCity/FixEquip/Ui_modle_cam.prefab";
constexpr const char* UpgradeTab = "offset/Right/Btn_Strengthen";
constexpr const char* AwakenTab = "offset/Right/Btn_Awaken";

// Hero, slot and page are kept in this shared instance rather than in the view, so a later opening
// can take them up again.
FixEquipMainData& Chosen()
{
    return FixEquipMainData::Instance();
}

// A type that has no node counts as unlit.
bool IsLit(RedPointType type, const std::string& id)
{
    const RedPointNode* const node = RedPointManager::Instance().GetRedPointNodeWithType(type);
    return node && node->IsShowWithId(id);
}

} // namespace

// --- the view

void FixEquipMainView::OnBindViewElements()
{
    // A tap on the hero already shown does nothing, which spares rebuilding his model. For another
    // hero the selected cell stays as it is, and UpdateView fills it with his piece in the same
    // slot, if he has one there.
    m_HeroListView.OnClickEvent = [this](const std::string& roleId)
    {
        if (roleId != Chosen().SelectedHero)
        {
            SelectHero(roleId);
            UpdateView();
        }
    };
    m_HeroListView.InitListView(*Find<ListView>("offset/Left/Scroll View"));
    m_FixDesc.BindElements(*Find("offset/Right/Strengthen/ArtifactDeatils"));
    BindButtons();
    BindTab(UpgradeTab);
    BindTab(AwakenTab);
    Find("offset/Right/Btn_GrowUp")->SetActive(false);

    auto* const picture = Find<Picture>("offset/Right/ActorTexture");
    engine::RenderTexture* const texture = RenderTextureManager::Instance().renderTexture();
    // The width follows the proportions of the texture, so the model is not stretched: a picture
    // 500 high with a texture of 800 by 1000 becomes 500 * 800 / 1000 = 400 wide.
    picture->SetWidth(picture->Height() * static_cast<float>(texture->Width()) / static_cast<float>(texture->Height()));
    picture->SetMainTexture(texture);
}

void FixEquipMainView::BindButtons()
{
    OnClick("offset/Btn_back",
            [this]
            {
                // Without an id the next opening has no former hero to keep. The slot is not
                // cleared here.
                Chosen().SelectedHero.clear();
                Close();
            });
    OnClick("offset/Right/Btn_GrowUp", [] { FixEquipGrowupView::Show(); });
    const auto upgrade = [this](bool isToMax)
    {
        // The piece is looked up at the tap, not at binding, since the selection changes while the
        // buttons stay bound.
        const Item item = SelectedItem();
        if (item && FixEquipMainLogic::CheckFixItemCanUpgrade(*item, isToMax))
        {
            // Marked only after the check has passed, and before sending: the reply leads to
            // UpdateView, which gives m_FixDesc the new values.
            m_FixDesc.MarkCurrentParam();
            isToMax ? FixEquipMainLogic::SendNormEquipUpgradeToMax(item)
                    : FixEquipMainLogic::SendNormEquipUpgrade(item);
        }
    };
    m_FixNormCtrlPanel.BindElements(
        *Find("offset/Right/Strengthen/Intensify"), [upgrade] { upgrade(false); }, [upgrade] { upgrade(true); });
    m_FixExpCtrlPanel.BindElements(*Find("offset/Right/Strengthen/SpeciaStrengthen"));
    m_FixAdvCtrlPanel.BindElements(*Find("offset/Right/Strengthen/SpeciaAdvanced"),
                                   [this]
                                   {
                                       const Item item = SelectedItem();
                                       if (item && FixEquipMainLogic::CheckFixItemCanAdvance(*item))
                                       {
                                           FixEquipMainLogic::SendEquipAdvance(item);
                                       }
                                   });
    m_AwakenCtrlPanel.BindElements(
        *Find("offset/Right/Awaken"),
        [this]
        {
            const Item item = SelectedItem();
            if (item && FixEquipMainLogic::CheckFixItemCanAwaken(*item))
            {
                FixEquipMainLogic::SendEquipAwaken(item);
            }
        },
        [this] { OnStarLvDownClick(); });
}

void FixEquipMainView::BindTab(const char* tab)
{
    auto* const toggle = Find<Toggle>(tab);
    // Both tabs share this handler. The one switched on redraws the page; the one switched off
    // only stops the effect of m_FixDesc.
    toggle->onChanged.Set([this, toggle] { toggle->Value() ? UpdatePage() : m_FixDesc.StopUpdateEffect(); });
}

FixEquipMainView::SceneObject* FixEquipMainView::Init3DBackGround()
{
    auto* const rig = AssetManager::LoadRes<SceneObject>(RigPath);
    if (rig)
    {
        // The camera draws into the same texture that OnBindViewElements gave to the picture, and
        // so the model appears within the flat screen. If the rig does not load, m_RoleModelView
        // stays empty and UpdateRoleModel returns at once.
        UIUtility::Find<engine::Camera>(*rig, "Camera")->target = RenderTextureManager::Instance().renderTexture();
        m_RoleModelView = UIUtility::Find(*rig, "Camera/Modle")->GetOrAdd<RoleModelView>();
    }
    return rig;
}

void FixEquipMainView::InitData(const ViewData& data)
{
    const auto [isForStars, hero] = Read<Data>(data);
    // OnShowView relies on both values being set by now. SelectedSlot is left alone, so a new hero
    // opens on the slot used last.
    Chosen().IsAwakenPage = isForStars && !hero.empty();
    if (!hero.empty())
    {
        Chosen().SelectedHero = hero;
    }
}

void FixEquipMainView::OnShowView()
{
    FixEquipMainData& data = FixEquipMainData::Instance();
    data.Reload();
    const FixEquipMainData::Roles& heroes = data.AllRoleList();
    // Without heroes the view stops here: it draws no pieces and never reaches viewInitFunc, so it
    // registers for no changes.
    if (heroes.empty())
    {
        engine::Log::Error("[FixEquipMainView] UpdateRoleList Error, roleList is null or empty");
        return;
    }
    m_HeroListView.AddHeroDataRange(heroes);
    // The remembered hero may be unset or no longer owned; then the first of the list takes his
    // place.
    if (!GameData::Instance().GetRoleDataByUUID(Chosen().SelectedHero))
    {
        Chosen().SelectedHero = heroes.front()->UUID();
        Chosen().SelectedSlot = 0;
        // Forgetting the cell makes UpdateView select one anew by SelectedSlot. Otherwise a cell
        // that is still active would stay selected, in spite of the slot just set to 0.
        m_CurrentSelectItem = nullptr;
    }
    SelectHero(Chosen().SelectedHero);
    const auto place = std::ranges::find(heroes, Chosen().SelectedHero, [](const auto& hero) { return hero->UUID(); });
    // The first hero needs no scrolling, and one who is missing from the list has no index to
    // scroll to.
    if (place != heroes.end() && place != heroes.begin())
    {
        m_HeroListView.ScrollToIndex(static_cast<int32_t>(place - heroes.begin()));
    }

    const bool hasStars = OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::FIX_EQUIP_AWAKEN, false);
    SceneObjectExtension::SetVisible(Find(AwakenTab), hasStars);
    // While the stars are not open yet their tab is hidden, and the page for levels is shown even
    // if the other was asked for.
    const bool isForStars = Chosen().IsAwakenPage && hasStars;
    Find<Toggle>(AwakenTab)->SetValue(isForStars);
    Find<Toggle>(UpgradeTab)->SetValue(!isForStars);
    UpdateView();
    // Registering comes last, when hero, tab and cells are in place for the callbacks to work on.
    FixEquipMainLogic::viewInitFunc(*this);
}

// The view above may have changed what the player owns, or what the slots hold.
void FixEquipMainView::OnActive()
{
    const Item item = SelectedItem();
    if (!item)
    {
        return;
    }
    // The tab is asked first, because UpdatePage hides only the parent of the level panels and
    // does not call Hide on them. Of those three UpdateUpgradePage shows at most one, so the order
    // among them does not matter.
    if (Find<Toggle>(AwakenTab)->Value())
    {
        m_AwakenCtrlPanel.UpdateView(item);
    }
    else if (m_FixAdvCtrlPanel.IsShow())
    {
        m_FixAdvCtrlPanel.UpdateView(*item);
    }
    else if (m_FixNormCtrlPanel.IsShow())
    {
        m_FixNormCtrlPanel.RefreshCost(*item);
    }
    else if (m_FixExpCtrlPanel.IsShow())
    {
        m_FixExpCtrlPanel.RefreshPanelView();
    }
}

// --- the hero

void FixEquipMainView::SelectHero(const std::string& roleId)
{
    // An unknown id leaves the former choice untouched. The pieces are not redrawn here; the
    // caller has to run UpdateView afterwards.
    const auto role = GameData::Instance().GetRoleDataByUUID(roleId);
    if (!role)
    {
        engine::Log::Error("[FixEquipMainView] resetDisplayStatusToDefault error, defaultRoleData is null.");
        return;
    }
    Chosen().SelectedHero = roleId;
    m_HeroListView.SetSelect(roleId);
    Find<Label>("offset/Right/name")->SetText(RoleCfgHelper::GetNameAddQuality(role->Name(), role->QualityId()));
    Find<Sprite>("offset/Right/name/Sprite")->SetSpriteName(SpriteUtil::GetCareerIcon(role->QualityId()));
    UpdateRoleModel(*role);
}

void FixEquipMainView::UpdateRoleModel(const tagRoleData& role)
{
    if (!m_RoleModelView)
    {
        return;
    }
    // The row is found by the hero's own model id, even where the main role wears another model
    // below. Without a row the stage keeps its last position, and the model is built all the same.
    if (const auto place = FixEquipHeroTranformCfgHelper::Instance().GetCfg(std::to_string(role.ModelID())))
    {
        SceneObject& stage = *m_RoleModelView->Owner();
        stage.SetLocalPosition({place->posX, place->posY, place->posZ});
        stage.SetLocalAngles({0, place->rotation, 0});
        stage.SetLocalScale(Vec3(place->scale));
    }
    else
    {
        engine::Log::Error("[FixEquipMainView] update model:{} error!, can not load FixEquipHeroTranformCfg!",
                           role.ModelID());
    }
    int32_t model = role.ModelID();
    int32_t weapon = 0;
    // The main role is shown in the fashion in use and with the model of his magic, or 0 if he has
    // none. Other heroes keep their own model and weapon 0.
    if (GameData::IsMainRole(role.UUID()))
    {
        model = FashionHelperExt::GetMainRoleModelId(FashionMgr::GetFashionUsed().get());
        const auto& magic = GameData::MainRole()->GetMagic();
        weapon = magic ? magic->modelId : 0;
    }
    m_RoleModelView->CreateModelWithoutCfg(model, {.weapon = weapon, .playAction = false, .playSound = false});
}

// --- his pieces

void FixEquipMainView::UpdateView()
{
    const auto normal = FixNormEquipDataItemHolder::Instance().getItemList(Chosen().SelectedHero);
    const auto eating = FixExpEquipDataItemHolder::Instance().getItemList(Chosen().SelectedHero);
    auto* const grid = Find<Grid>("offset/Right/Artifact/Table");
    const size_t count = normal.size() + eating.size();
    // Cells are made only when there are too few, and reused for each hero. Surplus ones are
    // switched off below, not destroyed.
    while (m_FixEquipList.size() < count)
    {
        FixEquipItem* const cell = FixEquipItem::Create(grid->Owner());
        cell->Owner()->SetName(std::to_string(m_FixEquipList.size())); // by which it is found
        // The selected cell ignores further taps, and one that fails CheckIsOpen cannot be
        // selected by tapping.
        cell->m_ItemClickEvent = [this](FixEquipItem& clicked)
        {
            if (&clicked != m_CurrentSelectItem.Get() && clicked.CheckIsOpen())
            {
                SelectItem(clicked);
            }
        };
        m_FixEquipList.emplace_back(cell);
    }
    // The normal pieces come first. With 4 normal and 2 eating ones, cells 0 to 3 take the normal,
    // cells 4 and 5 take eating[0] and eating[1], and cells from 6 on are hidden.
    for (size_t i = 0; i < m_FixEquipList.size(); ++i)
    {
        FixEquipItem& cell = *m_FixEquipList[i];
        cell.Owner()->SetActive(i < count);
        if (i < normal.size())
        {
            cell.UpdateByNormalData(*normal[i], static_cast<int32_t>(i));
        }
        else if (i < count)
        {
            cell.UpdateByExpData(*eating[i - normal.size()], static_cast<int32_t>(i));
        }
    }
    grid->LayOutNow();
    // Nothing is selected at first, or when the selected cell has just been hidden. The remembered
    // slot is limited to the last piece: slot 5 with 4 pieces gives 3. Testing count first keeps
    // count - 1 from wrapping around at 0. SelectItem runs UpdatePage itself, hence the return.
    if (count > 0 && !SelectedItem())
    {
        return SelectItem(*m_FixEquipList[std::min(Chosen().SelectedSlot, count - 1)]);
    }
    UpdatePage();
}

void FixEquipMainView::SelectItem(FixEquipItem& cell)
{
    m_CurrentSelectItem = &cell;
    // The index outlasts the cell: UpdateView uses it to find the slot again when no cell is
    // selected. The cell must come from m_FixEquipList, or the index would point past its end.
    Chosen().SelectedSlot = static_cast<size_t>(std::ranges::find(m_FixEquipList, &cell) - m_FixEquipList.begin());
    for (const auto& each : m_FixEquipList)
    {
        each->SetSelected(each.Get() == &cell);
    }
    UpdatePage();
}

FixEquipMainView::Item FixEquipMainView::SelectedItem() const
{
    // A selected cell that UpdateView has hidden counts as no selection, since its data belongs to
    // an earlier list.
    const bool isThere = m_CurrentSelectItem && m_CurrentSelectItem->Owner()->IsActive();
    return isThere ? m_CurrentSelectItem->ItemData() : nullptr;
}

// --- the pages

void FixEquipMainView::UpdatePage()
{
    const Item item = SelectedItem();
    // The toggle decides which page is open; IsAwakenPage only follows it.
    const bool isForStars = Find<Toggle>(AwakenTab)->Value();
    Chosen().IsAwakenPage = isForStars;
    Find("offset/Right/Strengthen")->SetActive(item && !isForStars);
    Find("offset/Right/Awaken")->SetActive(item && isForStars);
    // Cleared on each run, because the page methods only switch it on where it applies.
    Find("offset/Right/finish")->SetActive(false);
    if (item)
    {
        isForStars ? UpdateAwakenPage(item) : UpdateUpgradePage(item);
    }
    RefreshRedPoints();
}

void FixEquipMainView::UpdateUpgradePage(const Item& item)
{
    m_FixDesc.UpdateView(item);
    m_FixNormCtrlPanel.Hide();
    m_FixExpCtrlPanel.Hide();
    m_FixAdvCtrlPanel.Hide();
    // Asked before HasNextLevel, so a piece that must first rise in quality gets the advance panel
    // whatever its level rows say. "finish" is left for pieces that have neither way open.
    if (FixEquipMainLogic::CheckNeedQualityUpgrade(*item))
    {
        m_FixAdvCtrlPanel.Show();
        m_FixAdvCtrlPanel.UpdateView(*item);
    }
    else if (!item->HasNextLevel())
    {
        Find("offset/Right/finish")->SetActive(true);
    }
    else if (item->IsNormEquip())
    {
        m_FixNormCtrlPanel.Show();
        m_FixNormCtrlPanel.UpdateView(*item);
    }
    else
    {
        m_FixExpCtrlPanel.Show();
        m_FixExpCtrlPanel.UpdateView(item);
    }
}

void FixEquipMainView::UpdateAwakenPage(const Item& item)
{
    // At the highest star the mark appears in addition to the panel, which is updated in either
    // case.
    Find("offset/Right/finish")->SetActive(item->IsReachMaxStar());
    m_AwakenCtrlPanel.UpdateView(item);
}

void FixEquipMainView::RefreshRedPoints()
{
    // Hidden cells are visited too. They still have data, since UpdateView fills each cell in the
    // same call that makes it.
    for (const auto& cell : m_FixEquipList)
    {
        cell->SetRedPointState(IsLit(RedPointType::FIX_EQUIP_LIST, cell->ItemData()->ID()));
    }
    const Item item = SelectedItem();
    const bool canAdvance = item && IsLit(RedPointType::HERO_FIX_EQUIP_QUALITY_UP, item->ID());
    const bool canAwake = item && IsLit(RedPointType::HERO_FIX_EQUIP_START_UP, item->ID());
    // Without a selected piece both flags are false, so marks left from an earlier piece go out.
    Find("offset/Right/Btn_Strengthen/HotPoint")->SetActive(canAdvance);
    m_FixAdvCtrlPanel.SetUpgradeButtonRedPointState(canAdvance);
    Find("offset/Right/Btn_Awaken/HotPoint")->SetActive(canAwake);
    m_AwakenCtrlPanel.SetRedPointState(canAwake);
}

void FixEquipMainView::OnStarLvDownClick() const
{
    const Item item = SelectedItem();
    const ChineseCfgHelper& texts = ChineseCfgHelper::Instance();
    if (item && item->Star() == 0)
    {
        UIMsgTips::Show(texts.GetString("FIXEQUIP_STAR_REDUCE_LOWEST"));
    }
    else if (item)
    {
        // The question keeps the piece it was asked about, so the request concerns that one even
        // if the selection has changed by the time of the answer.
        UIMsgBox::Ask(FormatText(texts.GetString("FIXEQUIP_STAR_REDUCE_ASK"), {item->GetStarLvCost()}),
                      [item] { FixEquipMainLogic::SendEquipStarLvDown(item); });
    }
}
