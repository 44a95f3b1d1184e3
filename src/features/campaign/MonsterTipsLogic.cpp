/*
 * Ties a monster's tip to a scene object and works out what the tip says. AddTipsListener leaves
 * the showing to CommonTipsLogic, and ContentOf looks the monster up in the tables by his id.
 */
#include "campaign/MonsterTipsLogic.h"

#include "battle/units/MonsterTables.h"
#include "core/ScriptOverride.h"
#include "engine/scene/SceneObject.h"
#include "tables/items/RoleQualityColorCfg.h"
#include "ui/CommonTipsLogic.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"

void MonsterTipsLogic::AddTipsListener(engine::SceneObject* object, const std::string& monsterId, bool isBoss)
{
    SCRIPT_OVERRIDE("MonsterTipsLogic", "AddTipsListener", object, monsterId, isBoss);
    CommonTipsLogic::ShowMonsterTipsView(object, monsterId, isBoss);
}

std::optional<TipsContent> MonsterTipsLogic::ContentOf(const std::string& monsterId, bool isBoss)
{
    const auto monster = MonsterHelper::Instance().GetCfg(monsterId);
    if (!monster)
    {
        return std::nullopt;
    }
    // The table keeps the quality as text; its number picks both the colour of the name and the
    // background.
    const int32_t quality = ParseInt(monster->qualityId);
    // Whether he is marked as a boss is up to the caller, whereas MonsterTipsView goes by the type
    // in his table row.
    return TipsContent{.base = ItemBaseInfo{.name = RoleQualityColorCfgHelper::Paint(monster->name, quality),
                                            .level = FormatText(Text(TextKey::LevelNumber), monster->level),
                                            .icon = monster->imageName,
                                            .quality = RoleQualityColorCfgHelper::Of(quality)->qualityBG,
                                            .monsterMark = isBoss ? "ect_FuBen_BOSS" : ""},
                       .description = monster->description};
}
