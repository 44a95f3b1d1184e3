#include "startup/SelectServerLogic.h"

#include "core/ScriptOverride.h"
#include "startup/UISelectServer.h"
#include "ui/UIManager.h"

UISelectServer* SelectServerLogic::ShowView()
{
    SCRIPT_OVERRIDE_RESULT("SelectServerLogic", "ShowView");
    return UIManager::Instance().ShowView<UISelectServer>();
}
