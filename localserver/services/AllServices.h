/*
 * Declares the functions that register the game's services, one for each area of the game, such as
 * chat, guilds or stores. Whoever sets up the server passes the same Services object to them by
 * reference, and they put their handlers into it; nothing is returned. The list is alphabetical
 * and says nothing about the order of the calls. That order can matter, because functions of this
 * kind append to lists such as onSettle, as AddAdvice does, and what is appended first stands
 * first there.
 */
#pragma once

namespace localserver
{
// A forward declaration is enough, since the functions take it by reference only. So whoever
// includes this header doesn't depend on the definition of Services.
class Services;

// Each fills in the commands of the file that has its name.
void AddAccountLogin(Services& services);
// A new service needs its declaration here and a call as well: the declaration alone registers
// nothing.
void AddActivities(Services& services);
void AddBattleEntry(Services& services);
void AddBonds(Services& services);
void AddCampaign(Services& services);
void AddCareers(Services& services);
void AddCharge(Services& services);
void AddChargeActivities(Services& services);
void AddChargeRank(Services& services);
void AddChat(Services& services);
void AddCommonSouls(Services& services);
void AddCountActivities(Services& services);
void AddDailyActivities(Services& services);
void AddDailyGifts(Services& services);
void AddDailyTasks(Services& services);
void AddDiscountActivities(Services& services);
void AddEmails(Services& services);
void AddEquipment(Services& services);
void AddExchangeActivities(Services& services);
void AddFashions(Services& services);
void AddFeedback(Services& services);
void AddFightingGrowth(Services& services);
void AddFixEquips(Services& services);
void AddFortuneCat(Services& services);
void AddFresherGoals(Services& services);
void AddFriends(Services& services);
void AddGamble(Services& services);
void AddGameLogin(Services& services);
void AddGameMasters(Services& services);
void AddGiftCodes(Services& services);
void AddGrowthFund(Services& services);
void AddGuilds(Services& services);
void AddHeroes(Services& services);
void AddInlays(Services& services);
void AddItemBag(Services& services);
void AddLimitHero(Services& services);
void AddLineups(Services& services);
void AddMagicWeapons(Services& services);
void AddMissedRewards(Services& services);
void AddMonthCards(Services& services);
void AddNotices(Services& services);
void AddOneKeyRewards(Services& services);
void AddOnlineGifts(Services& services);
void AddPlayerDetails(Services& services);
void AddPraise(Services& services);
void AddPrecisionMarket(Services& services);
void AddPrivileges(Services& services);
void AddProgress(Services& services);
void AddPurchases(Services& services);
void AddRandomNames(Services& services);
void AddRankActivities(Services& services);
void AddRankings(Services& services);
void AddReconnection(Services& services);
void AddRedEnvelopes(Services& services);
void AddSdkVerification(Services& services);
void AddSettings(Services& services);
void AddShenGongBao(Services& services);
void AddSignIn(Services& services);
void AddSkills(Services& services);
void AddSpirits(Services& services);
void AddStores(Services& services);
void AddTaoistArts(Services& services);
void AddTasks(Services& services);
void AddVitalityActivities(Services& services);
void AddWorship(Services& services);
} // namespace localserver
