/*
 * Feeds hand-made sync messages to the holders and checks what they keep, which version they
 * remember and whether they report success. Short texts such as "a1" are turned into JSON records
 * on the way in, and the holders' contents are turned back into such texts for comparison, so a
 * whole state fits in one line of a table. The later tests go one level up: they register holders
 * by sync type, send serialized lists through the message path and check which versions are noted
 * and who is told afterwards. Those tests share global registrations and singletons, so they clean
 * both at their end.
 */
#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "net/DataSynVersionMgr.h"
#include "net/MessageMonitor.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/SynDataListHolder.h"
#include "net/SynDataSingleHolder.h"
#include "net/SynMapHolder.h"
#include "net/SynOwnedListHolder.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ReConnection/ReConnection.pb.h"
#include "support/LogLines.h"

#include <gmock/gmock.h>

using namespace DataSyn;

namespace
{
struct Item
{
    std::string id;
    int32_t amount = 0;
    const std::string& Id() const { return id; }
};
RECORD_FIELDS(Item, id, amount)

/// A sync record with one item for each text such as "a1": the record's id and amount.
MsgDataSyn Sync(int32_t operation, const std::vector<std::string>& items, int32_t version = 9)
{
    MsgDataSyn record;
    record.set_syntype(VIP_DATA);
    record.set_synoptype(operation);
    record.set_version(version);
    for (const std::string& item : items)
    {
        SynData& data = *record.add_syndata();
        data.set_id(item.substr(0, 1));
        // "a1" becomes the id "a" and the JSON {"id":"a","amount":1}, so an id has one letter and
        // the rest must be a number. "bad" gets the id "b" but an array where an object is
        // expected, which stands for a record that can't be read.
        data.set_jsondata(item == "bad" ? "[]"
                                        : R"({"id":")" + item.substr(0, 1) + R"(","amount":)" + item.substr(1) + "}");
    }
    return record;
}

std::string TextOf(const std::vector<std::shared_ptr<Item>>& list)
{
    std::string text;
    for (const auto& item : list)
    {
        text += item->id + std::to_string(item->amount) + " ";
    }
    return text;
}

std::string TextOf(const SynDataResult& result)
{
    // The single ids come first, then " all" if everything was replaced, then the id lists without
    // spaces. A result that adds d and updates b through the lists reads "+ - = +d=b", and an
    // untouched one reads "+ - = ".
    std::string text = "+" + result.AddId() + " -" + result.RemoveId() + " =" + result.UpdateId() +
                       (result.ReplaceAll() ? " all" : "") + " ";
    for (const std::string& id : result.AddIdList())
    {
        text += "+" + id;
    }
    for (const std::string& id : result.UpdateIdList())
    {
        text += "=" + id;
    }
    return text;
}
} // namespace

// Each case starts from a1 b2 c3 at version 5 and applies one operation at version 9. An updated
// item moves to the end of the list (b7 gives a1 c3 b7), while a partial list puts its items in
// front in their own order (d4 b7 a1 c3). One unreadable item rejects the whole list. UPDATE_FIELD
// and the unknown operation 77 change nothing, yet count as applied.
TEST(SynDataListHolder, AppliesEachOperation)
{
    const struct
    {
        int32_t operation;
        std::vector<std::string> items;
        bool applied;
        std::string list;
        std::string result;
    } cases[] = {
        {UPDATE_LIST, {"d4", "e5"}, true, "d4 e5 ", "+ - = all "},
        {UPDATE_LIST, {}, true, "", "+ - = all "},
        {UPDATE_LIST, {"d4", "bad"}, false, "a1 b2 c3 ", "+ - = "},
        {UPDATE_SINGLE, {"b7"}, true, "a1 c3 b7 ", "+ - =b "},
        {UPDATE_SINGLE, {"d4"}, true, "a1 b2 c3 d4 ", "+ - =d "},
        {UPDATE_SINGLE, {}, false, "a1 b2 c3 ", "+ - = "},
        {ADD_SINGLE, {"b7"}, true, "a1 b2 c3 b7 ", "+b - = "},
        {ADD_SINGLE, {}, false, "a1 b2 c3 ", "+ - = "},
        {REMOVE_SINGLE, {"b0"}, true, "a1 c3 ", "+ -b = "},
        {REMOVE_SINGLE, {"d0"}, false, "a1 b2 c3 ", "+ - = "},
        {UPDATE_FIELD, {"b7"}, true, "a1 b2 c3 ", "+ - = "},
        {UPDATE_PART_LIST, {"d4", "b7"}, true, "d4 b7 a1 c3 ", "+ - = +d=b"},
        {77, {"b7"}, true, "a1 b2 c3 ", "+ - = "},
    };
    for (const auto& c : cases)
    {
        // A new holder for each case keeps the cases independent of each other and of their order.
        SynDataListHolder<Item> holder;
        EXPECT_EQ(holder.getVersion(), 0);
        ASSERT_TRUE(holder.Syn(Sync(UPDATE_LIST, {"a1", "b2", "c3"}, 5)));
        SynDataResult result = SynDataResult::NewInstance();
        EXPECT_EQ(holder.Syn(Sync(c.operation, c.items), result), c.applied) << c.operation;
        EXPECT_EQ(TextOf(holder.getItemList()), c.list) << c.operation;
        EXPECT_EQ(TextOf(result), c.result) << c.operation;
        // The version moves only with success. If a refused record raised it to 9, the holder
        // would claim a state it doesn't have.
        EXPECT_EQ(holder.getVersion(), c.applied ? 9 : 5) << c.operation;
        // Checked after each case, because filling a caller's result must not write into the one
        // that GetEmpty hands out.
        EXPECT_EQ(TextOf(SynDataResult::GetEmpty()), "+ - = ");
    }
}

// A holder of one record begins at version -10, unlike the list holder, which begins at 0.
// Operations that make no sense for a single record are accepted and move the version, but leave
// the same object in place.
TEST(SynDataSingleHolder, HoldsOneRecord)
{
    SynDataSingleHolder<Item> holder;
    EXPECT_EQ(holder.getVersion(), -10);
    EXPECT_TRUE(holder.Syn(Sync(UPDATE_SINGLE, {"a1"}, 1)));
    const std::shared_ptr<Item> first = holder.get();
    for (const int32_t operation : {UPDATE_LIST, ADD_SINGLE, UPDATE_FIELD})
    {
        // The version is derived from the operation, so the next check can't pass on a version
        // left from an earlier step.
        EXPECT_TRUE(holder.Syn(Sync(operation, {"b2"}, operation + 1)));
        EXPECT_EQ(holder.get(), first);
        EXPECT_EQ(holder.getVersion(), operation + 1);
    }
    // Two ways to be refused: JSON that isn't an object, and a removal that names no item. Neither
    // may drop the record held so far.
    EXPECT_FALSE(holder.Syn(Sync(UPDATE_SINGLE, {"bad"})));
    EXPECT_FALSE(holder.Syn(Sync(REMOVE_SINGLE, {})));
    EXPECT_EQ(holder.get(), first);

    // The logout event reaches the holder without a direct call and puts the version back, but the
    // pointer stays.
    UIEventMgr::Raise(GameMainEvent::OnLogout);
    EXPECT_EQ(holder.getVersion(), -10);
    EXPECT_EQ(holder.get(), first) << "the record goes with the holder";
    // The held record has the id "a" and the removal names "x", yet the holder is emptied: the id
    // isn't compared, there only has to be an item.
    EXPECT_TRUE(holder.Syn(Sync(REMOVE_SINGLE, {"x0"})));
    EXPECT_FALSE(holder.get());
}

namespace
{
/// An item of a bearer, whose name is the first letter: "a12" is the second one of a with the first amount.
struct Piece
{
    std::string id;
    std::string ownerId;
    int32_t amount = 0;
};
RECORD_FIELDS(Piece, id, ownerId, amount)

MsgDataSyn PieceSync(int32_t operation, const std::vector<std::string>& pieces)
{
    MsgDataSyn record;
    record.set_synoptype(operation);
    record.set_version(9);
    for (const std::string& piece : pieces)
    {
        // Only the JSON is filled in and the item's own id stays unset, so the holders must find
        // owner, id and key in the JSON, even for a removal.
        record.add_syndata()->set_jsondata(R"({"ownerId":")" + piece.substr(0, 1) + R"(","id":")" + piece.substr(1, 1) +
                                           R"(","amount":)" + piece.substr(2) + "}");
    }
    return record;
}

// Both holders start from a11 b13 a22 and get the same change, but read it differently. Removing
// "a12" takes a's item 1 from the owned lists and leaves a22, while the map looks at the amount 2
// and drops a22 instead. A full list replaces only the owners it mentions, so an empty one changes
// no owner, whereas the map is emptied.
const struct
{
    int32_t operation;
    std::vector<std::string> pieces;
    std::string byOwner;  // of a, then of b
    // The expected order follows the amount: b41 takes the key 1 from a11 and therefore stands
    // first.
    std::string byAmount; // the map's key
} Changes[] = {
    {UPDATE_LIST, {"a35", "a46"}, "a35 a46 | b13", "a35 a46 "},
    {UPDATE_LIST, {"a35", "b36"}, "a35 | b36", "a35 b36 "},
    {UPDATE_LIST, {}, "a11 a22 | b13", ""},
    {UPDATE_SINGLE, {"a15"}, "a22 a15 | b13", "a11 a22 b13 a15 "},
    {ADD_SINGLE, {"b41"}, "a11 a22 | b13 b41", "b41 a22 b13 "},
    {REMOVE_SINGLE, {"a12"}, "a22 | b13", "a11 b13 "},
    {REMOVE_SINGLE, {"c99"}, "a11 a22 | b13", "a11 a22 b13 "},
    {UPDATE_FIELD, {"a19"}, "a11 a22 | b13", "a11 a22 b13 "},
};

std::string TextOf(const std::vector<std::shared_ptr<Piece>>& list)
{
    std::string text;
    for (const auto& piece : list)
    {
        text += piece->ownerId + piece->id + std::to_string(piece->amount) + " ";
    }
    return text;
}
} // namespace

TEST(SynOwnedListHolder, KeepsTheRecordsOfEachOwner)
{
    for (const auto& change : Changes)
    {
        SynOwnedListHolder<Piece> holder;
        holder.SynData(PieceSync(UPDATE_LIST, {"a11", "b13", "a22"}));
        EXPECT_TRUE(holder.SynData(PieceSync(change.operation, change.pieces)));
        EXPECT_EQ(TextOf(holder.getItemList("a")) + "| " + TextOf(holder.getItemList("b")), change.byOwner + " ");
        // Unlike the list holder, which returns false for an update without an item, this one
        // throws. The version must survive that.
        EXPECT_THROW(holder.SynData(PieceSync(UPDATE_SINGLE, {})), std::exception);
        EXPECT_EQ(holder.getVersion(), 9);
        holder.Reset();
        EXPECT_TRUE(holder.getItemList("b").empty());
        EXPECT_EQ(holder.getVersion(), 0);
    }
}

TEST(SynMapHolder, KeepsRecordsByTheirNumbers)
{
    for (const auto& change : Changes)
    {
        // The argument names the field whose value becomes the key, so two pieces with the same
        // amount can't both be kept.
        SynMapHolder<Piece> holder("amount");
        holder.SynData(PieceSync(UPDATE_LIST, {"a11", "b13", "a22"}));
        EXPECT_TRUE(holder.SynData(PieceSync(change.operation, change.pieces)));
        EXPECT_EQ(TextOf(holder.All()), change.byAmount);
    }
}

namespace
{
// Writes down each record it is given as "operation:version " and refuses version 4. As a
// singleton it starts with an empty text again after the pool is cleaned.
struct Applied : PSingleton<Applied>
{
    std::string text;
    bool Syn(const MsgDataSyn& record)
    {
        text += std::to_string(record.synoptype()) + ":" + std::to_string(record.version()) + " ";
        return record.version() != 4;
    }
    bool Fail(const MsgDataSyn&) { throw std::runtime_error("expected"); }
};

std::string Versions()
{
    std::string text;
    for (const ReConnection::SyncVersion& version : DataSynVersionMgr::Instance().getSynMsg())
    {
        text += std::to_string(version.type()) + "=" + std::to_string(version.version()) + " ";
    }
    return text;
}
} // namespace

TEST(NetMsg_Data_Syn, NotesTheVersionsOfWhatWasApplied)
{
    NetMsg_Data_Syn::Init();
    for (const eSynType type : {VIP_DATA, USER_HEROS, ROLE_ATTR_ITEM, COPY_MAP_RECORD})
    {
        NetMsg_Data_Syn::AddDataSyn(type, DataSynHelper::WrapSynFunc<Applied>());
    }
    // VIP_DATA already has a function. This second one has no say: its false would keep version 8
    // from being noted, but the test expects it to be.
    NetMsg_Data_Syn::AddDataSyn(VIP_DATA, [](const MsgDataSyn&) { return false; });
    NetMsg_Data_Syn::AddDataSyn(TASK_DATA, DataSynHelper::WrapSynFunc<&Applied::Fail>(), "Applied[Fail]");

    MsgDataSynList list;
    const auto add = [&](int32_t type, std::optional<int32_t> version)
    {
        MsgDataSyn& record = *list.add_msgdatasyn();
        record.set_syntype(type);
        if (version)
        {
            record.set_version(*version);
        }
    };
    add(DailyActivity, 1); // nobody holds these
    add(TASK_DATA, 2);     // fails
    add(VIP_DATA, std::nullopt);
    add(ROLE_ATTR_ITEM, 7);
    add(USER_HEROS, 5);
    add(COPY_MAP_RECORD, 3);
    add(USER_HEROS, 4); // not applied
    add(VIP_DATA, 8);
    // The same bytes are sent three times below, so differences in the outcome come from the
    // registrations and singletons alone.
    const std::string bytes = list.SerializeAsString();
    LogLines log;
    MessageMonitor::ExecuteMessageEvent(MsgDef::MSG_DATA_SYN, bytes);
    // The exception is logged under the name given at registration, and the records after it are
    // still handled.
    EXPECT_THAT(log.Take(engine::LogKind::Exception), testing::ElementsAre("Applied[Fail] error, ex: expected"));
    EXPECT_EQ(Applied::Instance().text, "1:0 1:7 1:5 1:3 1:4 1:8 ");
    // Three types are noted. USER_HEROS keeps 5 because 4 was refused, VIP_DATA ends at 8, and the
    // 7 of ROLE_ATTR_ITEM is missing although it was applied.
    EXPECT_EQ(Versions(), "25=8 14=5 31=3 ");

    // The registered functions outlive the singletons. The text is not doubled afterwards, so the
    // function must look up the instance at each call and not keep the old one.
    DefaultSingletonPool::Clean();
    MessageMonitor::ExecuteMessageEvent(MsgDef::MSG_DATA_SYN, bytes);
    EXPECT_EQ(Applied::Instance().text, "1:0 1:7 1:5 1:3 1:4 1:8 ") << "the holder of the present login is asked";
    EXPECT_EQ(Versions(), "25=8 14=5 31=3 ");

    NetMsg_Data_Syn::CleanAllDataSyn();
    MessageMonitor::ExecuteMessageEvent(MsgDef::MSG_DATA_SYN, bytes);
    // Six entries of four characters, such as "1:0 ", make 24: nothing was added once the
    // functions were gone.
    EXPECT_EQ(Applied::Instance().text.size(), 24u);
    MessageMonitor::CleanAllMessageEvent();
    DefaultSingletonPool::Clean();
}

namespace
{
// Each number makes a type of its own and so a separate singleton, which lets one template stand
// for several holders.
template <int32_t Number>
struct Held : PSingleton<Held<Number>>
{
    std::string versions;
    bool Syn(const MsgDataSyn& record)
    {
        versions += std::to_string(record.version());
        return true;
    }
};

/// A message with a record of each of these types, in the order of the versions 1, 2, ...
void Receive(const std::vector<eSynType>& types)
{
    MsgDataSynList list;
    for (const eSynType type : types)
    {
        MsgDataSyn& record = *list.add_msgdatasyn();
        record.set_syntype(type);
        // The size already counts the record just added, so the first one gets version 1.
        record.set_version(list.msgdatasyn_size());
    }
    NetMsg_Data_Syn::OnMsgDataSyn(MsgDef::MSG_DATA_SYN, list.SerializeAsString());
}
} // namespace

TEST(WhenSynced, TellsOnceAfterEachMessageUntilItsOwnerCloses)
{
    NetMsg_Data_Syn::AddDataSyn(VIP_DATA, DataSynHelper::WrapSynFunc<Held<1>>());
    NetMsg_Data_Syn::AddDataSyn(USER_HEROS, DataSynHelper::WrapSynFunc<&Held<2>::Syn>());
    NetMsg_Data_Syn::AddDataSyn(TASK_DATA, DataSynHelper::WrapSynFunc<Held<3>>());

    std::string told;
    RemovalActions window;
    RemovalActions dialog;
    // Either holder is enough to trigger this callback, but a message that changes both, or one of
    // them twice, triggers it once.
    window += DataSynHelper::WhenSynced<Held<1>, Held<2>>(
        [&]
        {
            told += "window" + Held<1>::Instance().versions + "," + Held<2>::Instance().versions + " ";
            if (Held<1>::Instance().versions == "123")
            {
                // Closes both from inside a callback, so the list of listeners changes while it is
                // being worked through. The dialog must then stay silent, even though its holder
                // got a record in the same message.
                dialog.Run();
                window.Run();
            }
        });
    dialog += DataSynHelper::WhenSynced<Held<3>>([&] { told += "dialog" + Held<3>::Instance().versions + " "; });

    const auto receive = [&](const std::vector<eSynType>& types)
    {
        told.clear();
        Receive(types);
        return told;
    };
    EXPECT_EQ(receive({VIP_DATA, VIP_DATA, USER_HEROS}), "window12,3 ");
    EXPECT_EQ(receive({TASK_DATA}), "dialog1 ");
    EXPECT_EQ(receive({DailyActivity}), "");
    // VIP_DATA comes third here, so "12" grows to "123" and sets off the closing.
    EXPECT_EQ(receive({TASK_DATA, DailyActivity, VIP_DATA}), "window123,3 ") << "the dialog is closed by the window";
    EXPECT_EQ(receive({VIP_DATA, USER_HEROS, TASK_DATA}), "");

    NetMsg_Data_Syn::CleanAllDataSyn();
    DefaultSingletonPool::Clean();
}
