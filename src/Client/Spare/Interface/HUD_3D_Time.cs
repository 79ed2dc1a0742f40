namespace Vantor.Game.WorldMap;

/// <summary>A label over the guard of a treasure on the world map: the time until the guard leaves.</summary>
public sealed class HUD_3D_Time : HUD_3D_Base
{
    public override void RefreshUI(object? param) => RefreshTime();

    protected override void OnSecond(float elapsed) => RefreshTime();

    private void RefreshTime()
    {
        if (data is TreasureMonsterData monster)
        {
            Controls.ShowTimeLeft("Text_Time", monster.destroyLeftTime);
        }
    }
}
