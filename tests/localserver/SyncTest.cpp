/*
 * Checks which messages SyncRecords hands out for a client after records were added, changed or
 * removed. Changes gather until TakeChanges is called, which returns them serialized and leaves
 * nothing pending. Resend prepares the records for a client that logs in or comes back, given what
 * it says it has. A type's SyncForm decides whether its records go out singly or as a whole list.
 */
#include "localserver/SyncRecords.h"
#include "protocol/DataSyn/DataSyn.pb.h"

#include <fmt/format.h>
#include <fmt/ranges.h>
#include <gtest/gtest.h>

using localserver::SyncForm;
using localserver::SyncRecords;

namespace
{

/// Each message as "type operation: ids".
std::string Changes(SyncRecords& records)
{
    // Taking the changes also clears them, so a second call without new changes gives an empty
    // text. Some tests call this only for that effect.
    DataSyn::MsgDataSynList list;
    list.ParseFromString(records.TakeChanges());
    std::vector<std::string> messages;
    for (const DataSyn::MsgDataSyn& message : list.msgdatasyn())
    {
        std::vector<std::string> ids;
        for (const DataSyn::SynData& item : message.syndata())
        {
            ids.push_back(item.id());
        }
        const auto operation = static_cast<DataSyn::eSynOpType>(message.synoptype());
        messages.push_back(
            fmt::format("{} {}: {}", message.syntype(), DataSyn::eSynOpType_Name(operation), fmt::join(ids, " ")));
    }
    return fmt::format("{}", fmt::join(messages, ", "));
}

} // namespace

TEST(LocalServerSync, SendsRecordsInTheFormOfTheirType)
{
    // TASK_DATA and Store_Data have no entry here and go out one record at a time.
    const localserver::SyncForms forms{{DataSyn::FASHION_ITEM, SyncForm::AlwaysAsList},
                                       {DataSyn::HERO_FETTERS, SyncForm::ListAtLogin}};
    SyncRecords records(forms);
    records.Change(DataSyn::TASK_DATA, "t");
    records.Change(DataSyn::HERO_FETTERS, "b1");
    // An empty argument stands for a client that has nothing yet. HERO_FETTERS goes as a list this
    // once and singly in the next step.
    records.Resend({});
    EXPECT_EQ(Changes(records), "24 UPDATE_SINGLE: t, 8 UPDATE_LIST: , 45 UPDATE_LIST: b1") << "empty lists go out too";

    records.Change(DataSyn::HERO_FETTERS, "b2");
    records.Change(DataSyn::FASHION_ITEM, "f1");
    records.Add(DataSyn::Store_Data, "s");
    EXPECT_EQ(Changes(records), "45 UPDATE_SINGLE: b2, 23 ADD_SINGLE: s, 8 UPDATE_LIST: f1");
    // "s" went out as an addition before, so now it is an update. The fashion list is sent whole,
    // which is why the removed "f1" is simply absent from it and needs no message of its own.
    records.Change(DataSyn::Store_Data, "s");
    records.Change(DataSyn::FASHION_ITEM, "f2");
    records.Remove(DataSyn::FASHION_ITEM, "f1");
    records.Remove(DataSyn::TASK_DATA, "t");
    EXPECT_EQ(Changes(records), "24 REMOVE_SINGLE: t, 23 UPDATE_SINGLE: s, 8 UPDATE_LIST: f2");
    EXPECT_EQ(Changes(records), "");

    // A client that comes back tells what it has.
    records.Resend({{DataSyn::FASHION_ITEM, 2}, {DataSyn::HERO_FETTERS, 2}, {DataSyn::Store_Data, 3}});
    EXPECT_EQ(Changes(records), "8 UPDATE_LIST: f2");
}

TEST(LocalServerSync, TakesNothingBackThatTheClientNeverHad)
{
    const localserver::SyncForms forms;
    SyncRecords records(forms);
    // Added and removed before anything was taken, the record cancels itself out.
    records.Add(DataSyn::RANDOM_BOSS_DATA, "b");
    records.Remove(DataSyn::RANDOM_BOSS_DATA, "b");
    EXPECT_EQ(Changes(records), "");

    records.Change(DataSyn::TASK_DATA, "t");
    Changes(records);
    // From here on the client counts as having nothing, and "t" is removed before it was sent
    // again, so there is no removal to tell.
    records.Resend({}); // to a client that has just logged in
    records.Remove(DataSyn::TASK_DATA, "t");
    EXPECT_EQ(Changes(records), "");

    records.Add(DataSyn::RANDOM_BOSS_DATA, "b");
    Changes(records);
    // This removal is pending when the client logs in anew, and Resend has to drop it.
    records.Remove(DataSyn::RANDOM_BOSS_DATA, "b"); // while he is away
    records.Resend({});
    EXPECT_EQ(Changes(records), "");
}
