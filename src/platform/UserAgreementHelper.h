#pragma once

#include "tables/ICfgHelper.h"

struct UserAgreement
{
    std::string title;
    std::string content;
};
RECORD_FIELDS(UserAgreement, title, content)

/// The text that players agree to. It lies in a table, so that it can change with the tables.
class UserAgreementHelper : public ICfgHelper<UserAgreementHelper, UserAgreement>
{
public:
    void ReLoad() override { LoadByPath("Assets/Config/userAgreement/userAgreement.csv"); }
    /// None when the table lacks it.
    Pointer GetString() const { return GetCfg("1"); }
};
