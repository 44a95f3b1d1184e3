/*
 * Logs a player in by handing privileges and sync records, as serialised messages, straight to the
 * client's own handlers. The constructor first puts its table source and the News class in place,
 * then logs in; the destructor logs out while the engine still runs. Base, Power, Worn and Stack
 * build records for Sync, and NextNews reads which pop-ups have come of them.
 */
#include "support/PlayerTest.h"

#include "core/AssetManager.h"
#include "core/GameController.h"
#include "engine/assets/Assets.h"
#include "engine/base/Preferences.h"
#include "localserver/services/Privileges.h"
#include "net/NetMsg_Data_Syn.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "protocol/ProtobufHelper.h"
#include "social/notice/UINoticeLogic.h"
#include "tables/FuncUnlock/FuncUnlockTables.h"
#include "tables/Guidance/GuidanceTables.h"
#include "tables/TableText.h"
#include "ui/TemplateMap.h"
#include "ui/ViewHooks.h"

COMPONENT_TYPE(News) {}

namespace
{
constexpr ViewID NewsViews[] = {ViewID::RoleLevelUpgrade, ViewID::VipUpgrade};

std::optional<std::string> ReadTable(const std::string& path)
{
    if (path == CONFIG_Guidance::Guidance::Info.path) // the guide would stand in everybody's way
    {
        // Only the column names, so the table has no rows.
        return "key,Remarks,actionList,priority,guideTypeField,savingMode,breakable\n";
    }
    const auto table = AssetManager::LoadConfig(path);
    if (!table)
    {
        return std::nullopt;
    }
    std::string text(table->Text());
    if (path == TemplateMapHelper::Path)
    {
        for (const ViewID view : NewsViews)
        {
            const std::string id = std::to_string(static_cast<int32_t>(view));
            // Line break and comma bound the id, so 73 isn't found in the row of 173 or 730.
            if (text.find("\n" + id + ",") == std::string::npos)
            {
                // Added only if missing, so that the id stays unique; the text has to end in a
                // line break here.
                text += id + ",," + id + ",News,Assets/Prefab/UI/MainCity/Common/UI_MsgTips.prefab,0,0,0,0,,0\n";
            }
        }
    }
    return text;
}
} // namespace

PlayerTest::PlayerTest()
{
    // Set before Login, so that nothing it does reads the unchanged tables.
    TableText::SetSource(ReadTable);
    for (const ViewID view : NewsViews)
    {
        ViewHooks::Instance().viewClasses[view] = &News::StaticType();
    }
    Login();
}

PlayerTest::~PlayerTest()
{
    Logout();
}

void PlayerTest::Login()
{
    GameController::Instance().InitNetModelData();
    SetPrivileges(10);
    UINoticeLogic::SetIsFirstShow(true); // promotions would lie over each main screen
}

void PlayerTest::SetPrivileges(int32_t vip)
{
    PrivilegeDataMgr::NetMsg_Privilege::SynPrivilegeData(MsgDef::MSG_PRIVILEGE,
                                                         ProtobufHelper::Serialize(localserver::PrivilegesAt(vip)));
}

void PlayerTest::KnowFeatures()
{
    for (const auto& feature : CONFIG_FuncUnlock::UnlockCfg::Values())
    {
        // The key holds the player's id, so this has to follow any record that changes the id.
        engine::Preferences::SetInt("UnlockFunc_" + Player().UUID() + "_" + feature->target, 1);
    }
}

void PlayerTest::Logout()
{
    GameController::Instance().Reset();
    Step();
}

void PlayerTest::Sync(const std::vector<Record>& records)
{
    DataSyn::MsgDataSynList list;
    for (const Record& record : records)
    {
        // One message for each record, in the given order. The item's id is 1 each time; the ids
        // that tell records apart stand in their JSON.
        DataSyn::MsgDataSyn& message = *list.add_msgdatasyn();
        message.set_syntype(record.type);
        message.set_synoptype(record.operation);
        message.set_version(record.version);
        DataSyn::SynData& item = *message.add_syndata();
        item.set_id("1");
        item.set_jsondata(record.json);
    }
    NetMsg_Data_Syn::OnMsgDataSyn(0, list.SerializeAsString());
}

PlayerTest::Record PlayerTest::Base(const std::string& id, int32_t model, int32_t level, int32_t star)
{
    // Doubled braces come out as single ones. The id goes in unescaped, so it must hold no quotes.
    return {DataSyn::ROLE_BASE_ITEM,
            fmt::format(R"({{"id":"{}","modeId":{},"level":{},"starLevel":{},"qualityId":"1_1","exp":30}})", id, model,
                        level, star)};
}

PlayerTest::Record PlayerTest::Power(const std::string& id, int32_t fighting)
{
    return {DataSyn::ROLE_ATTR_ITEM, fmt::format(R"({{"heroId":"{}","fighting":{}}})", id, fighting)};
}

PlayerTest::Record PlayerTest::Worn(const std::string& id, int32_t slot, int32_t model, int32_t level, int32_t exp)
{
    // Role 7 and slot 2 give the id 72, and the same place gives the same id again.
    return {DataSyn::EQUIP_ITEM,
            fmt::format(R"({{"id":"{}{}","ownerId":"{}","equipIndex":{},"modelId":{},"level":{},"exp":{}}})", id, slot,
                        id, slot, model, level, exp)};
}

PlayerTest::Record PlayerTest::Stack(int32_t model, int32_t count)
{
    // Item 801001 gets the id b801001. The version is spelt out only because the operation comes
    // after it.
    return {DataSyn::USER_ITEM_BAG, fmt::format(R"({{"id":"b{}","modelId":{},"count":{}}})", model, model, count), 1,
            DataSyn::UPDATE_LIST};
}

std::string PlayerTest::NextNews()
{
    Views().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
    // If the tip was open it had this turn, so the next pop-up is called up.
    if (Views().CloseView(ViewID::FightUpTipView)) // his power has risen too
    {
        Views().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
    }
    // The first of these found open is closed and told, so repeated calls go through the news one
    // at a time.
    for (const ViewID view :
         {ViewID::RoleLevelUpgrade, ViewID::VipUpgrade, ViewID::UIOpenLevelUnlock, ViewID::FunctionUnlockTip})
    {
        if (Views().IsOnShowing(view))
        {
            // Views of another class give 0 after the colon.
            const auto* news = dynamic_cast<News*>(Views().GetView(view));
            Views().CloseViewOnly(view);
            return std::to_string(static_cast<int32_t>(view)) + ":" + std::to_string(news ? news->value : 0);
        }
    }
    return {};
}
