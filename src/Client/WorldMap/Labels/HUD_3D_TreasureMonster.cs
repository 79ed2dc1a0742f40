namespace Vantor.Game.WorldMap;

/// <summary>The name of a treasure's guard, with the time until the guard leaves.</summary>
public sealed class HUD_3D_TreasureMonster : HUD_3D_Base
{
    public override void RefreshUI(object? param)
    {
        Controls.ShowName(data);
        RefreshTime();
    }

    protected override void OnSecond(float elapsed) => RefreshTime();

    private void RefreshTime()
    {
        if (data is TreasureMonsterData monster)
        {
            Controls.ShowTimeLeft("Txt_Time", monster.destroyLeftTime);
        }
    }
}
