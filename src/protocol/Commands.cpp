/*
 * Ties server command ids to the protobuf messages that travel under them, and turns ids and
 * messages into objects or log text. One constant table, sorted by id, holds the messages' full
 * names as plain strings; FindCommandMessages searches it, and CreateMessage makes an object from
 * such a name. DescribeRequest runs the whole path: id to row, row to empty request, bytes into
 * the request, request to text. The names are resolved only at run time, so a misspelt one
 * compiles and shows up as a null message. The functions need no set-up and no order of calls.
 */
#include "protocol/Commands.h"

#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"

#include <algorithm>
#include <google/protobuf/descriptor.h>
#include <google/protobuf/message.h>
#include <google/protobuf/text_format.h>
#include <iterator>

namespace
{
using namespace MsgDef;

// In the order of the ids.
constexpr CommandMessages COMMANDS[] = {
    {MSG_ROLE, "RoleService.RoleRequest", "RoleService.RoleResponse", "RoleService.RoleResponse"},
    {MSG_MainService, "MainService.MsgMainRequest", "MainService.MsgMainResponse", "MainService.MsgMainResponse"},
    {MSG_CopyService, "CopyService.MsgCopyRequest", "CopyService.MsgCopyResponse"},
    {MSG_SKILL, "SkillService.SkillRequest", "SkillService.SkillResponse"},
    {MSG_ItemBag, "ItemBag.MsgItemBagRequest", "ItemBag.MsgItemBagResponse", "ItemBag.MsgItemBagResponse"},
    {MSG_Hero, "HeroService.MsgHeroRequest", "HeroService.MsgHeroResponse", "HeroService.MsgHeroResponse"},
    {MSG_GM, "GMService.MsgGMRequest", "GMService.MsgGMResponse", "GMService.MsgGMResponse"},
    {MSG_EQUIP, "EquipService.EquipRequest", "EquipService.EquipResponse", "EquipService.EquipResponse"},
    {MSG_MAGIC, "MagicService.MsgMagicRequest", "MagicService.MsgMagicResponse", "MagicService.MsgMagicResponse"},
    {MSG_GAMBLE, "GambleService.GambleRequest", "GambleService.GambleResponse", "GambleService.GambleResponse"},
    {MSG_CHAT, "ChatService.MsgChatRequest", "ChatService.MsgChatResponse", "ChatService.MsgChatResponse"},
    {MSG_EMAIL, "EmailProtos.EmailRequest", "EmailProtos.EmailResponse", "EmailProtos.EmailResponse"},
    {MSG_TRIAL, "CopyTrialService.MsgTrialRequest", "CopyTrialService.MsgTrialResponse",
     "CopyTrialService.MsgTrialResponse"},
    {MSG_RANKING, "RankService.MsgRankRequest", "RankService.MsgRankResponse", "RankService.MsgRankResponse"},
    {MSG_SYNC_PLAYER, "", "", "SyncAttri.MsgSyncAttriResponse"},
    {MSG_SYNC_HERO, "", "", "SyncAttri.MsgSyncAttriResponse"},
    {MSG_SEND_HERO_INFO, "", "", "HeroService.MsgHeroResponse"},
    {MSG_COMMON_MESSAGE, "", "", "CommonMsg.CommonMsgResponse"},
    {MSG_DAILY_ACTIVITY, "TaskService.MsgTaskRequest", "TaskService.MsgTaskResponse", "TaskService.MsgTaskResponse"},
    {MSG_LOGIN_PLATFORM, "AccountLogin.AccountLoginRequest", "AccountLogin.AccountLoginResponse"},
    {MSG_LOGIN_GAME, "GameLogin.GameLoginRequest", "GameLogin.GameLoginResponse"},
    {MSG_PLAYER_OFF_LINE, "", "", "GameLogin.GameLoginResponse"},
    {MSG_FRIEND, "FriendService.FriendRequest", "FriendService.FriendResponse", "FriendService.FriendResponse"},
    {MSG_SIGN, "SignService.MsgSignRequest", "SignService.MsgSignResponse", "SignService.MsgSignResponse"},
    {MSG_PEAK_ARENA, "PeakArenaService.MsgArenaRequest", "PeakArenaService.MsgArenaResponse",
     "PeakArenaService.MsgArenaResponse"},
    {MSG_ARENA, "ArenaService.MsgArenaRequest", "ArenaService.MsgArenaResponse", "ArenaService.MsgArenaResponse"},
    {MSG_SETTING, "PlayerSetting.MsgSettingRequest", "PlayerSetting.MsgSettingResponse"},
    {MSG_OtherRoleAttr, "OtherRoleAttr.OtherRoleAttrRequest", "OtherRoleAttr.OtherRoleAttrResponse"},
    {MSG_STORE, "Store.StoreRequest", "Store.StoreResponse", "Store.StoreResponse"},
    {MSG_UnendingWar, "", "", "magicSecret.MagicSecretRspMsg"},
    {MSG_Worship, "WorshipService.WorshipRequest", "WorshipService.WorshipResponse", "WorshipService.WorshipResponse"},
    {MSG_TOWER, "TowerService.MsgTowerRequest", "TowerService.MsgTowerResponse", "TowerService.MsgTowerResponse"},
    {MSG_TASK, "Task.TaskRequest", "Task.TaskResponse", "Task.TaskResponse"},
    {MSG_GROUP, "groupproto.GroupBaseMgrCommonReqMsg", "groupproto.GroupBaseMgrCommonRspMsg"},
    {MSG_ERRORINFO, "", "", "MsgErrInfo.MsgErrorInfoResponse"},
    {MSG_Inlay, "Inlay.MsgInlayRequest", "Inlay.MsgInlayResponse", "Inlay.MsgInlayResponse"},
    {MSG_DATA_SYN, "", "", "DataSyn.MsgDataSynList"},
    {MSG_BATTLE_TOWER, "BattleTowerServer.BattleTowerCommonReqMsg", "BattleTowerServer.BattleTowerCommonRspMsg"},
    {MSG_FASHION, "FashionService.FashionRequest", "FashionService.FashionResponse", "FashionService.FashionResponse"},
    {MSG_MainMsg, "", "", "MainMsg.MainMsgResponse"},
    {MSG_NEW_GUIDE, "GuidanceService.GuidanceRequest", "GuidanceService.GuidanceResponse"},
    {MSG_PLOT, "PlotView.PlotRequest", "PlotView.PlotResponse"},
    {MSG_DailyGif, "DailyGif.DailyGifRequest", "DailyGif.DailyGifResponse", "DailyGif.DailyGifResponse"},
    {MSG_RED_POINT, "", "", "RedPoint.RedPointPushMsg"},
    {MSG_FRSH_ACT, "FrshAct.FrshActRequest", "FrshAct.FrshActResponse"},
    {MSG_RECONNECT, "ReConnection.ReConnectRequest", "ReConnection.ReConnectResponse"},
    {MSG_PVE_INFO, "PveService.PveServiceRequest", "PveService.PveServiceResponse", "PveService.PveServiceResponse"},
    {MSG_NOTICE, "NoticeMsg.NoticeRequest", "NoticeMsg.NoticeResponse"},
    {MSG_GROUP_MEMBER_MANAGER, "groupproto.GroupMemberMgrCommonReqMsg", "groupproto.GroupMemberMgrCommonRspMsg"},
    {MSG_GROUP_PERSONAL, "groupproto.GroupPersonalCommonReqMsg", "groupproto.GroupPersonalCommonRspMsg"},
    {MSG_GROUP_SKILL, "groupproto.GroupSkillCommonReqMsg", "groupproto.GroupSkillCommonRspMsg"},
    {MSG_GIFT_CODE, "GiftCode.UseGiftCodeReqMsg", "GiftCode.UseGiftCodeRspMsg", "GiftCode.UseGiftCodeRspMsg"},
    {MSG_CHARGE, "chargeProto.ChargeServiceCommonReqMsg", "chargeProto.ChargeServiceCommonRspMsg"},
    {MSG_ACTIVITY_COUNTTYPE, "activity.ActivityCommonReqMsg", "activity.ActivityCommonRspMsg"},
    {MSG_PRIVILEGE, "", "", "Privilege.AllPrivilege"},
    {MSG_ACTIVITY_TIME_COUNT_TYPE, "activityTimeCountType.ActivityCommonReqMsg",
     "activityTimeCountType.ActivityCommonRspMsg"},
    {MSG_ACTIVITY_DAILY_TYPE, "activityDailyType.ActivityCommonReqMsg", "activityDailyType.ActivityCommonRspMsg"},
    {MSG_ACTIVITY_VITALITY_TYPE, "activityVitalityType.ActivityCommonReqMsg",
     "activityVitalityType.ActivityCommonRspMsg"},
    {MSG_ACTIVITY_EXCHANGE_TYPE, "activityExchange.ActivityCommonReqMsg", "activityExchange.ActivityCommonRspMsg"},
    {MSG_ACTIVITY_DailyDiscount_TYPE, "activityDailyDiscountType.ActivityCommonReqMsg",
     "activityDailyDiscountType.ActivityCommonRspMsg"},
    {MSG_ACTIVITY_RedEnvelope_TYPE, "activityRedEnvelopeType.ActivityCommonReqMsg",
     "activityRedEnvelopeType.ActivityCommonRspMsg"},
    {MSG_GROUP_COPY_ADMIN, "GroupCopyAdmin.GroupCopyAdminComReqMsg", "GroupCopyAdmin.GroupCopyAdminComRspMsg"},
    {MSG_GROUP_COPY_BATTLE, "GroupCopyBattle.GroupCopyBattleComReqMsg", "GroupCopyBattle.GroupCopyBattleComRspMsg"},
    {MSG_GROUP_COPY_CMD, "GroupCopyCmd.GroupCopyCmdReqMsg", "GroupCopyCmd.GroupCopyCmdRspMsg"},
    {MSG_CHAT_REQUEST_PRIVATE_CHATS, "ChatService.MsgChatRequestPrivateChats", "ChatService.MsgChatResponse"},
    {MSG_CHAT_SET_CURRENT_TARGET, "ChatService.MsgChatRequestPrivateChats", "ChatService.MsgChatResponse"},
    {MSG_FIGHTING_GROWTH_REQUEST_UI_DATA, "FightGrowth.EmptyMessage", "FightGrowth.UserFightingGrowthSynData"},
    {MSG_FIGHTING_GROWTH_REQUEST_UPGRADE, "FightGrowth.EmptyMessage", "FightGrowth.UpgradeFightingTitleResponse"},
    {MSG_FIGHTING_PUSH_DATA, "", "", "FightGrowth.UserFightingGrowthSynData"},
    {MSG_TAOIST, "TaoistMagic.TaoistRequest", "TaoistMagic.TaoistResponse"},
    {MSG_FIX_EQUIP, "fixEquip.CommonReqMsg", "fixEquip.CommonRspMsg"},
    {MSG_GROUP_SECRET, "groupSecret.GroupSecretCommonReqMsg", "groupSecret.GroupSecretCommonRspMsg"},
    {MSG_MAGIC_SECRET, "magicSecret.MagicSecretReqMsg", "magicSecret.MagicSecretRspMsg"},
    {MSG_GROUP_SECRET_MATCH, "groupSecret.GroupSecretMatchCommonReqMsg", "groupSecret.GroupSecretMatchCommonRspMsg"},
    {MSG_RED_POINT_SERVICE, "RedPointService.RedPointServiceRequest", "RedPointService.RedPointServiceResponse"},
    {MSG_TEAM_BATTLE, "teamBattle.TeamBattleReqMsg", "teamBattle.TeamBattleRspMsg"},
    {MSG_ONE_KEY_REWARD, "Task.OneKeyGetRewardRequest", "Task.OneKeyGetRewardResponse"},
    {MSG_BATTLE_COMMON, "BattleCommon.BattleCommonReqMsg", "BattleCommon.BattleCommonRspMsg"},
    {MSG_ACTIVITY_FORTUNECAT_TYPE, "fortuneCatType.ActivityCommonReqMsg", "fortuneCatType.ActivityCommonRspMsg"},
    {MSG_ACTIVITY_LimitHero_TYPE, "limitHeroType.ActivityCommonReqMsg", "limitHeroType.ActivityCommonRspMsg"},
    {MSG_ACTIVITY_DAILY_CHARGE_TYPE, "activityDailyRecharge.ActivityCommonReqMsg",
     "activityDailyRecharge.ActivityCommonRspMsg"},
    {MSG_RANDOM_BOSS, "RandomBoss.RandomMsgRequest", "RandomBoss.RandomBossMsgResponse",
     "RandomBoss.RandomBossPushMsg"},
    {MSG_WORLD_BOSS, "WorldBoss.CommonReqMsg", "WorldBoss.CommonRspMsg"},
    {MSG_GROUP_COMPETITION, "groupCompetition.CommonReqMsg", "groupCompetition.CommonRspMsg"},
    {MSG_GROUP_COMPETITION_GET_DATA, "groupCompetition.CommonGetDataReqMsg", "groupCompetition.CommonGetDataRspMsg"},
    {MSG_GROUP_COMPETITION_TEAM_REQ, "groupCompetition.TeamRequest", "groupCompetition.CommonRsp"},
    {MSG_GROUP_JOIN_TEAM_REQ, "groupCompetition.JoinTeamReq", "groupCompetition.CommonRspMsg"},
    {MSG_BENEFIT_ITEM, "TargetSell.TargetSellReqMsg", "TargetSell.TargetSellRespMsg", "TargetSell.UpdateBenefitScore"},
    {MSG_ACTIVITY_RETRIEVE, "activityRetrieveType.ActivityCommonReqMsg", "activityRetrieveType.ActivityCommonRspMsg"},
    {MSG_GROUP_COMPETITION_TEAM_MEMBER_REQ, "groupCompetition.TeamMemberRequest", "groupCompetition.CommonRsp",
     "groupCompetition.TeamInvitation"},
    {MSG_GROUP_COMPETITION_TEAM_STATUS_REQ, "groupCompetition.TeamStatusRequest", "groupCompetition.CommonRsp"},
    {MSG_GROUP_COMPETITION_QUIZ, "groupCompetition.ReqNewGuess", "groupCompetition.RsqNewGuess"},
    {MSG_GROUP_COMPETITION_QUIZ_SYN, "groupCompetition.ReqAllGuessInfo", "groupCompetition.RspAllGuessInfo"},
    {MSG_GROUP_COMPETITION_BATTLE, "groupCompetition.GCBattleCommonReqMsg", "groupCompetition.GCBattleCommonRspMsg",
     "groupCompetition.GCBattleCommonRspMsg"},
    {MSG_GROUP_COMPETITION_TEAM_STATUS_CHANGE, "", "", "groupCompetition.TeamStatusChange"},
    {MSG_GROUP_COMPETITION_EVENTS_FINISHED, "", "", "groupCompetition.EventsResult"},
    {MSG_PRAISE, "PraiseService.PraiseCommonReqMsg", "PraiseService.PraiseCommonRspMsg"},
    {MSG_BUY_GROWTH_FUND, "growthFund.GrowthFundRequest", "growthFund.GrowthFundResponse",
     "growthFund.GrowthFundResponse"},
    {MSG_SPRITE_ATTACH_UPGRADE, "SpriteAttach.SpriteAttachRequest", "SpriteAttach.SpriteAttachResponse"},
    {MSG_VIP_GIFT_NOTIFY, "", "", "Vip.VIPGiftNotify"},
    {MSG_SALOON, "saloonService.CommonReqMsg", "saloonService.CommonRspMsg"},
    {MSG_COMMON_SOUL, "CommonSoulService.CommonSoulRequest", "CommonSoulService.CommonSoulResponse"},
    {MSG_FETTER_ACTIVITY_NOTIFY, "", "", "HeroFetter.HeroFetterNotify"},
    {MSG_RANDOM_NAME, "RandomNameService.RandomNameRequest", "RandomNameService.RandomNameResponse"},
    {MSG_CHARGE_VERIFY, "ChargeVerify.ChargeVerifyReqMsg", "ChargeVerify.ChargeVerifyRspMsg"},
    {MSG_BATTLE_SERVER, "BattleServer.BattleServerRequest", "BattleServer.BattleServerResponse"},
    {MSG_SynCfg, "", "", "SynCfg.SynCfgResponse"},
    {MSG_ACTIVITY_EVILBAO, "activityEvilBaoArrive.ActivityCommonReqMsg", "activityEvilBaoArrive.ActivityCommonRspMsg"},
    {MSG_ACTIVITY_CHARGE_RANK, "activityChargeRank.ActivityCommonReqMsg", "activityChargeRank.ActivityCommonRspMsg"},
    {MSG_FEEDBACK, "QuestionService.MsgSubmitQuestionRequest", "QuestionService.MsgSubmitQuestionResponse"},
    {MSG_SDK_VERIFY, "SDKVerify.SDKVerifyRequest", "SDKVerify.SDKVerifyResponse"},
};
// The search in FindCommandMessages gives right answers only for a table ordered by id, so a row
// in the wrong place stops the build instead of making some commands impossible to find. A new row
// goes where its id belongs by value, which needn't be next to rows of a similar name. Equal
// neighbours pass this check: with ids 10, 20, 20, 30 the build succeeds and the search gives the
// first 20, so the second would stay unreachable.
static_assert(std::ranges::is_sorted(COMMANDS, {}, &CommandMessages::command), "looked up by halving");
} // namespace

// The name comes from protobuf's enum and not from the table, so a command without a row still
// gets its name.
std::string CommandName(int32_t command)
{
    // For a number that the enum doesn't define, protobuf gives an empty string rather than an
    // error.
    const std::string& name = Command_Name(command);
    // An undefined -5 comes out as "-5", so the caller has something to print for any number.
    return name.empty() ? std::to_string(command) : name;
}

// Returns a pointer into the constant table, which lives as long as the program: the caller
// doesn't own the row and may keep the pointer. A row that is found can still lack a request,
// reply or push, so a caller tests the name it needs, or passes it to CreateMessage and tests that
// result.
const CommandMessages* FindCommandMessages(int32_t command)
{
    // Gives the first row whose id isn't below the command, which needn't be the command's own.
    // With ids 10, 20, 30, asking for 20 lands on 20, asking for 25 lands on 30, and asking for 31
    // lands on the end.
    const auto* found = std::ranges::lower_bound(COMMANDS, command, {}, &CommandMessages::command);
    // The end is tested first because there is no row to read there. The comparison of ids then
    // turns away the next larger row, such as 30 for an asked 25.
    return found != std::end(COMMANDS) && found->command == command ? found : nullptr;
}

// Looks up the row, creates the request it names, parses the bytes into it and prints it. Whatever
// step fails, the text stays empty, so the result doesn't tell a login from an unknown command or
// from bytes that don't parse.
std::string DescribeRequest(int32_t command, std::string_view message)
{
    // Decided by id before anything is parsed, so the contents of these requests don't become
    // text. The table has no mark for this: another command whose request carries a password has
    // to be added here.
    const bool isLogin = command == MSG_LOGIN_PLATFORM || command == MSG_LOGIN_GAME || command == MSG_SDK_VERIFY;
    // A login is treated like a command without a row, so the null test on the next line covers
    // both.
    const CommandMessages* known = isLogin ? nullptr : FindCommandMessages(command);
    // The bytes don't say what type they are, so the row's name has to choose it. The result is
    // also null when the name is empty or protobuf doesn't know it.
    const auto request = known ? CreateMessage(known->request) : nullptr;
    std::string text;
    // The pointer must be tested first, as Parse is given the object itself. Bytes that Parse
    // refuses aren't printed at all.
    if (request && ProtobufHelper::Parse(*request, message))
    {
        google::protobuf::TextFormat::Printer printer;
        // Fields follow one another with spaces between them, and a line break inside a string is
        // printed as an escape, so one request stays one line of the log.
        printer.SetSingleLineMode(true);
        // Without this, text beyond ASCII is printed as octal escapes: "é" would read \303\251.
        printer.SetUseUtf8StringEscaping(true);
        printer.PrintToString(*request, &text);
    }
    return text;
}

// Creates a message from a name known only at run time, through protobuf's reflection. Each call
// gives a new object with its fields at their defaults, so callers can fill theirs without
// affecting one another.
std::shared_ptr<google::protobuf::Message> CreateMessage(std::string_view fullName)
{
    using namespace google::protobuf;
    // This pool holds the types whose generated code is linked into the program. The name must
    // match exactly, package and case included: "groupCompetition.CommonRsp" and
    // "groupCompetition.CommonRspMsg" are two different types. An unknown name gives null.
    const auto* type = DescriptorPool::generated_pool()->FindMessageTypeByName(std::string(fullName));
    // GetPrototype returns the factory's shared default instance, which callers mustn't change or
    // free. New makes a separate message on the heap, and the shared_ptr takes ownership of it.
    // Without a type nothing is created and the shared_ptr is null.
    return std::shared_ptr<Message>(type ? MessageFactory::generated_factory()->GetPrototype(type)->New() : nullptr);
}
