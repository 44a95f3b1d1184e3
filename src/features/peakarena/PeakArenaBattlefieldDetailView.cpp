/*
 * Draws the battles of one series, each in a cell with both teams and a button for the damage. The
 * battles come from PeakArenaBattlefieldDetailLogic, which must hold them before the window is
 * shown. The damage isn't among them: a click asks the server for it, and the reply is matched
 * with the units of the record by their ids. In each team the first unit is taken for the main
 * role, and both the drawing and the damage list depend on that order.
 */
#include "peakarena/PeakArenaBattlefieldDetailView.h"

#include "battle/hud/HurtInfoView.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "hero/RoleCfgHelper.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "peakarena/NetMsg_PeakArena.h"
#include "peakarena/PeakArenaBattlefieldLogic.h"
#include "playerdata/GameData.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>
#include <span>

using engine::Label;
using engine::SceneObject;
using UIUtility::Find;
using UIUtility::SetText;
using namespace PeakArenaService;

COMPONENT_TYPE(PeakArenaBattlefieldDetailView) {}

namespace
{

using BattleRecord = std::shared_ptr<const PeakArenaDetailRecord>;
using Units = std::span<const PeakArenaHeroData* const>;

// The key of a unit's row in the role table: model 1001 gives "1001_1". The damage window gets it
// as the role id.
std::string FirstForm(const PeakArenaHeroData& unit)
{
    return std::to_string(unit.modelid()) + "_1";
}

/// Heroes are known by the form in which they are summoned; a main role has none.
std::string PictureOf(const PeakArenaHeroData& unit)
{
    // A modelId of 0 counts as not found, and then the row of the first form is used. If that is
    // missing too, the name of the picture is empty.
    const auto summoned = RoleCfgHelper::GetByModelId(static_cast<int32_t>(unit.modelid()));
    const auto row = summoned->modelId != 0 ? summoned : RoleCfgHelper::GetCfg(FirstForm(unit));
    return row ? row->battleIcon : "";
}

// The span only borrows the units, so the record that owns them must outlive this call.
void ShowUnits(SceneObject& container, Units units, float scale)
{
    UITableExtension::UpdateContainer<PartRoleHeadIcon>(
        Find<engine::Grid>(container, ""), units,
        [](SceneObject& grid, const auto&) { return PartRoleHeadIcon::CreateHeadIcon(&grid); },
        [scale](const PeakArenaHeroData* unit, PartRoleHeadIcon& head)
        {
            head.ShowUnit(PictureOf(*unit), unit->qualityid(), static_cast<int32_t>(unit->starlv()),
                          static_cast<int32_t>(unit->level()));
            head.SetLevelText("LV." + std::to_string(unit->level()));
            head.ShowSmall(scale);
        });
}

// hasPlayerWon speaks of the player, not of this side, so the side must first be recognised: it is
// his if its first unit is his own main role. If he has lost, his side gives true against false
// and shows Fail, while the other gives false against false and shows Win. A side without units
// counts as the opponent's.
void ShowSide(SceneObject& cell, const PeakArenaUserData& side, bool hasPlayerWon)
{
    constexpr float MainRoleScale = 0.9f;
    constexpr float HeroScale = 0.6f;
    // A repeated message field keeps an array of pointers to its messages, so the span can cover
    // it without copying a unit.
    const Units units(side.herodata().data(), side.herodata_size());
    const bool isPlayer = !units.empty() && units[0]->heroid() == GameData::GetMainRoleUserIDbyDataHolder();
    Find(cell, "Win")->SetActive(isPlayer == hasPlayerWon);
    Find(cell, "Fail")->SetActive(isPlayer != hasPlayerWon);
    SetText(cell, "Name", Label::Escape(side.name()));

    const auto weapon = ItemCfgHelper::getMagicCfg(static_cast<int32_t>(side.magicdata().modelid()));
    // The whole block is hidden if the weapon has no row in the table, since its icon comes from
    // there.
    Find(cell, "Magic")->SetActive(weapon != nullptr);
    if (weapon)
    {
        SetText(cell, "Magic/level", Text(TextKey::LevelInWords) + std::to_string(side.magicdata().level()));
        GameUtil::LoadHeadIcon(Find(cell, "Magic/icon/icon"), weapon->icon);
    }
    // Is 0 for an empty team, which keeps both cuts below within range. Of six units, one goes to
    // Head and five to Grid.
    const size_t mainRoles = std::min<size_t>(units.size(), 1);
    ShowUnits(*Find(cell, "Head"), units.first(mainRoles), MainRoleScale);
    ShowUnits(*Find(cell, "Grid"), units.subspan(mainRoles), HeroScale);
}

// --- who did how much damage

/// Those of one side whom the record has, with what the damage window shows of them.
template <class Values>
void AddFighters(const PeakArenaDetailRecord& battle, const Values& hurts, ePlayerCamp camp,
                 std::vector<battle::HurtValue>& fighters)
{
    // A damage value carries only an id and a number, so level, stars and quality are taken from
    // the unit in the record. Both teams are searched, because the camp doesn't tell whether the
    // player was the challenger or the defender. An id that neither team has is skipped.
    for (const auto& hurt : hurts)
    {
        for (const PeakArenaUserData* const side : {&battle.challenger(), &battle.defender()})
        {
            const auto& units = side->herodata();
            const auto unit = std::ranges::find(units, hurt.heroid(), &PeakArenaHeroData::heroid);
            if (unit != units.end())
            {
                fighters.push_back(
                    {.roleId = FirstForm(*unit),
                     .uuid = hurt.heroid(),
                     .value = static_cast<float>(hurt.value()),
                     .starlevel = static_cast<int32_t>(unit->starlv()),
                     .level = static_cast<int32_t>(unit->level()),
                     .quality = unit->qualityid(),
                     .m_PlayerType = unit == units.begin() ? ePlayerType::MAINPLAYER : ePlayerType::SUMMON_NORMAL,
                     .m_Camp = camp});
            }
        }
    }
}

void AskForDamage(const BattleRecord& battle, int32_t index)
{
    // The reply comes later, so the handler shares ownership of the battle: the record stays valid
    // even if the logic has received another series by then.
    NetMsg_PeakArena::SendGetBattlefileHurt(
        PeakArenaBattlefieldDetailLogic::Instance().RecordID(), index,
        [battle](const MsgArenaResponse& reply)
        {
            std::vector<battle::HurtValue> fighters;
            AddFighters(*battle, reply.hurtdetail().myhurtvalue(), ePlayerCamp::Me, fighters);
            AddFighters(*battle, reply.hurtdetail().enemyhurtvalue(), ePlayerCamp::Enemy, fighters);
            // Brings the main roles to the front and leaves the order otherwise as it was: my
            // role, my hero, enemy role, enemy hero becomes my role, enemy role, my hero, enemy
            // hero.
            std::ranges::stable_partition(fighters, [](const auto& fighter)
                                          { return fighter.m_PlayerType == ePlayerType::MAINPLAYER; });
            HurtInfoLogic::ShowPVPViewWithHurtValues(fighters);
        });
}

void ShowBattle(const BattleRecord& battle, SceneObject& cell, int32_t index)
{
    const bool hasPlayerWon = PeakArenaBattlefieldDetailLogic::Instance().Success();
    // Players count battles from 1, while the request for the damage keeps the index from 0.
    SetText(cell, "Time", FormatText(Text(TextKey::BattleNumber), index + 1));
    ShowSide(*Find(cell, "TopInfo"), battle->challenger(), hasPlayerWon);
    ShowSide(*Find(cell, "BottomInfo"), battle->defender(), hasPlayerWon);
    UIUtility::SetClick(cell, "BtnWatchValue", [battle, index] { AskForDamage(battle, index); });
}

} // namespace

void PeakArenaBattlefieldDetailView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().colliderEvent = [] {}; // only its button closes it
}

void PeakArenaBattlefieldDetailView::OnBindViewElements()
{
    OnClick("offset/CloseBtn", [this] { Close(); });
}

void PeakArenaBattlefieldDetailView::OnShowView()
{
    UITableExtension::UpdateContainer<Widget>(
        Find<Grid>("offset/Scroll View/Grid"), PeakArenaBattlefieldDetailLogic::Instance().BattlefieldDetail(),
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/PeakArena/Part_BattlefiledItem.prefab", Id),
        [](const BattleRecord& battle, const Widget& cell, int32_t index) { ShowBattle(battle, *cell.Owner(), index); },
        true);
    // Done after the cells are filled, so that a series starts at its first battle and not where
    // the last one was left.
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}
