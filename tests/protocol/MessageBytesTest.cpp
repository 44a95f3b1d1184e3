/*
 * Pins the wire format of the messages that client and server exchange. Each row of a table gives
 * a message type, its fields as protobuf text and the same message as hex bytes. A single test
 * builds the message from the text by reflection, serialises it and compares the bytes, then
 * merges the listed bytes into an empty message and compares both messages as text. A field
 * number, wire type or presence that differs from the row therefore shows as a mismatch. The rows
 * do not depend on one another, so their order is free.
 */
#include "protocol/ProtobufHelper.h"
#include "support/Hex.h"

#include <google/protobuf/descriptor.h>
#include <google/protobuf/text_format.h>
#include <gtest/gtest.h>

namespace
{

// The last two members must describe the same message, since each is checked against the other. A
// row with fewer than three strings would compile and leave a null pointer, which the string
// handling in the test cannot take. A type may have several rows: PveService.PveServiceResponse
// stands once without fields and once with a list entry.
struct Exchange
{
    // Full protobuf name with the package first and no leading dot, as the descriptor lookup
    // expects it. The package is needed to tell types apart: activity.ActivityCommonReqMsg and
    // activityExchange.ActivityCommonReqMsg share their short name.
    const char* message;
    // Protobuf text format. Adjacent literals are joined without a gap, so a break needs a space
    // wherever two words would run together. A field written with a zero or empty value still
    // counts as present: chargeItemId: '' puts 12 00 into the bytes, while leaving it out would
    // put nothing there. Octal escapes need a doubled backslash, so that the text parser and not
    // the C++ compiler reads them; a single \000 would end the string early. An empty text stands
    // for a message with no field set.
    const char* fields;
    // Lowercase pairs with single spaces and none at the end, because the text is compared
    // exactly. A field starts with its number times 8 plus its wire type, so 08 is field 1 as a
    // varint and 12 is field 2 with a length. Varints hold seven bits a byte, lowest first, with
    // the top bit set while more follow: 200 is 72 + 128, hence c8 01. From field 16 on the tag
    // takes two bytes, as 80 01 does. Lengths count bytes and not characters: the four characters
    // of '金币不足' have length 0c, which is 12.
    const char* bytes;
};

// What the server and the client send each other, service by service.
const Exchange EXCHANGES[] = {

    {"request.Request",
     "header { command: 108 seqID: 1 clientGenerated { plotProg { PlotID: 'p1' Progress: -1 } } redpointVersion: 0 "
     "entranceId: 0 viewId: 12 } body { serialized_content: 'a' } num: 1",
     "0a 1d 08 6c 20 01 32 11 12 0f 0a 02 70 31 10 ff ff ff ff ff ff ff ff ff 01 38 00 40 00 48 0c 12 03 0a 01 61 18 "
     "01"},
    {"response.Response",
     "header { token: '' command: 157 StatusCode: 200 seqID: 0 ErrorMsg: '' synData: 's' } serialized_content: 'b'",
     "0a 0f 0a 00 10 9d 01 18 c8 01 20 00 2a 00 32 01 73 12 01 62"},
    {"ReConnection.ReConnectRequest",
     "accountId: 'a1' zoneId: 3 versionList { type: 14 version: 7 } versionList { type: 31 version: 0 }",
     "0a 02 61 31 10 03 1a 04 08 0e 10 07 1a 04 08 1f 10 00"},
    {"CommonMsg.CommonMsgResponse", "type: 2 message: '金币不足' error: -3",
     "08 02 12 0c e9 87 91 e5 b8 81 e4 b8 8d e8 b6 b3 18 fd ff ff ff ff ff ff ff ff 01"},
    {"MsgErrInfo.MsgErrorInfoResponse", "type: 0 msgInfo: 'x'", "08 00 12 01 78"},
    {"MsgRs.MsgMsgRsRequest", "id: 1 type: 1", "08 01 10 01"},
    {"TimeStampService.TimeStampResponse", "time: 1700000000000", "08 80 d0 95 ff bc 31"},
    {"CommMsg.ItemInfo", "templateId: 806001 itemCount: 2 attrList { key: 1 value: 5 }",
     "08 f1 98 31 18 02 2a 04 08 01 10 05"},
    {"DataSyn.MsgDataSynList", "msgDataSyn { synType: 18 synOpType: 4 SynData { id: 'i1' } version: 9 }",
     "1a 0c 08 12 10 04 1a 04 0a 02 69 31 20 09"},
    {"GuidanceService.GuidanceRequest", "requestType: 2 giveActionId: 5", "08 02 10 05"},
    {"GuideService.GuideRequest", "requestType: 1 guide { id: 1 state: 2 }", "08 01 12 04 08 01 10 02"},
    {"PlotView.PlotResponse", "savedProgress { PlotID: 'p1' Progress: -1 }",
     "0a 0f 0a 02 70 31 10 ff ff ff ff ff ff ff ff ff 01"},
    {"ClientView.ClientViewData", "guideProg { GuideID: 3 Progress: 1 }", "0a 04 08 03 10 01"},
    {"PlayerLogoutService.PlayerLogoutRequest", "", ""},
    {"RedPoint.RedPointPushMsg",
     "modification { newlyAddedRedPoints { type: 4 functionIdList: 'a' functionIdList: 'b' } version: 2 }",
     "12 0c 0a 08 08 04 12 01 61 12 01 62 18 02"},
    {"RedPointService.RedPointServiceRequest", "reqType: 2 id: 4 extraInfo: '1001'", "08 02 10 04 1a 04 31 30 30 31"},
    {"SynCfg.SynCfgResponse", "requestType: 1 cfg { cfgName: 'PmdCfg.csv' cfgContent: 'key' }",
     "08 01 12 11 0a 0a 50 6d 64 43 66 67 2e 63 73 76 12 03 6b 65 79"},
    {"MainService.MsgMainResponse",
     "request { requestType: 1 } tagCfgBuyCoin { needPurse: 10 coin: 20000 cityMultiple: 2 }",
     "0a 02 08 01 1a 08 10 0a 18 a0 9c 01 20 02"},
    {"MainMsg.MainMsgResponse", "id: 24 type: 3 info1: 'n' info5: 'e'", "08 18 10 03 1a 01 6e 3a 01 65"},
    {"AccountLogin.AccountLoginRequest", "loginType: 2 account { accountId: 'a1' password: 'p' }",
     "08 02 12 07 0a 02 61 31 12 01 70"},
    {"AccountLogin.AccountLoginResponse",
     "loginType: 2 resultType: 1 zoneList { zoneId: 1 zoneName: 'z' serverIp: 'h' port: '9001' isOpen: 1 } pageList { "
     "pageId: 1 pageName: 'p' pageServer: '1,2' }",
     "08 02 10 01 32 10 08 01 12 01 7a 1a 01 68 22 04 39 30 30 31 38 01 42 0a 08 01 12 01 70 1a 03 31 2c 32"},
    {"SDKVerify.SDKVerifyResponse", "resultType: 2 msg: 'no' accountInfo { accountId: 'a1' }",
     "08 02 12 02 6e 6f 22 04 0a 02 61 31"},
    {"GameLogin.GameLoginRequest", "loginType: 3 accountId: 'a1' password: 'p' zoneId: 1 nick: 'n' sex: 0",
     "08 03 12 02 61 31 1a 01 70 20 01 2a 01 6e 30 00"},
    {"GameLogin.GameLoginResponse",
     "resultType: 1 version: '7' serverTime: 1700000000000 guidance { savedProgress { GuideID: 3 Progress: 1 } } "
     "loginType: 3",
     "08 01 22 01 37 28 80 d0 95 ff bc 31 32 06 0a 04 08 03 10 01 48 03"},
    {"RandomNameService.RandomNameRequest", "reqType: 1 accountId: 'a1' isFemale: true", "08 01 12 02 61 31 18 01"},
    {"CreateRoleService.CreateRoleResponse",
     "request { requestType: 2 } result: 0 girlRandomNick: 'g' boyRandomNick: 'b'",
     "0a 02 08 02 10 00 32 01 67 4a 01 62"},
    {"PlayerSetting.MsgSettingResponse", "resultType: 1 requestType: 5 timeLeft: -1",
     "08 01 10 05 18 ff ff ff ff ff ff ff ff ff 01"},
    {"GiftCode.UseGiftCodeRspMsg", "reqType: 2 resultType: 2 tipMsg: 'ok'", "08 02 10 02 1a 02 6f 6b"},
    {"GMService.MsgGMRequest", "gMType: 0 content: '* add'", "08 00 12 05 2a 20 61 64 64"},
    {"NoticeMsg.NoticeResponse", "notice { noticeId: 1 sort: 2 annonceType: 1 gotoTypeId: 9 }",
     "0a 08 08 01 10 02 30 01 68 09"},
    {"OtherRoleAttr.OtherRoleAttrResponse",
     "info { heroList { modeId: '101' equipInfo { Id: 5 Count: 1 Solt: 6 ExtendAttr { AttrId: 2 AttValue: '30' } } } "
     "fashionUsage { SuitId: 7 } magicId: 9 }",
     "0a 1e 0a 15 52 03 31 30 31 62 0e 08 05 10 01 18 06 22 06 08 02 12 02 33 30 6a 02 08 07 80 01 09"},
    {"RoleInfo.MsgRoleResponse", "request { requestType: 0 } tagRoleData { currentExp: 5 hpGrowUp: 0.5 }",
     "0a 02 08 00 22 07 28 05 3d 00 00 00 3f"},
    {"RoleAttr.TagRoleAttrData", "heroUUID: 'h1' attrType: 1 attrValue: 0.5",
     "0a 02 68 31 10 01 19 00 00 00 00 00 00 e0 3f"},
    {"PlayerService.MsgPlayerResponse", "plyerRoleData { coin: 5000000000 templateId: '1_1' cutCure: 1 }",
     "1a 0f 18 80 e4 97 d0 12 ca 02 03 31 5f 31 e0 03 01"},
    {"RoleService.RoleRequest", "requestType: 3 sex: 0 careerType: 2", "08 03 18 00 28 02"},
    {"SyncAttri.MsgSyncAttriResponse", "roleId: 'h1' syncDatas { AttrId: 0 AttValue: 1.5 }",
     "0a 02 68 31 12 0b 08 00 19 00 00 00 00 00 00 f8 3f"},
    {"SyncSkill.MsgSyncSkillResponse", "roleId: 'h1' remainTime: 60 syncDatas { skillId: 's1' level: 2 }",
     "0a 02 68 31 18 3c 22 06 0a 02 73 31 10 02"},
    {"NumericAnalysis.NumericAnalysisRequest", "dataList {} dataList { roleId: 101 skillLevels: '1' }",
     "0a 00 0a 06 18 65 ba 01 01 31"},
    {"HeroService.MsgHeroRequest", "heroType: 7 heroId: 'h1' tagUseItem { soltId: 8001 number: 3 } isAddBtnUse: false",
     "08 07 1a 02 68 31 42 05 08 c1 3e 10 03 48 00"},
    {"HeroFetter.HeroFetterNotify", "fetterInfo { fetterId: 300 type: 3 }", "0a 07 0d 2c 01 00 00 10 03"},
    {"SkillService.SkillRequest", "eventType: 1 heroId: 'h1' updateSkillList { skillId: 101 additiveLevel: 2 }",
     "08 01 12 02 68 31 1a 04 08 65 10 02"},
    {"CommonSoulService.CommonSoulRequest", "requestType: 1 soulItemId: 9001 exchangeCount: 5",
     "08 01 15 29 23 00 00 1d 05 00 00 00"},
    {"SpriteAttach.SpriteAttachRequest",
     "requestType: 1 heroModelId: 101 spriteAttachId: 1 materials { itemModelId: 8001 count: 2 }",
     "08 01 10 65 18 01 22 05 08 c1 3e 10 02"},
    {"TaoistMagic.TaoistResponse", "errorCode: 0 criticalRamdom: 77 taoistInfoList { taoistID: 5 level: 3 }",
     "08 00 18 4d 22 04 08 05 10 03"},
    {"FightGrowth.UserFightingGrowthSynData",
     "userId: 'u1' currentTitle: 't' titleIcon: 'i' fightingRequired: 1000 hasNextTitle: true upgradeItemRequired { "
     "itemCfgId: 1 itemCount: 500 } growthWayData { key: 'k' name: 'n' currentFighting: 1 maxFighting: 2 gainWay: 3 "
     "gainWay: 4 gotoType: 5 } currentUpKey: '1'",
     "0a 02 75 31 12 01 74 1a 01 69 25 e8 03 00 00 28 01 32 0a 0d 01 00 00 00 15 f4 01 00 00 3a 1f 0a 01 6b 12 01 6e "
     "1d 01 00 00 00 25 02 00 00 00 2d 03 00 00 00 2d 04 00 00 00 35 05 00 00 00 42 01 31"},
    {"MagicService.MsgMagicRequest", "MagicType: 5 inheritReqMsg { id: 'm1' toId: 'm2' }",
     "08 05 22 08 0a 02 6d 31 12 02 6d 32"},
    {"ItemBag.MsgItemBagRequest", "requestType: 3 itemUpdateData { modelId: 8001 count: 2 dbId: 'd1' }",
     "08 03 12 09 08 c1 3e 10 02 1a 02 64 31"},
    {"EquipService.EquipResponse", "eventType: 7 error: 0 oneKeySuccessIndex: 0 oneKeySuccessIndex: 3 tipMsg: 'ok'",
     "08 07 20 00 30 00 30 03 3a 02 6f 6b"},
    {"Equip.MsgEquipRequest",
     "requestType: 3 equipUpdateData { Id: 1 Count: 1 Solt: 2 Inlay { GemId: 9 AttValue: 2.5 } } magicSoltId: 4",
     "08 03 1a 13 08 01 10 01 18 02 2a 0b 08 09 21 00 00 00 00 00 00 04 40 40 04"},
    {"Inlay.MsgInlayRequest", "type: 2 roleId: 'h1' GemId: 0 GemSolt: 0", "08 02 12 02 68 31 18 00 20 00"},
    {"fixEquip.CommonReqMsg",
     "reqType: 6 ownerId: 'h1' equipId: 'e1' expLevelUpReqParams { selectItem { modelId: 8001 count: 2 } }",
     "08 06 12 02 68 31 1a 02 65 31 22 07 0a 05 08 c1 3e 18 02"},
    {"FashionService.FashionResponse",
     "error: 0 fashionCommon { usedFashion { SuitId: 7 PetId: 0 } buyRenewCfg { buyRenewList { fashionId: 7 buyCfg { "
     "day: 30 payment: 100 coinType: 2 planId: 'p1' } } } }",
     "18 00 2a 18 0a 04 08 07 18 00 12 10 0a 0e 08 07 12 0a 08 1e 10 64 18 02 22 02 70 31"},
    {"Store.StoreResponse", "requestType: 5 reslutType: 2 storeType: 2 probType: 1 rewards { modelId: 8001 count: 1 }",
     "08 05 10 02 30 02 38 01 4a 05 08 c1 3e 10 01"},
    {"TargetSell.UpdateBenefitScore", "score: 10 nextRefreshTime: 1700000000000 dataStr: '1001*5' itemGroupId: 3",
     "08 0a 10 80 d0 95 ff bc 31 1a 06 31 30 30 31 2a 35 20 03"},
    {"GambleService.GambleResponse",
     "resultType: 1 request { requestType: 2 cachePreviewListTag: -1 } gambleData { middleTime: 60 isOpenAdvanced: "
     "true } guaranteenLeftCountList: 9 guaranteenLeftCountList: 0",
     "08 01 12 0d 08 02 28 ff ff ff ff ff ff ff ff ff 01 2a 04 18 3c 20 01 48 09 48 00"},
    {"FishingService.FishingResponse",
     "resultType: 1 itemList { itemId: '101_1' itemNum: 1 } fishingData { prayCount: 2 }",
     "08 01 1a 09 0a 05 31 30 31 5f 31 10 01 2a 02 20 02"},
    {"fortuneCatType.ActivityCommonRspMsg", "reqType: 2 isSuccess: true getRecord { name: 'n' getGold: 88 }",
     "08 02 10 01 2a 05 1a 01 6e 20 58"},
    {"limitHeroType.ActivityCommonReqMsg", "reqType: 1 gambleType: 1", "08 01 10 01"},
    {"chargeProto.ChargeServiceCommonReqMsg", "reqType: 2 chargeItemId: ''", "08 02 12 00"},
    {"ChargeVerify.ChargeVerifyRspMsg", "reqType: 1 generateOrderRsp { orderId: 'o1' }", "08 01 12 04 0a 02 6f 31"},
    {"growthFund.GrowthFundRequest", "reqType: 2 requestId: 12", "08 02 15 0c 00 00 00"},
    {"Privilege.AllPrivilege", "store { kv { name: 'storeFreeRefreshCnt' value: '3' chargeType: '' } }",
     "2a 1c 0a 1a 0a 13 73 74 6f 72 65 46 72 65 65 52 65 66 72 65 73 68 43 6e 74 12 01 33 1a 00"},
    {"Vip.VIPGiftNotify", "vipLv: 3 vipLv: 4 firstChargeGiftId: 1", "0d 03 00 00 00 0d 04 00 00 00 15 01 00 00 00"},
    {"activity.ActivityCommonReqMsg", "reqType: 1 activityId: '10' subItemId: '3'", "08 01 12 02 31 30 1a 01 33"},
    {"activityTimeCountType.ActivityCommonRspMsg", "reqType: 1 isSuccess: false tipMsg: 'no'",
     "08 01 10 00 1a 02 6e 6f"},
    {"activityDailyType.ActivityCommonReqMsg", "reqType: 1 activityId: '10' subItemId: '3'",
     "08 01 12 02 31 30 1a 01 33"},
    {"activityVitalityType.ActivityCommonReqMsg", "reqType: 2 boxId: '4'", "08 02 22 01 34"},
    {"activityExchange.ActivityCommonReqMsg", "reqType: 1 activityId: '10' subItemId: '3'",
     "08 01 12 02 31 30 1a 01 33"},
    {"activityDailyDiscountType.ActivityCommonReqMsg", "reqType: 1 activityId: '10' subItemId: '3'",
     "08 01 12 02 31 30 1a 01 33"},
    {"activityRedEnvelopeType.ActivityCommonReqMsg", "reqType: 1", "08 01"},
    {"activityDailyRecharge.ActivityCommonReqMsg", "reqType: 1 activityId: '10' subItemId: '3'",
     "08 01 12 02 31 30 1a 01 33"},
    {"activityRetrieveType.ActivityCommonReqMsg", "reqType: 1 activityId: '10' type: 1", "08 01 12 02 31 30 18 01"},
    {"activityEvilBaoArrive.ActivityCommonRspMsg", "isSuccess: false tipMsg: 'no'", "08 00 12 02 6e 6f"},
    {"activityChargeRank.ActivityCommonRspMsg",
     "reqType: 1 isSuccess: true selfRank: 2 items { userId: 'u1' userName: 'n' count: 648 }",
     "08 01 10 01 20 02 2a 0a 0a 02 75 31 12 01 6e 18 88 05"},
    {"activityDateType.ActivityCommonReqMsg", "reqType: 2 activityId: '10'", "08 02 12 02 31 30"},
    {"activityVipDiscountType.ActivityCommonReqMsg", "reqType: 1 type: 't' buyId: 'b'", "08 01 12 01 74 1a 01 62"},
    {"DailyGif.DailyGifResponse", "type: 1 count: 3 getCount: 2 getCount: 1", "08 01 10 03 18 02 18 01"},
    {"FrshAct.FrshActResponse", "cfgId: 5 result: 1", "08 05 10 01"},
    {"DailyActivityService.MsgDailyActivityRequest", "requestType: 1 TaskId: 7", "08 01 10 07"},
    {"DateActivity.DateActivityResponse", "result: 1 attrArr { attrType: 1 attrValue: 2.0 }",
     "10 01 22 0b 08 01 11 00 00 00 00 00 00 00 40"},
    {"SignService.MsgSignResponse", "resultype: 3 year: 2015 month: 6 tagSignData: '2015_6_1,0,1' requireSignNum: 7",
     "08 03 20 df 0f 28 06 3a 0c 32 30 31 35 5f 36 5f 31 2c 30 2c 31 50 07"},
    {"WorshipService.WorshipRequest", "requestType: 1 worshipCareer: 0", "08 01 10 00"},
    {"saloonService.CommonReqMsg", "reqType: 1 saloonType: 1 position { x: 1.5 y: -2.0 }",
     "08 01 10 01 1a 0a 0d 00 00 c0 3f 15 00 00 00 c0"},
    {"Task.TaskResponse", "responseType: 1 reslutType: 1 task { id: 3 totalProgress: 5 } id: 3",
     "08 01 10 01 2a 04 08 03 28 05 30 03"},
    {"TaskService.MsgTaskResponse", "responseType: 0 taskList { taskId: 3 canGetReward: 1 }",
     "08 00 12 04 08 03 10 01"},
    {"ChatService.MsgChatRequest",
     "ChatType: 3 chatMessageData { receiveMessageUserInfo { userId: 'u2' } message: '#amp;' attachItem { type: 1 id: "
     "'e1' } }",
     "08 03 12 15 12 04 0a 02 75 32 1a 05 23 61 6d 70 3b 52 06 08 01 12 02 65 31"},
    {"ChatMsg.Msg_GToW_LookInfo", "nSenderRoleID: 1 nTargetRoleID: 2", "08 01 10 02"},
    {"FriendService.FriendResponse",
     "requestType: 1 resultType: 3 list { userId: 'u2' userName: 'n' headImage: 'h' career: 1 lastLoginTip: 't' "
     "lastLoginTime: 0.5 level: 30 unionName: '' giveState: true sex: 1 }",
     "08 01 10 03 22 1d 0a 02 75 32 12 01 6e 1a 01 68 20 01 2a 01 74 35 00 00 00 3f 38 1e 42 00 48 01 88 01 01"},
    {"EmailProtos.EmailResponse",
     "requestType: 1 resultType: 1 emailList { emailId: 'm1' isReceive: false isChecked: true sendTime: 1700000000000 "
     "title: 't' content: 'c' sender: 's' checkIcon: '' subjectIcon: '' emailAttachment: '1~500' }",
     "08 01 10 01 1a 23 0a 02 6d 31 18 00 20 01 28 80 d0 95 ff bc 31 32 01 74 3a 01 63 42 01 73 4a 00 52 00 5a 05 31 "
     "7e 35 30 30"},
    {"RankService.MsgRankResponse",
     "requestType: 2 rankType: 101 myRankInfo { heroUUID: 'u1' rankCount: -3 } baseRankInfo { teamData { magicData { "
     "magicImage: 'm' magicQuality: 1 magicAttackType: 0 magicLevel: 9 } } }",
     "08 02 10 65 22 0f 0a 02 75 31 50 fd ff ff ff ff ff ff ff ff 01 32 0d 5a 0b 0a 09 0a 01 6d 10 01 18 00 20 09"},
    {"PraiseService.PraiseCommonReqMsg", "reqType: 2 praiseSomeoneReqMsg { userId: 'u2' }", "08 02 1a 04 0a 02 75 32"},
    {"QuestionService.MsgSubmitQuestionRequest",
     "requestType: 2 channel: 'c' reportRequest { userId: 'u2' chatContent: 'x' reportChannel: 1 }",
     "08 02 12 01 63 3a 09 0a 02 75 32 12 01 78 20 01"},
    {"CopyService.MsgCopyRequest",
     "requestType: 5 tagBattleData { battleClearingTime: 1 levelId: 110101 heroId: 'h1' starLevel: 3 battleStatus: 1 "
     "fightTime: 42 fightResult: 1 }",
     "08 05 1a 12 08 01 10 95 dc 06 1a 02 68 31 20 03 28 01 30 2a 38 01"},
    {"CopyTrialService.MsgTrialRequest", "trialType: 2 infoId: 3001", "08 02 18 b9 17"},
    {"CopyTrialService.MsgTrialResponse",
     "trialType: 4 trialData { infoId: 3001 copyCount: 0 resetCount: 1 passStar: -1 }",
     "08 04 1a 12 08 b9 17 10 00 18 01 20 ff ff ff ff ff ff ff ff ff 01"},
    {"PveService.PveServiceResponse", "", ""},
    {"PveService.PveServiceResponse", "pveActivityList { copyTpe: 7 remainSeconds: 3600 remainTimes: 1 }",
     "0a 07 08 07 10 90 1c 18 01"},
    {"TowerService.MsgTowerRequest",
     "towerType: 2 towerData { userId: 'u1' currTowerID: 7 heroChageMap { userId: 'u1' reduceLife: 90 reduceEnegy: 12 "
     "} magicPercent: 0.5 canSweepFloor: 0 } win: 1 "
     "enemyHeroChangeList { userId: '2001' isDead: 0 reduceLife: 0 reduceEnegy: 0 }",
     "08 02 12 17 0a 02 75 31 10 07 2a 08 0a 02 75 31 18 5a 20 0c 6d 00 00 00 3f 70 00 18 01 22 0c 0a 04 32 30 30 31 "
     "10 00 18 00 20 00"},
    {"TowerService.MsgTowerResponse",
     "towerType: 0 towerData { userId: 'u1' towerOpenList: [true, false] canSweepFloor: 2 }",
     "08 00 1a 0a 0a 02 75 31 30 01 30 00 70 02"},
    {"magicSecret.MagicSecretReqMsg",
     "reqType: 8 dungeonId: '' finishState: '0' chapterId: '0' buffId: '0' rwdBox { itemID: '0' itemCount: 0 } "
     "scoreRewardID: 4",
     "08 08 12 00 1a 01 30 22 01 30 2a 01 30 32 05 0a 01 30 10 00 40 04"},
    {"UnendingWar.UnendingWarRequest", "num: 0 type: 4", "08 00 10 04"},
    {"BattleServer.BattleServerRequest", "requestType: 1 copyType: 0 paraForCopy { copyId: 110101 posTypeKey: 'copy' }",
     "08 01 10 00 1a 0a 08 95 dc 06 12 04 63 6f 70 79"},
    {"BattleCommon.BattleCommonReqMsg",
     "reqType: 1 positionType: 14 recordkey: 'default' battleHeroPosition { heroId: 'h1' pos: 3 }",
     "08 01 10 0e 1a 07 64 65 66 61 75 6c 74 22 06 0a 02 68 31 10 03"},
    {"BattleTowerServer.BattleTowerCommonRspMsg", "reqType: 6 rspState: 1 rspBody: '\\025\\036\\000\\000\\000'",
     "08 06 10 01 1a 05 15 1e 00 00 00"},
    {"BattleTowerServer.SweepStartRspMsg", "totalNeedSeconds: 30", "15 1e 00 00 00"},
    {"teamBattle.TeamBattleReqMsg", "reqType: 10 teamID: 't1' inviteType: 3 inviteUsers: 'u2'",
     "08 0a 1a 02 74 31 60 03 6a 02 75 32"},
    {"RandomBoss.RandomMsgRequest", "msgType: 3 bossID: 'b1' friends { type: 2 }", "08 03 12 02 62 31 1a 02 10 02"},
    {"RandomBoss.RandomMsgRequest", "msgType: 6 bossID: 'b1' curHp: 5000000000", "08 06 12 02 62 31 20 80 e4 97 d0 12"},
    {"WorldBoss.CommonReqMsg", "reqType: 4 wbDataVersion: 3 wbUserDataVersion: 0 buyBuffParam { cfgId: '2' }",
     "08 04 10 03 18 00 22 03 0a 01 32"},
    {"WorldBoss.CommonRspMsg",
     "reqType: 3 isSuccess: true reward { totalHarm: 9 curHarm: 5 itemList { itemID: 806001 count: 10 } }",
     "08 03 10 01 2a 0c 08 09 10 05 1a 06 08 f1 98 31 10 0a"},
    {"ArenaService.MsgArenaRequest",
     "arenaType: 8 userId: 'u2' win: 0 hurtValue { heroId: 'h1' value: 1.5 icon: '' startlevel: 5 level: 60 isDead: "
     "true playerType: 1 camp: 0 Hp: 0 Sp: 2 }",
     "08 08 12 02 75 32 28 00 32 1f 0a 02 68 31 15 00 00 c0 3f 1a 00 20 05 28 3c 30 01 38 01 40 00 4d 00 00 00 00 55 "
     "00 00 00 40"},
    {"ArenaService.MsgArenaResponse",
     "arenaType: 0 listInfo { userId: 'u2' place: 3 fashionUsage { SuitId: 7 } magicModelId: 500 }",
     "08 00 22 0f 12 02 75 32 20 03 62 02 08 07 75 f4 01 00 00"},
    {"PeakArenaService.MsgArenaRequest",
     "arenaType: 8 userId: 'u2' win: true hurtRecord { teamId: 2 myHurtValue { heroId: 'h1' value: 1234 } }",
     "08 08 12 02 75 32 28 01 3a 14 0d 02 00 00 00 12 0d 0a 02 68 31 11 d2 04 00 00 00 00 00 00"},
    {"PeakArenaService.MsgArenaRequest", "arenaType: 12 reorder: [2, 1]", "08 0c 30 02 30 01"},
    {"groupproto.GroupBaseMgrCommonReqMsg",
     "reqType: 6 version: '{}' groupSettingReq { validateType: 0 applyLevel: 0 }",
     "08 06 12 02 7b 7d 32 04 18 00 20 00"},
    {"GroupCopyAdmin.GroupCopyAdminComReqMsg",
     "reqType: 5 choseDistReward { itemData { mapId: '1' itemID: 806001 } roleID: 'u2' }",
     "08 05 32 0d 0a 07 0a 01 31 10 f1 98 31 12 02 75 32"},
    {"GroupCopyBattle.GroupCopyBattleComReqMsg",
     "reqType: 2 level: '9001' mData { monsterData: '{}' } heros { id: ['h1', 'h2'] }",
     "08 02 1a 04 39 30 30 31 22 04 0a 02 7b 7d 2a 08 0a 02 68 31 0a 02 68 32"},
    {"GroupCopyCmd.GroupCopyCmdReqMsg", "reqType: 2 id: ''", "08 02 22 00"},
    {"groupSecret.GroupSecretCommonReqMsg",
     "reqType: 2 createReqMsg { secretCfgId: 5 teamHeroId { heroId: 'u1' pos: 0 } teamHeroId { heroId: 'h1' pos: 1 } "
     "mainPos: 2 }",
     "08 02 1a 14 08 05 12 06 0a 02 75 31 10 00 12 06 0a 02 68 31 10 01 18 02"},
    {"groupSecret.GroupSecretMatchCommonReqMsg",
     "reqType: 3 attackEndReq { index: 2 myLeft { id: 'h1' leftLife: 10 leftEnergy: 0 } }",
     "08 03 22 0c 08 02 12 08 0a 02 68 31 10 0a 18 00"},
    {"groupCompetition.CommonGetDataReqMsg", "reqType: 4 livePara { matchId: 5 latestTime: 0 }",
     "08 04 12 0e 0d 05 00 00 00 11 00 00 00 00 00 00 00 00"},
    {"groupCompetition.CommonGetDataRspMsg",
     "rstType: 1 selectionData { ownGroupData { ranking: 9 name: 'g' fighting: 1000 upNum: 4294967294 } "
     "selectionEndTime: 1700000000000 }",
     "08 01 1a 21 12 16 0d 09 00 00 00 12 01 67 19 e8 03 00 00 00 00 00 00 25 fe ff ff ff 19 00 68 e5 cf 8b 01 00 00"},
    {"groupCompetition.GCBattleCommonRspMsg",
     "reqType: 4 isSuccess: true pushHpInfoRsp { index: 1 mineHpPercent: 0.5 enemyHpPercent: 0 }",
     "08 04 10 01 2a 0c 08 01 15 00 00 00 3f 1d 00 00 00 00"},
};

} // namespace

// Both directions run for each row. The first shows that the client sends exactly the listed
// bytes, the second that it understands them. They are not equivalent, because a protobuf parser
// is more lenient than the writer: it takes repeated numbers both packed and unpacked, while the
// writer produces just the form that the schema declares. The second direction reads the bytes of
// the table and not the output of the first, so a fault in writing does not carry over into
// reading.
TEST(MessageBytes, AreTheServers)
{
    using namespace google::protobuf;
    // A failed EXPECT lets the loop go on, so one run can report several mismatching rows.
    for (const Exchange& exchange : EXCHANGES)
    {
        // Failures in the rest of this pass carry this text, as the trace lasts until the end of
        // the loop body. The name alone would not identify the row: RandomBoss.RandomMsgRequest
        // appears with msgType 3 and again with msgType 6. The first pointer has to become a
        // std::string, since two character pointers cannot be added.
        SCOPED_TRACE(std::string(exchange.message) + " " + exchange.fields);
        // The generated pool knows the message types whose generated code is linked into the
        // program, so the table needs no header for each message. A misspelt name, or a type whose
        // code is not linked in, gives null.
        const auto* type = DescriptorPool::generated_pool()->FindMessageTypeByName(exchange.message);
        // The next call needs a real descriptor, so this must stop and not just report. It leaves
        // the whole test, and the rows after this one stay unchecked until the name is found.
        ASSERT_TRUE(type);
        // The prototype is a shared default instance that belongs to the factory; it must be
        // neither changed nor deleted and serves only to make new messages. Pool and factory have
        // to be the generated pair, because this factory returns null for descriptors from another
        // pool.
        const auto* prototype = MessageFactory::generated_factory()->GetPrototype(type);
        // New returns an empty message of the concrete type and leaves it to the caller, so the
        // pointer has to own it. It is then freed also when a failed ASSERT leaves the loop.
        const std::unique_ptr<Message> sent(prototype->New());
        // Has to be a message of its own that starts empty. Merging into sent would append to its
        // repeated fields, and a field missing from the bytes would go unnoticed because its value
        // was already there.
        const std::unique_ptr<Message> received(prototype->New());
        // Parsing fails on a field the type does not have, on a number too large for its field and
        // on a missing required field. A row must therefore set all required fields, even where
        // the value is 0 or empty. The coin count of 5000000000 does not fit in 32 bits, so it is
        // accepted only while that field is 64 bits wide. A failure ends the test, as a
        // half-filled message would make the comparisons below meaningless.
        ASSERT_TRUE(TextFormat::ParseFromString(exchange.fields, sent.get()));
        // The text says nothing about how a number is encoded, so only this check notices a wrong
        // field type. In growthFund.GrowthFundRequest, requestId: 12 gives 15 0c 00 00 00, where
        // 15 is field 2 with four fixed bytes; as a varint it would be 10 0c, from the same text.
        // The time 1700000000000 takes six bytes as a varint in TimeStampResponse and eight fixed
        // bytes as selectionEndTime. A negative varint such as timeLeft: -1 is widened to 64 bits
        // and takes ten bytes. Hex also keeps zero bytes visible in a failure.
        EXPECT_EQ(Hex(ProtobufHelper::Serialize(*sent)), exchange.bytes);
        // Bytes turns the hex text back into raw bytes, zero bytes included. This step does not
        // replace the check before it: reorder: [2, 1] is listed as 30 02 30 01, with a tag for
        // each number, but the packed form 32 02 02 01 would be read into the same list.
        ProtobufHelper::Merge(*received, Bytes(exchange.bytes));
        // Messages have no equality operator, so their texts are compared. The text names just the
        // fields that are present, which keeps an explicit error: 0 apart from an absent error. A
        // number in the bytes that the type does not know is kept as an unknown field and printed
        // by its number, so it shows up here as a difference, and so does a field lost in reading.
        EXPECT_EQ(received->DebugString(), sent->DebugString());
    }
}
