#include "support/ViewTest.h"

#include "engine/scene/SceneObject.h"
#include "ui/UIFloatTips.h"
#include "ui/UIMsgTips.h"
#include "ui/UIWaiting.h"

TEST_F(ViewTest, AToastGoesAwayByItself)
{
    UIMsgTips::Show("元宝不足，无法购买");
    Step(1.9f);
    Picture("MsgTips");
}
