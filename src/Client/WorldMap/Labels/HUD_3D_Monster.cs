namespace Vantor.Game.WorldMap;

/// <summary>The label of a strong monster: its level, name and title.</summary>
public sealed class HUD_3D_Monster : HUD_3D_Base
{
    public override void RefreshUI(object? param)
    {
        const int lordText = 330031;
        const int eliteText = 330030;
        Controls.ShowMonster(data, lordTitle: Text(lordText), eliteTitle: Text(eliteText));
    }
}
