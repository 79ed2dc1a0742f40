using Vantor.Game.Map;
using Vantor.UI.Visitor;

namespace Vantor.UI.Main;

/// <summary>The way to another player's base.</summary>
public sealed class VisitorCorner : MainCorner
{
    protected override void Created() => RegisterSysMsg_Visitor();

    private void RegisterSysMsg_Visitor() => this.HearResult(SysMessageTypes.SMT_Visitor_Show, On_SMT_Visitor_Show);

    /// <summary>Who is in a battle by then has waited too long.</summary>
    private static void On_SMT_Visitor_Show(int error)
    {
        if (!CameraMove.HasWayHome(SceneController.CurView))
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
