namespace Vantor.UI.Main.BuildingTips;

/// <summary>
/// Handles the messages that a finger is about to lift a building. Shows no tip, because the lifted building itself is easy to see.
/// </summary>
public sealed class MoveActiveTipMgr
{
    /// <param name="result">0 while the finger holds the building that it is about to lift.</param>
    public void On_SMT_MobileProgress(int result, int building)
    {
        if (result == 0)
        {
            ShowMoveActiveTip(building);
            return;
        }
        HideMoveActiveTip();
    }

    public void ShowMoveActiveTip(int building)
    {
    }

    public void HideMoveActiveTip()
    {
    }
}
