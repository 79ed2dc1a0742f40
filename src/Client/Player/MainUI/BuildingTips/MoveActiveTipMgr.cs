namespace Vantor.UI.Main.BuildingTips;

/// <summary>
/// Handles the messages that the player holds a finger on a building, to move it. Shows no tip, because the lifted building is easy to see. Its empty
/// methods stay because they are public.
/// </summary>
public sealed class MoveActiveTipMgr
{
    /// <param name="result">0 when a finger begins to rest on the building; another value when it lifts the building or lets go.</param>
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
