namespace Vantor.UI.Main.BuildingTips;

/// <summary>
/// A placeholder for a tip while the player holds a finger on a building to lift it. Shows nothing, because the lifted building is easy to see. The empty
/// methods stay because they are public.
/// </summary>
public sealed class MoveActiveTipMgr
{
    /// <param name="result">0 when a finger begins to rest on the building; another value when this ends.</param>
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
