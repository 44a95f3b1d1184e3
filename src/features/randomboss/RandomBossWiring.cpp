/*
 * Connects the random bosses to the rest of the game: script events, login, views, chat links and
 * the end of a battle. Nothing is opened or sent here; the hooks keep what is to be called later.
 */
#include "battle/BattleKinds.h"
#include "campaign/CopyCfg.h"
#include "chat/text/HyperLinkFactory.h"
#include "core/CoreHooks.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "randomboss/NetMsg_RandomBoss.h"
#include "randomboss/RBCrusadeView.h"
#include "randomboss/RBEntryLogic.h"
#include "randomboss/RBFightEndLogic.h"
#include "randomboss/RBFightEndView.h"
#include "randomboss/RBMainView.h"
#include "randomboss/RBRecommendView.h"
#include "randomboss/RBRuleView.h"
#include "randomboss/RandomBossData.h"
#include "randomboss/RandomBossHyperLink.h"
#include "script/ScriptType.h"
#include "ui/ViewHooks.h"

void WireRandomBoss()
{
    ScriptTypes::AddEvents<NetMsg_RandomBossEvent, RandomBossShowEvent>();
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_RandomBoss", NetMsg_RandomBoss::Init});
    ViewHooks& views = ViewHooks::Instance();
    views.Add<RBEntryView>();
    views.Add<RBCrusadeView>();
    views.Add<RBMainView>();
    views.Add<RBRecommendView>();
    views.Add<RBRuleView>();
    views.Add<RBFightEndView>();
    // One handler serves the links of this type; its methods are const and get the boss's id as an
    // argument.
    HyperLinkFactory::Add(ChatService::RandomBoss, std::make_shared<RandomBossHyperLink>());
    // The end handler drops both of its arguments, so EndFight has to know the outcome from
    // elsewhere.
    BattleKinds::Enter(CopyType::COPY_RANDOM_BOSS, {.end = [](bool, int32_t) { RBFightEndLogic::EndFight(); },
                                                    .endName = "CopyRandomBossResult",
                                                    .soundsWon = true});
}
