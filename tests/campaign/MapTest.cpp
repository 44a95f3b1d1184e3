/*
 * Takes pictures of the campaign map while the player's progress grows. Win writes records at the
 * local server and waits for the client to have them, and only then does Open show the map, so
 * that each picture has the new stars.
 */
#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/MainCopyLogic.h"
#include "campaign/StageBubbleDataMgr.h"
#include "campaign/WorldMapCfgHelper.h"
#include "localserver/services/Campaign.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ServerTest.h"

/// A player of level 20 at the campaign's map.
class CampaignMapTest : public ServerTest
{
protected:
    /// He has won levels with so many stars.
    void Win(const std::vector<std::pair<int32_t, int32_t>>& levels) const
    {
        AtServer(
            [&levels](LocalServer::Player& player)
            {
                for (const auto& [level, stars] : levels)
                {
                    localserver::SetLevelRecord(player, {.levelId = level, .passStar = stars, .currentCount = 1});
                }
            });
        // The server's change reaches the client some steps later. Only the last pair is looked
        // for, so the list must not be empty, and its last record must differ from what the client
        // already has, or the wait ends at once.
        const auto isThere = [&levels]
        {
            const auto& [level, stars] = levels.back();
            return CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(level)->passStar == stars;
        };
        StepUntil(isThere);
    }
    static void Open()
    {
        MainCopyLogic::ShowNormalCopyView();
        StepFor(0.5f);
    }
    static int32_t Chapter() { return MainCopyLogic::GetCurWorldMapCfg()->id; }
};

TEST_F(CampaignMapTest, Pictures)
{
    Open();
    Picture("Map1");
    Win({{110101, 3}, {110102, 3}, {110103, 3}, {110104, 3}});
    StageBubbleDataMgr::Instance().SetNormalCopyId(110104);
    Open();
    Picture("Map2");
    Win({{110105, 2}, {110201, 2}});
    Open();
    Picture("Map3");
    MainCopyLogic::ShowEliteCopyView();
    StepFor(0.5f);
    Picture("Map4");
    UiDriver::Click("StagePart_120101/Button/Down");
    StepFor(0.5f);
    Picture("Details");
}
