#pragma once

#include "net/DataSynHelper.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace DataSyn
{
enum eSynType : int;
}

/// Gives the server's sync records to the holders of their types.
class NetMsg_Data_Syn
{
public:
    /// Starts to listen for sync records; once per login.
    static void Init();

    /// The first holder of a type stays; later ones are passed over. The log names it in that way, or by its type, when
    /// a record can't be applied.
    static void AddDataSyn(DataSyn::eSynType type, DataSynHelper::SynFunc apply, std::string name = {});
    static void CleanAllDataSyn();

    /// Applies a list of sync records, each on its own, and notes the versions of those that were applied. Then
    /// tells those who wait for the holders.
    static void OnMsgDataSyn(int32_t command, std::string_view message);
};
