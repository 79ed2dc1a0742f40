using Vantor.Game.Map;
using Vantor.UI.Visitor;

namespace Vantor.UI.Main;

/// <summary>The part of the main screen that opens another player's island for a visit.</summary>
public sealed class VisitorCorner : MainCorner
{
    protected override void Created() => RegisterSysMsg_Visitor();

    private void RegisterSysMsg_Visitor() => this.HearResult(SysMessageTypes.SMT_Visitor_Show, On_SMT_Visitor_Show);

    /// <summary>Opens the island, or tells the player why the visit was refused. Does nothing in a view that can't be left for a visit.</summary>
    private static void On_SMT_Visitor_Show(int error)
    {
        if (!CameraMove.CanReturnHomeFrom(SceneController.CurView))
        {
            return;
        }
        if (error == 0)
        {
            UIMgr.instance.OpenPanel<VisitorPanel>().Show();
            return;
        }
        MessagePanelMgr.GetInstance().ShowRefusal(error, $"The visit was refused: {error}");
    }
}
