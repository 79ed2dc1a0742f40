namespace Vantor.Game.WorldMap;

/// <summary>The name and level of a monster. Not used: monsters have a <see cref="HUD_3D_Monster"/>.</summary>
public sealed class HUD_Monster : HUD_2D_Base
{
    public override void RefreshUI(object? param)
    {
        const int eliteText = 30;
        Controls.ShowMonster(data, lordTitle: "BOSS", eliteTitle: Text(eliteText));
    }

    public override void UpdateUI(Vector3 worldPos, float scale)
    {
        base.UpdateUI(worldPos, scale);
        Controls.ShowOrHideSwords(unitType, unitId); // hides the swords, which only the islands of players show
    }
}
