/*
 * Builds a screen with a window full of shared controls and a list of seven cells, then takes a
 * picture of it. It states no expectation of its own, so what it can reveal lies in building the
 * templates and in Picture.
 */
#include "support/ViewTest.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "ui/UIUtility.h"

/// All pieces that templates share, as they are put together in a screen and a dialog.
TEST_F(ViewTest, PiecesOfTheCommonLook)
{
    // The tabs come both with and without a set value, and the bars are partly filled, so that
    // these states can be told apart in the picture.
    engine::SceneObject* gallery = engine::Template::FromXml(R"(<Object name="Gallery">
    <ui:Screen title="仙府"/>
    <ui:BackButton/>
    <ui:Window position="-240,-20" size="560,500" title="炼宝">
        <ui:CloseButton position="250,220"/>
        <ui:Tab position="-180,165" text="强化" value="true"/>
        <ui:Tab position="-55,165" text="进阶"/>
        <ui:Tab position="70,165" text="重铸"/>
        <ui:Area position="0,40" size="520,190"/>
        <ui:Paragraph position="0,90" width="480" text="番天印乃元始天尊所赐，祭起可化山岳。[ffcc52]强化后攻击提升120点[-]，消耗铜钱5000。"/>
        <ui:Text position="-240,20" pivot="Left" text="经验"/>
        <ui:Bar position="0,20" size="360,18" sprite="exp_bar" value="0.4"/>
        <ui:Text position="-240,-15" pivot="Left" text="气血"/>
        <ui:Bar position="0,-15" size="360,18" sprite="hp_bar" value="0.8"/>
        <ui:Check position="-230,-90" text="优先使用绑定材料" value="true"/>
        <ui:Input position="90,-140" placeholder="输入数量"/>
        <ui:Button name="Cancel" position="-170,-200" text="取消" sprite="btn_cancel"/>
        <ui:Button name="Preview" position="0,-200" text="预览"/>
        <ui:Button name="Ok" position="170,-200" text="强化" sprite="btn_ok"/>
    </ui:Window>
    <ui:List name="List" position="310,-20" size="420,500" cell="420,92"/>
</Object>)",
                                                             "gallery");
    // The template stays untouched; the cells below are added to this copy, which is what goes on
    // the screen.
    engine::SceneObject* copy = engine::SceneObject::Copy(*gallery);
    UIUtility::AddChildToTarget(Views().Roots().Of(UIViewType::Normal), copy);
    // Seven cells of height 92 need 644, more than the list's 500, so the picture also shows how
    // the list treats cells that don't fit.
    for (int i = 0; i < 7; ++i)
    {
        engine::SceneObject* cell = engine::SceneObject::Copy(*engine::Template::FromXml(R"(<Object name="Cell">
            <ui:Area size="410,84"/>
            <ui:Slot position="-155,0" icon="icon_item_800001" quality="3" count="12"/>
            <ui:Text position="-100,16" pivot="Left" text="火灵石" fontSize="22"/>
            <ui:Text position="-100,-16" pivot="Left" text="攻击 +25" fontSize="18" color="#9fb0c8"/>
            <ui:Button position="140,0" size="100,44" text="镶嵌"/>
        </Object>)",
                                                                                         "cell"));
        // The XML above names only List; the Grid below it comes with the list piece, and cells
        // have to go there.
        UIUtility::AddChildToTarget(copy->FindChild("List/Grid"), cell);
    }
    Step();
    Picture("Pieces");
}
