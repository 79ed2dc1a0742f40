using Vantor.Sys.LayoutManager;
using Vantor.UI.LayoutManager;

namespace Vantor.UI.Main;

/// <summary>The part of the main screen that handles the server's answers about layouts.</summary>
public sealed class LayoutReplies : MainCorner
{
    protected override void Created()
    {
        this.Hear<int>(SysMessageTypes.SMT_LayoutManager_Save, On_SMT_LayoutManager_Save);
        this.HearResult(SysMessageTypes.SMT_LayoutManager_Copy, UpdateIsland);
        this.HearResult(SysMessageTypes.SMT_LayoutManager_Use, UpdateIsland);
    }

    /// <summary>Updates the island after a layout was applied or copied. A copy can replace the layout in use.</summary>
    private static void UpdateIsland(int Result)
    {
        if (Result == 0)
        {
            SelfSceneController.GetInstance().UpdateCurLayout();
        }
    }

    /// <param name="Result">0 on success, otherwise the reason why the server has refused.</param>
    private void On_SMT_LayoutManager_Save(int Result, int slot)
    {
        const int savedText = 150071;
        const int notSavedText = 150072;
        if (Result != 0)
        {
            LayoutRefusals.Show(Text(notSavedText) + Result);
            return;
        }
        Toast(savedText);
        var layouts = LayoutManagerSys.GetInstance();
        if (slot == layouts.CurLayoutId)
        {
            SelfSceneController.GetInstance().UpdateCurLayout();
        }
        layouts.SaveLayoutShot(LayoutManagerSceneController.GetInstance().GetLayoutShot(), slot);
    }
}
