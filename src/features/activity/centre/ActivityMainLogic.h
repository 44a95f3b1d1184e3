#pragma once

#include "activity/ActivityUtil.h"

#include <cstdint>
#include <memory>
#include <string>

struct ActivityDailyDiscountTypeItem;
struct ActivityDailyDiscountTypeSubItem;

/// The activity centre: the window of all activities that are open, and what the player claims and buys there. After a
/// success the player sees what he has got.
class ActivityMainLogic
{
public:
    /// Opens it at an activity, or where the player was for an empty id. Tells him when there is no such activity.
    static void Show(const std::string& targetActiId);
    static bool CheckHasActivityOpen();
    /// Yes for an empty id.
    static bool CheckSpecifyActivityOpen(const std::string& targetActiId);
    /// Shows the records as they are now, if it is open.
    static void UpdateView();

    /// The chosen tab's activity.
    static std::string GetCurActiId();
    static void SetCurActiId(const std::string& activityId);

    // Each names the activity, the goal and the gift that the player is shown.
    static void SendGainReq(const std::string& actiId, const std::string& actiSubId, const std::string& giftId);
    static void SendGainReqDaily(const std::string& actiId, const std::string& actiSubId, const std::string& giftId);
    static void SendGainReqVitalityType(const std::string& actiId, const std::string& actiSubId,
                                        const std::string& giftId);
    static void SendOpenBoxVitalityType(const std::string& cfgId, const std::string& gifId);
    static void ActivityDailyDiscountTypeBuyItem(const std::shared_ptr<ActivityDailyDiscountTypeItem>& item,
                                                 const std::shared_ptr<ActivityDailyDiscountTypeSubItem>& subItem);
    /// For money. The kind is a ChargeType; the friend's id is empty when the player wants it for himself.
    static void BuyMonthCardReq(int32_t chargeType, const std::string& firendId);
};
