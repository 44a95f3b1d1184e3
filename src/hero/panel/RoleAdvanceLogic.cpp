#include "hero/panel/RoleAdvanceLogic.h"

void RoleAdvanceLogic::Show(const std::shared_ptr<RoleAdvanceBaseInfo>&, const std::shared_ptr<RoleAdvanceBaseInfo>&,
                            Ttile, const std::string&)
{
}
