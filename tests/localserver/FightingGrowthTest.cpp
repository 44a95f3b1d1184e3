/*
 * Checks the overview of fighting strength, which lists several ways to grow, each with a current
 * and a highest value. A fresh player must be below a tenth of each highest value; once all that
 * counts has been raised to its end, he must be above 95 percent. Finish raises what belongs to a
 * hero, and the test itself raises the arts, which belong to the player.
 */
#include "growth/spirits/SpriteAttachHolder.h"
#include "localserver/ServiceTest.h"
#include "localserver/services/Equipment.h"
#include "localserver/services/Skills.h"
#include "localserver/services/TaoistArts.h"
#include "playerdata/HeroRecords.h"
#include "playerdata/InlayDataHolder.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/FightGrowth/FightGrowth.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/role/SkillCfg.h"

using namespace localserver;

namespace
{

class FightingGrowthServiceTest : public ServiceTest
{
protected:
    /// As far as the tables go.
    void Finish(const std::string& role)
    {
        player.SetHero(role, "level", 120);
        player.SetHero(role, "starLevel", 7);
        // The first two characters are kept and the last is replaced: "4_2" becomes "4_6".
        const auto career = player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, role).qualityId.substr(0, 2);
        player.SetHero(role, "qualityId", Json::Value(career + "6"));
        Equip(player, role);
        // Each piece is a copy and has to be written back.
        for (EquipItem piece : EquipmentOf(player, role))
        {
            piece.level = 6;
            player.records.Set(DataSyn::EQUIP_ITEM, piece.id, piece);
        }
        for (SkillItem& skill : SkillsOf(player, role))
        {
            if (skill.order != NormalBlowOrder)
            {
                // Follows the chain of skill rows to the one without a successor and counts along:
                // three rows mean two steps and level 3. Each id on the way needs a row, as the
                // result of Find is used unchecked.
                for (skill.level = 1; !SkillRows(player).Find(skill.skillId)->nextSillId.empty(); ++skill.level)
                {
                    skill.skillId = SkillRows(player).Find(skill.skillId)->nextSillId;
                }
                SetSkill(player, skill);
            }
        }
        SpriteAttachSyn spirits{.ownerId = role};
        for (int32_t place = 0; place < 6; ++place)
        {
            spirits.items.push_back(std::make_shared<SpriteAttachItem>(SpriteAttachItem{place + 1, 60}));
            const std::string gem = role + "_gem" + std::to_string(place);
            player.records.Set(DataSyn::INLAY_ITEM, gem, InlayItem{gem, role, place, 800009});
        }
        player.records.Set(DataSyn::SPRITE_ATTACH_SYN, role, spirits);
        // These records aren't filtered by role, so each further call just sets the same values
        // again.
        for (const int32_t kind : {DataSyn::FIX_NORM_EQUIP, DataSyn::FIX_EXP_EQUIP})
        {
            for (const std::string& piece : player.records.Ids(kind))
            {
                Json::Object& record = player.records.Change(kind, piece);
                record["level"] = 120;
                record["quality"] = 5;
                record["star"] = 5;
            }
        }
    }
};

} // namespace

TEST_F(FightingGrowthServiceTest, EachWayIsFullAtItsEnd)
{
    // Asks anew on each call and returns a copy of the list, so the loops below don't refer to a
    // reply that is gone.
    const auto ways = [this]
    {
        return Ask<FightGrowth::UserFightingGrowthSynData>(MsgDef::MSG_FIGHTING_GROWTH_REQUEST_UI_DATA,
                                                           FightGrowth::EmptyMessage())
            .growthwaydata();
    };
    for (const auto& way : ways())
    {
        EXPECT_LT(way.currentfighting(), 0.1 * way.maxfighting()) << way.name();
    }
    for (const std::string& role : player.records.Ids(DataSyn::ROLE_BASE_ITEM))
    {
        Finish(role);
    }
    for (int32_t art = 1; art <= 8; ++art)
    {
        player.states.Get<TaoistArts>().levels[art] = 60;
    }
    for (const auto& way : ways())
    {
        EXPECT_GT(way.currentfighting(), 0.95 * way.maxfighting()) << way.name();
    }
}
