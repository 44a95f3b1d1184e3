/*
 * Prepares the lineup for the unending war, stores it at the server and takes the player into
 * battle. The server keeps the lineup as one text, which sendAdjustArmyInfo writes and
 * getFightHero reads, so both must agree on its form. The way into battle runs from
 * BeginBattleCallback through RequestCopyBattle to EnterBattle, each step waiting for the one
 * before. ControlSendMessage guards that way against a second start.
 */
#include "unendingwar/MagicFamEmbattleLogic.h"

#include "battle/flow/BattleDataMgr.h"
#include "battle/rules/BuffTables.h"
#include "campaign/CopyCfgHelper.h"
#include "core/GameDebug.h"
#include "core/ScriptOverride.h"
#include "hero/AttributeHelper.h"
#include "lineup/ArmyInfo.h"
#include "lineup/EmbattleFormationLogic.h"
#include "lineup/EmbattleView.h"
#include "playerdata/GameData.h"
#include "playerdata/MagicFamDataHolder.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/CellParsers.h"
#include "ui/UIMsgTips.h"
#include "ui/ViewTypes.h"
#include "unendingwar/MagicFamChapterDataHolder.h"
#include "unendingwar/NetMsg_UnendingWar.h"
#include "unendingwar/UnendingWarLogic.h"
#include "util/BeanOperationUtil.h"
#include "util/Numbers.h"

#include <algorithm>
#include <fmt/format.h>
#include <map>

void MagicFamEmbattleLogic::ShowView(const std::shared_ptr<const CopyCfg>& level)
{
    SCRIPT_OVERRIDE("MagicFamEmbattleLogic", "ShowView", level);
    if (level)
    {
        Instance().Init(level->levelType);
        Instance().UpdateView(level);
    }
}

void MagicFamEmbattleLogic::UpdateView(const std::shared_ptr<const CopyCfg>& level)
{
    SCRIPT_OVERRIDE("MagicFamEmbattleLogic", "UpdateView", level);
    m_CopyCfg = level;
}

void MagicFamEmbattleLogic::InitData()
{
    SCRIPT_OVERRIDE("MagicFamEmbattleLogic", "InitData");
    m_EmbattleView->SetRivalTeamPanelActive(false);
    m_EmbattleView->SetSingleTeamPanelActive(true);
    InitDefaultData();
    // A battle that was entered leaves the flag true; without this reset the next lineup could
    // start none.
    ControlSendMessage = false;
}

// Leaving the view stores the lineup too, so changes are kept without a fight.
void MagicFamEmbattleLogic::BackCallback()
{
    EmbattleBaseLogic::BackCallback();
    SCRIPT_OVERRIDE("MagicFamEmbattleLogic", "BackCallback");
    sendAdjustArmyInfo();
}

void MagicFamEmbattleLogic::UpdateRolePanel()
{
    SCRIPT_OVERRIDE("MagicFamEmbattleLogic", "UpdateRolePanel");
    ListAllRoles();
}

MagicFamEmbattleLogic::Type MagicFamEmbattleLogic::GetPositionType() const
{
    return BattleCommon::MagicSecret;
}

std::string MagicFamEmbattleLogic::GetPositionKey() const
{
    return std::string(EmBattlePositionKey::posMagicSecret);
}

// --- the lineup at the server

void MagicFamEmbattleLogic::InitEmbattlePostionScene()
{
    SCRIPT_OVERRIDE("MagicFamEmbattleLogic", "InitEmbattlePostionScene");
    m_SelectList = getFightHero();
    SetTotalFight(m_SelectList);
    UpdateStanceAndFetter(m_SelectList, nullptr);
}

// Reads a text such as "a1&2|b7&4|1001|5": hero a1 at position 2, b7 at 4, then the weapon's model
// and level, which are cut off here. The player's own role isn't in the text and is put first.
// Heroes follow in the order of m_AllheroList, and ids that aren't in that list are dropped.
// Positions are set on the hero objects themselves, although the method is const.
MagicFamEmbattleLogic::RoleList MagicFamEmbattleLogic::getFightHero() const
{
    const auto stored = MagicFamDataHolder::Instance().getFirstData();
    if (!stored || stored->secretArmy.empty())
    {
        return RevertBattleFormation();
    }
    constexpr size_t PartsOfWeapon = 2;
    std::vector<std::string_view> entries = SplitCell(stored->secretArmy, '|');
    // The minimum keeps the size from going below zero when the text has fewer than two parts.
    entries.resize(entries.size() - std::min(entries.size(), PartsOfWeapon));
    // The keys are views into the text of the stored record, so that record must outlive the map.
    std::map<std::string_view, int32_t> positions;
    for (size_t i = 0; i < entries.size(); ++i)
    {
        const auto parts = SplitCell(entries[i], '&');
        if (parts.size() == 1 || parts.size() == 2)
        {
            // An entry without a position takes its place in the text, counted from 0.
            positions[parts.front()] = parts.size() == 2 ? ParseInt(parts[1]) : static_cast<int32_t>(i);
        }
    }
    RoleList lineup{GameData::MainRole()};
    for (const Role& hero : m_AllheroList)
    {
        if (const auto position = positions.find(hero->UUID()); position != positions.end())
        {
            hero->SetPosition(position->second);
            lineup.push_back(hero);
        }
    }
    return lineup;
}

// Without a weapon, the one of the main role is shown and copied, but nothing is sent; only a
// weapon that is passed in changes the lineup at the server. m_MagicData is a clone, so it must be
// set anew when the weapon changes.
void MagicFamEmbattleLogic::SetMagicAttribute(const std::shared_ptr<tagMagicData>& weapon)
{
    SCRIPT_OVERRIDE("MagicFamEmbattleLogic", "SetMagicAttribute", weapon);
    const auto& shown = weapon ? weapon : GameData::MainRole()->GetMagic();
    if (m_EmbattleView)
    {
        m_EmbattleView->SetMagicAttribute(shown);
    }
    m_MagicData = shown ? shown->Clone() : nullptr;
    if (weapon)
    {
        sendAdjustArmyInfo();
    }
}

void MagicFamEmbattleLogic::sendAdjustArmyInfo() const
{
    std::string army;
    for (const Role& role : m_SelectList)
    {
        // The main role is left out because getFightHero adds him on its own; written here, he
        // would only take up an entry.
        if (!GameData::IsMainRole(role->UUID()))
        {
            army += fmt::format("{}&{}|", role->UUID(), role->Position());
        }
    }
    if (!m_MagicData)
    {
        GameDebug::Log(" MagicFamDataHolder.Instance.getFirstData().secretArmy   is null");
    }
    // Without a weapon "0|0" is written all the same. The reader cuts off the last two parts
    // unconditionally, and would otherwise lose two heroes.
    const int32_t model = m_MagicData ? m_MagicData->modelId : 0;
    const int32_t level = m_MagicData ? ParseInt(m_MagicData->getExtendAttr(ItemBag::Magic_Level).value_or("")) : 0;
    NetMsg_UnendingWar::AdjustArmy(fmt::format("{}{}|{}", army, model, level));
}

// --- into battle

void MagicFamEmbattleLogic::BeginBattleCallback()
{
    SCRIPT_OVERRIDE("MagicFamEmbattleLogic", "BeginBattleCallback");
    if (!ControlSendMessage && m_CopyCfg)
    {
        // The lineup goes out before the fight is asked for, so the request to enter follows the
        // latest positions.
        sendAdjustArmyInfo();
        DefaultBeginBattleCallback(m_CopyCfg->levelID, [] { Instance().RequestCopyBattle(); });
    }
}

void MagicFamEmbattleLogic::RequestCopyBattle()
{
    if (ControlSendMessage) // the question before it can be answered twice
    {
        return;
    }
    // Set before sending, so that a second answer finds it true. A refusal clears it; success
    // leaves it set until InitData.
    ControlSendMessage = true;
    // The key is captured by value: the battle that is entered is the one that was asked for, even
    // if the current dungeon changes before the reply.
    const std::string dungeon = UnendingWarLogic::Instance().GetCurDungeonKey();
    NetMsg_UnendingWar::EnterFight(
        dungeon, [dungeon] { Instance().EnterBattle(dungeon); }, [] { Instance().ControlSendMessage = false; });
}

// Lists the drops of a dungeon as "id,count", for example "3001,2". The list is empty when the
// chapter is unknown or the dungeon can't be selected.
static std::vector<std::string> DropsOf(const std::string& dungeonKey)
{
    std::vector<std::string> drops;
    const auto chapter =
        MagicFamChapterDataHolder::Instance().getChapterInfo(UnendingWarLogic::Instance().entryChpterId);
    for (const MSDungeonInfo& dungeon : chapter ? chapter->selectableDungeons : std::vector<MSDungeonInfo>())
    {
        if (dungeon.dungeonKey == dungeonKey)
        {
            std::ranges::transform(dungeon.dropItem, std::back_inserter(drops),
                                   [](const TagItemInfo& drop)
                                   { return fmt::format("{},{}", drop.itemID, drop.itemNum); });
        }
    }
    return drops;
}

void MagicFamEmbattleLogic::EnterBattle(const std::string& dungeonKey)
{
    const UnendingWarLogic& war = UnendingWarLogic::Instance();
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(war.levelId());
    if (!level)
    {
        // Entering ends here without a battle, so the flag must be cleared or the player couldn't
        // try again.
        ControlSendMessage = false;
        UIMsgTips::Show(TextKey::DataIsWrong);
        return;
    }
    BattleDataMgr& battles = BattleDataMgr::Instance();
    battles.SetBattleItem(DropsOf(dungeonKey));
    if (level->coin != 0 || level->playerExp != 0 || level->heroExp != 0)
    {
        GameDebug::LogError(fmt::format("法宝秘境副本id{}, 特殊物品掉落不为0！！！", level->levelID));
        battles.SetESpecialItemInfo(R"({"coin":"60","playerExp":"60"})");
    }
    BattleServer::BattleServerPara parameters;
    parameters.set_copyid(level->levelID);
    parameters.set_chapterid(std::to_string(war.entryChpterId));
    parameters.set_postypekey(GetPositionKey());
    // The copy id names the level from the war logic, while the dungeon itself travels in this
    // extra parameter.
    parameters.set_optpara(dungeonKey);
    battles.RequestEnterBattle(
        *level, GameSceneType::UnendingWar, parameters, [] { Instance().Close(); },
        [] { Instance().ControlSendMessage = false; });
}

// --- buffs

std::shared_ptr<AttrData> MagicFamEmbattleLogic::AddAttrData(const AttrData& attributes, const AttrData& bonus)
{
    return BeanOperationUtil::RaiseAllFiledValue(attributes, bonus);
}

void MagicFamEmbattleLogic::FormatBuff2Hero(ArmyInfo& army,
                                            const std::vector<std::shared_ptr<const CONFIG_battle::BufferCfg>>& buffs)
{
    // Buffs build on each other: two of 2500 raise 1600 first to 2000 and then to 2500.
    for (const auto& buff : buffs)
    {
        const auto parts = SplitCell(buff->BuffValue, '|');
        const auto bonus =
            AttributeHelper::ParseAttrInfo2Obj<AttrData>(parts.size() > 1 ? parts[1] : std::string_view());
        const auto raise = [&bonus](ArmyHero& fighter)
        {
            if (bonus && fighter.attrData)
            {
                // A new object replaces the old one, so anyone else who holds the old attributes
                // sees no change. Fighters without attributes are passed over, as are all when the
                // bonus can't be read.
                fighter.attrData = AddAttrData(*fighter.attrData, *bonus);
            }
        };
        if (army.player)
        {
            raise(*army.player);
        }
        // Unlike the player, the heroes aren't checked, so the list must hold no null entries.
        std::ranges::for_each(army.heroList, [&raise](const auto& hero) { raise(*hero); });
    }
}
