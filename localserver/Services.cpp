#include "localserver/Services.h"

#include "engine/base/Log.h"
#include "localserver/services/AllServices.h"

namespace localserver
{

Services::Services()
{
    // One line for each file in services/, by name.
    AddAccountLogin(*this);
    AddActivities(*this);
    AddBattleEntry(*this);
    AddBonds(*this);
    AddCampaign(*this);
    AddCareers(*this);
    AddCharge(*this);
    AddChargeActivities(*this);
    AddChargeRank(*this);
    AddChat(*this);
    AddCommonSouls(*this);
    AddCountActivities(*this);
    AddDailyActivities(*this);
    AddDailyGifts(*this);
    AddDailyTasks(*this);
    AddDiscountActivities(*this);
    AddEmails(*this);
    AddEquipment(*this);
    AddExchangeActivities(*this);
    AddFashions(*this);
    AddFeedback(*this);
    AddFightingGrowth(*this);
    AddFixEquips(*this);
    AddFortuneCat(*this);
    AddFresherGoals(*this);
    AddFriends(*this);
    AddGamble(*this);
    AddGameLogin(*this);
    AddGameMasters(*this);
    AddGiftCodes(*this);
    AddGrowthFund(*this);
    AddGuilds(*this);
    AddHeroes(*this);
    AddInlays(*this);
    AddItemBag(*this);
    AddLimitHero(*this);
    AddLineups(*this);
    AddMagicWeapons(*this);
    AddMissedRewards(*this);
    AddMonthCards(*this);
    AddNotices(*this);
    AddOneKeyRewards(*this);
    AddOnlineGifts(*this);
    AddPlayerDetails(*this);
    AddPraise(*this);
    AddPrecisionMarket(*this);
    AddPrivileges(*this);
    AddProgress(*this);
    AddPurchases(*this);
    AddRandomNames(*this);
    AddRankActivities(*this);
    AddRankings(*this);
    AddReconnection(*this);
    AddRedEnvelopes(*this);
    AddSdkVerification(*this);
    AddSettings(*this);
    AddShenGongBao(*this);
    AddSignIn(*this);
    AddSkills(*this);
    AddSpirits(*this);
    AddStores(*this);
    AddTaoistArts(*this);
    AddTasks(*this);
    AddVitalityActivities(*this);
    AddWorship(*this);
}

std::string Services::Answer(Session& session, int32_t command, std::string_view content) const
{
    const auto found = m_answerers.find(command);
    if (found == m_answerers.end())
    {
        throw Refusal{503};
    }
    return found->second(session, content);
}

Player& Services::PlayerOf(const Session& session)
{
    if (!session.player)
    {
        throw Refusal{401, "not logged in"};
    }
    return *session.player;
}

void Services::Protect(const std::function<void()>& call)
{
    try
    {
        call();
    }
    catch (...)
    {
        engine::Log::CurrentException("Local server, telling its services");
    }
}

} // namespace localserver
