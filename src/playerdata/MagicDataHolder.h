#pragma once

#include "core/PSingleton.h"

namespace DataSyn
{
class MsgDataSyn;
}

/// Hands the magic weapon that the main role carries on to him.
class MagicDataHolder : public PSingleton<MagicDataHolder>
{
public:
    bool SynData(const DataSyn::MsgDataSyn& record);
};
