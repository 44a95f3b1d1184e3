#include "core/UIEventMgr.h"
#include "engine/scene/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Slider.h"
#include "peakarena/EmbattleLogic.h"
#include "peakarena/EnemyChoiceItem.h"
#include "peakarena/TeamHeroItem.h"
#include "peakarena/UIEmbattle.h"
#include "protocol/BattleCommon/BattleHeroPosition.h"
#include "protocol/PeakArenaService/HeroRecord.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "protocol/PeakArenaService/TeamRecord.h"
#include "support/PlayerTest.h"

#include <fmt/format.h>

using engine::SceneObject;
using PeakArenaService::TeamRecord;
using Teams = EmbattleData::Teams;

namespace
{

constexpr int32_t PeakModels[] = {201001, 202001, 203001, 204001, 205001, 101001, 101002, 101003, 101004, 101005};

/// A player of 5000 with the heroes h0 to h9: the first one has 1000, each other one 10 less than the one before.
class PeakLineup : public PlayerTest
{
protected:
    PeakLineup()
    {
        std::vector<Record> records{
            {DataSyn::USER_HEROS,
             R"({"userId":"u1","heroIds":["u1","h0","h1","h2","h3","h4","h5","h6","h7","h8","h9"]})"},
            Base("u1", 100001, 30),
            Power("u1", 5000)};
        for (int32_t hero = 0; hero < 10; ++hero)
        {
            records.push_back(Base("h" + std::to_string(hero), PeakModels[hero], 30 - hero));
            records.push_back(Power("h" + std::to_string(hero), 1000 - 10 * hero));
        }
        Sync(records);
    }

    /// "h1 1, h2 2" for each team.
    static Teams TeamsOf(const std::vector<std::vector<std::pair<std::string, int32_t>>>& lineups)
    {
        Teams teams;
        for (const auto& heroes : lineups)
        {
            auto& team = *teams.emplace_back(std::make_shared<TeamRecord>());
            team.Message().set_teamid(static_cast<int32_t>(teams.size()) * 10);
            for (const auto& [hero, position] : heroes)
            {
                team.AddHeroIdAndPosition({hero, position});
            }
        }
        return teams;
    }

    static Teams Enemy(int32_t count)
    {
        Teams teams;
        for (int32_t i = 0; i < count; ++i)
        {
            auto& message = teams.emplace_back(std::make_shared<TeamRecord>())->Message();
            const auto fill = [](auto& hero, int32_t model)
            {
                hero.set_heroid(std::to_string(model));
                hero.set_templeteid(std::to_string(model) + "_1");
                hero.set_qualityid("3_1");
                hero.set_level(28);
            };
            fill(*message.mutable_player(), 100002);
            for (int32_t hero = 0; hero <= i + 1; ++hero)
            {
                fill(*message.add_heros(), PeakModels[hero + i]);
            }
            message.set_enemymagicmodelid(602101);
            message.set_magiclevel(7);
        }
        return teams;
    }

    void Open(const Teams& teams, const Teams& enemy = {})
    {
        lineup = EmbattleLogic::Create(teams, enemy);
        events = lineup->ShowEmbattleView();
        StepFor(0.5f);
    }

    std::shared_ptr<EmbattleLogic> lineup;
    EmbattleEvent events;
};

} // namespace

TEST_F(PeakLineup, Looks)
{
    const Teams enemy = Enemy(3);
    enemy[1]->SetHideByRule(true);
    Open(TeamsOf({{{"h0", 1}, {"h1", 2}, {"h2", 3}, {"h3", 4}}, {{"h4", 1}, {"h5", 3}}, {}}), enemy);
    Picture("PeakLineup1");
    UiDriver::Click("MultipleTeamOperate/2_Dui");
    StepFor(0.5f);
    Picture("PeakLineup2");
    UiDriver::Click("SingleTeamOperate/NextTeamBtn");
    StepFor(0.5f);
    Picture("PeakLineup3");
}
