#pragma once

#include <string>

/// Shows what players agree to.
class UserAgreementLogic
{
public:
    static UserAgreementLogic& GetInstance();

    void Show();
    void Show(const std::string& title, const std::string& content);
};
