/*
 * Puts armies together from the player's records or from monster ids. For the player, each role
 * becomes a fighter through buildHero, and his weapon and look are added once at the end. The
 * variants that take states first build the whole army and then let setCurAttrData change it in
 * place, matching by id.
 */
#include "lineup/ArmyInfoHelper.h"

#include "fashion/FashionMgr.h"
#include "lineup/MonsterArmyHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/FashionService/FashionUsed.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "util/Numbers.h"

#include <unordered_map>

std::shared_ptr<ArmyInfo> ArmyInfoHelper::buildArmy(const RoleList& roles)
{
    const tagPlayerData& player = *GameData::MainRole();
    auto army = std::make_shared<ArmyInfo>();
    for (const std::shared_ptr<tagRoleData>& role : roles)
    {
        const bool isPlayer = GameData::IsMainRole(role->UUID());
        const std::shared_ptr<ArmyHero> hero = buildHero(role->UUID(), isPlayer);
        hero->position = role->Position();
        // The main role goes into his own field, not into heroList. The names come with him, so a
        // list without him leaves player null and the names empty.
        if (!isPlayer)
        {
            army->addHero(hero);
            continue;
        }
        army->player = hero;
        army->playerName = player.Name();
        army->guildName = player.GuildName();
        army->playerHeadImage = player.HeadImage();
    }
    army->armyMagic = buildMagic(player.GetMagic().get());
    army->armyFashion = FashionMgr::GetArmyFashion();
    return army;
}

std::shared_ptr<ArmyHero> ArmyInfoHelper::buildHero(const std::string& role, bool isPlayer)
{
    const GameData& data = GameData::Instance();
    auto hero = std::make_shared<ArmyHero>();
    hero->isPlayer = isPlayer;
    hero->roleBaseInfo = data.GetRoleBaseInfobyDataHolder(role);
    hero->skillList = data.GetHeroSkillList(role);
    if (const std::shared_ptr<RoleAttrData> attributes = data.GetAttrDatabyDataHolder(role))
    {
        // Shares ownership of the whole record but points at its totalData. Nothing is copied, and
        // the record lives as long as the fighter needs it.
        hero->attrData = std::shared_ptr<AttrData>(attributes, &attributes->totalData);
    }
    return hero;
}

std::shared_ptr<ArmyMagic> ArmyInfoHelper::buildMagic(const tagMagicData* weapon)
{
    if (!weapon)
    {
        return nullptr;
    }
    // The level is stored as text; a weapon without that attribute hands ParseInt an empty text.
    const std::string level = weapon->getExtendAttr(ItemBag::Magic_Level).value_or(std::string());
    return std::make_shared<ArmyMagic>(weapon->modelId, ParseInt(level));
}

std::shared_ptr<ArmyFashion> ArmyInfoHelper::buildFashion(const FashionUsed* worn)
{
    if (!worn)
    {
        return nullptr;
    }
    return std::make_shared<ArmyFashion>(ArmyFashion{.career = worn->career,
                                                     .gender = worn->gender,
                                                     .suitId = worn->SuitId.value_or(0),
                                                     .wingId = worn->WingId.value_or(0),
                                                     .petId = worn->PetId.value_or(0)});
}

FashionUsed ArmyInfoHelper::WornIn(const ArmyFashion& look)
{
    // The way back from buildFashion, though not an exact one: a missing wing became 0 there, and
    // here it returns as a present 0.
    FashionUsed worn;
    worn.SuitId = look.suitId;
    worn.WingId = look.wingId;
    worn.PetId = look.petId;
    worn.career = look.career;
    worn.gender = look.gender;
    return worn;
}

std::shared_ptr<ArmyInfo> ArmyInfoHelper::BuildArmy(const RoleList& roles, const StateList& states)
{
    const std::shared_ptr<ArmyInfo> army = buildArmy(roles);
    setCurAttrData(*army, states);
    return army;
}

void ArmyInfoHelper::setCurAttrData(ArmyInfo& army, const StateList& states)
{
    // One entry for each id: if two fighters share one, the later replaces the earlier, and the
    // main role is entered first. Fighters without base info can't be matched and are left out.
    std::unordered_map<std::string, std::shared_ptr<ArmyHero>> heroes;
    const auto add = [&](const std::shared_ptr<ArmyHero>& hero)
    {
        if (hero && hero->roleBaseInfo)
        {
            heroes[hero->roleBaseInfo->id] = hero;
        }
    };
    add(army.player);
    for (const std::shared_ptr<ArmyHero>& hero : army.heroList)
    {
        add(hero);
    }
    for (const std::shared_ptr<CurAttrData>& state : states)
    {
        if (const auto found = heroes.find(state->id); found != heroes.end())
        {
            // A copy, so that later changes to the fighter don't reach the caller's state. Of two
            // states with the same id the last one stays; a state that matches nobody is passed
            // over.
            found->second->curAttrData = std::make_shared<CurAttrData>(*state);
        }
    }
}

std::shared_ptr<ArmyInfo> ArmyInfoHelper::buildMonsterArmy(const std::vector<std::string>& monsterIds, int32_t levelId)
{
    auto army = std::make_shared<ArmyInfo>();
    for (const std::string& monster : monsterIds)
    {
        // A skipped monster leaves no gap: with three ids and the second unknown, the third stands
        // at index 1 of heroList.
        if (auto fighter = MonsterArmyHelper::buildMonster(monster, levelId))
        {
            army->addHero(std::move(fighter));
        }
    }
    return army;
}

std::shared_ptr<ArmyInfo> ArmyInfoHelper::buildMonsterArmy(const std::vector<std::string>& monsterIds,
                                                           const StateList& states, int32_t levelId)
{
    const std::shared_ptr<ArmyInfo> army = buildMonsterArmy(monsterIds, levelId);
    setCurAttrData(*army, states);
    return army;
}
