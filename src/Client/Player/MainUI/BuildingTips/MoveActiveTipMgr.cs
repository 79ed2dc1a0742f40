namespace Vantor.UI.Main.BuildingTips;

/// <summary>
/// Handles the messages that a finger rests on a building and is about to lift it. Shows no tip, because the lifted building itself is easy to see.
/// </summary>
public sealed class MoveActiveTipMgr
{
    /// <param name="result">0 when the finger begins to rest on the building; another value when it has lifted the building or gone.</param>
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
