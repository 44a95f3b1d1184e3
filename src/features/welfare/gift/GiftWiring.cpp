#include "welfare/gift/GiftWiring.h"

#include "core/CoreHooks.h"
#include "navigation/GotoUtil.h"
#include "script/ScriptType.h"
#include "ui/ViewHooks.h"
#include "welfare/gift/NetMsg_DailyGif.h"
#include "welfare/gift/UIDailyGif.h"
#include "welfare/gift/UIDailyGifLogic.h"

void WireDailyGift()
{
    ScriptTypes::AddEvents<DailyGifEvent>();
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_DailyGif", NetMsg_DailyGif::Init});
    GotoUtil::Add(GoToType::TO_SEVEN_DAY_GIFT, [] { UIDailyGifLogic::Show(); });
    engine::ComponentType::Register(DailyGiftItem::StaticType());
    ViewHooks::Instance().Add<UIDailyGif>();
}
