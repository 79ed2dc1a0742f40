namespace Vantor.UI.Main.BuildingTips;

/// <summary>Hears when a finger is about to lift a building. There is no tip for it: the building in hand shows it well enough.</summary>
public sealed class MoveActiveTipMgr
{
    /// <param name="result">0 while a finger rests on the building that it will lift.</param>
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
