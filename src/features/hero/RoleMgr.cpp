/*
 * Answers questions about the player's roles out of GameData and the tables, and keeps a little
 * state beside them. The roster is computed afresh at each call, from Rank through
 * ActivateHeroList up to the lists of template ids. State is held for two things: the red mark,
 * which shows while bWear is set or summonList has an entry, and two lists of known model ids.
 * Neither follows GameData by itself; they change when the methods for them are called.
 */
#include "hero/RoleMgr.h"

#include "core/AssetManager.h"
#include "engine/scene/Collider.h"
#include "engine/scene/SceneObject.h"
#include "equipment/AttachExperience.h"
#include "equipment/EquipIconData.h"
#include "fashion/FashionHelperExt.h"
#include "fashion/FashionMgr.h"
#include "hero/RoleCfgHelper.h"
#include "hero/models/ModelCreater.h"
#include "playerdata/EquipDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/FashionService/FashionUsed.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/RoleQualityCfg.h"
#include "tables/role/RoleTables.h"
#include "ui/GameUtil.h"
#include "util/Numbers.h"

#include <algorithm>
#include <tuple>

using CONFIG_role::EquipAttachCfg;
using engine::SceneObject;

namespace
{

/// The number after the "_".
int32_t QualityStep(const tagRoleData& role)
{
    // "5_3" gives 3, and an id without "_" counts as step 0.
    const std::string quality = role.QualityId();
    const size_t end = quality.find('_');
    return end == std::string::npos ? 0 : ParseInt(quality.substr(end + 1));
}

// The roster's order, greatest first. Tuples compare from the left, so a later value matters only
// when those before it are equal: a hero with more fighting power goes before one of a higher
// level. True is greater than false, which puts the main role on top.
auto Rank(const tagRoleData& role)
{
    return std::tuple(GameData::IsMainRole(role.UUID()), role.Attributes()->fighting, role.Level(), QualityStep(role),
                      role.StarLevel(), role.ModelID());
}

std::vector<int32_t> ModelsOfHeroes()
{
    std::vector<int32_t> models;
    for (const auto& hero : GameData::Instance().getAllHeroList())
    {
        models.push_back(hero->ModelID());
    }
    return models;
}

// Returns whether the id was new. The lists stay short enough for a plain search and keep the
// order in which ids came.
bool AddOnce(std::vector<int32_t>& ids, int32_t id)
{
    const bool isNew = std::ranges::find(ids, id) == ids.end();
    if (isNew)
    {
        ids.push_back(id);
    }
    return isNew;
}

bool CouldWear(const tagRoleData& role, int32_t equipId)
{
    // Four things must hold: the item has a row as hero equipment, the role's level reaches it, he
    // doesn't have it yet, and his present quality has a place for it.
    const auto row = ItemCfgHelper::getHeroEquipCfg(equipId);
    const auto places = RoleQualityCfgHelper::Instance().GetEquipList(role.QualityId());
    return row && role.Level() >= row->level && !role.IsHaveEquip(equipId) &&
           std::ranges::find(places, equipId) != places.end();
}

bool HasPlaceToFill(const tagRoleData& role)
{
    const auto canFill = [&role](int32_t equipId)
    {
        const EquipItemState state = EquipIconData::StateFor(role, equipId);
        // Both count: a piece that is ready to put on and one that can be composed first.
        return state == EquipItemState::Green_CanWear || state == EquipItemState::Green_CanCompose;
    };
    return std::ranges::any_of(RoleQualityCfgHelper::Instance().GetEquipList(role.QualityId()), canFill);
}

std::shared_ptr<FashionUsed> WornFashion()
{
    return FashionMgr::GetFashionUsed();
}

} // namespace

// --- the roster

int32_t RoleMgr::CompareHas(const tagRoleData& a, const tagRoleData& b)
{
    // The sides are swapped because the higher rank goes first. With fighting power 900 for a and
    // 500 for b, Rank(b) is less than Rank(a) and the result is -1, so a precedes b.
    const auto order = Rank(b) <=> Rank(a);
    return order < 0 ? -1 : order > 0 ? 1 : 0;
}

RoleMgr::Roles RoleMgr::ActivateHeroList()
{
    using Ranked = std::pair<decltype(Rank(std::declval<tagRoleData>())), std::shared_ptr<tagRoleData>>;
    // Each rank is taken once and stored beside its hero, so that the sort doesn't work it out
    // again at every comparison.
    std::vector<Ranked> ranked;
    for (const auto& hero : GameData::Instance().getAllHeroList())
    {
        ranked.emplace_back(Rank(*hero), hero);
    }
    // Stable, so heroes of equal rank keep the order of GameData and don't change places between
    // two calls.
    std::ranges::stable_sort(ranked, std::greater(), &Ranked::first);
    Roles heroes;
    for (Ranked& hero : ranked)
    {
        heroes.push_back(std::move(hero.second));
    }
    return heroes;
}

RoleMgr::Roles RoleMgr::AllActivateRoleDataList()
{
    Roles roles = ActivateHeroList();
    // Put in front without sorting; this agrees with Rank, which sets him above the heroes.
    roles.insert(roles.begin(), GameData::MainRole());
    return roles;
}

std::vector<std::string> RoleMgr::ActivateRoleCfgIds()
{
    std::vector<std::string> ids;
    for (const auto& role : AllActivateRoleDataList())
    {
        ids.push_back(role->TemplateId());
    }
    return ids;
}

// --- equipment

std::string RoleMgr::GetRoleQualityId(const std::string& templateId)
{
    // A hero whom the player has may have advanced, so his own quality goes before the one that
    // the table gives for the form.
    const auto role = GameData::Instance().GetHeroByTempId(templateId);
    return role ? role->QualityId() : RoleCfgHelper::GetByTemplateID(templateId)->qualityId;
}

std::vector<std::shared_ptr<EquipIconData>> RoleMgr::GetEquipIconDataList(const std::string& templateId)
{
    constexpr int32_t Places = 6;
    const std::string quality = GetRoleQualityId(templateId);
    if (quality.empty())
    {
        return {};
    }
    const std::vector<int32_t> equips = RoleQualityCfgHelper::Instance().GetEquipList(quality);
    std::vector<std::shared_ptr<EquipIconData>> icons;
    for (int32_t i = 0; i < Places; ++i)
    {
        // Without a list for this quality the places are still made, with item 0 and the state
        // None. A list that has entries needs one for each of the six places.
        icons.push_back(equips.empty() ? std::make_shared<EquipIconData>(0, i, EquipItemState::None)
                                       : std::make_shared<EquipIconData>(equips[i], i, templateId));
    }
    return icons;
}

std::vector<std::string> RoleMgr::GetRoleIdsByCanWearId(int32_t equipId)
{
    std::vector<std::string> ids;
    for (const auto& role : AllActivateRoleDataList())
    {
        if (CouldWear(*role, equipId))
        {
            ids.push_back(role->TemplateId());
        }
    }
    return ids;
}

std::vector<std::string> RoleMgr::GetRoleIdsByCanComposeId(int32_t pieceId)
{
    // The piece is first followed to the finished item, and then it is the wearing of that item
    // that is asked about.
    return GetRoleIdsByCanWearId(GetPieceEquip(pieceId));
}

// A piece can compose into another piece, so the chain is followed until an id is no piece. If 1
// makes 2 and 2 makes the equipment 3, the result is 3. An id that is no piece at all comes back
// unchanged.
int32_t RoleMgr::GetPieceEquip(int32_t pieceId)
{
    std::vector<int32_t> seen; // should the table go in a circle
    auto piece = ItemCfgHelper::getPieceCfg(pieceId);
    // AddOnce notes the id and stops the loop when one comes up again: 1 to 2 and back to 1 ends
    // with 1.
    while (piece && AddOnce(seen, pieceId))
    {
        pieceId = piece->composeItemID;
        piece = ItemCfgHelper::getPieceCfg(pieceId);
    }
    return pieceId;
}

std::map<int32_t, int32_t> RoleMgr::backAdvanceMate(const std::vector<std::shared_ptr<EquipItem>>& equips)
{
    int32_t total = 0;
    for (const auto& equip : equips)
    {
        const bool isHeroEquip = ItemCfgHelper::GetItemTypeById(equip->modelId) == ItemBag::HeroEquip;
        // Items that aren't hero equipment add nothing.
        total += isHeroEquip ? AttachExperience(*equip, EquipAttachCfg::Values()) : 0;
    }
    const auto material = ItemCfgHelper::GetConfig(AttachMaterial);
    // Rounded down: 250 experience at 100 for one material gives back 2, and the remaining 50 are
    // lost. The lower bound of 1 prevents a division by zero when the row has no experience.
    const int32_t count = material ? total / std::max(material->enchantExp, 1) : 0;
    // An empty map and not an entry of 0, so that callers have nothing to list.
    return count > 0 ? std::map<int32_t, int32_t>{{AttachMaterial, count}} : std::map<int32_t, int32_t>();
}

// --- the red mark

void RoleMgr::CheckCanWear()
{
    // Worked out anew from all roles, so the mark also goes out when the last place has been
    // filled. The search stops at the first role with such a place.
    bWear = HasPlaceToFill(*GameData::MainRole()) ||
            std::ranges::any_of(GameData::Instance().getAllHeroList(),
                                [](const auto& hero) { return HasPlaceToFill(*hero); });
}

void RoleMgr::updateShowRed()
{
    // While the flag is set, bWear keeps its last value here; UpdateRedTip doesn't ask the flag.
    if (!isCurrRedShow)
    {
        CheckCanWear();
    }
}

void RoleMgr::UpdateRedTip(bool, int32_t itemId)
{
    // Soul stones bear on summoning and hero equipment on wearing. Other kinds of item leave the
    // mark as it is.
    const auto kind = ItemCfgHelper::GetItemTypeById(itemId);
    if (kind == ItemBag::SoulStone)
    {
        CalcSummomList(itemId);
    }
    else if (kind == ItemBag::HeroEquip)
    {
        CheckCanWear();
    }
}

void RoleMgr::CalcSummomList(int32_t soulStoneId)
{
    const auto stone = ItemCfgHelper::getSoulStoneCfg(soulStoneId);
    if (!stone)
    {
        return;
    }
    // Where the table has no such hero this is the empty row, not null, so it can be read below.
    const auto hero = RoleCfgHelper::GetByModelId(stone->composeTargetId);
    if (GameData::Instance().GetRoleDataByModelId(stone->composeTargetId))
    {
        // A hero whom the player has needs no summoning, however many stones are left.
        std::erase(summonList, hero->modelId);
    }
    else if (GameData::Instance().GetItemCountByModelId(soulStoneId) >= hero->summonNumber)
    {
        // This runs again at further changes of the count, and a hero must stand in the list once
        // for a single erase to be plain to follow.
        AddOnce(summonList, hero->modelId);
    }
}

// --- heroes whom the player knows

void RoleMgr::UpdateModeIdList()
{
    modeIdListCache = ModelsOfHeroes();
}

bool RoleMgr::isHaveHero(int32_t modelId)
{
    // The question itself changes the list: an id that wasn't there is added, so a second call for
    // the same hero gives true, whether or not the player has him. UpdateModeIdList sets the list
    // back to the real heroes.
    return !AddOnce(modeIdListCache, modelId);
}

const std::vector<int32_t>& RoleMgr::UpdateBeforModeIdList()
{
    beforModeIdList = ModelsOfHeroes();
    // A reference to the member, so what AddBeforeId adds later is seen through it.
    return beforModeIdList;
}

void RoleMgr::AddBeforeId(const std::string& modelId)
{
    AddOnce(beforModeIdList, ParseInt(modelId));
}

// --- the main role's model

SceneObject* RoleMgr::PlayerModel(SceneObject* parent, ViewID view)
{
    const auto fashion = WornFashion();
    SceneObject* model = ModelCreater::CreatModelFromPool(parent, FashionHelperExt::GetMainRoleModelId(fashion.get()));
    const auto& weapon = GameData::MainRole()->GetMagic();
    // Called without a weapon too, with model id 0.
    ModelCreater::CreateMagicModel(model, weapon ? weapon->modelId : 0);
    ModelCreater::CreateWingFashion(model, fashion.get());
    // Models from the pool are used again, so any pet is taken off first. Then a view that wants
    // none shows none, and another gets a single new one.
    ModelCreater::DeletePet(model);
    if (view != ViewID::Invaild)
    {
        ModelCreater::CreatePet(fashion.get(), model, view);
    }
    return model;
}

SceneObject* RoleMgr::PlayerModelNotPool(SceneObject* parent)
{
    const auto fashion = WornFashion();
    SceneObject* model =
        AssetManager::LoadRes<SceneObject>(ModelCreater::PathOf(FashionHelperExt::GetMainRoleModelId(fashion.get())));
    // Without a parent the model is returned unattached.
    if (model && parent)
    {
        GameUtil::AddChild(parent, model);
    }
    if (auto* touchArea = model ? model->Get<engine::Collider>() : nullptr)
    {
        // The collider is switched on so that the model can be hit by touches.
        touchArea->SetEnabled(true);
    }
    ModelCreater::CreateWingFashion(model, fashion.get());
    return model;
}

// --- small look-ups

int32_t RoleMgr::getHeroLevelByModerId(const std::string& modelId)
{
    const auto& heroes = GameData::Instance().getAllHeroList();
    const auto hero = std::ranges::find(heroes, ParseInt(modelId), [](const auto& each) { return each->ModelID(); });
    // The first hero with this model id counts.
    return hero == heroes.end() ? 0 : (*hero)->Level();
}

std::string RoleMgr::GetJobSpriteName(eCareerType career)
{
    // The stars are the main role's even when the career asked about is another's. At 3 stars the
    // warrior's sprite is "JiaoBiao_LiShi_03"; None has a sprite without a number.
    const std::string star = std::to_string(GameData::MainRole()->StarLevel());
    switch (career)
    {
    case eCareerType::None:
        return "JiaoBiao_Chu";
    case eCareerType::Warrior:
        return "JiaoBiao_LiShi_0" + star;
    case eCareerType::SwordsMan:
        return "JiaoBiao_XingZhe_0" + star;
    case eCareerType::Magican:
        return "JiaoBiao_ShuShi_0" + star;
    case eCareerType::Priest:
        return "JiaoBiao_JiSi_0" + star;
    default:
        return {};
    }
}

int64_t RoleMgr::GetReward(eSpecialItemId currency)
{
    return GameData::MainRole()->AmountOf(currency);
}

AttributeSums RoleMgr::NamedAmounts(const RecordType& type, const void* record)
{
    AttributeSums amounts;
    for (const std::string& name : BeanOperationUtil::PositiveFields(type, record, {}))
    {
        // A field without a display name can't be shown to players, so it is left out of the
        // result.
        if (!GameUtil::GetAttrName(name).empty())
        {
            amounts[name] = ToInt(BeanOperationUtil::ValueByName(type, record, name));
        }
    }
    return amounts;
}
